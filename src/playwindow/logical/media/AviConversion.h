#pragma once

#include "RecordingFile.h"
#include "playwindow/logical/ShownElement.h"

#include <Sorvik/FormatConverter.h>

#include <QObject>

namespace Salvik
{
class CRealStreamWrapper;
}

namespace VexaPlayWindow
{

/** One recording on its way to becoming an AVI file. Destroying it ends the conversion and keeps the recording. */
class AviConversion : public QObject, private Sorvik::CFormatConvertObserver
{
    Q_OBJECT

public:
    AviConversion(const ShownElement& element, const RecordingFile& recording);
    /** Removes what was written of the AVI file unless it was accepted. */
    ~AviConversion() override;

    bool start(const Salvik::CRealStreamWrapper& stream);
    void accept() { accepted = true; }

    const ShownElement element;
    const RecordingFile recording;
    const QString target;

signals:
    /** Emitted on the converter's thread. */
    void ended(bool success);

private:
    void UpdateConvertState(const Param& param) override;

    bool accepted = false;
    Sorvik::CAVIConverter converter;
};

} // namespace VexaPlayWindow
