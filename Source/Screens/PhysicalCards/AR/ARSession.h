#pragma once

#include "PhysicalCards/AR/CardPose.h"

#include <QImage>
#include <QPolygonF>

#include <memory>
#include <optional>

namespace OlvexApp {

/// What the AR viewer asks of the device: pictures of its cameras, and where a printed card lies in them.
class ARSession
{
public:
    enum class EState
    {
        None,
        Unsupported,
        CheckingAvailability,
        NeedsInstall,
        Installing,
        Ready,
        SessionInitializing,
        SessionTracking
    };

    enum class EFacing
    {
        World,
        User
    };

    /// What the player sees. The pose is the one in this very picture.
    struct View
    {
        /// Lies on its side, like all of a camera's.
        QImage Picture;
        std::optional<CardPose> Card;
    };

    virtual ~ARSession() = default;

    virtual EState State() const = 0;
    /// While the state is none.
    virtual void CheckAvailability() = 0;
    virtual void Install() = 0;

    /// Begins anew, with one of the cameras.
    virtual void Run(EFacing facing) = 0;
    virtual void Stop() = 0;
    virtual bool IsRunning() const = 0;

    /// The camera's newest picture in grey. None when there is no new one.
    virtual QImage AcquireCameraImage() = 0;
    /// Shows that picture as soon as the card is found in it. There may be a card's code, with its corners.
    virtual void Track(const QPolygonF& code) = 0;
    virtual const View& Seen() const = 0;

    /// The device's own, unless something stands in for it.
    static std::shared_ptr<ARSession> Current;
};

}
