#pragma once

#include "Account/UserProfile.h"
#include "EventHub.h"
#include "Manager/MenuAccess.h"
#include "Motion/InProgressAnimationHandler.h"
#include "Progression/Profile/LevelRoadView.h"
#include "Scene.h"
#include "Widgets/BooleanObjectGroup.h"
#include "Widgets/FractionUI.h"

namespace OlvexApp {

/// The player's profile and the level road. It opens with the road if a reward waits there.
class LevelRoadProfileMenu : public Menu, public MenuAccess<LevelRoadProfileMenu>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::LevelRoadView* levelRoadView MEMBER m_LevelRoadView)
    /// The road and the profile.
    Q_PROPERTY(OlvexApp::BooleanObjectGroup* pageGroup MEMBER m_PageGroup)
    /// Shown while the server checks a new name.
    Q_PROPERTY(OlvexApp::InProgressAnimationHandler* progress MEMBER m_Progress)
    Q_PROPERTY(OlvexApp::FractionUI* libraryCardsStat MEMBER m_LibraryCardsStat)
    Q_PROPERTY(OlvexApp::FractionUI* albumCardsStat MEMBER m_AlbumCardsStat)
    Q_PROPERTY(QString userName READ UserName NOTIFY changed)
    Q_PROPERTY(QString avatar READ AvatarAddress NOTIFY changed)
    Q_PROPERTY(int level READ Level NOTIFY statsChanged)
    Q_PROPERTY(int gamesPlayed READ GamesPlayed NOTIFY statsChanged)
    Q_PROPERTY(int gamesWon READ GamesWon NOTIFY statsChanged)
    /// Games that the player won with at least two goals, and without conceding any.
    Q_PROPERTY(int gamesWonFlawless READ GamesWonFlawless NOTIFY statsChanged)
    Q_PROPERTY(int goalsScored READ GoalsScored NOTIFY statsChanged)
    Q_PROPERTY(int goalsConceded READ GoalsConceded NOTIFY statsChanged)
    Q_PROPERTY(int trophies READ Trophies NOTIFY statsChanged)
    Q_PROPERTY(int maxTrophies READ MaxTrophies NOTIFY statsChanged)

public:
    static constexpr int RoadPageIndex = 0;
    static constexpr int ProfilePageIndex = 1;

    /// Opens the window for name and avatar.
    Q_INVOKABLE void OpenEditor();
    Q_INVOKABLE void EditUsername();
    Q_INVOKABLE void OpenPage(int index) { m_PageGroup->SetActiveObject(index); }

    QString UserName() const { return m_Player->Name; }
    QString AvatarAddress() const
    {
        return m_Player->ActiveAvatar ? m_Player->ActiveAvatar->ImageAddr() : QString();
    }

signals:
    void changed();
    void statsChanged();

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnStarted() override;
    void OnDisabled() override;

private:
    const UserEconomy& Economy() const { return *m_Player->Economy; }
    int Level() const { return Economy().LevelRoad->UserLevel; }
    int GamesPlayed() const { return Economy().ProfileStats->GamesPlayed; }
    int GamesWon() const { return Economy().ProfileStats->GamesWon; }
    int GamesWonFlawless() const { return Economy().ProfileStats->GamesWonFlawless; }
    int GoalsScored() const { return Economy().ProfileStats->GoalsScored; }
    int GoalsConceded() const { return Economy().ProfileStats->GoalsConceded; }
    int Trophies() const { return Economy().TrophyRoad->UserCurrentScore; }
    int MaxTrophies() const { return Economy().TrophyRoad->UserMaximumScore; }

    void Draw();
    void OnPageChanged(int pageIndex);
    void OnRoadDataUpdated(const DataUpdatedEvent<std::shared_ptr<RoadDTO<UserLevelDTO>>>&);
    void UpdateProfileStats();
    void ScrollToRewardOrLevel();

    Task<> ChangeName(QString name);
    void RewardClicked(RewardView* view);
    Task<> Claim(RewardView* view);

    /// The current profile. Its data is kept after a logout, until the menu has closed.
    std::shared_ptr<UserProfile> m_Player = UserProfile::Current();
    LevelRoadView* m_LevelRoadView = nullptr;
    BooleanObjectGroup* m_PageGroup = nullptr;
    /// Null until it is first opened.
    QQuickItem* m_Editor = nullptr;
    InProgressAnimationHandler* m_Progress = nullptr;
    FractionUI* m_LibraryCardsStat = nullptr;
    FractionUI* m_AlbumCardsStat = nullptr;
    bool m_HasShownRoad = false;
    std::optional<int> m_PreviousPageIndex;
};

}
