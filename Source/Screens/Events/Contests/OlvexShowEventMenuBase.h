#pragma once

#include "Account/UserProfile.h"
#include "Events/OlvexShowEventViewModel.h"
#include "Events/Tables/LeaderboardView.h"
#include "Events/Tables/WinnersView.h"
#include "Manager/MenuAccess.h"
#include "Widgets/BooleanObjectGroup.h"
#include "Widgets/PageSelector.h"

namespace OlvexApp {

/// The menu of one contest: the player's rank, what earns points, when the contest ends, and who has won.
class OlvexShowEventMenuBase : public Menu
{
    Q_OBJECT
    QML_ANONYMOUS
    /// "Running", "Finished", "FinishedNoScore", "Winner" and "NotWinner".
    Q_PROPERTY(OlvexApp::PageSelector* menuState MEMBER m_State)
    /// First the table or the winners, then what brings points.
    Q_PROPERTY(OlvexApp::BooleanObjectGroup* tabState MEMBER m_TabState)
    Q_PROPERTY(OlvexApp::LeaderboardView* leaderboardView MEMBER m_LeaderboardView)
    Q_PROPERTY(OlvexApp::WinnersView* winnersView MEMBER m_WinnersView)
    /// Shown while the contest runs and the player has points. An animator in it plays the trigger "Increase"
    /// for new ones.
    Q_PROPERTY(QQuickItem* scoreGlow MEMBER m_ScoreGlow)

    Q_PROPERTY(QString title READ Title NOTIFY changed)
    Q_PROPERTY(QString banner READ Banner NOTIFY changed)
    Q_PROPERTY(bool weekly READ IsWeekly NOTIFY changed)
    /// Empty once it is over.
    Q_PROPERTY(QString time MEMBER m_Time NOTIFY changed)
    Q_PROPERTY(QString score READ ScoreText NOTIFY changed)
    Q_PROPERTY(QString rank READ RankText NOTIFY changed)
    /// False until the table has come.
    Q_PROPERTY(bool hasTable READ HasTable NOTIFY changed)
    Q_PROPERTY(QString prize MEMBER m_Prize NOTIFY changed)
    Q_PROPERTY(bool running READ IsRunning NOTIFY changed)
    /// Each has an `action`, its name, and its `points`.
    Q_PROPERTY(QVariantList actions READ Actions NOTIFY changed)
    Q_PROPERTY(bool hasVideo READ HasVideo CONSTANT)

public:
    using EventRecord = OlvexShowEventViewModel::EventRecord;

    void Init(EventRecord event);
    Q_INVOKABLE void OpenTab(int index) { m_TabState->SetActiveObject(index); }
    Q_INVOKABLE void OpenWatchUrl();

signals:
    void changed();

protected:
    void OnCreated() override;
    void OnEnabled() override;
    /// Whether the menu lists this action among those that earn points.
    virtual bool CanShowScoreItem(EOlvexShowEventActions) const { return true; }

private:
    static constexpr int LeaderboardTabIndex = 0;

    void UpdateView();
    void LiveUpdate(int);
    void Follow(int eventId);
    void OnTabChanged(int tabIndex);
    void ShowGlow();
    void ShowPlaces();
    void UpdateTime();
    /// Empty when the contest's status is unknown, or contradicts the loaded winners.
    QString StateNow() const;

    QString Title() const { return m_Data ? m_Data->Title : QString(); }
    QString Banner() const { return m_Data ? m_Data->BannerImage : QString(); }
    bool IsWeekly() const;
    bool IsRunning() const { return m_State && m_State->CurrentPageName() == "Running"; }
    bool HasTable() const { return Leaderboard() != nullptr; }
    QString ScoreText() const;
    QString RankText() const;
    QVariantList Actions() const;
    static bool HasVideo();

    // Null until they are loaded.
    std::shared_ptr<LeaderboardDto> Leaderboard() const;
    std::shared_ptr<EventWinnersDto> WinnerData() const;
    /// The player among the winners, or null. Call it only once the winners are loaded.
    std::shared_ptr<EventWinnerItemDto> OwnPlace() const;

    /// Keeps the profile's data after a logout, until the menu has closed.
    const std::shared_ptr<UserProfile> m_Player = UserProfile::Current();
    const std::shared_ptr<OlvexShowEventViewModel> m_VM = m_Player->Economy->OlvexShowEventViewModel;
    EventRecord m_Data;
    PageSelector* m_State = nullptr;
    BooleanObjectGroup* m_TabState = nullptr;
    LeaderboardView* m_LeaderboardView = nullptr;
    WinnersView* m_WinnersView = nullptr;
    QQuickItem* m_ScoreGlow = nullptr;

    QString m_Time;
    QString m_Prize;
    /// Whether the list starts at its top when it is next drawn. True after its tab was opened.
    bool m_IsListNew = true;
    /// The score for which the glow was last animated.
    int m_ShownScore = 0;
};

/// A contest of the Olvex show.
class OlvexShowEventMenu : public OlvexShowEventMenuBase,
                           public MenuAccess<OlvexShowEventMenu, OlvexShowEventMenuBase::EventRecord>
{
    Q_OBJECT
    QML_ELEMENT

protected:
    bool CanShowScoreItem(EOlvexShowEventActions action) const override;
};

/// A contest of the world cup.
class PromotionEventMenu : public OlvexShowEventMenuBase,
                           public MenuAccess<PromotionEventMenu, OlvexShowEventMenuBase::EventRecord>
{
    Q_OBJECT
    QML_ELEMENT
};

}
