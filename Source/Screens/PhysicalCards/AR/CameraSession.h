#pragma once

#include "Camera/Camera.h"
#include "Mortal.h"
#include "PhysicalCards/AR/ARSession.h"
#include "Resources/Resource.h"
#include "Task.h"

namespace OlvexApp {

class CardTracker;
struct CardLayout;
struct Sprite;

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

    void Learn(const QString& back) override;
    QImage AcquireCameraImage() override;
    void Track(const QPolygonF& code) override;
    const View& Seen() const override { return m_Seen; }

private:
    Task<> LearnFrom(QString address, std::shared_ptr<const Sprite> picture);
    void Follow(std::shared_ptr<const CardTracker> back);
    const CardLayout& Layout() const;
    std::vector<QTransform> Guesses(const std::optional<QTransform>& byCode) const;
    Task<> Search(std::optional<QTransform> byCode);
    void Show(const std::optional<QTransform>& place);

    /// Of the card's back. Null once that has been learnt.
    std::shared_ptr<Resource<Sprite>> m_BackPicture;
    /// When the card is shown even if the picture of its back hasn't loaded yet, in real time.
    double m_LoadingEnd = 0;
    /// Finds the card by the server's picture of its back. Null until that has loaded, or if it shows no
    /// code.
    std::shared_ptr<const CardTracker> m_Back;
    /// Finds it by an earlier picture of the camera, if its back isn't known or looks different.
    std::shared_ptr<const CardTracker> m_Sight;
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
