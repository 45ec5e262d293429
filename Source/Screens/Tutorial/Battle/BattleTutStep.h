#pragma once

#include "Battle/BattleEvent.h"
#include "Battle/BattleVocabulary.h"
#include "Cards/DigitalCard.h"
#include "Contracts/BoardEvents.h"
#include "EventHub.h"
#include "Tutorial/Battle/MatchWords.h"
#include "Tutorial/Scenario/TutorialStep.h"

namespace OlvexApp {

class BattleCard;
class BattleIntroPopup;
class BattleMenu;
class BattleSlot;
class BattleView;
class TutorialBattlePlayerPossibleActions;

/// A step of the scripted match: it plays on the real battle screen, without any rules behind it. What it
/// wants to change happens as an event of the battle, which the board then shows as always.
///
/// The player is team A. The id of a card in this battle is its id in the catalogue.
class BattleTutStep : public TutorialStep
{
    Q_OBJECT
    QML_ANONYMOUS
    /// Has no effect: the board follows each step by itself.
    Q_PROPERTY(bool commitStateChange MEMBER CommitStateChange)
    /// Only the step that changes the draw pile uses it.
    Q_PROPERTY(bool animateStateChanges MEMBER AnimateStateChanges)

public:
    void Perform() override
    {
        Act();
        Completed = true;
    }
    /// True if the step changes the state of the match. Nothing depends on it.
    virtual bool ChangesState() const { return false; }

    bool CommitStateChange = false;
    bool AnimateStateChanges = true;

protected:
    /// What the step does at once. Those that only show something do nothing here, and override `Play`.
    virtual void Act() {}

    /// None while there is no battle.
    static BattleMenu* BattleMenuInstance();
    static OlvexApp::BattleView* BattleView();
    /// Like `BattleView`, but without a board it throws, which ends the step.
    static OlvexApp::BattleView& Board();

    static int GetPlayerId(bool self);
    static BattleEngine::TeamId GetTeamId(bool self);
    /// Seven slots, in the order of `EMatchSlot`.
    static const std::vector<BattleSlot*>& GetGround(bool self);
    static BattleSlot* SlotAt(bool self, int slot) { return GetGround(self).at(std::size_t(slot)); }
    static BattleEngine::SlotId ToSlotId(bool self, int slot);
    /// Without a card there, the step ends.
    static BattleCard& CardAt(bool self, int slot);
    /// What the player may do just now.
    static TutorialBattlePlayerPossibleActions& PlayerActions();

    static BattleEngine::SharedCardInfo ConvertDgCard(const DigitalCard& card);
    static BattleEngine::SharedCardInfo ConvertDgCard(int id) { return ConvertDgCard(*CatalogueCard(id)); }
    /// Attack and defense below 0 stand for the catalogue's values.
    static BattleEngine::DeployedCardDto Deployed(int cardId, BattleEngine::SlotId slot, int attack = -1,
                                                  int defense = -1, bool isExhausted = false);

    /// The board receives it like an event of the battle engine.
    template <class T>
    static void PublishBattleEvent(T event)
    {
        EventHub<BattleEvent>::Publish({std::make_shared<const T>(std::move(event))});
    }

    void CheckCommitChanges() const;
    /// Without a `popup`, it takes the open one.
    static void DisableBattleIntroFx(BattleIntroPopup* popup = nullptr);
};

}
