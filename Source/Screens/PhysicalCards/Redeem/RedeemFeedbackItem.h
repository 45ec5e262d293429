#pragma once

#include "Animator.h"
#include "Cards/Card.h"
#include "Motion/MessageCallback.h"
#include "Sound/RedeemFeedbackAssets.h"
#include "World/Place.h"
#include "World/World.h"

namespace OlvexApp {

/// The root object of every show of redeemed cards. The animator plays the show, then waits for the trigger
/// "Outro". Meanwhile it sends messages to the popup: "DisplayMultiCard" when the cards of a pack shall
/// appear, and "Finished" when the player may go on.
class RedeemFeedbackItem : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::World* world MEMBER m_World)
    /// The place of the redeemed card. Null in shows for packs of cards.
    Q_PROPERTY(OlvexApp::Place* cardHolder MEMBER CardHolder)
    Q_PROPERTY(OlvexApp::Animator* animator MEMBER m_Animator)
    Q_PROPERTY(OlvexApp::MessageCallback* messages MEMBER m_Messages)
    /// A tap closes the popup at once.
    Q_PROPERTY(bool noOutroAnimation MEMBER NoOutroAnimation)
    Q_PROPERTY(OlvexApp::RedeemLook look MEMBER m_Look NOTIFY changed)
    /// The card is wider than it is high.
    Q_PROPERTY(bool isWide MEMBER m_IsWide NOTIFY changed)

public:
    void SetLook(const RedeemLook& look);
    void ShowCard(std::shared_ptr<const Card> card);

    OlvexApp::Animator* GetAnimator() const { return m_Animator; }
    MessageCallback* Messages() const { return m_Messages; }

    Place* CardHolder = nullptr;
    bool NoOutroAnimation = false;

signals:
    void changed();

private:
    World* m_World = nullptr;
    OlvexApp::Animator* m_Animator = nullptr;
    MessageCallback* m_Messages = nullptr;
    RedeemLook m_Look;
    bool m_IsWide = false;
};

}
