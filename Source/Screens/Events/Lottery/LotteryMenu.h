#pragma once

#include "Events/Lottery/LotteryChances.h"
#include "Events/Lottery/LotteryHistoryList.h"
#include "Lottery/LotteryManager.h"
#include "Manager/MenuAccess.h"
#include "Widgets/PageSelector.h"

namespace OlvexApp {

/// One lottery, from the wait for it to its winners, and the history of all of them.
class LotteryMenu : public Menu, public MenuAccess<LotteryMenu, int>
{
    Q_OBJECT
    QML_ELEMENT
    /// "None", "Main", "Desc", "History", "Won" and "TopWinners".
    Q_PROPERTY(OlvexApp::PageSelector* menuState MEMBER m_MenuState)
    /// "InTheQueue", "Active" and "Finished".
    Q_PROPERTY(OlvexApp::PageSelector* mainPageState MEMBER m_MainPageState)
    /// The button at the bottom. The first page has no button, and the second one the usual button. Partners'
    /// lotteries have "LinkButton", "RenewButton", "RedeemMenuButton" and "ActiveSubWaiting".
    Q_PROPERTY(OlvexApp::PageSelector* bottomActionState MEMBER m_BottomActionState)
    /// First an empty page, then the chances.
    Q_PROPERTY(OlvexApp::PageSelector* chanceGroupState MEMBER m_ChanceGroupState)
    Q_PROPERTY(OlvexApp::LotteryChances* chances MEMBER m_Chances)
    Q_PROPERTY(OlvexApp::LotteryHistoryList* history MEMBER m_History)
    Q_PROPERTY(OlvexApp::LotteryWinnerView* ownWin MEMBER m_OwnWin)
    /// The first prize comes first.
    Q_PROPERTY(QQmlListProperty<OlvexApp::LotteryWinnerView> topWinnerViews READ TopWinnerViews CONSTANT)
    /// Plays "NormalIntro", "WinnerIntro", "TopWinnersIntro" and "NormalOutro", which calls `Close` at its
    /// end.
    Q_PROPERTY(OlvexApp::Animator* menuAnimator MEMBER m_MenuAnimator)

    Q_PROPERTY(QString title MEMBER m_Title NOTIFY changed)
    Q_PROPERTY(QString banner MEMBER m_Banner NOTIFY changed)
    Q_PROPERTY(QString description MEMBER m_Description NOTIFY changed)
    /// Stands below the picture until the lottery begins.
    Q_PROPERTY(QString waiting MEMBER m_Waiting NOTIFY changed)
    /// Stands below the picture while the lottery runs.
    Q_PROPERTY(QString summary MEMBER m_Summary NOTIFY changed)
    Q_PROPERTY(bool showsTime MEMBER m_ShowsTime NOTIFY changed)
    Q_PROPERTY(QString time MEMBER m_Time NOTIFY timeChanged)
    /// Until the draw. 0 when its time is up or unknown.
    Q_PROPERTY(int secondsLeft MEMBER m_SecondsLeft NOTIFY timeChanged)
    /// A partner's lottery, for which players need a subscription.
    Q_PROPERTY(bool partners READ IsPartners NOTIFY changed)

public:
    /// Opens the menu with the history. Is passed in place of a lottery's id.
    static constexpr int OnlyHistory = 0;

    static constexpr char PAGE_TOP_WINNERS[] = "TopWinners";
    static constexpr char PAGE_MAIN[] = "Main";
    static constexpr char PAGE_HISTORY[] = "History";
    static constexpr char PAGE_DESC[] = "Desc";
    static constexpr char PAGE_WON[] = "Won";

    void Init(int lotteryId);

    Q_INVOKABLE void OnReturnButtonClick();
    Q_INVOKABLE void ShowDesc();
    Q_INVOKABLE void ShowHistory() { ShowHistory(LotteryHistoryList::Nothing, true); }
    /// The history, with this lottery open.
    Q_INVOKABLE void ShowAllWinners() { ShowHistory(m_LotteryId, true); }
    Q_INVOKABLE void ShowWinners();
    Q_INVOKABLE void OpenRedeemMenu();
    Q_INVOKABLE void OpenLinkFilimoPopup();
    Q_INVOKABLE void OpenFilimoURL();
    /// Opens the show's hub. While the show is switched off, opens the home screen with the list of
    /// lotteries.
    Q_INVOKABLE void Close();

signals:
    void changed();
    void timeChanged();

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    using EStatus = LotteryModel::EStatus;
    using ArchiveItem = LotteryManager::ArchiveItem;

    void OnUpdate() override;
    void OnBackPressedCustomCode() override;
    bool IsLeaving() const;
    Routine BlockUntilGone();
    QQmlListProperty<LotteryWinnerView> TopWinnerViews() { return {this, &m_TopWinnerViews}; }

    void BeginVisit();
    void ShowEntryPage();
    void UpdateView();
    void UpdateTexts(const LotteryModel& lottery);
    void UpdatePartnerState(bool isActive);
    void UpdateChances(const LotteryModel& lottery);
    void UpdateTimer(int lotteryId, TimeSpan left);
    void ShowTime(const QString& time, int secondsLeft);
    void ShowHistory(int highlightedLottery, bool animate);

    void ShowWinners(ArchiveItem& lottery);
    void ShowOwnWin(const LotteryHistoryItem::Winner& winner);
    void ShowTopWinners(const LotteryHistoryItem& lottery);

    void OnLotteryArchived(const LotteryArchivedEventManaged& event);

    /// Null when the lottery is over.
    std::shared_ptr<LotteryModel> Lottery() const { return LotteryManager::Instance()->Find(m_LotteryId); }
    bool IsPartners() const;

    PageSelector* m_MenuState = nullptr;
    PageSelector* m_MainPageState = nullptr;
    PageSelector* m_BottomActionState = nullptr;
    PageSelector* m_ChanceGroupState = nullptr;
    LotteryChances* m_Chances = nullptr;
    LotteryHistoryList* m_History = nullptr;
    LotteryWinnerView* m_OwnWin = nullptr;
    QList<LotteryWinnerView*> m_TopWinnerViews;
    Animator* m_MenuAnimator = nullptr;

    QString m_Title;
    QString m_Banner;
    QString m_Description;
    QString m_Waiting;
    QString m_Summary;
    bool m_ShowsTime = false;
    QString m_Time;
    int m_SecondsLeft = 0;

    int m_LotteryId = OnlyHistory;
    /// Whether the subscription was active at the last update.
    bool m_IsFilimoActive = false;
    /// The menu was hidden, so what it shows may be out of date.
    bool m_IsStale = false;
};

}
