#pragma once

#include "Account/UserProfile.h"
#include "Home/TrophyRoadPreview.h"
#include "Manager/MenuAccess.h"
#include "Widgets/BaseButton.h"

#include <set>

namespace OlvexApp {

/// The screen after the loading, and after each battle but those of the draft cup: the battle button, the
/// player's name and level, and the buttons that open the other screens.
class HomeMenu : public Menu, public MenuAccess<HomeMenu>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::BaseButton* battleButton MEMBER m_BattleButton)
    Q_PROPERTY(OlvexApp::BaseButton* academyButton MEMBER m_AcademyButton)
    Q_PROPERTY(OlvexApp::BaseButton* lotteryButton MEMBER m_LotteryButton)
    Q_PROPERTY(OlvexApp::BaseButton* draftEventButton MEMBER m_DraftEventButton)
    Q_PROPERTY(OlvexApp::BaseButton* olvexShowButton MEMBER m_OlvexShowButton)
    Q_PROPERTY(OlvexApp::BaseButton* promotionButton MEMBER m_PromotionButton)
    Q_PROPERTY(OlvexApp::BaseButton* ageButton MEMBER m_AgeButton)
    Q_PROPERTY(OlvexApp::BaseButton* scenarioButton MEMBER m_ScenarioButton)
    Q_PROPERTY(OlvexApp::BaseButton* spectateButton MEMBER m_SpectateButton)
    Q_PROPERTY(OlvexApp::BaseButton* digiKalaButton MEMBER m_DigiKalaButton)
    Q_PROPERTY(OlvexApp::TrophyRoadPreview* trophyRoadPreview MEMBER m_TrophyRoadPreview)
    Q_PROPERTY(QString userName READ UserName NOTIFY changed)
    Q_PROPERTY(QString levelName READ UserLevelName NOTIFY changed)
    Q_PROPERTY(QString avatar READ AvatarAddress NOTIFY changed)
    /// The level road has a reward for the player.
    Q_PROPERTY(bool hasClaimableReward READ HasClaimableReward NOTIFY changed)
    /// The VIP road has a reward for the player.
    Q_PROPERTY(bool hasVipReward READ HasVipReward NOTIFY changed)

public:
    /// How often the player has landed here since the login.
    int ActivationCount = 0;

    void UpdateView();
    /// Opens a popup, or changes to a menu.
    Q_INVOKABLE void GoTo(const QString& screen, bool animate = true);
    Q_INVOKABLE void OpenAgePopup();
    /// Asks the server for a match with the player's active deck.
    static Task<> RequestBattle();
    /// Shows the buttons that only developers use.
    void ShowHiddenButtons();
    /// Asks the player about each friend who has requested a match and still waits for an answer. False when
    /// there is none.
    bool TryShowFriendlyMatchRequest();

    QString UserName() const { return m_Player->Name; }
    QString UserLevelName() const;
    QString AvatarAddress() const
    {
        return m_Player->ActiveAvatar ? m_Player->ActiveAvatar->ImageAddr() : QString();
    }
    bool HasClaimableReward() const;
    bool HasVipReward() const;

    // Buttons that the tutorial points at
    BaseButton* BattleButton() const { return m_BattleButton; }
    BaseButton* AcademyButton() const { return m_AcademyButton; }
    BaseButton* DraftEventButton() const { return m_DraftEventButton; }
    BaseButton* LotteryButton() const { return m_LotteryButton; }
    BaseButton* AgeButton() const { return m_AgeButton; }

signals:
    void changed();

protected:
    void OnCreated() override;
    void OnEnabled() override { ++ActivationCount; }
    void OnStarted() override;
    void OnShown() override { UpdateView(); }

private:
    void Draw();
    void UpdateEventButtons();
    Task<> Battle(BaseButton*);

    void OnFriendlyMatchRequested(const FriendlyMatchRequestedEvent& event);
    Task<> AskAboutFriendlyMatch(int friendId);
    void OnFriendlyMatchCancelled(const FriendlyMatchCancelledEvent& event);
    void OnFriendlyMatchTimedOut(const FriendlyMatchTimeOutEvent& event);
    void WithdrawFriendlyMatch(int friendId, const QString& titleId, const QString& textId);

    /// The current player, or in a scenario of the tutorial its copy. After a logout, it lives on until the
    /// screen has closed.
    std::shared_ptr<UserProfile> m_Player = UserProfile::Current();
    BaseButton* m_BattleButton = nullptr;
    BaseButton* m_AcademyButton = nullptr;
    BaseButton* m_LotteryButton = nullptr;
    BaseButton* m_DraftEventButton = nullptr;
    BaseButton* m_OlvexShowButton = nullptr;
    BaseButton* m_PromotionButton = nullptr;
    BaseButton* m_AgeButton = nullptr;
    BaseButton* m_ScenarioButton = nullptr;
    BaseButton* m_SpectateButton = nullptr;
    BaseButton* m_DigiKalaButton = nullptr;
    TrophyRoadPreview* m_TrophyRoadPreview = nullptr;
    /// The friends whose challenge the player is being asked about, or soon will be.
    std::set<int> m_Challengers;
};

}
