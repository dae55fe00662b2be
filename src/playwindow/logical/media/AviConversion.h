#pragma once

#include <Keel/UnfinishedFile.h>
#include <Sorvik/FormatConverter.h>

#include <QString>

#include <functional>
#include <memory>
#include <optional>

namespace VexaPlayWindow
{

/**
 * Makes an AVI file of a film, beside it and under its name, which it gets only when the whole film is in it. The film
 * stays: it may go once the AVI file is in the list of files. Destroying the conversion ends it and leaves nothing of
 * an AVI file that wasn't taken.
 */
class AviConversion : private Sorvik::CFormatConvertObserver
{
public:
    /** The header is that of the stream from which the film was recorded. */
    AviConversion(const QString& film, const std::string& streamHeader, const std::string& streamKey = {});
    ~AviConversion() override { converter.stopConvert(); }

    /** Calls back on a thread of its own. False when there is no place for the file. */
    bool start(std::function<void()> ended);
    /** Once it has ended: the path of the AVI file; nothing when the film couldn't be copied whole. */
    std::optional<QString> take();
    /** Both in one, for whoever can wait; nothing, too, once it isn't wanted any more. */
    std::optional<QString> run(const std::function<bool()>& wanted);

private:
    void UpdateConvertState(const Param& param) override;

    const QString film;
    std::unique_ptr<Keel::UnfinishedFile> target;
    std::function<void()> ended;
    std::atomic<bool> whole = false;
    Sorvik::CAVIConverter converter;
};

} // namespace VexaPlayWindow
