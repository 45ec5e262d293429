#pragma once

#include "Cards/DigitalCardItem.h"
#include "Motion/Tween.h"
#include "Sound/Sound.h"

namespace OlvexApp {

/// A card that flies to the deck while the server is asked. It waits there for the answer.
class CardFlight : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::DigitalCardItem* card MEMBER m_Card)
    Q_PROPERTY(OlvexApp::Sound* landingSound MEMBER m_LandingSound)

public:
    /// `start` and `goal` are scene coordinates.
    void Begin(int cardId, QPointF start, QPointF goal);
    /// The card lands or, if it wasn't accepted, flies back.
    Task<> End(bool isAccepted);

private:
    void Move(QPointF goal, double scale, double seconds);

    DigitalCardItem* m_Card = nullptr;
    Sound* m_LandingSound = nullptr;
    QPointF m_Start;
    Tween m_Tween;
};

}
