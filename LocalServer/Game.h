/*
 * Owns the state of the whole server and connects its parts. Most parts get the shared database,
 * and those that depend on time also get the shared clock. A finished battle flows from Battles
 * through SettleMatch into the economies and the lotteries. Parts refer to each other, so a Game
 * has to stay where it was built.
 */
#pragma once

#include "Accounts/Accounts.h"
#include "Accounts/IdempotencyStore.h"
#include "Accounts/OneTimeCodes.h"
#include "AppHub/Decks.h"
#include "AppHub/SavedValues.h"
#include "Battle/Battles.h"
#include "Economy/Economies.h"
#include "Economy/MatchRewards.h"
#include "Economy/RedeemedCodes.h"
#include "Friends/Friendships.h"
#include "Lottery/Lotteries.h"
#include "Mail/MessageBoxes.h"
#include "Media/MediaLibrary.h"
#include "Partners/PartnerCodes.h"
#include "ServerClock.h"
#include "Show/FanPoll.h"

namespace LocalServer {

/// Everything that the endpoints work with.
struct Game
{
    explicit Game(const QString& dataFolder)
        : Store(dataFolder + "/server.db"),
          Players(Store),
          OneTimeCodes(Store, Clock),
          Friends(Store),
          Economies(Store, Clock),
          Answers(Store, Clock, Economies),
          PrintedCodes(Store),
          Decks(Store, Economies),
          Values(Store),
          Messages(Store),
          FanPoll(Store, Clock),
          Lotteries(Store, Clock),
          PartnerCodes(Store),
          Media(dataFolder + "/media")
    {}

    // Members are built in the order of their declaration, so each must stand below those that its
    // constructor gets: the clock and the database first, Economies before Answers and Decks.
    ServerClock Clock;
    Database Store;
    Accounts Players;
    // The namespace is spelled out where a member has the same name as its type, which it would
    // otherwise hide.
    LocalServer::OneTimeCodes OneTimeCodes;
    Friendships Friends;
    LocalServer::Economies Economies;
    IdempotencyStore Answers;
    RedeemedCodes PrintedCodes;
    LocalServer::Decks Decks;
    SavedValues Values;
    MessageBoxes Messages;
    LocalServer::FanPoll FanPoll;
    LocalServer::Lotteries Lotteries;
    LocalServer::PartnerCodes PartnerCodes;
    MediaLibrary Media;
    // Captures this, so copying or moving a Game would leave the callback with the old one. It
    // stands last, since it uses the database, the economies and the lotteries, and is thus
    // destroyed before them. The inner function adds the lottery score for a match to the player
    // whom SettleMatch names.
    LocalServer::Battles Battles{Clock, [this](BattleEngine::BattleFinishRequestDto& finish) {
                                     SettleMatch(Store, Economies, finish, [this](int playerId) {
                                         Lotteries.Add(playerId, Numbers().Lottery.ForAMatch);
                                     });
                                 }};
};

}
