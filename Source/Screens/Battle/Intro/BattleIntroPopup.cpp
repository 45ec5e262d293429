#include "Battle/Intro/BattleIntroPopup.h"

#include "Battle/BattleEngineHelper.h"
#include "Manager/UIManager.h"
#include "TutorialFlags.h"

namespace OlvexApp {

BattleIntroPopup* BattleIntroPopup::Open(const OpenArgs& args)
{
    auto* const popup = UIManager::Instance()->OpenPopup<BattleIntroPopup>();
    if (popup) popup->Setup(args);
    return popup;
}

static int AssistOf(const BattleEngine::CardDto& card)
{
    const auto model = DigitalCard::Get(BattleEngineHelper::DigitalCardId(card));
    return model ? model->Assist : card.CardInfoDto->AssistValue;
}

void BattleIntroPopup::Setup(const OpenArgs& args)
{
    m_OnFinished = args.OnFinished;
    m_IsDraft = args.RoomType == BattleStreamState::ELobbyRoom::Draft;
    for (const Contestant& player : {args.Self, args.Opponent}) {
        const QString avatar = player.Avatar.isEmpty() ? QString() : "avatars/" + player.Avatar + ".png";
        m_Players << QVariantMap{{"name", player.Name}, {"avatar", avatar}, {"trophy", player.Trophy}};
    }
    const BattleEngine::CardDto& own = args.Self.Card;
    const BattleEngine::CardDto& other = args.Opponent.Card;
    m_HasCards = own.CardInfoDto && other.CardInfoDto;
    m_IsOwnKickOff = true;
    if (m_HasCards) {
        const auto show = [](DigitalCardView* view, const BattleEngine::CardDto& card) {
            view->SetData(DigitalCard::Get(BattleEngineHelper::DigitalCardId(card), card.CardInfoDto.get()),
                          card.CardInfoDto);
        };
        show(m_SelfCard, own);
        show(m_OpponentCard, other);
        m_IsOwnKickOff = AssistOf(own) > AssistOf(other);
    }
    m_Animator->SetTrigger(m_IsOwnKickOff ? QStringLiteral("Self") : QStringLiteral("Opponent"));
    if (TutorialFlags::Running && TutorialFlags::PlayBattleIntroSound) {
        OpenSound = nullptr;
        TutorialFlags::PlayBattleIntroSound();
    }
    emit filled();
}

void BattleIntroPopup::AnimationEnd()
{
    std::exchange(m_OnFinished, {})();
    Close();
}

}
