#include "Battle/Duel/BattleSkillFlipPopup.h"

#include "Battle/Board/BattleView.h"
#include "Cards/CardIcons.h"
#include "Layout/TransformHelper.h"
#include "Manager/UIManager.h"
#include "Scene.h"
#include "Sound/BundleSound.h"
#include "Texts/StringHelper.h"
#include "TutorialFlags.h"

using namespace BattleEngine;

namespace OlvexApp {

static void Play(SharedSound BattleSkillFlipPopupSounds::*sound)
{
    PlayBundleSound(&SoundAssetBundle::BattleSkillFlipPopupSounds, sound);
}

BattleSkillFlipPopup* BattleSkillFlipPopup::Open(const DuelCompletedEventData& data, BattleView* battleView,
                                                 GroundInfo ground, Handler<> onFinished)
{
    auto* const popup = UIManager::Instance()->OpenPopup<BattleSkillFlipPopup>();
    if (popup) popup->Setup(data, battleView, std::move(ground), std::move(onFinished));
    return popup;
}

void BattleSkillFlipPopup::Setup(const DuelCompletedEventData& data, BattleView* battleView,
                                 GroundInfo ground, Handler<> onFinished)
{
    m_BattleView = battleView;
    const int selfId = battleView->Player()->PlayerId();
    const bool attacks = selfId == data.AttackerPlayerId;
    m_IsWon = attacks == (data.DuelResult == DuelResult::AttackerWonDuel);

    const auto& keeper = data.DefenderGoalkeeperCard;
    const bool isKeeperMain = !data.DefenderMainCard;
    const DeployedCardDto& defender = isKeeperMain ? keeper.value() : *data.DefenderMainCard;
    (attacks ? m_Self : m_Opponent)
        ->Init(data.AttackerMainCard.value(), true, data.AttackerPersonalAttributes);
    (attacks ? m_Opponent : m_Self)->Init(defender, false, data.DefenderPersonalAttributes);
    const bool hasDraws = !data.OrderedSkillFlipDrawnCards.empty();
    m_Self->ShowDrawPile(battleView->UI->Self->DrawPileValue(), hasDraws);
    m_Opponent->ShowDrawPile(battleView->UI->Opponent->DrawPileValue(), hasDraws);

    m_Animator->Play(QStringLiteral("SkillFlip_Intro"));
    const auto flyAll = [this, ground] {
        FlyAttributes(ground.SelfGroundCards, m_Self);
        FlyAttributes(ground.OpponentGroundCards, m_Opponent);
    };
    StateTween = Tween::Create().SetDependency(this).WaitFrames(1).Call({this, flyAll}).Wait(1);
    PauseAt(ESkillFlipPopupState::AfterPersonalAttributes);
    if (keeper && !isKeeperMain) AppendShotBlocking(*keeper, !attacks);
    for (const DuelSkillFlipDrawnCard& drawn : data.OrderedSkillFlipDrawnCards)
        AppendDraw(drawn, drawn.PlayerId == selfId);

    StateTween.Call({this, &BattleSkillFlipPopup::ShowResult});
    PauseAt(ESkillFlipPopupState::BeforeResultBanner);
    StateTween.PlayAnimator(m_Animator, QStringLiteral("SkillFlip_Banner"));
    PauseAt(ESkillFlipPopupState::AfterResultBanner);
    const auto end = [this, onFinished] {
        for (const bool self : {true, false}) {
            for (const DigitalCardView* const card : m_BattleView->GroundCards(self))
                SetActive(card->GetPersonalAttribTransform(), true);
        }
        Close();
        onFinished();
    };
    StateTween.PlayAnimator(m_Animator, QStringLiteral("SkillFlip_Outro")).Call({this, end}).Play();
}

/// In seconds: a drawn card flies from its deck for this long before it turns over.
static constexpr double UntilItTurns = 0.35;

/// The goalkeeper stands behind the defender from the start. When their turn comes, `m_Blocker` shows them in
/// front of everything.
void BattleSkillFlipPopup::AppendShotBlocking(const DeployedCardDto& goalKeeper, bool self)
{
    DuelSide* const side = self ? m_Self : m_Opponent;
    emit side->guarded();
    for (DigitalCardView* const view : {side->GoalKeeper, m_Blocker}) {
        ShowCard(view, goalKeeper,
                 view == m_Blocker ? DigitalCardView::EState::Normal : DigitalCardView::EState::Defender);
        view->UpdateStats(goalKeeper.AttackForce, goalKeeper.DefenceForce);
    }
    StateTween
        .PlayAnimator(m_Animator, self ? QStringLiteral("SkillFlip_SelfShotblocking")
                                       : QStringLiteral("SkillFlip_OpponentShotblocking"))
        .Call({side, [side, force = goalKeeper.DefenceForce] { side->Add(force); }});
}

void BattleSkillFlipPopup::AppendDraw(const DuelSkillFlipDrawnCard& drawn, bool self)
{
    if (!drawn.DrawnCard.CardInfoDto) throw Exception(QStringLiteral("A hidden card takes part in a duel."));
    DuelSide* const side = self ? m_Self : m_Opponent;
    const QString who =
        self ? QStringLiteral("SkillFlip_SelfCard") : QStringLiteral("SkillFlip_OpponentCard");
    const PersonalAttribute attribute = drawn.DrawnCard.CardInfoDto->PersonalAttribute;
    StateTween.Call({side, [side, card = drawn.DrawnCard] { side->Draw(card); }})
        .BeginParallel()
        .PlayAnimator(m_Animator, who + "Draw")
        .DelayedCall(UntilItTurns, [] { OlvexApp::Play(&BattleSkillFlipPopupSounds::FlipSound); })
        .EndParallel();
    if (!drawn.IsEffective) {
        StateTween.Call([] { OlvexApp::Play(&BattleSkillFlipPopupSounds::RejectSound); })
            .PlayAnimator(m_Animator, who + "Reject");
        return;
    }
    const auto accept = [side, attribute] {
        OlvexApp::Play(&BattleSkillFlipPopupSounds::AcceptSound);
        side->TriggerAttribute(attribute, QStringLiteral("OpponentAccept"));
    };
    const auto count = [side, self, attribute, assist = drawn.DrawnCard.CardInfoDto->AssistValue] {
        side->Add(assist);
        if (self) side->TriggerAttribute(attribute, QStringLiteral("SelfAccept"));
    };
    StateTween.Call({side, accept});
    if (self && WaitsAt(ESkillFlipPopupState::PlayerCardDrawAssistAdded)) {
        // The card stays for as long as the coach speaks of it.
        StateTween.Call({side, count});
        PauseAt(ESkillFlipPopupState::PlayerCardDrawAssistAdded);
        StateTween.PlayAnimator(m_Animator, who + "Accepted");
    } else {
        StateTween.PlayAnimator(m_Animator, who + "Accepted").Call({side, count});
    }
}

bool BattleSkillFlipPopup::WaitsAt(ESkillFlipPopupState state)
{
    return TutorialFlags::Running && TutorialFlags::SkillFlipStatesToPause.contains(int(state));
}

void BattleSkillFlipPopup::PauseAt(ESkillFlipPopupState state)
{
    if (!WaitsAt(state)) return;
    const auto wait = [this, state] {
        m_State = state;
        StateTween.SetPaused(true);
        StateChanged.RaiseEach(state);
    };
    StateTween.Call({this, wait});
}

BattleSkillFlipPopup::ESkillFlipPopupState BattleSkillFlipPopup::State() const
{
    return StateTween.Paused() ? m_State : ESkillFlipPopupState::None;
}

void BattleSkillFlipPopup::ShowResult()
{
    OlvexApp::Play(m_IsWon ? &BattleSkillFlipPopupSounds::CheeringSound
                           : &BattleSkillFlipPopupSounds::BooingSound);
    m_Result = StringHelper::Translate(m_IsWon ? QStringLiteral("lbl_skillflip_you_won")
                                               : QStringLiteral("lbl_skillflip_you_lost"));
    emit changed();
}

/// Shows the attributes flying from the cards on the board to their side of the duel.
void BattleSkillFlipPopup::FlyAttributes(const std::vector<DigitalCardView*>& cards, DuelSide* side)
{
    if (cards.empty()) return side->ShowAttributes();
    for (const DigitalCardView* const card : cards) {
        const PersonalAttribute attribute = card->CardInfo()->PersonalAttribute;
        QQuickItem* const mark = card->GetPersonalAttribTransform();
        QQuickItem* const copy = Instantiate(m_FlyingAttribute, this);
        copy->setProperty("icon", CardIcons::Of(attribute));
        QQuickItem* const cover = Instantiate(m_AttributeCover, this);
        for (QQuickItem* const item : {copy, cover})
            TransformHelper::SetWorldPosition(item, TransformHelper::WorldPosition(mark));
        SetActive(mark, false);
        const auto arrive = [side, copy, cover, attribute] {
            Destroy(cover);
            Destroy(copy);
            side->TriggerAttribute(attribute, QStringLiteral("Appear"));
        };
        Tween::Create(1)
            .SetDependency(side)
            .TweenPositionArc(copy, TransformHelper::WorldPosition(side->CurveControlForPA),
                              TransformHelper::WorldPosition(side->AttributeIcon(attribute)))
            .Call({side, arrive})
            .Play();
    }
}

}
