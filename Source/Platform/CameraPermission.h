#pragma once

#include "Task.h"

#include <memory>

namespace OlvexApp {

enum class EPermissionAnswer
{
    Granted,
    Denied,
    /// The system won't ask the player again.
    DeniedForGood
};

/// The system's permission to use the camera. Desktops always grant it.
class CameraPermission
{
public:
    static constexpr char Name[] = "android.permission.CAMERA";

    virtual ~CameraPermission() = default;

    virtual bool IsGranted() const;
    /// Makes the system ask the player.
    virtual Task<EPermissionAnswer> Request() const;

    /// Replaced in tests.
    static inline std::unique_ptr<const CameraPermission> Current = std::make_unique<CameraPermission>();
};

}
