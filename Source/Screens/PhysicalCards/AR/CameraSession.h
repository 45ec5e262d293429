#pragma once

#include "Camera/Camera.h"
#include "Mortal.h"
#include "PhysicalCards/AR/ARSession.h"
#include "Task.h"

namespace OlvexApp {

class CardTracker;

/// For devices without an AR service: we follow the cards ourselves.
class CameraSession : public ARSession, public Mortal
{
public:
    EState State() const override;
    void CheckAvailability() override {}
    void Install() override {}

    void Run(EFacing facing) override;
    void Stop() override;
    bool IsRunning() const override { return m_Camera && m_Camera->IsPlaying(); }

    QImage AcquireCameraImage() override;
    void Track(const QPolygonF& code) override;
    const View& Seen() const override { return m_Seen; }

private:
    std::vector<QTransform> Guesses(const QPolygonF& code) const;
    Task<> Follow(std::vector<QTransform> guesses);
    void Show(const std::optional<QTransform>& place);

    std::shared_ptr<const CardTracker> m_Tracker;
    std::unique_ptr<Camera> m_Camera;
    EFacing m_Facing{};
    /// Counts the runs: what belongs to an earlier one isn't shown any more.
    int m_Run = 0;
    bool m_IsFollowing = false;

    QImage m_Picture;
    QImage m_Grey;
    View m_Seen;
    /// Where the card was in the last picture, and in the one before.
    std::optional<QTransform> m_Place;
    std::optional<QTransform> m_EarlierPlace;
    double m_FoundTime = 0;
};

}
