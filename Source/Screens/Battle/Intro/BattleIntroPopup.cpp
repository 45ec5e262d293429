/*
 * Prepares the animation before a battle and reports its end. Setup fills in the two players,
 * decides who kicks off and sets the matching trigger, which starts the animator. From then on the
 * animation drives the popup by calling its invokable methods, and AnimationEnd hands control back
 * to whoever opened it.
 */
#include "Battle/Intro/BattleIntroPopup.h"

#include "Battle/BattleEngineHelper.h"
#include "Manager/UIManager.h"
#include "Sound/BundleSound.h"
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
    // The catalogue's value takes precedence over the one sent with the card. The fallback needs a
    // CardInfoDto, which Setup checks before it calls this.
    const auto model = DigitalCard::Get(BattleEngineHelper::DigitalCardId(card));
    return model ? model->Assist : card.CardInfoDto->AssistValue;
}

void BattleIntroPopup::Setup(const OpenArgs& args)
{
    m_OnFinished = args.OnFinished;
    m_IsDraft = args.RoomType == BattleStreamState::ELobbyRoom::Draft;
    const auto add = [this](const Contestant& player, DigitalCardItem* cell) {
        const int card = BattleEngineHelper::DigitalCardId(player.Card);
        // An id of 0 means that there is no card: the cell is left as it is, and "hasCard" tells
        // QML so.
        if (card != 0) cell->SetCard(card, false, player.Card.CardInfoDto.get());
        m_Players << QVariantMap{
            {"name", player.Name},
            {"avatar", player.Avatar.isEmpty() ? QString() : "avatars/" + player.Avatar + ".png"},
            {"trophy", player.Trophy},
            {"hasCard", card != 0}};
    };
    add(args.Self, m_SelfCard);
    add(args.Opponent, m_OpponentCard);
    const BattleEngine::CardDto& own = args.Self.Card;
    const BattleEngine::CardDto& other = args.Opponent.Card;
    // Equal values give the kick-off to the opponent: 7 against 7 is false, 8 against 7 is true.
    // If either card lacks its info, the local player kicks off.
    m_IsOwnKickOff = !own.CardInfoDto || !other.CardInfoDto || AssistOf(own) > AssistOf(other);
    m_Animator->SetTrigger(m_IsOwnKickOff ? QStringLiteral("Self") : QStringLiteral("Opponent"));
    if (TutorialFlags::Running && TutorialFlags::PlayBattleIntroSound) {
        // The tutorial plays its own sound in place of this one.
        OpenSound = nullptr;
        TutorialFlags::PlayBattleIntroSound();
    }
    emit filled();
}

static Sound* SoundOf(SharedSound TutorialSounds::*sound)
{
    return BundleSound(&SoundAssetBundle::TutorialSounds, sound).get();
}

Sound* BattleIntroPopup::MeetingSound() { return SoundOf(&TutorialSounds::IntroOpenSound); }
Sound* BattleIntroPopup::ComparisonSound() { return SoundOf(&TutorialSounds::IntroCompareSound); }
Sound* BattleIntroPopup::KickOffSound() { return SoundOf(&TutorialSounds::IntroCloseSound); }

void BattleIntroPopup::Hurry()
{
    m_Animator->SetSpeed(3);
    // The picture won't stand still for as long as it has reported.
    ReportStillness(0);
}

void BattleIntroPopup::HideLightning()
{
    for (QQuickItem* const light : m_LightningFxObjects) light->setOpacity(0);
}

double BattleIntroPopup::Progress() const
{
    // In "Dark" no trigger has taken effect yet, so that state's time must not count as progress.
    const bool hasBegun = m_Animator->CurrentState() != QStringLiteral("Dark");
    return hasBegun ? m_Animator->NormalizedTime() : 0;
}

void BattleIntroPopup::AnimationEnd()
{
    // The handler is taken out of the member before it runs, so a second call can't run it again.
    std::exchange(m_OnFinished, {})();
    Close();
}

}
