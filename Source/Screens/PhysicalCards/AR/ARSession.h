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
        /// Transposed, like all pictures of a `Camera`.
        QImage Picture;
        std::optional<CardPose> Card;
    };

    virtual ~ARSession() = default;

    virtual EState State() const = 0;
    /// For a session whose state is still `None`.
    virtual void CheckAvailability() = 0;
    virtual void Install() = 0;

    /// Starts again, with one of the cameras.
    virtual void Run(EFacing facing) = 0;
    virtual void Stop() = 0;
    /// A camera is on. For tests.
    virtual bool IsRunning() const = 0;

    /// The card to look for from now on. `back` is the address of its back's picture, below the media root.
    virtual void Learn(const QString& back) = 0;
    /// The camera's newest picture in grey. None when there is no new one.
    virtual QImage AcquireCameraImage() = 0;
    /// Looks for the card in that picture, and then makes both available in `Seen`. `code` has the corners of
    /// the card's QR code, or is empty.
    virtual void Track(const QPolygonF& code) = 0;
    virtual const View& Seen() const = 0;

    /// The device's own session, unless something replaces it.
    static std::shared_ptr<ARSession> Current;
};

}
