/*
 * Keeps one side's running force, draw pile and attribute icons, and passes changes on to the card
 * views and, through `changed`, to the template. Init has to come first, since it sets the
 * starting force and the role that Add relies on. Draw shows a card and counts the pile down but
 * leaves the force as it is: that grows only through Add.
 */
#include "Battle/Duel/DuelSide.h"

#include "Battle/BattleEngineHelper.h"
#include "Contracts/DeployedCardDto.h"
#include "Scene.h"
#include "SceneSearch.h"
#include "Widgets/ChildObjects.h"

#include <bit>

using namespace BattleEngine;

namespace OlvexApp {

void ShowCard(DigitalCardView* view, const CardDto& card, DigitalCardView::EState state)
{
    const auto model = DigitalCard::Get(BattleEngineHelper::DigitalCardId(card), card.CardInfoDto.get());
    view->SetData(model, card.CardInfoDto, state);
}

void DuelSide::Init(const DeployedCardDto& card, bool attacks,
                    const std::vector<PersonalAttribute>& attributes)
{
    m_Attacks = attacks;
    m_Sum = attacks ? card.AttackForce : card.DefenceForce;
    ShowCard(MainCard, card, attacks ? DigitalCardView::EState::Attacker : DigitalCardView::EState::Defender);
    MainCard->UpdateStats(card.AttackForce, card.DefenceForce, {}, true);
    emit changed();

    int set = 0;
    for (const PersonalAttribute attribute : attributes) set |= int(attribute);
    // The attributes are flags, so bit i of the set decides on icon i: a set of 5 shows icons 0
    // and 2 and hides the others.
    const auto icons = ChildObjects(m_PersonalAttribs);
    for (std::size_t i = 0; i < icons.size(); ++i) SetActive(icons[i], set >> i & 1);
}

void DuelSide::ShowDrawPile(int cards, bool isNeeded)
{
    m_DrawPile = cards;
    m_HasDrawPile = isNeeded;
    emit changed();
}

void DuelSide::Draw(const CardDto& card)
{
    emit drawing();
    ShowCard(DrawCard, card, DigitalCardView::EState::Normal);
    DrawPileAnimator->SetTrigger(QStringLiteral("Decrease"));
    --m_DrawPile;
    emit changed();
}

void DuelSide::Add(int force)
{
    m_Sum += force;
    // The card gets the new total, not the amount added, for the stat that Init chose.
    MainCard->UpdateAttackOrDefenseStat(m_Sum, m_Attacks);
    emit changed();
}

QQuickItem* DuelSide::AttributeIcon(PersonalAttribute attribute) const
{
    // Counting the trailing zeros turns a flag into an index: 4 gives icon 2. Zero has no bit to
    // find and would give 32, so it takes the first icon.
    const auto bits = unsigned(attribute);
    return ChildObjects(m_PersonalAttribs).at(bits ? std::size_t(std::countr_zero(bits)) : 0);
}

void DuelSide::TriggerAttribute(PersonalAttribute attribute, const QString& trigger) const
{
    if (auto* const animator = ComponentOf<Animator>(AttributeIcon(attribute))) animator->SetTrigger(trigger);
}

void DuelSide::ShowAttributes() const
{
    for (QQuickItem* const icon : ChildObjects(m_PersonalAttribs)) {
        if (auto* const animator = ComponentOf<Animator>(icon))
            animator->SetTrigger(QStringLiteral("Appear"));
    }
}

}
