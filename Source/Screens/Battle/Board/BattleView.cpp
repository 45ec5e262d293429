/*
 * Keeps the board in step with the battle: it loads a state into displays, slots, hands and ball,
 * follows the running turn, and marks what the player may use. OnCreated has to run before Init,
 * as it makes the TweenOwner and the playback that loading a state relies on. Init stores the
 * data, the engine and the queue, then ResetState ends what is still moving and sets everything
 * without animation. The current turn drives the time bar, the highlights and the banners, and
 * OnUpdate drops it when its time is over. Methods that take a callback pass it to the animation,
 * or call it themselves when there is nothing to animate.
 */
#include "Battle/Board/BattleView.h"

#include "Account/UserSession.h"
#include "Battle/Ball/BattleBall.h"
#include "Battle/BattleEngineHelper.h"
#include "Battle/BattleEventQueue.h"
#include "Battle/Board/BattlePlayback.h"
#include "Battle/Board/TurnMessage.h"
#include "Battle/Cards/BattleSlot.h"
#include "EventHub.h"
#include "JsonHelper.h"
#include "Layout/TransformHelper.h"
#include "Scene.h"
#include "Sound/BundleSound.h"
#include "TutorialFlags.h"
#include "World/World.h"

using namespace BattleEngine;

namespace OlvexApp {

BattleView::BattleView(QQuickItem* parent) : Component(parent) {}
// Defined here, where BattlePlayback is a complete type, which destroying the owned playback
// requires.
BattleView::~BattleView() = default;

// Finds the nearest board above the item. The search starts at the parent, so a board passed in
// doesn't find itself. Null if there is none.
BattleView* BattleView::Of(const QQuickItem* item)
{
    for (QQuickItem* above = item->parentItem(); above; above = above->parentItem()) {
        if (auto* const board = qobject_cast<BattleView*>(above)) return board;
    }
    return nullptr;
}

void BattleView::OnCreated()
{
    m_World = World::Of(Ground);
    TweenOwner = AddComponent<Behaviour>(m_Effects);
    m_Playback = std::make_unique<BattlePlayback>(*this);

    // The highlights go off first, then the cards that can receive the ball are outlined. Letting
    // go reverses both.
    const auto aim = [this](BattleBall*) {
        BeginUserInteraction();
        SetPassOutlineHint();
    };
    const auto letGo = [this](BattleBall*) {
        EndUserInteraction();
        SetOutlineHintOff();
    };
    Ground->Ball->OnBeginDrag.Add({this, aim});
    Ground->Ball->OnEndDrag.Add({this, letGo});
    // Card drags arrive through the event hub. Here they just switch the highlights off and on,
    // while a ball drag also sets outlines.
    EventHub<BattleCard::DragBeginEvent>::Subscribe({this, [this](const auto&) { BeginUserInteraction(); }});
    EventHub<BattleCard::DragEndEvent>::Subscribe({this, [this](const auto&) { EndUserInteraction(); }});

    SetActive(CardInspect, false);
    SetActive(UI->Controls, Mode == OnlineMatch);
    SetNoInteraction(false);
    SoundManager::Instance()->StopMusicSolo(1);
    PlayStadiumSound();
}

void BattleView::OnDestroyed()
{
    // Ends the playback's life first, so that handlers bound to it no longer act on a board that
    // is going away.
    m_Playback->Stop();
    if (m_StadiumSound) m_StadiumSound->Stop();
    // There is no queue if the board is destroyed before Init.
    if (EventQueue) EventQueue->Dispose();
}

void BattleView::PlayStadiumSound()
{
    m_StadiumSound = BundleSound(&SoundAssetBundle::BattleViewSounds, &BattleViewSounds::StadiumSound);
    if (m_StadiumSound) m_StadiumSound->Play();
}

// A battle's state

void BattleView::Init(SharedState data, std::shared_ptr<IBattleEngineInteractor> battle,
                      std::shared_ptr<BattleEventQueue> eventQueue)
{
    // These members must be set before ResetState, which asks the engine for the player and reads
    // the battle settings through InitData.
    InitData = std::move(data);
    Battle = std::move(battle);
    EventQueue = std::move(eventQueue);
    BattleEnded = false;
    // Just a starting value: UpdateTurnState replaces it with the total time of each turn it
    // shows.
    m_MaxTimeout = InitData->BattleSettingsDto.TurnTimeoutSeconds;
    m_MaxRounds = InitData->BattleSettingsDto.MaxRounds;
    const auto& [self, opponent] = BattleEngineHelper::GetPlayers(*InitData);
    UI->Self->Init(self);
    UI->Opponent->Init(opponent);
    ResetState(*InitData);
    // After a reconnect the intro isn't played again, so its event is marked as performed here.
    if (BattleEngineHelper::IsReconnected(*InitData)) SetIntroEventPerformed();
}

void BattleView::SetIntroEventPerformed() { EventQueue->SetIntroEventPerformed(); }

void BattleView::ResetState(const BattleReconnectDto& state)
{
    // Drags and animations of the old state have to end first, or they could still change what is
    // set below.
    CancelUserInteractions();
    CleanAnimationsDust();

    const auto& [self, opponent] = BattleEngineHelper::GetPlayers(state);
    const auto& general = state.GeneralReconnectDto;
    const auto& scores = state.ScoreboardDto;
    // The scoreboard is sorted by team A and B. This turns it into the player's own stats and the
    // opponent's.
    const auto& [selfStats, opponentStats] =
        BattleEngineHelper::GetPlayersData(state, scores.PlayerStatsDtoA, scores.PlayerStatsDtoB);
    UpdateRoundNumber(state.CurrentFlowDto.RoundNumber);
    for (const bool isSelf : {true, false}) {
        const PlayerReconnectDto& player = isSelf ? self : opponent;
        const PlayerStatsDto& stats = isSelf ? selfStats : opponentStats;
        PlayerDisplay& display = UI->Of(isSelf);
        display.UpdateEnergy(player.Energy);
        display.UpdateDrawPile(int(player.PlayerCardSetsReconnectDto.DeckCards.Cards.size()));
        display.UpdateScore(stats.Goals);
        display.UpdateYellowCards(stats.YellowCards);
    }
    // The turn must be set before the interaction state is updated below, since the highlights
    // depend on IsMyTurn and IsFastTurn.
    BeginTurn(state.CurrentFlowDto.TurnInfo,
              state.CurrentFlowDto.BattlePhase == BattleFlowPhase::PlayerFastTurnStart);
    SetPlaySide(BattleEngineHelper::ToPlaySide(general.CurrentBoardPosition, self.PlayerTeamId), false, {});

    IsAttacker = self.IsAttacker;
    // The slots must be filled before the carrier is looked up, because GetBattleCard searches the
    // cards on the field.
    SetFieldCards(true, self.PlayerCardSetsReconnectDto.FieldCards.Cards, self.IsAttacker);
    SetFieldCards(false, opponent.PlayerCardSetsReconnectDto.FieldCards.Cards, opponent.IsAttacker);
    // Between two rounds a defender may have the ball.
    const BattleCard* carrier = GetBattleCard(true, general.CurrentBallCarrierId);
    if (!carrier) carrier = GetBattleCard(false, general.CurrentBallCarrierId);
    UpdateBallCarrier(carrier ? carrier->Slot : nullptr, false, {});

    SelfHand->SyncHand(self.PlayerCardSetsReconnectDto.HandCards.Cards, false, {});
    // The opponent's hand gets just the number of cards, not the cards themselves.
    OpponentHand->SyncHand(int(opponent.PlayerCardSetsReconnectDto.HandCards.Cards.size()), false, {});
    UpdateInteractionObjectsState();
    AnnounceTurnChange({});
}

/// Ends all animations on the board without calling back.
void BattleView::CleanAnimationsDust()
{
    Ground->StopMoving();
    Ground->Ball->StopMoving();
    SelfHand->DropFanTween();
    OpponentHand->DropFanTween();
    m_Playback->EndPresentations();
    // Tweens made by Animate and handlers bound to this owner end with it. A new one is needed at
    // once, as the next tween will depend on it.
    Destroy(TweenOwner);
    TweenOwner = AddComponent<Behaviour>(m_Effects);
    TweenOwner->setObjectName("_TweenOwner_");
    // A banner that is cut off may come again.
    if (UI->Announcer->IsAnnouncing()) m_LastAnnouncedMessage.clear();
    UI->EndAnimations();
    // A goal or duel that was cut off can no longer run the step that lifts its block.
    SetNoInteraction(false);
}

void BattleView::SetFieldCards(bool self, const std::vector<DeployedCardDto>& cards, bool isAttacker)
{
    const auto state = isAttacker ? DigitalCardView::EState::Attacker : DigitalCardView::EState::Defender;
    // Goes through the slots rather than the cards, so a slot without a card in the new state is
    // emptied.
    for (BattleSlot* const slot : Ground->Slots(self)) {
        const auto isHere = [slot](const DeployedCardDto& card) {
            return BattleEngineHelper::SlotIndex(card) == int(slot->SlotID());
        };
        const auto card = std::ranges::find_if(cards, isHere);
        slot->SetCard(card == cards.end() ? nullptr : &*card, false, state, {});
    }
}

// Whose turn it is

std::shared_ptr<IPlayerPossibleActions> BattleView::Player() const
{
    // Null until Init has set the engine. IsMyTurn and UpdateInteractionObjectsState check for
    // that, while IsEventForPlayer needs an engine.
    return Battle ? Battle->Player() : nullptr;
}
std::shared_ptr<IPlayerPossibleActions> BattleView::Opponent() const
{
    return Battle ? Battle->Opponent() : nullptr;
}

bool BattleView::IsEventForPlayer(const PlayerEventData& data) const
{
    return data.PlayerId == Player()->PlayerId();
}

double BattleView::TotalTimeOf(const TurnInfo& turn) const
{
    // A turn without action takes its length from the battle settings, any other brings its own.
    return turn.IsNoAction ? InitData->BattleSettingsDto.FastTurnTimeoutSeconds
                           : double(turn.CurrentTurnTotalTime);
}

// The seconds left, by the server's clock, so a wrong clock on the device doesn't matter. A turn
// of 30 that began 12 seconds ago gives 18; after 35 seconds, -5 is raised to 0. Empty without a
// turn or a session.
std::optional<double> BattleView::TurnTimeout() const
{
    const auto session = UserSession::Current();
    if (!m_CurrentTurnInfo || !session) return {};
    const double passed = TotalSeconds(session->ServerTime() - m_CurrentTurnInfo->CurrentTurnStartTime);
    // A turn of the tutorial never runs out.
    return std::max(TotalTimeOf(*m_CurrentTurnInfo) - passed, TutorialFlags::Running ? 1. : 0.);
}

bool BattleView::IsMyTurn() const
{
    // An empty timeout compares as less than any number, so without a session it is nobody's turn
    // here.
    return m_CurrentTurnInfo && Player() && m_CurrentTurnInfo->CurrentPlayerId == Player()->PlayerId() &&
           TurnTimeout() > 0;
}

void BattleView::BeginTurn(std::optional<TurnInfo> turn, bool isFast)
{
    m_CurrentTurnInfo = std::move(turn);
    IsFastTurn = isFast;
    UpdateTurnState();
}

void BattleView::UpdateTurnState()
{
    // An unknown time doesn't count as over: without a session the turn is still shown, just
    // without a new value for the bar.
    const auto left = TurnTimeout();
    // After a lost connection, a turn may be over when the client learns of it.
    const bool isOver = left && *left <= 0;
    if (!m_CurrentTurnInfo || m_CurrentTurnInfo->IsNoAction || isOver)
        return UI->ShowTurn(BattleDisplays::NoTurn);
    // Must come before ShowTimeLeft, which divides by it.
    m_MaxTimeout = TotalTimeOf(*m_CurrentTurnInfo);
    // Otherwise the bar would first show what the last turn had left.
    if (left) ShowTimeLeft(*left);
    const bool isOwn = Player() && m_CurrentTurnInfo->CurrentPlayerId == Player()->PlayerId();
    UI->ShowTurn(isOwn ? BattleDisplays::OwnTurn : BattleDisplays::OpponentTurn);
}

void BattleView::ShowTimeLeft(double seconds)
{
    // The filled share of the bar: 18 of 30 seconds give 0.6. It is capped at 1 in case more time
    // is left than the turn's total, and is 0 when there is no total to divide by.
    UI->ShowTime(m_MaxTimeout > 0 ? std::min(seconds / m_MaxTimeout, 1.) : 0);
}

void BattleView::OnUpdate()
{
    const auto left = TurnTimeout();
    // For a spectator the client neither moves the bar nor ends the turn here.
    if (!left || Mode == Spectate) return;
    ShowTimeLeft(*left);
    if (*left > 0) return;
    // The time is over: ends the turn here, and the moderator will soon confirm it.
    const bool wasOwn = m_CurrentTurnInfo->CurrentPlayerId == Player()->PlayerId();
    if (wasOwn) {
        // The turn info is still set at this point, but the time left is 0, so IsMyTurn is already
        // false and the update turns the highlights off.
        CancelUserInteractions();
        UpdateInteractionObjectsState();
    }
    // Without a turn, TurnTimeout is empty, so the next frames return early and this ending runs
    // once per turn.
    m_CurrentTurnInfo.reset();
    UpdateTurnState();
}

// What the board shows

bool BattleView::CheckAnimate(bool animate)
{
    // The skip flags count just while the tutorial is running. Otherwise the caller's wish
    // decides.
    const bool isSkipping = TutorialFlags::SkippingToCheckpoint || TutorialFlags::RunningInitSteps;
    return animate && !(TutorialFlags::Running && isSkipping);
}

Tween BattleView::Animate(double duration) const
{
    // The dependency lets CleanAnimationsDust end all such tweens by destroying one object.
    return Tween::Create(duration).SetDependency(TweenOwner.data());
}

BattleCard* BattleView::GetBattleCard(bool self, int cardInstanceId) const
{
    for (const BattleSlot* const slot : Ground->Slots(self)) {
        // An id that isn't on this side of the field gives null, which callers use to tell that a
        // card has left.
        if (slot->Card() && slot->Card()->InstanceId == cardInstanceId) return slot->Card();
    }
    return nullptr;
}

BattleSlot* BattleView::SlotAt(bool self, SlotId slot) const
{
    return Ground->Slots(self).at(std::size_t(BattleEngineHelper::ToSlotIndex(slot)));
}

// Whether the engine still has this card in the slot where the board shows it. The engine can be
// ahead while events wait to be shown, so a visible card may already have moved or gone.
bool BattleView::IsCurrent(const BattleCard* card) const
{
    if (!card->Slot) return false;
    // The tutorial's board has no engine that could be ahead of it.
    if (TutorialFlags::Running) return true;
    const SlotId slot = BattleEngineHelper::ToSlotId(card->Slot->SlotID(), Player()->TeamId());
    return Player()->GetDeployedCardId(slot) == card->InstanceId;
}

std::vector<DigitalCardView*> BattleView::GroundCards(bool self) const
{
    std::vector<DigitalCardView*> cards;
    for (const BattleSlot* const slot : Ground->Slots(self)) {
        // Empty slots are left out, so a position in the result doesn't tell the slot.
        if (slot->Card()) cards.push_back(slot->GetCardView());
    }
    return cards;
}

void BattleView::SetPlaySide(EPlaySide side, bool animate, Handler<> animCallback)
{
    if (CheckAnimate(animate)) return Ground->SetPlaySide(side, Animate(1), std::move(animCallback));
    // Without animation the ground is set at once and the callback runs before this returns, so
    // callers needn't tell the cases apart.
    Ground->SetPlaySide(side);
    animCallback();
}

void BattleView::UpdateBallCarrier(BattleSlot* slot, bool animate, Handler<> animCallback)
{
    Ground->Ball->PassTo(slot, CheckAnimate(animate), std::move(animCallback));
}

void BattleView::MoveSwapSlotsCards(bool self, SlotId slotA, SlotId slotB, Handler<> animCallback)
{
    SlotAt(self, slotA)->SwapCards(SlotAt(self, slotB), CheckAnimate(true), std::move(animCallback));
}

DigitalCardView::EState BattleView::RoleOf(bool self) const
{
    // If the player attacks, true == true makes the own side the attacker and false == true makes
    // the opponent the defender. If the player defends, false == false makes the opponent the
    // attacker.
    return self == IsAttacker ? DigitalCardView::EState::Attacker : DigitalCardView::EState::Defender;
}

void BattleView::UpdatePlayerRole(bool isAttacker)
{
    // Must be set before the loops, as RoleOf reads it.
    IsAttacker = isAttacker;
    for (const bool self : {true, false}) {
        for (const BattleSlot* const slot : Ground->Slots(self)) {
            if (slot->Card()) slot->GetCardView()->SetState(RoleOf(self));
        }
    }
    for (const BattleCard* const card : SelfHand->Cards()) card->View()->SetState(RoleOf(true));
}

void BattleView::SetGoal(bool self, Handler<> onFinished)
{
    m_Playback->SetGoal(self, std::move(onFinished));
}

void BattleView::Announce(const QString& message, Handler<> animCallback)
{
    // A repeated message isn't shown twice in a row, but its callback still runs, so the caller
    // can go on.
    if (Mode == Spectate || message == m_LastAnnouncedMessage) return animCallback();
    // A message given to an inactive announcer isn't remembered, so it won't be held back the next
    // time.
    if (UI->Announcer->IsActive()) m_LastAnnouncedMessage = message;
    UI->Announce(message, std::move(animCallback));
}

void BattleView::AnnounceTurnChange(Handler<> animCallback)
{
    if (!m_CurrentTurnInfo) return;
    // Each turn has its banners, even if the last banner said the same.
    const int turn = m_CurrentTurnInfo->CurrentTurnNumber;
    // Going from turn 4 to 5 clears the last message. A second call in turn 5, such as after a
    // state is reloaded, leaves it, and the same banner isn't repeated.
    if (std::exchange(m_AnnouncedTurn, turn) != turn) m_LastAnnouncedMessage.clear();
    // Nobody can act in such a turn any more.
    if (m_CurrentTurnInfo->IsNoAction || TurnTimeout() <= 0) return animCallback();
    Announce(TurnMessage(IsMyTurn(), IsFastTurn), std::move(animCallback));
}

// The blocking object itself holds the state, so there is no separate flag that could disagree
// with it.
bool BattleView::NoInteraction() const { return IsActiveSelf(Ground->NoInteractObject); }

void BattleView::SetNoInteraction(bool noInteraction)
{
    SetActive(Ground->NoInteractObject, noInteraction);
    // Both hands are switched off along with the touch input, so they come back only when the
    // block is lifted.
    SetActive(SelfHand, !noInteraction);
    SetActive(OpponentHand, !noInteraction);
    UI->SetTouchable(!noInteraction);
}

// Places

QVector3D BattleView::WorldPointOf(const QQuickItem* display, float depth) const
{
    return m_World->PointAt(TransformHelper::WorldPosition(display), depth);
}

// Where a drawn card starts, and how wide the deck is in the world. Both deck edges are projected
// at the depth of the player's hand, and the distance between the two points is the width.
std::pair<QVector3D, float> BattleView::DrawCardStart() const
{
    const QQuickItem* const deck = UI->PlayerDrawCardStartPos;
    const float depth = SelfHand->Spot()->Position().z();
    const QVector3D left = m_World->PointAt(deck->mapToScene({0, 0}), depth);
    const QVector3D right = m_World->PointAt(deck->mapToScene({deck->width(), 0}), depth);
    return {WorldPointOf(deck, depth), (right - left).length()};
}

void BattleView::FixHandsPosition()
{
    const auto fix = [this](BattleHand* hand, const QQuickItem* reference) {
        // Each hand is placed over its reference on the screen, projected at the depth it already
        // has.
        hand->Spot()->SetPosition(WorldPointOf(reference, hand->Spot()->Position().z()));
    };
    fix(SelfHand, UI->PlayerHandPosReference);
    fix(OpponentHand, UI->OpponentHandPosReference);
}

void BattleView::OnLateUpdate()
{
    const PlaceInScene place(this);
    // The hands are placed anew just when the board's own place has changed, not on every frame.
    if (place == m_Place) return;
    m_Place = place;
    FixHandsPosition();
}

// What the player may do

void BattleView::UpdateInteractionObjectsState()
{
    const auto player = Player();
    if (!player) return;
    const std::vector<int> deployable = player->GetDeployableCardIds();
    const std::vector<int> movable = player->GetMovableCardIds();
    // The sets are filled before the views are refreshed, because the highlights read them.
    CurrentDeployableCards = {deployable.begin(), deployable.end()};
    CurrentMovableCards = {movable.begin(), movable.end()};
    const std::vector<int> usable = player->GetUsableCardIds();
    m_UsableCards = {usable.begin(), usable.end()};
    UpdateGroundCardHighlights();
    SelfHand->UpdateCardStates();
    UpdateBallState();
    Log::Trace("[BattleView] Interaction objects updated. Deployables: " + JsonHelper::Serialize(deployable) +
               ", Movables: " + JsonHelper::Serialize(movable));
}

void BattleView::UpdateGroundCardHighlights()
{
    for (const BattleSlot* const slot : Ground->Slots(true)) {
        if (!slot->Card()) continue;
        const int card = slot->Card()->InstanceId;
        // The goalkeeper doesn't glow for being movable, nor does any card in a fast turn. A card
        // in the usable set glows in both cases, as long as it is the player's turn.
        const bool isMovable =
            !IsFastTurn && slot->SlotID() != EMatchSlot::GoalKeeper && CurrentMovableCards.contains(card);
        slot->GetCardView()->SetOuterGlow(IsMyTurn() && (isMovable || m_UsableCards.contains(card)));
    }
}

void BattleView::UpdateBallState()
{
    // IsMyTurn comes first and also makes sure that there is a player to ask.
    const bool isPassable = IsMyTurn() && Player()->GetIsBallPassable();
    Ground->Ball->SetInteractable(isPassable);
    Ground->Ball->SetHighlighted(isPassable);
}

void BattleView::BeginUserInteraction()
{
    Ground->Ball->SetHighlighted(false);
    for (const BattleSlot* const slot : Ground->Slots(true)) {
        if (slot->Card()) slot->GetCardView()->SetOuterGlow(false);
    }
}

void BattleView::EndUserInteraction()
{
    // The ball asks the engine again, while the cards use the sets from the last full update.
    UpdateBallState();
    UpdateGroundCardHighlights();
}

void BattleView::CancelUserInteractions()
{
    // Tells the listeners to drop what they are doing before the outlines and the inspection are
    // cleared.
    OnCancelUserInteraction.RaiseEach();
    SetOutlineHintOff();
    CardInspect->Close();
}

// Outlines

template <class Condition>
void BattleView::Outline(Condition isOutlined)
{
    // Sets each own slot either on or off, so a new hint replaces the previous one completely.
    for (BattleSlot* const slot : Ground->Slots(true)) slot->SetOutlined(isOutlined(slot));
}

static auto IsAmong(std::vector<SlotId> targets)
{
    // The condition owns its list. Engine slot ids are turned into indices before they are
    // compared with the slot's own.
    return [targets = std::move(targets)](const BattleSlot* slot) {
        return std::ranges::count(targets, int(slot->SlotID()), &BattleEngineHelper::ToSlotIndex) > 0;
    };
}

void BattleView::SetDropOutlineHint(const BattleCard* card)
{
    Outline(IsAmong(Player()->GetDeployableSlotIds(card->InstanceId)));
}

void BattleView::SetSwapOutlineHint(const BattleSlot* slot)
{
    // The slot must hold a card.
    Outline(IsAmong(Player()->GetPossibleMoveDestinationSlotIds(slot->Card()->InstanceId)));
}

void BattleView::SetPassOutlineHint()
{
    // Receivers come as card ids, not slots, so the slots are matched by the card they hold, and
    // an empty slot is never outlined.
    const auto receivers = Player()->GetPossibleBallReceiverCardIds();
    Outline([&](const BattleSlot* slot) {
        return slot->Card() && std::ranges::count(receivers, slot->Card()->InstanceId);
    });
}

void BattleView::SetOutlineHintOff()
{
    Outline([](const BattleSlot*) { return false; });
}

// The end

void BattleView::SetEnd(const BattleFinishedEventData& end, BattleStreamState::ELobbyRoom matchType,
                        Handler<> onFinished)
{
    // Set first, so that a duel still waiting for its tween doesn't open over the end.
    BattleEnded = true;
    // After a surrender, a turn may still be running.
    BeginTurn({}, false);
    CancelUserInteractions();
    PlayBundleSound(&SoundAssetBundle::BattleViewSounds, &BattleViewSounds::EndWhistle);
    // The stadium sound goes on behind the popup and stops when that is finished, just before the
    // caller is told.
    const auto finish = [this, onFinished] {
        if (m_StadiumSound) m_StadiumSound->Stop();
        onFinished();
    };
    m_Playback->ShowEnd(end, matchType, {this, finish});
}

}
