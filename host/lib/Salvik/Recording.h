#pragma once

#include "../Sorvik/media/VideoWriter.h"
#include "Notifier.h"

#include <chrono>

namespace Salvik
{

/** Records a stream. Each time that it breaks off or changes its size, a file ends and the next begins. */
class Recording
{
public:
    Recording(Notifier& notifier, std::string cameraId) : notifier(notifier), cameraId(std::move(cameraId)) {}
    ~Recording() { stop(); }

    /** The name comes before the files' numbers. The error is set when the first file can't be made. */
    bool start(const std::string& folder, const std::string& name);
    /** What was taken up to this moment may still be on its way: the file ends when the first later picture comes, and
     *  with endFile(). */
    void stop();
    bool isRunning() const;
    /** Whether pictures are still to be added: also those from before the stop that come late. */
    bool takesPictures() const;

    using Clock = std::chrono::steady_clock;
    /** The time is that of the picture. */
    void add(const Sorvik::Frame& frame, Sorvik::Samples sound, Clock::time_point time = Clock::now());
    /** The same for many pictures at once. */
    void addLate(const Sorvik::Frame& frame, Sorvik::Samples sound, Clock::time_point time);
    /** Ends the file that is being written; the next picture begins another. */
    void endFile();
    /** Whether the files that begin from now on have a sound track. */
    void setSound(bool has) { withSound = has; }

private:
    using Writer = std::shared_ptr<Sorvik::VideoWriter>;

    bool claim();
    void openFile(const QSize& size, Clock::time_point time);
    /** Whether a picture can't go into the file that is being written. */
    bool beginsAnotherFile(const QSize& size) const;
    void finishFile();
    void stopNow();
    bool hasSpace();
    void tell(int eventType);

    Notifier& notifier;
    const std::string cameraId;
    mutable std::mutex mutex;
    bool running = false;
    std::atomic<bool> withSound = false;
    std::string folder;
    std::string name;
    /** Where the next file goes. It begins with its first picture, which may be late. */
    std::string claimed;
    Writer writer;
    Clock::time_point began;
    /** The computer's clock when it began. */
    std::int64_t zero = 0;
    /** What comes from later isn't wanted. */
    Clock::time_point end;
    /** Of the last picture, in milliseconds from the file's begin. */
    std::int64_t lastTime = -1;
    Clock::time_point spaceChecked;
};

/** Creates an empty file whose name nobody uses yet: name_01.suffix, name_02.suffix and so on. Empty when
 *  that fails; Keel::Error tells why. */
std::string claimFile(const std::string& folder, const std::string& name, const char* suffix);

} // namespace Salvik
