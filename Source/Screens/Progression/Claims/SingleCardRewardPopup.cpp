/*
 * Shows a card with its details, and lets the animation's events decide when the player can leave.
 * The close button is locked at first, and the intro event unlocks it. A press doesn't close the
 * popup: `Leave` starts the outro animation, whose event then calls `Close`.
 */
#include "Progression/Claims/SingleCardRewardPopup.h"

#include "DeferredCall.h"
#include "Manager/UIManager.h"
#include "Scene.h"

namespace OlvexApp {

Task<bool> SingleCardRewardPopup::Open(int cardId, bool isNew)
{
    auto* const popup = UIManager::Instance()->OpenPopup<SingleCardRewardPopup>();
    popup->Init(cardId, isNew);
    return popup->End();
}

void SingleCardRewardPopup::OnCreated()
{
    m_CloseButton->SetInteractable(false);
    m_CloseButton->OnClick.Add({this, &SingleCardRewardPopup::Leave});
    m_AnimationEvents->OnAnimationEventRaised.Add({this, &SingleCardRewardPopup::OnAnimationEvent});
}

void SingleCardRewardPopup::Init(int cardId, bool isNew)
{
    const auto card = DigitalCard::Get(cardId);
    if (card) {
        // It appears only after the card has turned over, so it needn't make the first frame late.
        DeferredCall::SkipFrames(this, 1, {this, [=, this] { m_DigitalCardInfoUI->Init(*card); }});
    } else {
        Log::Error(QStringLiteral("[SingleCardRewardPopup] There is no card %1.").arg(cardId));
    }
    // For an unknown id only the details are hidden. The card item is still set up, and the popup
    // opens and closes as usual.
    SetActive(m_DigitalCardInfoUI, card != nullptr);
    m_CardItem->SetCard(cardId);
    m_CardItem->SetObtained(!isNew);
    m_CardItem->SetRecentBadge(isNew);
}

void SingleCardRewardPopup::OnAnimationEvent(const QString& event)
{
    if (event == m_IntroEvent) m_CloseButton->SetInteractable(true);
    if (event == m_OutroEvent) Close();
}

void SingleCardRewardPopup::Leave(BaseButton*)
{
    // Locked again, so that a second press can't restart the outro.
    m_CloseButton->SetInteractable(false);
    m_Animator->Play(m_OutroAnimName);
}

}
