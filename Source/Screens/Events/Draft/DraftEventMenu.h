#pragma once

#include "Account/UserProfile.h"
#include "Events/Draft/DraftDeckView.h"
#include "Events/Draft/DraftStanding.h"
#include "Events/Draft/DraftingArea.h"
#include "Events/Tables/LeaderboardView.h"
#include "Manager/MenuAccess.h"
#include "Widgets/BooleanObjectGroup.h"

namespace OlvexApp {

/// The menu of today's draft cup: the player pays the entry, picks a deck, and plays matches with it. The
/// table shows the final places at the end.
class DraftEventMenu : public Menu, public MenuAccess<DraftEventMenu>
{
    Q_OBJECT
    QML_ELEMENT
    /// First what there is to do, then the table.
    Q_PROPERTY(OlvexApp::BooleanObjectGroup* tabState MEMBER m_TabState)
    /// "PreStart" until the cup begins. "Idle" until the player has paid the entry, "IdleFinished" when it is
    /// too late for that. "Draft" while they pick cards, "Active" while they play matches, and "Finished"
    /// when it is too late for these.
    Q_PROPERTY(OlvexApp::PageSelector* menuState MEMBER m_MenuState)
    /// Parts of the page "Active": "Normal", and "Expired" when the deck has no matches left.
    Q_PROPERTY(OlvexApp::PageSelector* activeState MEMBER m_ActiveState)
    Q_PROPERTY(OlvexApp::BaseButton* payButton MEMBER m_PayButton)
    Q_PROPERTY(OlvexApp::BaseButton* playButton MEMBER m_PlayButton)
    Q_PROPERTY(OlvexApp::DraftStanding* standing MEMBER m_Standing)
    Q_PROPERTY(OlvexApp::LeaderboardView* leaderboardView MEMBER m_LeaderboardView)
    /// The parent of the `DraftingArea`, which is created when the player first drafts.
    Q_PROPERTY(QQuickItem* picksRoot MEMBER m_PicksRoot)
    Q_PROPERTY(OlvexApp::DraftingArea* drafting MEMBER m_Drafting)
    Q_PROPERTY(OlvexApp::DraftDeckView* deckView MEMBER m_DeckView)
    /// Cards that the player can draft. Once there is a deck, its rarest cards, the rarest first.
    Q_PROPERTY(QQmlListProperty<OlvexApp::DigitalCardItem> stars READ Stars CONSTANT)

    Q_PROPERTY(QString title READ Title NOTIFY changed)
    /// The cup is over, and the menu only shows the final table.
    Q_PROPERTY(bool summary MEMBER m_IsSummary NOTIFY changed)
    Q_PROPERTY(bool drafts READ IsDrafting NOTIFY changed)
    /// False in a final table without the player.
    Q_PROPERTY(bool hasPlace READ HasPlace NOTIFY changed)
    /// False until the table has come.
    Q_PROPERTY(bool hasTable READ HasTable NOTIFY changed)
    Q_PROPERTY(QString timeLabel MEMBER m_TimeLabel NOTIFY changed)
    Q_PROPERTY(QString time MEMBER m_Time NOTIFY changed)
    Q_PROPERTY(QString cost READ CostText NOTIFY changed)
    Q_PROPERTY(QUrl costIcon READ CostIcon NOTIFY changed)
    Q_PROPERTY(QString caption MEMBER m_Caption NOTIFY changed)
    /// Matches played, out of those allowed. Empty if the deck has ended by its defeats.
    Q_PROPERTY(QString playCount MEMBER m_PlayCount NOTIFY changed)
    /// Matches lost, out of those allowed. Empty if the deck has played all its matches.
    Q_PROPERTY(QString lostCount MEMBER m_LostCount NOTIFY changed)
    Q_PROPERTY(int lossLimit READ LossLimit NOTIFY changed)
    Q_PROPERTY(int losses READ Losses NOTIFY changed)

public:
    void UpdateView();
    Q_INVOKABLE void OpenTab(int index) { m_TabState->SetActiveObject(index); }
    Q_INVOKABLE void OpenRewardInfo();
    Q_INVOKABLE void OpenDeckView() { m_DeckView->OpenDeckView(*m_VM); }

signals:
    void changed();

protected:
    void OnCreated() override;
    void OnStarted() override;
    void OnEnabled() override;
    void OnBackPressedCustomCode() override;

private:
    static constexpr int LeaderboardTabIndex = 1;

    QQmlListProperty<DigitalCardItem> Stars() { return {this, &m_Stars}; }

    void BeginVisit();
    void LiveUpdate(int);
    void UpdateState();
    QString StateNow() const;
    void ShowState(const QString& state);
    void MakePicks();
    void ResetMenu();
    void ShowStars();
    void ShowSummary();
    void ShowLeaderboard(bool isAnother);
    void UpdateTime();
    void UpdateActiveState();
    void OnTabChanged(int tabIndex);
    Task<> PayDraftCost(BaseButton*);
    Task<> PlayBattle(BaseButton*);

    EDraftDeckStatus Status() const { return m_VM->UserData->State->Status; }
    bool IsDrafting() const
    {
        return !m_IsSummary && m_MenuState && m_MenuState->CurrentPageName() == "Draft";
    }
    bool IsSubmitting() const { return m_Drafting && m_Drafting->IsSubmitting(); }
    bool HasPlace() const { return !m_IsSummary || (m_VM->Leaderboard && m_VM->Leaderboard->UserScore); }
    bool HasTable() const { return m_VM && m_VM->Leaderboard; }
    QString Title() const { return HasEvent() ? m_VM->EventData->Name : QString(); }
    QString CostText() const { return HasEvent() ? QString::number(m_VM->EventData->DraftCost) : QString(); }
    QUrl CostIcon() const;
    int LossLimit() const { return HasEvent() ? m_VM->EventData->LossCountLimit : 0; }
    int Losses() const { return HasEvent() ? m_VM->UserData->State->LostCount : 0; }
    bool HasEvent() const { return m_VM && m_VM->EventData; }

    const std::shared_ptr<UserProfile> m_Player = UserProfile::Current();
    const std::shared_ptr<DraftEventViewModel> m_VM = m_Player->Economy->DraftEventViewModel;
    BooleanObjectGroup* m_TabState = nullptr;
    PageSelector* m_MenuState = nullptr;
    PageSelector* m_ActiveState = nullptr;
    BaseButton* m_PayButton = nullptr;
    BaseButton* m_PlayButton = nullptr;
    DraftStanding* m_Standing = nullptr;
    LeaderboardView* m_LeaderboardView = nullptr;
    QQuickItem* m_PicksRoot = nullptr;
    DraftingArea* m_Drafting = nullptr;
    DraftDeckView* m_DeckView = nullptr;
    QList<DigitalCardItem*> m_Stars;

    int m_EventId = 0;
    QString m_PrevMenuState;
    bool m_IsSummary = false;
    QString m_TimeLabel;
    QString m_Time;
    QString m_Caption;
    QString m_PlayCount;
    QString m_LostCount;
};

}
