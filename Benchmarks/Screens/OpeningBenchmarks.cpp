/*
 * Measures the longest frame while a screen, popup or effect opens. The table of Openings names
 * for each case a function that goes to the right place, one that starts the opening, and when it
 * is over. MeasureOpening makes up a rich player and runs the case twice through Open, which
 * follows the window's frames with a profiler and keeps the worst. The cases are registered as
 * benchmarks before main begins. They share one game and its current user, so each Prepare must
 * cope with what the run before has left.
 */
#include "Bundles/AssetBundleDownloadProgressReporter.h"
#include "Collection/Album/GalleryMenu.h"
#include "Collection/Album/Viewer/Card3DPopup.h"
#include "Collection/Deck/NewDeckBuilderMenu.h"
#include "Collection/Packs/CardSetOpeningPopup.h"
#include "Collection/Packs/CardSetPurchasePopup.h"
#include "Console/LateFrames.h"
#include "Events/Hubs/OlvexShowHubMenu.h"
#include "Events/Lottery/LotteryMenu.h"
#include "FrameProfiler.h"
#include "Frames.h"
#include "Home/HomeMenu.h"
#include "IdleDetector.h"
#include "Networking/RemoteConfig.h"
#include "Offers/OfferPopup.h"
#include "PhysicalCards/Redeem/RedeemPopup.h"
#include "PlayedMatch.h"
#include "Progression/Claims/SingleCardRewardPopup.h"
#include "Progression/Idle/IdleRewardPopup.h"
#include "Progression/LevelUpPopup.h"
#include "Progression/Vip/VipRoadMenu.h"
#include "SceneSearch.h"
#include "Sound/SoundManager.h"
#include "Widgets/NavigationBar.h"

#include <random>

using namespace OlvexApp;

// The longest frame while something opens, once for the first time and once more. Scripts/measure-openings
// starts the program again for each, so that none profits from the others.

namespace {

/// What opens, and where.
struct Opening
{
    // Also the end of the benchmark's name, as in Opening/Match.
    const char* Name;
    /// Goes to the screen on which it opens, also if that is open already.
    void (*Prepare)(PlayedGame&);
    // Everything from this call on is measured, also the finger's time on the button if it calls
    // BeginTap.
    void (*Open)();
    double Seconds = 2;
    /// If set, the measurement ends when this is true, and not after `Seconds`.
    bool (*IsOver)() = nullptr;
};

/// The time of a fixed piece of work, in milliseconds. It is longer when other programs keep the machine
/// busy.
double FixedWork()
{
    // The fixed seed gives the same numbers each time, so a difference in the result comes from
    // the machine and not from the work.
    std::minstd_rand random(1);
    std::vector<unsigned> numbers(60'000);
    std::ranges::generate(numbers, random);
    const double begin = MainThreadTime();
    std::ranges::sort(numbers);
    return 1000 * (MainThreadTime() - begin);
}

/// The memory of this process in megabytes, without mapped files.
double Memory()
{
    QFile status(QStringLiteral("/proc/self/status"));
    if (!status.open(QIODevice::ReadOnly)) throw Exception(status.errorString());
    const QByteArray text = status.readAll(), name = "RssAnon:";
    // Takes the first word after the name, which is in kilobytes: "RssAnon: 51200 kB" gives 50.
    return text.mid(text.indexOf(name) + name.size()).simplified().split(' ').first().toDouble() / 1024;
}

/// Creates a player who has nearly everything, and is half way up the roads.
void MakeUpPlayer(PlayedGame& game)
{
    // The configuration is loaded before the login, so that the profile is made with it.
    const auto config = RemoteConfig::Load();
    game.DrawUntil([&] { return config.IsDone(); });
    OpenHome(game);
    const auto player = UserProfile::Current();
    LocalServer::Gift gift{
        .UserId = player->Id(),
        .Resources = {{EResourceType::Gold, 20'000},
                      {EResourceType::Gem, 1000},
                      {EResourceType::TokenA, 500}},
        .Scores = {{ERoadType::Trophy, 2750}, {ERoadType::Level, 700}, {ERoadType::Vip, 700}}};
    // One more of each digital card and each printed card that the profile lists.
    for (const auto& [id, card] : player->DigitalCards()) gift.Cards.push_back(id);
    for (const auto& [code, card] : player->Cards()) gift.PrintedCards.push_back(code);
    game.Server.Give(gift);
    AssetBundleDownloadProgressReporter reporter;
    const Task<> download = reporter.HandleDownload({});
    // Waits for the bundles, so that no opening has to download them.
    game.DrawUntil([&] { return download.IsDone(); });
    // As in a login, sounds are decoded before they are wanted.
    (void)SoundManager::Instance()->GetSoundAssetBundle();
    // Ends the session, so that the next login loads a profile with the gifts. GoHome sees by this
    // that it must log in.
    UserSession::SetCurrent(nullptr);
}

// Goes on drawing until that much real time has passed, however long the frames take.
void Settle(PlayedGame& game, double seconds)
{
    const double end = Frames::RealTime() + seconds;
    game.DrawUntil([=] { return Frames::RealTime() >= end; });
}

// The first call after MakeUpPlayer logs in and makes the friends. Later calls keep the player and
// change the menu.
void GoHome(PlayedGame& game)
{
    if (!UserProfile::Current()) {
        OpenHome(game);
        MakeFriends(game, 200);
    }
    game.Manager->SetMenu("HomeMenu", false);
    // News of the roads may open one after the other.
    do {
        // Closes what is open, and looks again after five seconds. It ends when nothing new has
        // come up in that time.
        game.Manager->ClearPopupStack();
        // Players look round before they go on.
        Settle(game, 5);
    } while (game.Manager->PopupCount() > 0);
}

/// Waits as long as a finger lies on a button. The game makes only what that opens meanwhile.
void HoldFinger()
{
    constexpr double tap = 0.08;
    // The finger's motion ends the idle state, so garbage collection during the tap counts in the
    // measurement.
    IdleDetector::ReportMotion();
    Settle(PlayedGame::Get(), tap);
}

// The screen is announced before the finger is held, so that the game can use this time to make
// it.
void BeginTap(const QString& screen)
{
    UIManager::Instance()->Expect(screen);
    HoldFinger();
}

void TapAtHome(const QString& screen)
{
    BeginTap(screen);
    HomeMenu::Instance()->GoTo(screen);
}

/// Opens a screen by its tab.
template <int Tab>
void PressTab()
{
    // The tab's object name is the name of its screen, so the same object serves for the
    // announcement and for the press.
    NavigationTab* const tab =
        FindComponent<NavigationBar>(UIManager::Instance()->NavigationBar)->Buttons()[Tab];
    BeginTap(tab->objectName());
    tab->Press();
}

// Opens the screen directly. It goes home first just when nobody is logged in, so a second run
// starts from wherever the first has ended.
template <class T>
void GoTo(PlayedGame& game)
{
    if (!UserProfile::Current()) GoHome(game);
    T::Open(false);
    Settle(game, 2);
}

void PressPart(const char* button)
{
    // The menu offers its buttons as properties, so the name must be that of a button of the
    // current menu.
    UIManager::Instance()->CurrentMenu()->property(button).value<BaseButton*>()->Press();
}

// Needs a player with at least one printed card, which the gift of MakeUpPlayer provides.
std::shared_ptr<const Card> PrintedCard() { return UserProfile::Current()->Cards().begin()->second; }

// Logging in

/// Leaves the present player or screen. The game remembers the player, and logs in by itself.
void StartAgain()
{
    // In the first run nobody is logged in, so the welcome menu starts the login. In the second,
    // the player is logged out.
    if (const auto player = UserProfile::Current())
        player->Logout(ELogoutFlags::None);
    else
        UIManager::Instance()->SetMenu("WelcomeMenu", false);
}

// Serves both as the end of a measurement and as a condition to wait for.
bool IsHome() { return UIManager::Instance()->CurrentMenu()->objectName() == "HomeMenu"; }

void HoldBackNews(PlayedGame& game) { game.Server.HoldBackRewardPages(); }

void LogIn(PlayedGame& game)
{
    // Reward pages are held back before the login begins, so that they don't open over the home
    // menu.
    HoldBackNews(game);
    StartAgain();
    // Returns in the first frame with the home menu. The case HomeAfterLogin starts nothing
    // itself, and measures the four seconds that follow.
    game.DrawUntil(&IsHome);
}

/// Preloads the deck builder, as the game does after a login.
void PreloadDeckBuilder(PlayedGame& game)
{
    GoHome(game);
    // Measured is then the way to a menu that has been preloaded, as a player finds it.
    game.Manager->PreloadMenu("NewDeckBuilderMenu");
    Settle(game, 2);
}

// Cards

void TakeAlbumCard()
{
    BeginTap("GalleryCardDetailsPopup");
    auto* const places = GalleryMenu::Instance()->property("cardSlotsRoot").value<QQuickItem*>();
    for (QQuickItem* const item : places->childItems()) {
        auto* const place = qobject_cast<GalleryCardSlot*>(item);
        // Presses the first slot that holds a card. Slots without one are passed over.
        if (place && place->Card) return place->Press();
    }
}

void GoToRedeemPage(PlayedGame& game)
{
    GoTo<VipRoadMenu>(game);
    // The page belongs to the menu, so the menu is opened first and the page gets its own time to
    // settle.
    VipRoadMenu::Instance()->OpenRedeemPage();
    Settle(game, 3);
}

void RevealPack()
{
    // Announces the popup while the finger lies there, so the list of cards below is made after
    // the tap has begun.
    BeginTap("RedeemPopup");
    std::vector<std::shared_ptr<const Card>> cards;
    // Takes as many different cards as the popup can show, or all if there are fewer.
    for (const auto& [code, card] : UserProfile::Current()->Cards())
        if (cards.size() < std::size_t(RedeemPopup::MostInnerCards)) cards.push_back(card);
    // The pack borrows the code of the first card, both for its own card and for its id.
    const QString code = cards.front()->Id;
    (void)RedeemPopup::Open(MultiPackRedeem{.PackCard = std::make_shared<MultiCard>(code),
                                            .PackId = code,
                                            .InnerCards = cards,
                                            .Payload = "Multi"});
}

void TapLibraryCard()
{
    auto* const library = NewDeckBuilderMenu::Instance()->LibraryGridView();
    // Raises the grid's own signal, so the menu reacts as to a tap. The library must not be empty.
    library->OnItemClicked.Raise(*library->Items().front());
}

void ScrollLibrary()
{
    auto* const library = NewDeckBuilderMenu::Instance()->LibraryGridView();
    // Scrolls to the last card. ReturnToLibrary puts the position back to the top before the next
    // run.
    library->SmoothScrollTo(library->ItemCount() - 1, 1);
}

// Undoes what the three cases that use it leave behind: a scrolled library or an open deck page.
void ReturnToLibrary(PlayedGame& game)
{
    GoTo<NewDeckBuilderMenu>(game);
    NewDeckBuilderMenu::Instance()->LibraryGridView()->SetVerticalPosition(1);
    // The back button is pressed just when the page is open.
    if (auto* const page = NewDeckBuilderMenu::Instance()->property("deckView").value<DeckPage*>();
        page->IsActive())
        page->BackButton()->Press();
    Settle(game, 1);
}

void ShowDeck() { NewDeckBuilderMenu::Instance()->DeckInfo()->MaximizeButton()->Press(); }

// Packs

void OpenPack()
{
    // 20 cards at 4 in a pack are five packs.
    CardPacksClaimDTO result{.CardsPerPack = 4};
    for (const auto& [id, card] : UserProfile::Current()->DigitalCards())
        if (result.Cards.size() < 20) result.Cards.push_back({id, false, {}});
    // The answer is there before the popup opens, so no time for a server is measured.
    const TaskSource<CardPacksClaimDTO> answer;
    answer.SetResult(result);
    (void)CardSetOpeningPopup::OpenAsync(*UserProfile::Current()->Economy->CardSets.front(),
                                         answer.GetTask());
}

// The purchase popup stays open, because FallingPack measures the way from it to the opened pack.
void LookAtPack(PlayedGame& game)
{
    GoHome(game);
    CardSetPurchasePopup::Open(4, false);
    Settle(game, 2);
}

void BuyPack()
{
    BeginTap("CardSetOpeningPopup");
    OpenPack();
}

void WaitForPack(PlayedGame& game)
{
    GoHome(game);
    OpenPack();
    // Asked for after OpenPack, which creates the popup. The pointer stays good for the wait
    // because nothing closes the popup meanwhile.
    const auto* const popup = game.Manager->GetPopup<CardSetOpeningPopup>();
    // The button becomes active when the packs can be skipped. SkipPack relies on that.
    game.DrawUntil([=] { return popup->SkipButton()->IsActive(); });
    Settle(game, 2);
}

void SkipPack() { UIManager::Instance()->GetPopup<CardSetOpeningPopup>()->SkipButton()->Press(); }

void ClaimCard()
{
    BeginTap("SingleCardRewardPopup");
    (void)SingleCardRewardPopup::Open(96, true);
}

// Offers and lotteries

void OfferSomething(PlayedGame& game)
{
    GoHome(game);
    auto& offers = UserProfile::Current()->Economy->Offers;
    // Fills up to three: with one offer there, numbers 2 and 3 are added. In the second run there
    // are enough, and nothing is added.
    while (offers.size() < 3) {
        OfferModel offer;
        offer.Id = int(offers.size()) + 1;
        offer.Name = QStringLiteral("پیشنهاد ستاره‌ها");
        offer.OfferUiId = 1;
        offer.NormalPrice = 180'000;
        offer.Price = Decimal("119500");
        // Two hours from the server's time, with two more for the last chance, so the offers can't
        // run out while they are measured.
        offer.OfferEndTime = UserSession::Current()->ServerTime() + std::chrono::hours(2);
        offer.LastChanceEndTime = offer.OfferEndTime + std::chrono::hours(2);
        // Four rewards of 100, 200, 300 and 400 gold.
        for (int i = 1; i <= 4; ++i)
            offer.Rewards.push_back(std::make_shared<OfferRewardModel>(
                OfferRewardModel{i, ERewardType::Gold, 100 * i, {}, 1, 1}));
        offers.push_back(std::make_shared<OfferModel>(offer));
    }
}

void OpenLottery()
{
    BeginTap("LotteryMenu");
    // Opens the first lottery in the manager's list, so there must be one.
    LotteryMenu::Open(LotteryManager::Instance()->LotteryItems.front()->Info->Id, true);
}

void OpenOffers()
{
    BeginTap("OfferPopup");
    OfferPopup::Open();
}

void OpenChest()
{
    BeginTap("IdleRewardPopup");
    IdleRewardPopup::Open();
}

// Matches

void FindOpponent(PlayedGame& game)
{
    // The match of the first run is still open in the second, and must be left before a new
    // search.
    if (BattleMenu::Instance()) LeaveBattle(game);
    GoHome(game);
    // The fixed seed makes both runs alike. The search lasts four seconds, so its screen is
    // measured as well.
    game.Server.PlayWithoutWaits({.Search = std::chrono::seconds(4), .Seed = 7, .AreOpponentsIdle = true});
}

void TapBattle()
{
    BeginTap("MatchMakingMenu");
    PressPart("battleButton");
}

// The menu alone isn't enough: the match has begun when the board has a time limit for the turn.
bool HasKickedOff() { return BattleMenu::Instance() && BattleMenu::Instance()->BattleView()->TurnTimeout(); }

// Must be called only while a battle is open.
BattleView& Board() { return *BattleMenu::Instance()->BattleView(); }

void GoToBoard(PlayedGame& game)
{
    // The board is built once and used again. What the last run may have left is put right below:
    // an inspected card and a changed hand.
    if (!BattleMenu::Instance()) OpenFullBoard(game);
    Board().CardInspect->Close();
    Board().SelfHand->SyncHand(FullHand(), false, {});
    Settle(game, 1);
}

void WaitForCards(PlayedGame& game)
{
    GoToBoard(game);
    // Empties the hand, so that the cards of DrawCards are all new.
    Board().SelfHand->SyncHand({}, false, {});
    // Nobody draws again before the next turn.
    Settle(game, 5);
}

/// A defender's first cards. Later, players draw one at a time.
void DrawCards()
{
    std::vector<BattleEngine::CardDto> cards = FullHand();
    // Four of the cards of a full hand are drawn together.
    cards.resize(4);
    Board().SelfHand->AddCards(cards, true, {});
}

/// Scores for each side in turn, because the board doesn't show the same text twice.
void ScoreGoal()
{
    static bool s_IsOwn = false;
    s_IsOwn = !s_IsOwn;
    Board().SetGoal(s_IsOwn, {});
}

void LoseMatch()
{
    using enum BattleEngine::BattleResultType;
    // The player may sit on either side, so winner and goals are turned round: as A the result is
    // 1 to 3, and as B it is 3 to 1.
    const bool isA = Board().Player()->TeamId() == BattleEngine::TeamId::A;
    BattleEngine::BattleFinishedEventData end;
    end.BattleResultDto = BattleEngine::BattleResultDto::EndedByMaxGoals(isA ? PlayerBWins : PlayerAWins);
    end.ScoreboardDto.PlayerStatsDtoA.Goals = isA ? 1 : 3;
    end.ScoreboardDto.PlayerStatsDtoB.Goals = isA ? 3 : 1;
    Board().SetEnd(end, BattleStreamState::ELobbyRoom::Mmr, {});
}

// Entries without a time take the two seconds from Opening. Those with 0 end by their condition
// instead.
const Opening Openings[] = {
    {"Match", &FindOpponent, &TapBattle, 0, &HasKickedOff},
    {"LoadingScreen", &HoldBackNews, &StartAgain, 0, &IsHome},
    {"HomeAfterLogin", &LogIn, [] {}, 4},
    {"LargeCard", &ReturnToLibrary, &TapLibraryCard},
    {"FallingPack", &LookAtPack, &BuyPack},
    {"CardsOfAPack", &WaitForPack, &SkipPack},
    {"PackToBuy", &GoHome, [] { CardSetPurchasePopup::Open(4, false); }},
    {"Draft", &GoHome, [] { TapAtHome("DraftEventMenu"); }},
    {"Duel", &GoToBoard, [] { OpenDuel(Board()); }, 3},
    {"Goal", &GoToBoard, &ScoreGoal, 5},
    {"LostMatch", &GoToBoard, &LoseMatch, 3},
    {"DeckBuilder", &PreloadDeckBuilder, &PressTab<1>},
    {"DeckPage", &ReturnToLibrary, &ShowDeck},
    {"RewardedCard", &GoHome, &ClaimCard},
    {"AlbumCard", &GoTo<GalleryMenu>, &TakeAlbumCard},
    {"AlbumPage", &GoTo<GalleryMenu>, [] { PressPart("navPageRight"); }},
    {"TurnedCard", &GoTo<GalleryMenu>, [] { Card3DPopup::Open(PrintedCard()); }},
    {"Profile", &GoHome, [] { TapAtHome("LevelRoadProfileMenu"); }},
    {"Album", &GoHome, &PressTab<3>},
    {"Shop", &GoHome, &PressTab<0>},
    {"LevelUp", &GoHome, [] { (void)LevelUpPopup::Open(5); }},
    {"RedeemedCards", &GoToRedeemPage, &RevealPack, 4},
    {"Vip", &GoHome, [] { TapAtHome("VipRoadMenu"); }},
    {"TrophyRoad", &GoHome, [] { TapAtHome("TrophyRoadMenu"); }},
    {"TouchedCard", &GoToBoard, [] { Board().CardInspect->Inspect(Board().SelfHand->Cards().front()); }},
    {"DrawnCards", &WaitForCards, &DrawCards},
    {"Lottery", &GoHome, &OpenLottery},
    {"Contests", &GoHome, [] { TapAtHome("OlvexShowHubMenu"); }},
    {"Settings", &GoHome, [] { TapAtHome("SettingPopup"); }},
    {"Friends", &GoHome, [] { TapAtHome("FriendsPopup"); }},
    {"Chest", &GoHome, &OpenChest},
    {"Offers", &OfferSomething, &OpenOffers},
    {"WorldCup", &GoHome, [] { TapAtHome("PromotionHubMenu"); }},
    {"Library", &ReturnToLibrary, &ScrollLibrary},
};

/// Opens it, and returns the longest frame.
FrameCost Open(PlayedGame& game, const Opening& opening)
{
    FrameCost longest;
    // Called for each frame that the profiler reports, also during the preparation, whose result
    // is thrown away below.
    const auto compare = [&](const FrameCost& frame) {
        // Players don't notice garbage collection while nothing moves.
        if (frame.HasCollectedGarbage && IdleDetector::IsIdle()) return;
        // Names the frames that count as late in the log, so that a bad figure can be traced to
        // its cause.
        if (const QString name = LateFrames::NameOf(frame); !name.isEmpty())
            qInfo("Late: %s", qPrintable(name));
        if (frame.Milliseconds > longest.Milliseconds) longest = frame;
    };
    // Created before the preparation, so it already follows the window when the opening begins.
    FrameProfiler profiler(*qmlEngine(game.Manager), compare);
    profiler.Follow(*game.Manager->window());
    opening.Prepare(game);
    // A held finger comes before each case, also before those whose Open doesn't announce a
    // screen.
    HoldFinger();
    // Forgets the frames of the preparation and of the finger. This has to come right before the
    // opening.
    longest = {};
    opening.Open();
    if (opening.IsOver)
        game.DrawUntil(opening.IsOver);
    else
        Settle(game, opening.Seconds);
    // Popups are closed for the next run, but the menu stays. It is up to Prepare to leave that.
    game.Manager->ClearPopupStack();
    return longest;
}

void MeasureOpening(benchmark::State& state, const Opening& opening)
{
    PlayedGame& game = PlayedGame::Get();
    // Once for both runs, because they need the same player.
    MakeUpPlayer(game);
    for (auto _ : state) {
        const double before = FixedWork();
        // The order matters: the first run finds nothing made for this opening, and the second
        // profits from it.
        const FrameCost first = Open(game, opening), second = Open(game, opening);
        // The library expects seconds, so the first run's milliseconds are divided. The second run
        // appears as a counter, in milliseconds.
        state.SetIterationTime(first.Milliseconds / 1000);
        state.counters["second"] = second.Milliseconds;
        // The slower of the two, before and after the runs, so it shows if the machine was busy at
        // either end.
        state.counters["fixed work"] = std::max(before, FixedWork());
        // This counter and the next describe the longest frame of the first run, not all its
        // frames.
        state.counters["objects"] = double(first.Templates.size());
        state.counters["garbage"] = first.HasCollectedGarbage;
        state.counters["memory"] = Memory();
    }
}

// The value itself isn't needed. Its initialisation registers all cases, each with one iteration,
// since a second would no longer be a first time.
const bool AreRegistered = [] {
    for (const Opening& opening : Openings)
        benchmark::RegisterBenchmark((std::string("Opening/") + opening.Name).c_str(), &MeasureOpening,
                                     opening)
            ->Unit(benchmark::kMillisecond)
            ->UseManualTime()
            ->Iterations(1);
    return true;
}();

}
