#pragma once

#include "Handler.h"
#include "Task.h"

namespace OlvexApp {

/// Asks the player for the camera before it is used.
class CameraPermissionHandler
{
public:
    /// Runs the action once the camera may be used. A player who has refused more than once is offered the
    /// system's settings.
    static void CallIfHasCameraPermission(Handler<> action);
    /// Calls back with whether the camera may be used. While the player is being asked, only the last
    /// callback counts.
    static void CheckAndRequestCameraPermission(Handler<bool> callback);

    static void OpenAppSettings();
    static bool IsRuntimePermissionSupported();

    /// The system won't ask the player any more.
    static inline bool IsRequestingForbidden = false;

private:
    static Task<> Check();
    static void Answer(bool isGranted);

    static inline bool _checking = false;
    /// Since the game was started.
    static inline int _requestCount = 0;
    static inline Handler<bool> _checkCallback;
};

}
