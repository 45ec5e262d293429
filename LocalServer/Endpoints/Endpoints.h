#pragma once

#include "Game.h"
#include "Http/Router.h"
#include "Hubs/HubServer.h"

#include <functional>

/// What clients may ask, one file for each family of paths. A new endpoint is a route in its family's file; a
/// new family is a new file, declared here and called in GameServer.cpp.
namespace LocalServer {

class FriendNotices;

/// `whenSignedIn` gets the account, which is played on the caller's phone from now on.
void AddAuthEndpoints(Router& router, Game& game, std::function<void(const Account&)> whenSignedIn);
void AddAvatarEndpoints(Router& router, Game& game);
void AddBattleEndpoints(Router& router, Game& game);
void AddFriendEndpoints(Router& router, Game& game, const HubServer& hubs, const FriendNotices& notices);
void AddCardEndpoints(Router& router, Game& game);
void AddDraftEndpoints(Router& router, Game& game);
void AddEconomyEndpoints(Router& router, Game& game);
void AddLotteryEndpoints(Router& router, Game& game);
void AddMediaEndpoints(Router& router, Game& game);
void AddMessengerEndpoints(Router& router, Game& game);
void AddPartnerEndpoints(Router& router, Game& game);
void AddReportEndpoints(Router& router);
void AddServerEndpoints(Router& router, Game& game);
void AddShowEndpoints(Router& router, Game& game);
void AddUserEndpoints(Router& router, Game& game);

/// The addresses of two web pages of this server: codes that link partners' accounts, and free codes of
/// printed cards.
QString PartnerPageFor(const HttpRequest& request);
QString CodesPageFor(const HttpRequest& request);

}
