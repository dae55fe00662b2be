#pragma once

namespace Sorvik
{

/** A movement of the panoramic view. Turns are angles: 8π go once along the whole picture, 4π once from its
 * top to its bottom. A zoom of 1 shows half as much. */
struct EagleEyeTransform
{
    float horizontal = 0;
    float vertical = 0;
    float zoom = 0;
};

/** The panoramic view of an eagle-eye camera: a part of its wide picture that can be turned and zoomed.
 * Players are named by their ports. Call it on the GUI thread. */
class CEagleEyeCtrl
{
public:
    CEagleEyeCtrl() = default;
    /** The player shows its whole picture again. */
    ~CEagleEyeCtrl();
    CEagleEyeCtrl(const CEagleEyeCtrl&) = delete;
    CEagleEyeCtrl& operator=(const CEagleEyeCtrl&) = delete;

    /** Switches the view on, with all of its turns at 0, or off. */
    bool EagleEyeSetParam(int port, bool on);
    /** False without a panoramic view. */
    bool EagleEyeRotate(int port, const EagleEyeTransform& movement);

private:
    int shown = -1;
};

} // namespace Sorvik
