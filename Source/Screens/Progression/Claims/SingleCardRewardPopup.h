#pragma once

#include "Animator.h"
#include "Cards/DigitalCardItem.h"
#include "Collection/Inspect/DigitalCardInfoUI.h"
#include "Manager/AwaitedPopup.h"
#include "Motion/AnimationEventPublisher.h"

namespace OlvexApp {

/// A battle card came as a reward: it turns over, and tells what it can do.
class SingleCardRewardPopup : public AwaitedPopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::DigitalCardItem* cardItem MEMBER m_CardItem)
    Q_PROPERTY(OlvexApp::DigitalCardInfoUI* digitalCardInfoUI MEMBER m_DigitalCardInfoUI)
    /// Can be pressed as soon as the card has appeared.
    Q_PROPERTY(OlvexApp::BaseButton* closeButton MEMBER m_CloseButton)
    Q_PROPERTY(OlvexApp::Animator* animator MEMBER m_Animator)
    Q_PROPERTY(OlvexApp::AnimationEventPublisher* animationEvents MEMBER m_AnimationEvents)
    /// The animation's event when the card has appeared.
    Q_PROPERTY(QString introEvent MEMBER m_IntroEvent)
    /// The animation's event when the card has left. It closes the popup.
    Q_PROPERTY(QString outroEvent MEMBER m_OutroEvent)
    /// The animator's state in which the card leaves.
    Q_PROPERTY(QString outroAnimName MEMBER m_OutroAnimName)

public:
    static Task<bool> Open(int cardId, bool isNew);

protected:
    void OnCreated() override;

private:
    void Init(int cardId, bool isNew);
    void OnAnimationEvent(const QString& event);
    void Leave(BaseButton*);

    DigitalCardItem* m_CardItem = nullptr;
    DigitalCardInfoUI* m_DigitalCardInfoUI = nullptr;
    BaseButton* m_CloseButton = nullptr;
    Animator* m_Animator = nullptr;
    AnimationEventPublisher* m_AnimationEvents = nullptr;
    QString m_IntroEvent;
    QString m_OutroEvent;
    QString m_OutroAnimName;
};

}
