#pragma once

#include <QObject>

#include <string>

class QWidget;

namespace Halvine
{

enum ShowNoPrivilegeWay
{
    Silent = 0,
    ShowNote = 1
};

/** The rights of the user who is logged in. A refusal is shown to the user here, in the way that the caller asks. */
class CPermissionManager : public QObject
{
    Q_OBJECT
public:
    enum ResourceKind
    {
        Function = 1,
        Camera = 2,
        Device = 6
    };
    enum FunctionRight
    {
        SendEmail = 1
    };
    enum CameraRight
    {
        LiveView = 1,
        Ptz = 2,
        Capture = 3,
        Record = 4,
        Playback = 5,
        Sound = 6,
        Download = 7,
        Clip = 8,
        TwoWayAudio = 9,
        PrivacyPlayback = 10,
        AlarmOutput = 16
    };
    enum DeviceRight
    {
        UseDevice = 0
    };

    static bool verityResPermission(int resourceKind, int right, const std::string& resourceId,
                                    QWidget* parent, int way = ShowNote);
    static bool verityFunPermission(int resourceKind, int right, QWidget* parent, int way = ShowNote);
};

} // namespace Halvine
