#pragma once

#include "Animator.h"
#include "Cards/DigitalCardView.h"
#include "Contracts/DeployedCardDto.h"

namespace OlvexApp {

/// One side of a duel on the screen: its card with the force that grows, its attributes, and the cards that
/// it draws.
class DuelSide : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::DigitalCardView* mainCard MEMBER MainCard)
    /// Stands behind the defender.
    Q_PROPERTY(OlvexApp::DigitalCardView* goalKeeper MEMBER GoalKeeper)
    Q_PROPERTY(OlvexApp::DigitalCardView* drawCard MEMBER DrawCard)
    /// One child for each attribute, in the order of their bits. Its animator has the triggers "Appear",
    /// "OpponentAccept" and "SelfAccept".
    Q_PROPERTY(QQuickItem* personalAttribs MEMBER m_PersonalAttribs)
    Q_PROPERTY(QQuickItem* drawPileObj MEMBER DrawPileObj)
    /// With the trigger "Decrease", and a state "Intro" for the tutorial.
    Q_PROPERTY(OlvexApp::Animator* drawPileAnimator MEMBER DrawPileAnimator)
    /// The control point of the curve on which attributes fly here from the board.
    Q_PROPERTY(QQuickItem* curveControl MEMBER CurveControlForPA)

    Q_PROPERTY(bool attacks MEMBER m_Attacks NOTIFY changed)
    Q_PROPERTY(int sum READ Sum NOTIFY changed)
    Q_PROPERTY(int drawPile MEMBER m_DrawPile NOTIFY changed)
    Q_PROPERTY(bool hasDrawPile MEMBER m_HasDrawPile NOTIFY changed)

public:
    void Init(const BattleEngine::DeployedCardDto& card, bool attacks,
              const std::vector<BattleEngine::PersonalAttribute>& attributes);
    void ShowDrawPile(int cards, bool isNeeded);
    void Draw(const BattleEngine::CardDto& card);

    /// The side's force so far: its card's attack or defence, and all that was added.
    int Sum() const { return m_Sum; }
    void Add(int force);

    QQuickItem* AttributeIcon(BattleEngine::PersonalAttribute attribute) const;
    void TriggerAttribute(BattleEngine::PersonalAttribute attribute, const QString& trigger) const;
    void ShowAttributes() const;

    DigitalCardView* MainCard = nullptr;
    DigitalCardView* GoalKeeper = nullptr;
    DigitalCardView* DrawCard = nullptr;
    QQuickItem* CurveControlForPA = nullptr;
    QQuickItem* DrawPileObj = nullptr;
    Animator* DrawPileAnimator = nullptr;

signals:
    void changed();
    /// Emitted before `drawCard` or `goalKeeper` is used: the template loads them only then, so that the duel
    /// opens sooner.
    void drawing();
    void guarded();

private:
    QQuickItem* m_PersonalAttribs = nullptr;
    bool m_Attacks = false;
    bool m_HasDrawPile = false;
    int m_DrawPile = 0;
    int m_Sum = 0;
};

/// Shows a card with its values in this battle.
void ShowCard(DigitalCardView* view, const BattleEngine::CardDto& card, DigitalCardView::EState state);

}
