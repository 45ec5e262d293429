#pragma once

#include "Manager/MenuAccess.h"
#include "Realtime/BattleMakerChannel.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

struct MatchStartEvent;

/// Brings the player into a battle: asks the server for a match, shows the search until an opponent is found,
/// and opens the battle. Each search has a new instance of this menu.
class MatchMakingMenu : public Menu, public MenuAccess<MatchMakingMenu>
{
    Q_OBJECT
    QML_ELEMENT
    /// Has the triggers "Exit" and "Match", and calls `OnAnimEvent("Enter")` at the end of the entrance.
    Q_PROPERTY(OlvexApp::Animator* animator MEMBER m_Animator)
    Q_PROPERTY(QQuickItem* content MEMBER m_Content)
    Q_PROPERTY(OlvexApp::BaseButton* cancelButton MEMBER m_CancelButton)
    Q_PROPERTY(QString tipOfDay MEMBER m_TipOfDay NOTIFY changed)
    Q_PROPERTY(bool isFriendly READ IsFriendly NOTIFY changed)
    /// The match runs already, and the player returns to it.
    Q_PROPERTY(bool isRejoining MEMBER m_Rejoining NOTIFY changed)

public:
    using ELobbyRoom = BattleStreamState::ELobbyRoom;
    using MatchRequest = std::function<Task<BattleMakerChannel::Result>()>;

    /// Every request for a match goes through here. `callback` gets the server's answer before any screen
    /// opens. For a challenge, `friendId` is the other player. Returns the answer.
    static Task<BattleMakerChannel::Result> RequestMatch(MatchRequest request,
                                                         Handler<MatchMakeRequestResult> callback = {},
                                                         std::optional<int> friendId = {});
    /// The player wants to play, and the server hasn't answered yet.
    static bool IsRequesting() { return s_Requests > 0; }
    /// The search that the player sees, unless it is ending.
    static MatchMakingMenu* OpenSearch();
    /// Opens the screen that waits for an opponent.
    static MatchMakingMenu* Open(std::optional<int> friendId, ELobbyRoom roomType);
    /// Returns to a battle that still runs.
    static Task<> OpenRejoin(QString address, QUuid matchId);
    /// Returns true when the player was in the middle of a battle, and is on the way back to it. Ends with
    /// `owner`.
    static Task<bool> CheckReturnToRunningBattle(UIManager& owner);

    /// Adapts the search to its state on the server, after messages may have been lost.
    void Follow(const BattleStreamState& state);
    void Close();
    /// Plays the animation for a match that was found, and then calls `action`.
    void CallAfterExitToMatchAnimation(Handler<> action);
    BaseButton* CancelButton() const { return m_CancelButton; }
    Q_INVOKABLE void OnAnimEvent(const QString& name);

    bool IsFriendly() const { return m_FriendId.has_value(); }

signals:
    void changed();

protected:
    void OnCreated() override;
    void OnStarted() override;

private:
    void OnBackPressedCustomCode() override;
    void OnMatchPrepared(const MatchOverviewEvent& match);
    void OnMatchStart(const MatchStartEvent& battle);
    void OnSearchRangeExceeded(const MatchSearchRangeExceededEvent&);
    void OnDispatchFailed(const MatchMakeDispatchFailed& failure);
    void OnFriendlyMatchDeclined(const FriendlyMatchDeclinedEvent& event);
    void OnFriendlyMatchTimedOut(const FriendlyMatchTimeOutEvent& event);

    Task<> StartMatch(QString address, QUuid matchId);
    Task<> TryAgain();
    Task<> ExitToMatch(Handler<> action);
    Task<> Cancel(BaseButton*);
    Task<> Leave();
    Task<> WaitForEntrance();
    Task<> PlayToEnd(QString trigger);

    void GiveUp(const QString& titleId, const QString& textId);
    void Report(const QString& event) const;
    QString EventName(const QString& event) const;

    static inline int s_Requests = 0;

    Animator* m_Animator = nullptr;
    QQuickItem* m_Content = nullptr;
    BaseButton* m_CancelButton = nullptr;
    QString m_TipOfDay;

    bool m_Rejoining = false;
    /// The player wants to cancel the search. The server may have refused.
    bool m_IsCalledOff = false;
    /// The other player of a challenge.
    std::optional<int> m_FriendId;
    ELobbyRoom m_RoomType = ELobbyRoom::Mmr;
    double m_OpenTime = 0;
    bool m_EnterAnimPlayed = false;
    bool m_Closing = false;
    std::optional<QUuid> m_StartingMatch;
    /// After a lost connection, the match is joined again only once.
    bool m_HasTriedAgain = false;
};

}
