#pragma once

#include "Tutorial/Battle/BattleTutStep.h"

/// Steps that show the battle screen piece by piece: newcomers see only what they need.
namespace OlvexApp {

/// Hides everything but the pitch, the hands, the names and the score.
class BeginnerViewBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT

private:
    void Act() override;
};

class HideUIElementBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::HideUIElementBattleTutStep::ElementType type MEMBER Type)

public:
    enum ElementType
    {
        GroundSections,
        GroundMovement,
        Hands,
        EndTurnButton,
        SlotLabels,
        Announcer,
        BattleEndPopup,
        SurrenderButton,
        TimeBar
    };
    Q_ENUM(ElementType)

    void Play() override;

    ElementType Type{};

private:
    void Act() override;
};

class ShowUIElementBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::ShowUIElementBattleTutStep::ElementType type MEMBER Type)

public:
    enum ElementType
    {
        Hands,
        EndTurnButton,
        Announcer,
        SurrenderButton
    };
    Q_ENUM(ElementType)

    ElementType Type{};

private:
    void Act() override;
};

/// Shows something with an animation. "01" is the player's side, "02" the opponent's.
class IntroUIElementBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::IntroUIElementBattleTutStep::ElementType type MEMBER Type)
    /// For `Slot01` and `Slot02`.
    Q_PROPERTY(int slot MEMBER Slot)

public:
    enum ElementType
    {
        None,
        DrawPile01,
        DrawPile02,
        Energy01,
        Energy02,
        Slot01,
        Slot02,
        AllSlots01,
        AllSlots02,
        /// Without the goalkeepers'.
        MainSlots,
        Ball,
        /// The label fills the whole button.
        EndTurnButtonBasic,
        SurrenderButton,
        Round,
        TimeBar,
        Announcer,
        /// As in every match.
        EndTurnButtonNormal,
        GroundSections,
        GroundMovement,
        AllSlots,
        SlotLabels,
        GroundSectionsInstantiate,
        /// Both draw piles in the open duel.
        SkillFlipDrawPile
    };
    Q_ENUM(ElementType)

    void Play() override;

    ElementType Type = None;
    int Slot = 0;

private:
    void Act() override;
    void Enter();
    static void ShowEndTurnButton(bool isBasic);
    static void ShowSlots(bool self, const std::vector<int>& shown);
    static void ShowDuelPiles();
};

}
