#pragma once

#include "Battle/BattleEventQueue.h"
#include "Battle/Board/BattleDisplays.h"
#include "Battle/Board/BattleGround.h"
#include "Battle/Cards/BattleCardInspect.h"
#include "Battle/Cards/BattleOpponentHand.h"
#include "Battle/Cards/BattlePlayerHand.h"
#include "Contracts/BattleReconnectDto.h"
#include "Contracts/FlowEvents.h"
#include "Interactor/IBattleEngineInteractor.h"
#include "Layout/PlaceInScene.h"
#include "Realtime/MatchMakingRecords.h"
#include "Sound/SoundAssetBundle.h"

#include <set>

namespace OlvexApp {

class BattlePlayback;
class World;

/// The battle board. It shows a battle's whole state when the battle begins or is loaded again; from then on
/// its playback shows one event after the other. It knows what the player may do just now. It sends nothing:
/// that is up to the slots and buttons.
class BattleView : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::BattleView::EBattleViewMode mode MEMBER Mode)
    Q_PROPERTY(OlvexApp::BattleDisplays* ui MEMBER UI)
    Q_PROPERTY(OlvexApp::BattleGround* ground MEMBER Ground)
    Q_PROPERTY(OlvexApp::BattlePlayerHand* selfHand MEMBER SelfHand)
    Q_PROPERTY(OlvexApp::BattleOpponentHand* opponentHand MEMBER OpponentHand)
    Q_PROPERTY(OlvexApp::BattleCardInspect* cardInspect MEMBER CardInspect)
    /// The parent of all effects on the pitch.
    Q_PROPERTY(QQuickItem* effects MEMBER m_Effects)
    /// A `TargetedAbilityVFX` that carries a card from its slot into its pile.
    Q_PROPERTY(QUrl recalledCard MEMBER RecalledCard)

public:
    enum EBattleViewMode
    {
        OnlineMatch,
        Spectate
    };
    Q_ENUM(EBattleViewMode)

    using SharedState = std::shared_ptr<BattleEngine::BattleReconnectDto>;
    using TurnInfo = BattleEngine::TurnInfoDto;

    explicit BattleView(QQuickItem* parent = nullptr);
    ~BattleView() override;

    /// The board that an item is on.
    static BattleView* Of(const QQuickItem* item);

    void Init(SharedState data, std::shared_ptr<BattleEngine::IBattleEngineInteractor> battle,
              std::shared_ptr<BattleEventQueue> eventQueue);
    void ResetState(const BattleEngine::BattleReconnectDto& state);
    /// The intro is over, and the queue may hand out its events.
    void SetIntroEventPerformed();
    /// For developers: see `BattleEventQueue`.
    void Test_SetCurrentEventPerformed() { EventQueue->Test_SetCurrentEventPerformed(); }
    void SetEnd(const BattleEngine::BattleFinishedEventData& end, BattleStreamState::ELobbyRoom matchType,
                Handler<> onFinished);

    // The battle

    std::shared_ptr<BattleEngine::IPlayerPossibleActions> Player() const;
    std::shared_ptr<BattleEngine::IPlayerPossibleActions> Opponent() const;
    bool IsEventForPlayer(const BattleEngine::PlayerEventData& data) const;
    /// The card on that side of the pitch, or none.
    BattleCard* GetBattleCard(bool self, int cardInstanceId) const;
    BattleSlot* SlotAt(bool self, BattleEngine::SlotId slot) const;
    /// Whether the battle still has the player's card where the board shows it.
    bool IsCurrent(const BattleCard* card) const;
    /// Of that side, in the order of their slots.
    std::vector<DigitalCardView*> GroundCards(bool self) const;

    /// What is left of the turn, in seconds. None between turns.
    std::optional<double> TurnTimeout() const;
    bool IsMyTurn() const;
    /// Without a `turn`, the last one ends and nobody can act.
    void BeginTurn(std::optional<TurnInfo> turn, bool isFast);

    // What the board shows

    /// Returns `animate`, but always false while the tutorial skips forward to a checkpoint.
    static bool CheckAnimate(bool animate);
    /// A tween that is destroyed when a new state is loaded.
    Tween Animate(double duration) const;

    void SetPlaySide(EPlaySide side, bool animate, Handler<> animCallback);
    void UpdateBallCarrier(BattleSlot* slot, bool animate, Handler<> animCallback);
    void UpdateRoundNumber(int number) { UI->Round->SetValues(number, m_MaxRounds); }
    void SetFieldCards(bool self, const std::vector<BattleEngine::DeployedCardDto>& cards, bool isAttacker);
    void MoveSwapSlotsCards(bool self, BattleEngine::SlotId slotA, BattleEngine::SlotId slotB,
                            Handler<> animCallback);
    void UpdatePlayerRole(bool isAttacker);
    /// The look of that side's cards.
    DigitalCardView::EState RoleOf(bool self) const;

    /// The ball flies into the goal that this side attacks.
    void SetGoal(bool self, Handler<> onFinished);
    void Announce(const QString& message, Handler<> animCallback);
    void AnnounceTurnChange(Handler<> animCallback);

    /// Nothing on the board can be touched.
    bool NoInteraction() const;
    void SetNoInteraction(bool noInteraction);

    /// Where a display is seen, as a point of the world at that depth.
    QVector3D WorldPointOf(const QQuickItem* display, float depth = 0) const;
    /// Where drawn cards come from, and how large they are there.
    std::pair<QVector3D, float> DrawCardStart() const;

    // What the player may do, and does

    /// Asks the battle what the player may do now, and shows it on the cards and the ball.
    void UpdateInteractionObjectsState();
    void UpdateGroundCardHighlights();
    void UpdateBallState();
    void CancelUserInteractions();

    // Outlines on the slots that would take something
    void SetDropOutlineHint(const BattleCard* card);
    void SetSwapOutlineHint(const BattleSlot* slot);
    void SetPassOutlineHint();
    void SetOutlineHintOff();

    /// Ends all drags.
    Event<> OnCancelUserInteraction;

    EBattleViewMode Mode = OnlineMatch;
    BattleDisplays* UI = nullptr;
    BattleGround* Ground = nullptr;
    BattlePlayerHand* SelfHand = nullptr;
    BattleOpponentHand* OpponentHand = nullptr;
    BattleCardInspect* CardInspect = nullptr;
    QUrl RecalledCard;

    /// The state that was loaded last: the battle's first one, unless the battle was loaded again.
    SharedState InitData;
    std::shared_ptr<BattleEngine::IBattleEngineInteractor> Battle;
    std::shared_ptr<BattleEventQueue> EventQueue;
    std::set<int> CurrentDeployableCards;
    std::set<int> CurrentMovableCards;
    /// A fast turn is the short second one that each player has in a round.
    bool IsFastTurn = false;
    bool IsAttacker = false;
    bool BattleEnded = false;
    /// The owner of all animations on the board. Loading a new state replaces it, which ends them.
    QPointer<Component> TweenOwner;

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    void OnUpdate() override;
    void OnLateUpdate() override;

    void CleanAnimationsDust();
    void FixHandsPosition();
    void UpdateTurnState();
    void ShowTimeLeft(double seconds);
    double TotalTimeOf(const TurnInfo& turn) const;
    void BeginUserInteraction();
    void EndUserInteraction();
    void PlayStadiumSound();
    template <class Condition>
    void Outline(Condition isOutlined);

    QQuickItem* m_Effects = nullptr;
    World* m_World = nullptr;
    std::unique_ptr<BattlePlayback> m_Playback;
    std::optional<TurnInfo> m_CurrentTurnInfo;
    /// Whose abilities the player may use now.
    std::set<int> m_UsableCards;
    int m_MaxRounds = 1;
    double m_MaxTimeout = 30;
    int m_AnnouncedTurn = 0;
    QString m_LastAnnouncedMessage;
    PlaceInScene m_Place;
    SharedSound m_StadiumSound;
};

}
