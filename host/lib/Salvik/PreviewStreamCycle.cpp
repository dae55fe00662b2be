/*
 * Leads a queue of cameras through a fixed set of windows, one windowful at a time. SetParams
 * fills the queue, StartCycle allows stepping, and each NextCycle or PrevCycle moves on by as many
 * cameras as there are previews. The index current is the queue position shown in the first
 * window, or -1 before the first step. Inserting and removing cameras adjust it, so that the round
 * goes on where it was. Cameras and previews are held as plain pointers and never deleted here.
 */
#include <Salvik/PreviewStreamCycle.h>
#include <Vexacore/Records.h>

#include <algorithm>

namespace Salvik
{

bool CPreviewStreamCycle::SetParams(const std::vector<WId>& newWindows,
                                    const std::vector<CBasePreview::StreamType>& newTypes,
                                    const std::vector<CPreviewICamera*>& newPreviews,
                                    const std::vector<vexacore::ICamera*>& cameras, unsigned seconds)
{
    // Windows and previews belong together by index. A refusal comes before Clear(), so the old
    // round stays intact.
    if (newWindows.empty() || newWindows.size() != newPreviews.size() || !seconds) return false;
    Clear();
    windows = newWindows;
    previews = newPreviews;
    cycleSeconds = seconds;
    for (std::size_t i = 0; i < cameras.size(); ++i) {
        if (!cameras[i]) continue;
        queue.push_back(cameras[i]);
        // A null camera is skipped together with its type, which keeps both lists in step. Missing
        // types repeat the last: types A and B for four cameras give A, B, B, B.
        streamTypes.push_back(i < newTypes.size() ? newTypes[i]
                              : newTypes.empty()  ? vexacore::Stream::ChosenByPreview
                                                  : newTypes.back());
    }
    return !queue.empty();
}

void CPreviewStreamCycle::SetStreamTypes(const std::vector<CBasePreview::StreamType>& types)
{
    streamTypes = types;
}

bool CPreviewStreamCycle::StartCycle()
{
    cycling = !queue.empty() && !previews.empty();
    // From -1 the first step shows the start of the queue, whichever way it goes.
    current = -1;
    return cycling;
}

void CPreviewStreamCycle::StopCycle()
{
    if (!std::exchange(cycling, false)) return;
    for (auto preview : previews) {
        preview->StopPreview();
        preview->SetParam(nullptr);
    }
}

bool CPreviewStreamCycle::NextCycle() { return step(1); }

bool CPreviewStreamCycle::PrevCycle() { return step(-1); }

bool CPreviewStreamCycle::step(int direction)
{
    if (!cycling || queue.empty()) return false;
    const int count = int(queue.size());
    const int stride = direction * int(previews.size());
    // The remainder of a negative number is negative in C++, hence the second round. With five
    // cameras and two windows, forward goes 0, 2, 4, 1; back from 0 gives -2, then 3.
    current = current < 0 ? 0 : ((current + stride) % count + count) % count;
    bool shown = true;
    for (std::size_t slot = 0; slot < previews.size(); ++slot) {
        const auto position = (current + slot) % queue.size();
        // The &= calls show() for every slot, so one failure doesn't leave the other windows
        // behind.
        shown &= show(slot, queue[position], streamTypeAt(position));
    }
    return shown;
}

bool CPreviewStreamCycle::show(std::size_t slot, vexacore::ICamera* camera,
                               CBasePreview::StreamType streamType)
{
    auto preview = previews[slot];
    // A window that already plays this camera is left alone, without a break in its picture.
    if (preview->IsPreview() && preview->GetPreviewCamera() == camera) return true;
    preview->StopPreview();
    preview->SetParam(camera);
    return preview->StartPreview(windows[slot], streamType, 0, false);
}

CBasePreview::StreamType CPreviewStreamCycle::streamTypeAt(std::size_t position) const
{
    if (streamTypes.empty()) return vexacore::Stream::ChosenByPreview;
    return streamTypes[std::min(position, streamTypes.size() - 1)];
}

bool CPreviewStreamCycle::TemporaryPreview(vexacore::ICamera* camera, WId window,
                                           CBasePreview::StreamType type)
{
    const auto found = std::find(windows.begin(), windows.end(), window);
    if (!cycling || !camera || found == windows.end()) return false;
    // The index current stays as it is, so the next step goes on as if nothing had come between.
    return show(found - windows.begin(), camera, type);
}

bool CPreviewStreamCycle::IsInICameraQue(const vexacore::ICamera* camera) const
{
    return std::find(queue.begin(), queue.end(), camera) != queue.end();
}

void CPreviewStreamCycle::InsertCamera(vexacore::ICamera* camera, unsigned position)
{
    if (!camera) return;
    const auto place = std::min<std::size_t>(position, queue.size());
    const auto type = streamTypeAt(place);
    queue.insert(queue.begin() + place, camera);
    // A single type stands for all cameras, so such a list needn't grow.
    if (streamTypes.size() > 1)
        streamTypes.insert(streamTypes.begin() + std::min(place, streamTypes.size()), type);
    // Keeps current on the same camera: with current at 2, an insertion at 1 moves it to 3.
    if (int(place) <= current) ++current;
}

void CPreviewStreamCycle::RemoveCamera(vexacore::ICamera* camera)
{
    for (auto found = std::find(queue.begin(), queue.end(), camera); found != queue.end();
         found = std::find(queue.begin(), queue.end(), camera)) {
        const auto place = found - queue.begin();
        queue.erase(found);
        if (streamTypes.size() > 1 && place < std::ptrdiff_t(streamTypes.size()))
            streamTypes.erase(streamTypes.begin() + place);
        // When the current camera itself goes, current steps back, so that with one window the
        // next step shows the one that followed it. From 0 it falls to -1, a fresh start.
        if (place <= current) --current;
    }
}

void CPreviewStreamCycle::Clear()
{
    queue.clear();
    streamTypes.clear();
    current = -1;
}

} // namespace Salvik
