#include "Account/UserProfileDouble.h"

#include "Networking/RestAPI/DailyRewards.h"
#include "ProfileTest.h"

#include "TutorialFlags.h"

namespace OlvexApp {

using UserProfileDouble = UserProfile::UserProfileDouble;

namespace {

class UserProfileDoubleTest : public ProfileTest
{
protected:
    // The flag is static and would otherwise carry over into the next test.
    ~UserProfileDoubleTest() override { TutorialFlags::Running = false; }

    /// Begins a scenario of the tutorial.
    std::unique_ptr<UserProfileDouble> MakeDouble()
    {
        TutorialFlags::Running = true;
        // The current profile is what gets copied, so a player must be logged in. The two channels
        // are new ones, apart from those of the player.
        return std::make_unique<UserProfileDouble>(UserProfile::Current(),
                                                   std::make_shared<BattleMakerChannel>(),
                                                   std::make_shared<BattleRunnerChannel>(""));
    }

    const std::shared_ptr<const int> Logouts = Count<UserLogoutEvent>();
};

}

TEST_F(UserProfileDoubleTest, LeavesThePlayersOwnThingsAlone)
{
    const auto player = Login();
    const auto card = player->Cards().begin()->second;
    // A printed card gives the album an entry, so that the copy's album has something to compare.
    Server.Give({.UserId = player->Id(), .PrintedCards = {card->Id}});
    ResultOf(player->UpdateAlbum());
    const UserEconomy& economy = *player->Economy;
    const int gold = economy.Wallet->Gold;
    const auto library = player->Library();
    // These are copies of the values before the scenario, which the checks at the end need because
    // the originals could change.
    const std::vector<int> deck = player->DeckPresets()[0]->Cards;
    const auto reward = [](const UserEconomy& of) { return of.TrophyRoad->Rewards.at(0); };
    const ERewardStatus status = reward(economy)->Status;

    // The player is linked for as long as possible, yet the session must not appear linked during
    // the scenario.
    player->UpdateFilimoLink(MaxDateTime);
    auto scenario = MakeDouble();
    const auto copy = UserProfile::Current();
    EXPECT_FALSE(UserSession::IsFilimoLinked());
    EXPECT_EQ(copy, scenario->Clone);
    EXPECT_NE(copy, player);
    // The card itself is the same object in both albums, not a second one with equal content.
    EXPECT_EQ(copy->Album().begin()->first, card);
    EXPECT_LT(std::chrono::abs(copy->ServerTime() - player->ServerTime()), std::chrono::seconds(1));
    // From here on the test spoils whatever it can reach through the copy: rewards, offers, gold,
    // library and decks. Each of these would show in the player's profile if the two shared the
    // object.
    reward(*copy->Economy)->Status = ERewardStatus::Claimed;
    copy->Economy->DailyRewards->Offers.at(0)->Status = ERewardStatus::Claimed;
    copy->Economy->RewardsPages.at(0)->Items.at(0)->Claimed = true;
    copy->Economy->Wallet->Gold = 0;
    scenario->Library().clear();
    // With all slots empty there is room for the card that is added next.
    scenario->DeckPresets()[0]->Cards.assign(deck.size(), DeckPreset::EmptySlot);
    EXPECT_TRUE(ResultOf(copy->DeckPresets()[0]->AddCard(library.front()->Id)));
    EXPECT_TRUE(ResultOf(copy->SetActiveDeckPreset(3)));
    // A friend's answer reaches the player, not the copy.
    Server.Push(AppHub, "Friend_RequestAccepted", R"([{"userId": 7, "name": "Sara"}])");
    WaitUntil([&] { return player->GetFriendName(7) == "Sara"; });
    EXPECT_EQ(copy->GetFriendName(7), "Unknown");

    scenario->Dispose();
    // A second Dispose must change nothing.
    scenario->Dispose();
    EXPECT_EQ(UserProfile::Current(), player);
    // If the reward had been claimed from the start, the next check would pass even with a shared
    // object.
    EXPECT_NE(status, ERewardStatus::Claimed);
    EXPECT_EQ(reward(economy)->Status, status);
    EXPECT_NE(economy.DailyRewards->Offers.at(0)->Status, ERewardStatus::Claimed);
    EXPECT_FALSE(economy.RewardsPages.at(0)->Items.at(0)->Claimed);
    EXPECT_EQ(economy.Wallet->Gold, gold);
    EXPECT_EQ(player->Library(), library);
    EXPECT_EQ(player->DeckPresets()[0]->Cards, deck);
    EXPECT_EQ(player->ActiveDeckPreset()->DeckId, 0);
    // Asks the server itself: the copy's changes to the decks succeeded above, but must not have
    // been sent under the player's login.
    EXPECT_EQ(ResultOf(player->AppChannel->Deck_GetCards(0)), std::optional(AppChannel::SavedDeck(deck)));
    EXPECT_EQ(ResultOf(player->AppChannel->Deck_GetActive()), 0);
    EXPECT_TRUE(ResultOf(player->SetActiveDeckPreset(2)));
    // Neither the start nor the end of a scenario counts as a logout.
    EXPECT_EQ(*Logouts, 0);
}

TEST_F(UserProfileDoubleTest, LeavesThePlayerWithWhatTheServerKnows)
{
    const auto player = Login();
    Rest();
    const int gold = player->Economy->Wallet->Gold;
    const auto scenario = MakeDouble();
    const auto gift = player->Economy->DailyRewards->Offers[0];
    // This claim goes to the real server, so unlike changes to the copy it has to last beyond the
    // scenario.
    ResultOf(RestAPI::DailyRewards::Claim(gift->Id));
    scenario->Dispose();
    // The player's profile catches up after the scenario: its gold grows by the full amount of the
    // gift.
    WaitUntil([&] { return player->Economy->Wallet->Gold == gold + gift->TotalAmount(); });
    WaitUntil([&] { return player->Economy->DailyRewards->Offers[0]->Status == ERewardStatus::Claimed; });
}

TEST_F(UserProfileDoubleTest, EndsTogetherWithThePlayersLogin)
{
    const std::function<void()> waysOut[]{
        [] { UserProfile::Current()->Logout(ELogoutFlags::None); },
        // After an interruption, the player's own profile finds the server in standby.
        [this] {
            Server.Plan({.Path = "/api/v1/server/status", .Body = R"({"status": 2})"});
            Server.DropClients(AppHub);
            WaitUntil([] { return !UserProfile::Current(); });
        },
    };
    for (const auto& leave : waysOut) {
        // The counter runs on through both rounds, so each one compares with its own starting
        // value.
        const int logouts = *Logouts;
        const auto player = Login();
        const auto scenario = MakeDouble();
        const auto copy = UserProfile::Current();
        leave();
        EXPECT_FALSE(UserProfile::Current());
        EXPECT_TRUE(player->IsGone());
        EXPECT_TRUE(copy->IsGone());
        // Two profiles end here, but listeners may hear of only one logout.
        EXPECT_EQ(*Logouts, logouts + 1);

        const auto next = Login();
        // The old scenario and the old player are ended once more after a new login. Neither may
        // put the old profile back or log the new one out.
        scenario->Dispose();
        player->Logout(ELogoutFlags::None);
        EXPECT_EQ(UserProfile::Current(), next);
        // The next round has to start without a login.
        next->Logout(ELogoutFlags::None);
    }
}

}
