#pragma once

#include "../../Sorvik/media/FilmCopy.h"
#include "../PictureTimes.h"
#include "../Playlist.h"
#include "Download.h"
#include "StoredFilm.h"

#include <Keel/UnfinishedFile.h>

namespace Davrel
{

/** A piece of the recordings, and the file that it is to become. */
struct Order
{
    /** Milliseconds since 1970. */
    world::Span span;
    /** Without a suffix; a name alone lies in the user's download folder. */
    std::string name;
    /** What lies before is in finished files. */
    std::int64_t doneUntil = 0;
};

/** What the user wants, and what there is of it so far. */
struct CopyJob
{
    std::shared_ptr<const Playlist> recordings;
    int kind;
    std::vector<Order> orders;
    /** The files that were made, with the milliseconds that they show. */
    std::vector<Order> finished = {};
    std::uint64_t bytes = 0;

    bool isSameAs(const CopyJob& other) const;
};

/** What a notification tells of such a file. */
Sorvik::VideoFileInfo infoOf(const Order& file);

/** Copies recordings into files: one for each stretch without a gap. */
class Copier
{
public:
    enum Kind
    {
        Video,
        Avi,
        SoundAlone,
    };
    Copier(DownloadRun& run, CopyJob& job);

    /** Goes on with what the job still lacks. */
    Keel::Error::ErrorCode copy();

private:
    void copy(Order& order);
    void tellProgress(std::int64_t position);
    /** Copies what one film holds of the span, and returns where that ends. */
    std::int64_t copyFilm(const Order& order, std::int64_t begin);
    void copyPictures(const Order& order, StoredFilm& film, const world::Span& span);
    /** The sound behind the last picture. */
    void copyRest(const Order& order, StoredFilm& film, const world::Span& span);
    /** Without a source when there is none, or it can't be read. */
    StoredFilm openFilm(std::int64_t ms);
    bool openFile(const Order& order, const AVStream& pictures, std::int64_t begin);
    void closeFile();
    std::string writtenPath() const;
    /** Fails when the disk is full or the camera can't be reached. */
    void check();
    void fail(const Keel::Error::ErrorCode& reason);
    bool goesOn() const { return error == errors::none && !run.cancelled; }

    DownloadRun& run;
    CopyJob& job;
    const Playlist& list;
    const Kind kind;
    Keel::Error::ErrorCode error = errors::none;
    std::unique_ptr<Keel::UnfinishedFile> place;
    std::unique_ptr<Sorvik::FilmCopy> file;
    std::int64_t fileBegin = 0;
    std::int64_t fileEnd = 0;
    std::int64_t lastPicture = 0;
    Order* current = nullptr;
    /** Milliseconds of the orders before, and of all. */
    std::int64_t done = 0;
    std::int64_t whole = 0;
    std::chrono::steady_clock::time_point checked;
};

} // namespace Davrel
