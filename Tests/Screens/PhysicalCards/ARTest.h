#pragma once

#include "CameraRoll.h"
#include "CardShot.h"
#include "PhysicalCards/AR/ARRoot.h"
#include "PlayerTest.h"
#include "Texts/Localization.h"
#include "Touches.h"
#include "World/World.h"

namespace OlvexApp {

/// A player who holds printed cards before the phone's camera.
class ARTest : public PlayerTest
{
protected:
    ARTest()
    {
        StartedGame::Window().resize(1080, 1920);
        StartedGame::Window().contentItem()->setSize({1080, 1920});
        ResultOf(Localization::Instance()->LoadTranslations());
    }

    template <class Kind>
    std::shared_ptr<const Kind> First(int skipped = 0) const
    {
        for (const auto& [code, card] : m_Player->Cards()) {
            const auto found = std::dynamic_pointer_cast<const Kind>(card);
            if (found && skipped-- == 0) return found;
        }
        return nullptr;
    }

    QImage Back(const Card& card)
    {
        return QImage::fromData(Server.Send("GET", "/media/" + card.PhysicalBackImageAddr()).Body);
    }
    /// From now on, the camera sees only this.
    void Hold(const QImage& card, const CardShot& shot = {}) { m_Camera.Replace(shot.Take(card)); }

    static ARRoot* Viewer() { return ARRoot::Instance(); }
    static bool IsOpen() { return Viewer() && Viewer()->IsActive(); }
    static ARCardOverlay* Overlay() { return Viewer()->property("overlay").value<ARCardOverlay*>(); }
    static bool IsCardSeen() { return Overlay()->IsActive(); }
    static QQuickItem* Part(const char* name) { return GameTest::Find(Viewer(), name); }
    void OpenViewer()
    {
        ARRoot::Open();
        PlayUntil(&IsOpen);
        StepFor(1);
    }

    /// Where the player sees a point of what rises from the card. `point` is in centimetres, as in a
    /// `CardShot`, but y goes up.
    static QPointF Seen(QVector3D point)
    {
        return World::Of(Overlay())->SceneAt(Overlay()->property("place").value<Place*>()->FromHere(point));
    }
    /// How far the player sees it from a point of the camera's picture. In pixels of that picture.
    static double Miss(QVector3D point, QPointF picture)
    {
        const auto* const camera = Part("cameraView");
        const double scale = camera->width() / CardShot::Size.width();
        return QLineF(Seen(point), camera->mapToScene(picture * scale)).length() / scale;
    }

    void Tap(const QQuickItem* item)
    {
        ASSERT_TRUE(item && item->isVisible());
        m_Fingers.Tap(0, item->mapToScene(item->boundingRect().center()));
        StepFor(0.05);
    }
    void TapPart(const char* name) { Tap(Part(name)); }

    CameraRoll m_Camera;
    Touches m_Fingers{StartedGame::Window()};
};

}
