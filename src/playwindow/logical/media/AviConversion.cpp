#include "AviConversion.h"

#include <Salvik/BasePreview.h>

#include <QFile>

namespace VexaPlayWindow
{

AviConversion::AviConversion(const ShownElement& element, const RecordingFile& recording)
    : element(element), recording(recording), target(withExtension(recording.path, ".avi"))
{
    converter.RegisterObserver(this);
    converter.setConvertParam(recording.path.toStdString(), target.toStdString());
    if (!element.streamKey.empty()) converter.setDecryptKey(element.streamKey);
}

AviConversion::~AviConversion()
{
    converter.stopConvert();
    if (!accepted) QFile::remove(target);
}

bool AviConversion::start(const Salvik::CRealStreamWrapper& stream)
{
    char header[40] = {};
    converter.inputHeader(header, stream.GetHeader(header, sizeof header));
    return converter.startConvert(true);
}

void AviConversion::UpdateConvertState(const Param& param) { emit ended(param.kind == Finished); }

} // namespace VexaPlayWindow
