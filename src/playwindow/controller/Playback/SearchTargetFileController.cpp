/*
 * Hands a target search to the library and its outcome to started; there is no reset first, and
 * without a camera the name for messages is empty.
 */
#include "SearchTargetFileController.h"

#include <Vexacore/Camera.h>

namespace VexaPlayWindow
{

CSearchTargetFileController::CSearchTargetFileController(QObject* parent)
    : CAbstractSearchFileController(parent, "SearchingTheFileFailed")
{
    observe(search);
}

CSearchTargetFileController::~CSearchTargetFileController() { leave(search); }

bool CSearchTargetFileController::SearchRecordFilesTarget(const Davrel::SearchTargetRecordFilesParam& param)
{
    return started(search, search.SearchRecordFilesTarget(param),
                   param.camera ? param.camera->GetElementName() : std::string());
}

} // namespace VexaPlayWindow
