#pragma once

#include <QMetaType>

#include <optional>

namespace VexaPlayWindow
{

/** Command numbers as devices know them. */
enum PTZCode : int
{
    NoPTZCode = -1,
    SwitchLight = 2,
    SwitchWiper = 3,
    SetPreset = 8,
    ClearPreset = 9,
    ZoomIn = 11,
    ZoomOut = 12,
    FocusNear = 13,
    FocusFar = 14,
    IrisOpen = 15,
    IrisClose = 16,
    TiltUp = 21,
    TiltDown = 22,
    PanLeft = 23,
    PanRight = 24,
    UpLeft = 25,
    UpRight = 26,
    DownLeft = 27,
    DownRight = 28,
    AutoPan = 29,
    AddPatrolPoint = 30,
    ClearPatrolPoint = 33,
    StartRecording = 34,
    StopRecording = 35,
    RunPattern = 36,
    RunPatrol = 37,
    StopPatrol = 38,
    GoToPreset = 39,
    StopPattern = 44,
    DeletePattern = 45,
    DeleteAllPatterns = 46,
    OpenDeviceMenu = 56
};

inline bool isDirection(int code) { return code >= TiltUp && code <= DownRight; }
inline bool isZoom(int code) { return code == ZoomIn || code == ZoomOut; }
/** What runs from a start to a stop: directions, zoom, focus and iris. */
inline bool isMovement(int code) { return isDirection(code) || (code >= ZoomIn && code <= IrisClose); }
/** Movements of different kinds run side by side; one of the same kind replaces the other. */
constexpr int HeadMovement = TiltUp;
inline int movementKind(int code) { return isDirection(code) ? HeadMovement : (code - ZoomIn) / 2; }
inline std::optional<int> headMovementIf(bool turns)
{
    return turns ? std::optional(HeadMovement) : std::nullopt;
}
/** The kind of movement that a command begins, if it begins any. */
inline std::optional<int> movementBegunBy(int code)
{
    if (isMovement(code)) return movementKind(code);
    return headMovementIf(code == AutoPan || code == GoToPreset || code == RunPatrol || code == RunPattern);
}

/** What the panel, the keyboard and the video ask for. */
enum class PtzControlType : int
{
    None = 0,
    FocusNear,
    FocusFar,
    ZoomIn,
    ZoomOut,
    IrisOpen,
    IrisClose,
    Light,
    Wiper,
    AutoPan,
    Up,
    UpRight,
    Right,
    DownRight,
    Down,
    DownLeft,
    Left,
    UpLeft,
    OneKeyFocus,
    ResetLens,
    GoToPreset,
    RunPatrol,
    RunPattern,
    RunSelectedPattern = 36
};

/** The code of a section of the direction pad, which counts as a keypad does; -1 for any other. */
int SectionToPtzCode(int section);

} // namespace VexaPlayWindow

Q_DECLARE_METATYPE(VexaPlayWindow::PtzControlType)
