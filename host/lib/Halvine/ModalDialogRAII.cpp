/*
 * Counts the living guards, so nested dialogs keep IsAnyOpen true until the last ends.
 */
#include <Halvine/ModalDialogRAII.h>

namespace Halvine
{

namespace
{
int open = 0;
}

CModalDialogRAII::CModalDialogRAII() { ++open; }

CModalDialogRAII::~CModalDialogRAII() { --open; }

bool CModalDialogRAII::IsAnyOpen() { return open > 0; }

} // namespace Halvine
