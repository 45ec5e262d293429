#include "Battle/Cards/BattlePlayerHand.h"

#include "Battle/BattleEngineHelper.h"
#include "Battle/BattleSettings.h"
#include "Battle/Board/BattleView.h"
#include "Motion/TweenLerp.h"
#include "Scene.h"
#include "Settings/GlobalData.h"

using namespace BattleEngine;

namespace OlvexApp {

BattleCard* BattlePlayerHand::Find(int instanceId) const
{
    const auto found = std::ranges::find(m_Cards, instanceId, &BattleCard::InstanceId);
    return found == m_Cards.end() ? nullptr : *found;
}

void BattlePlayerHand::SyncHand(const std::vector<CardDto>& handCards, bool animate, Handler<> animCallback)
{
    if (!animate) {
        for (BattleCard* const card : m_Cards) {
            card->Flight.Finish();
            card->Spot()->Rest();
            card->Spot()->SetLocalScale(1);
        }
    }
    bool hasChanged = false;
    for (BattleCard* const card : std::vector(m_Cards.rbegin(), m_Cards.rend())) {
        if (std::ranges::count(handCards, card->InstanceId, &CardDto::CardId)) continue;
        RemoveCard(card, false, {});
        hasChanged = true;
    }
    int added = 0;
    for (const CardDto& card : handCards) {
        if (!Find(card.CardId)) AddCard(card, animate, added++);
    }
    UpdateCardStates();
    if (added > 0 || hasChanged) return FanLayout(animate, std::move(animCallback));
    animCallback();
}

void BattlePlayerHand::AddCard(const CardDto& card, bool animate, int batchIndex)
{
    CancelFanTween();
    const auto model = DigitalCard::Get(BattleEngineHelper::DigitalCardId(card), card.CardInfoDto.get());
    Place* const holder = GetCardHolder(GetCardCount());
    BattleCard* const added = BattleCard::Spawn(
        card.CardId, card.CardInfoDto, model,
        m_BattleView->IsAttacker ? DigitalCardView::EState::Attacker : DigitalCardView::EState::Defender,
        GlobalData::Get().Templates.BattleCardHand, this, holder, true);
    added->InHand = true;
    m_Cards.push_back(added);
    if (animate) AnimateDrawCard(added, holder, batchIndex);
}

void BattlePlayerHand::AddCards(const std::vector<CardDto>& handCards, bool animate, Handler<> animCallback)
{
    int added = 0;
    for (const CardDto& card : handCards) AddCard(card, animate, added++);
    UpdateCardStates();
    FanLayout(animate, std::move(animCallback));
}

void BattlePlayerHand::RemoveCard(BattleCard* card, bool animate, Handler<> animCallback)
{
    CancelFanTween();
    const auto found = std::ranges::find(m_Cards, card);
    const int index = int(found - m_Cards.begin());
    m_Cards.erase(found);
    Destroy(card);
    DestroyCardHolder(index);
    FanLayout(animate, std::move(animCallback));
}

void BattlePlayerHand::RemoveCard(int instanceId, bool animate, Handler<> animCallback)
{
    BattleCard* const card = Find(instanceId);
    if (!card) return animCallback();
    RemoveCard(card, animate, std::move(animCallback));
}

void BattlePlayerHand::UpdateCardStates()
{
    const bool mayDeploy = m_BattleView->IsMyTurn() && m_BattleView->Player()->HasDeployCardPermission();
    for (BattleCard* const card : m_Cards) {
        const bool isDeployable =
            mayDeploy && m_BattleView->CurrentDeployableCards.contains(card->InstanceId);
        card->View()->SetDarkOverlay(!isDeployable);
        card->View()->SetOuterGlow(isDeployable);
        card->View()->SetFlame(isDeployable && m_BattleView->IsFastTurn);
    }
}

/// The card begins as large as it looks on the deck. The holder may move while it is on its way.
void BattlePlayerHand::AnimateDrawCard(BattleCard* card, Place* cardHolder, int batchIndex)
{
    const BattleSettings& settings = BattleSettings::Get();
    const auto [start, size] = m_BattleView->DrawCardStart();
    const float startScale = size / cardHolder->Scale();
    const auto fly = [=, &settings](BattleCard* flying, float progress) {
        const auto& curves = settings.DrawCardPositionCurves;
        const QVector3D way = cardHolder->Position() - start;
        const auto share = [&](std::size_t axis) { return curves.at(axis).Evaluate(progress); };
        Place* const spot = flying->Spot();
        spot->SetPosition(start + way * QVector3D(share(0), share(1), share(2)));
        spot->SetRotation(TweenLerp(QQuaternion(), cardHolder->Rotation(),
                                    settings.DrawCardRotationCurve.Evaluate(progress)));
        spot->SetLocalScale(TweenLerp(startScale, 1.f, settings.DrawCardScaleCurve.Evaluate(progress)));
    };
    fly(card, 0);
    const auto land = [card] {
        card->Spot()->Rest();
        card->Spot()->SetLocalScale(1);
    };
    card->Flight.Play(m_BattleView->Animate(settings.DrawCardAnimDuration)
                          .Wait(settings.DrawCardAnimBatchDelay * float(batchIndex))
                          .TweenProperty<float>(card, fly, 0, 1, {.Transition = ETweenCurve::Linear}),
                      {card, land});
}

}
