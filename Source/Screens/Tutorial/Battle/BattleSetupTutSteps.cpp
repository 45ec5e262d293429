/*
 * Starts a scripted match by building a complete reconnect state and opening the battle screen
 * with it. `InitStateBattleTutStep::Act` hands that state to the runner channel and to the menu,
 * takes the handlers off the buttons, prepares the intro if there is one, and then performs the
 * nested steps. The second step adjusts a board that is already open, so it has to come after the
 * first.
 */
#include "Tutorial/Battle/BattleSetupTutSteps.h"

#include "Battle/BattleEventQueue.h"
#include "Battle/BattleMenu.h"
#include "Decks/DeckPreset.h"
#include "Random.h"
#include "Texts/StringHelper.h"
#include "Tutorial/TutorialManager.h"

using namespace BattleEngine;

namespace OlvexApp {

static BattleSettingsDto ScriptedRules(int rounds)
{
    BattleSettingsDto settings;
    settings.BattleEngineMode = BattleEngineMode::PlayerA;
    settings.DeckSize = DeckPreset::GetDeckSize();
    settings.GoalsToWin = 2;
    settings.MaxRounds = rounds;
    // The pointers let one loop write the same value to a group of separate fields.
    for (int* const one : {&settings.AttackerFirstRoundDrawCount, &settings.DefenderFirstRoundDrawCount,
                           &settings.OtherRoundsDrawCount, &settings.FirstRoundAttackerEnergy,
                           &settings.FirstRoundDefenderEnergy, &settings.OtherRoundsEnergyRefill,
                           &settings.JoinedLockWaitSeconds})
        *one = 1;
    settings.TurnTimeoutSeconds = settings.FastTurnTimeoutSeconds = TutorialManager::TurnTimeout;
    for (int* const two : {&settings.TurnTimeoutBufferSeconds, &settings.FastTurnTimeoutBufferSeconds,
                           &settings.FastTurnNoActionTimeoutSeconds})
        *two = 2;
    settings.ClientWaitTimes = {3, {3, 3, 3, 3}, 3, 3};
    return settings;
}

QString InitStateBattleTutStep::OnValidate() const
{
    // One card alone is refused. With none, `MakeState` uses default cards for the toss; with
    // three, it takes the first two.
    return TossCards.size() == 1 ? QStringLiteral("A toss takes two cards.") : QString();
}

BattleReconnectDto InitStateBattleTutStep::MakeState() const
{
    const auto player = UserProfile::Current();
    // Builds either side, so that both start alike except for id, team, name, trophies and avatar.
    const auto side = [&](bool self, const QString& name, int trophy) {
        PlayerReconnectDto state;
        state.PlayerId = GetPlayerId(self);
        state.PlayerTeamId = GetTeamId(self);
        state.IsMine = true;
        state.PlayerName = name;
        state.Trophy = trophy;
        // The opponent gets the first face that isn't the player's own.
        const auto isOwn = [&](const auto& avatar) { return avatar == player->ActiveAvatar; };
        // Compares the result of `isOwn` with `self`. With the avatars X, Y and Z, of which X is
        // active, the player gets X and the opponent Y. If nothing matches, the avatar's name
        // keeps its default.
        const auto avatar = std::ranges::find(player->Avatars, self, isOwn);
        if (avatar != player->Avatars.end()) state.Avatar = (*avatar)->Name;
        state.RoundSeed = 1234;
        state.PlayerCardSetsReconnectDto.HandCards.Capacity = 5;
        return state;
    };
    const auto tossCard = [this](int index) {
        // Checks for both cards, not just for `index`, so a toss never mixes a real card with a
        // default one.
        if (TossCards.size() < 2) return CardDto();
        return CardDto{TossCards[index], CardZone::Discarded, ConvertDgCard(TossCards[index])};
    };
    const auto drawSeed = [] { return SharedRandom().bounded(100); };

    // Without the intro, the match skips the toss and begins with the round.
    const UpdateFlowRequestDto flow{
        ShowIntro ? BattleFlowPhase::InitialToss : BattleFlowPhase::RoundStart, TotalRound, {}};
    const ScoreboardDto scores{{.PlayerId = GetPlayerId(true)}, {.PlayerId = GetPlayerId(false)}};
    const GeneralReconnectDto general{BoardPosition::MiddleCircle, Context().BattleState->BallIdleCarrierId(),
                                      0};
    return {QUuid(),
            {{}, QStringLiteral("1.0.8"), QStringLiteral("1.0.8")},
            ScriptedRules(TotalRound),
            flow,
            scores,
            general,
            side(true, player->Name, PlayerTrophy),
            side(false, StringHelper::Translate(OpponentName), OpponentTrophy),
            {tossCard(0), tossCard(1), GetPlayerId(true), GetPlayerId(false)},
            SeedPoolDto::Create(drawSeed, 10)};
}

void InitStateBattleTutStep::Act()
{
    const auto state = std::make_shared<BattleReconnectDto>(MakeState());
    // The channel and the menu share this one object. Calling `MakeState` again for the menu would
    // draw other seeds, and the two would differ.
    Context().TutorialBattleRunnerChannel->SetMatchStart(state);
    BattleMenu* const menu = BattleMenu::Open(false);
    menu->Init({state, Context().BattleState, std::make_shared<BattleEventQueue>()});
    // Possible only now: `Board` throws until the menu has a battle view.
    SetupUIForTutorialBattleTutStep::RemoveButtonHandlers(Board());
    if (ShowIntro) {
        if (DisableIntroFx) DisableBattleIntroFx();
        Board().SetIntroEventPerformed();
    }
    // Last and in order, because nested steps may use the board that was opened above.
    for (TutorialStep* const step : InitSteps) step->PerformToEnd();
}

// Static, so that the opening step can use it without an instance of this one.
void SetupUIForTutorialBattleTutStep::RemoveButtonHandlers(OlvexApp::BattleView& board)
{
    board.UI->EndTurnButton->RemoveAllOnClickHandlers();
    board.UI->SurrenderButton->RemoveAllOnClickHandlers();
}

void SetupUIForTutorialBattleTutStep::Act()
{
    RemoveButtonHandlers(Board());
    // A scale of 0 hides the button without removing it, and a later step with
    // `hideSurrenderButton` off brings it back at 1.
    Board().UI->SurrenderButton->setScale(HideSurrenderButton ? 0 : 1);
    Board().CardInspect->IgnoreGroundCards = true;
    Board().CardInspect->MakeRoomForCoach();
}

}
