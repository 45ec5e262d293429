#pragma once

#include "Account/UserProfile.h"
#include "Autoload.h"
#include "Battle/MatchRewardDTO.h"
#include "Events/PointEvents.h"
#include "Manager/Menu.h"
#include "Matchmaking/MatchResultData.h"

#include <QPointer>
#include <QVector3D>

#include <functional>

namespace OlvexApp {

/// Shows what players have to see on the landing screen, one thing after the other: first the battle's
/// result, then news and offers. The landing screen is the home screen or, for draft matches, the draft
/// cup's. The sequence begins again each time that this screen is shown, and stops when the player opens
/// another one.
class LandingChain : public Mortal
{
public:
    /// The chain of the current login, or none.
    static const std::shared_ptr<LandingChain>& Current() { return s_Current; }

    /// Opens the screen from which the match was begun, and shows the result there.
    static void ReturnFromBattle(bool animate, std::optional<MatchResultData> data);

    /// The landing screen calls it each time it is shown. Rewards fly from `battleRewardSource`, a point of
    /// the scene. `additionalFeedback` is called last, if the player has read everything and is still there.
    Task<> OpenLandingMenuFeedbacks(QPointer<Menu> landing, QVector3D battleRewardSource,
                                    Handler<> additionalFeedback = {});

    /// Celebrates a new level once no card pack is open, and ends when the player has closed the celebration.
    /// If a match may begin or is shown, or a lesson runs, it ends at once: the level is celebrated when
    /// there is no match, or on the next landing.
    Task<> ShowLevelUp(int level);

private:
    friend class LandingService;

    /// None when no battle has ended.
    Task<std::optional<EMatchResult>> HandleLastBattleResult(QPointer<Menu> landing, QVector3D source);
    Task<> ShowTrophies(QPointer<Menu> landing, MatchResultData data, MatchRewardPredictionDTO prediction);
    Task<> ShowRewards(std::function<void(const Handler<>& arrived)> pay);

    struct Landing
    {
        QPointer<Menu> Screen;
        /// Of the battle that has just ended, if any.
        std::optional<EMatchResult> Outcome{};
    };
    Task<> ShowNews(Landing landing);
    Task<> CelebrateInTurn();

    // The steps of `ShowNews`. Each ends with true when the rest has to wait for the next landing.
    Task<bool> PromoteAfterLosses(Landing landing);
    Task<bool> ShowNewArena(Landing);
    Task<bool> ShowNewLevel(Landing);
    Task<bool> ShowTrophyRoad(Landing landing);
    Task<bool> ShowReleaseNote(Landing);
    Task<bool> ShowRewardPages(Landing landing);
    Task<bool> ShowMessages(Landing landing);
    Task<bool> ShowPrize(Landing landing);
    Task<bool> ShowWonLottery(Landing);
    Task<bool> AskForRating(Landing landing);
    Task<bool> PromoteOffer(Landing landing);
    Task<bool> ShowFullChest(Landing landing);

    static inline std::shared_ptr<LandingChain> s_Current;

    const std::shared_ptr<UserProfile> m_Player = UserProfile::Current();
    std::optional<MatchResultData> m_BattleResult;
    /// An arena that was reached in a match, and that the player hasn't seen yet.
    struct NewArena
    {
        int TrophiesBefore;
        int Trophies;
    };
    std::optional<NewArena> m_NewArena;
    /// A new level that the player hasn't seen yet.
    std::optional<int> m_NewLevel;
    int m_OfferPromotionLoseCounter = 0;
};

/// Gives each login its landing chain.
class LandingService : public Autoload<LandingService>, public Mortal
{
public:
    void Init() override;

private:
    void OnUserLogin(const UserLoginEvent&) { LandingChain::s_Current = std::make_shared<LandingChain>(); }
    void OnUserLogout(const UserLogoutEvent&) { LandingChain::s_Current.reset(); }
};

}
