/*
 * Compares the texts of screens that lived through a change of the player's data with those of
 * screens made afterwards. The fixture first settles the clock, the features and the login,
 * because these decide what the screens have to show. A test then opens screens, changes the data
 * on the server, reads every text, throws the screens away, opens them again and compares line by
 * line. Changes add up from round to round in a counter and a draft deck, and each round relies on
 * the client having fetched the results of the one before.
 */
#include "App.h"
#include "Collection/Album/GalleryMenu.h"
#include "Collection/Draft/DraftRewardInfoPopup.h"
#include "Collection/Packs/CardSetInspectPopup.h"
#include "Collection/Packs/CardSetPurchasePopup.h"
#include "Events/Contests/OlvexShowEventMenuBase.h"
#include "Events/DraftEventViewModel.h"
#include "Events/DraftPicking.h"
#include "Events/Lottery/LotteryListPopup.h"
#include "Events/Lottery/LotteryMenu.h"
#include "Home/News/NewsPopup.h"
#include "Layout/TransformHelper.h"
#include "Networking/RemoteConfig.h"
#include "PlayerTest.h"
#include "Progression/Gifts/DailyRewardClaimPopup.h"
#include "Progression/Idle/IdleRewardPopup.h"
#include "Progression/Profile/LevelRoadProfileMenu.h"
#include "RawHubClient.h"
#include "ScreenTexts.h"
#include "Social/FriendsPopup.h"
#include "Texts/Localization.h"

#include <ranges>

using namespace testing;
using namespace std::chrono_literals;

namespace OlvexApp {

using LocalServer::RawHubClient;
using LocalServer::TestPlayer;

/// The player's data changes on the server, while screens are open or kept to be opened again. Afterwards
/// each has the same texts as a newly made one.
class KeptScreensTest : public PlayerTest
{
protected:
    KeptScreensTest()
    {
        StartedGame::Window().contentItem()->setSize({1080, 1920});
        ResultOf(Localization::Instance()->LoadTranslations());
        // The clock is moved before the new login below, so that the player's data is loaded for
        // the new time.
        BeginSeason();
        constexpr unsigned always = 1'000'000;
        Server.Plan(
            {.Path = "/api/v1/server/config",
             .Body = R"({"items": {"feature.olvexshow": "1", "feature.promotion": "1", "feature.draft": "1",
                                           "feature.lottery": "1", "battle.deck-size": "20"}})"});
        // Answered a million times, since each Ask() lets the client fetch its data again.
        Server.Plan({.Path = "/api/v1/cross-promotion/active",
                     .Times = always,
                     .Body = R"({"events": [{"id": 1}]})"});
        ResultOf(RemoteConfig::Load());
        Open("");
        // A fresh login, so that what it loads is loaded with the moved clock and the features
        // that were switched on above.
        UserSession::SetCurrent(nullptr);
        LogIn();
        // Needs the id of the player who has just logged in. The request waits until the first
        // round of changes rejects it.
        RequestFriendship(m_Stranger);
        Open("HomeMenu");
        Ask();
    }
    // The offset is static and would otherwise carry this test's moved clock into the next test of
    // the process.
    ~KeptScreensTest() override { UserSession::ServerTimeOffset = {}; }

    using Opening = std::function<void()>;

    /// The menus that need a record to show.
    std::map<QString, Opening> MenusWithData() const
    {
        // Makes a function that looks up the contest when it is called, not now. The data is
        // fetched again between two openings, and a record found earlier could be out of date. A
        // contest of the type must exist, as the result of the search is used unchecked.
        const auto openContest = [this](auto open, EOlvexShowEventType type) {
            return [=, this] {
                open(*std::ranges::find(m_Player->Economy->OlvexShowEventViewModel->Events, type,
                                        &OlvexShowEventDto::EventType),
                     false);
            };
        };
        return {{"LotteryMenu",
                 [] { LotteryMenu::Open(LotteryManager::Instance()->LotteryItems[0]->Info->Id, false); }},
                {"OlvexShowEventMenu", openContest(&OlvexShowEventMenu::Open, EOlvexShowEventType::Weekly)},
                {"PromotionEventMenu",
                 openContest(&PromotionEventMenu::Open, EOlvexShowEventType::WorldCupWeekly)}};
    }
    /// The popups that stay open while data changes. The menus are found in the `GlobalData`.
    const std::pair<const char*, Opening> Popups[9]{
        {"FriendsPopup", [] { FriendsPopup::Open(); }},
        {"LotteryListPopup", [] { LotteryListPopup::Open(); }},
        {"IdleRewardPopup", [] { IdleRewardPopup::Open(); }},
        {"SettingPopup", [] { UIManager::Instance()->OpenPopup("SettingPopup"); }},
        {"NewsPopup", [] { NewsPopup::Open(); }},
        {"DraftRewardInfoPopup", [] { DraftRewardInfoPopup::Open(); }},
        {"CardSetPurchasePopup", [] { CardSetPurchasePopup::Open(1, false); }},
        {"CardSetInspectPopup", [] { CardSetInspectPopup::Open(1); }},
        {"DailyRewardClaimPopup",
         [this] { DailyRewardClaimPopup::Open(m_Player->Economy->DailyRewards->Offers[3]->Id, {}); }},
    };

    // Names of the menus that ask to be kept in memory. Each template is built once just to read
    // that property and is deleted at the end of its turn.
    static std::vector<QString> KeptMenus()
    {
        std::vector<QString> names;
        for (const QUrl file : GlobalData::Get().Templates.MenuTemplates) {
            // Made without `Instantiate`, so that its hooks don't run.
            const std::unique_ptr<QObject> menu(QQmlComponent(&StartedGame::Engine(), file).create());
            if (menu->property("persistInMemory").toBool())
                names.push_back(file.fileName().remove("Template.qml"));
        }
        return names;
    }

    // Opens a menu in a state that can be compared: without popups over it and on a fixed page. A
    // menu that needs a record goes through its own opening function, the others are set by name.
    void OpenMenu(const QString& name)
    {
        const auto withData = MenusWithData();
        const auto known = withData.find(name);
        if (known == withData.end())
            UIManager::Instance()->SetMenu(name, false);
        else
            known->second();
        // Closes the popups that the home screen opens by itself.
        StepFor(3);
        UIManager::Instance()->ClearPopupStack();
        TurnToFirstPage(UIManager::Instance()->CurrentMenu());
        // Catches a menu that has sent the player elsewhere. A failed ASSERT leaves only this
        // method, so the test itself goes on.
        ASSERT_EQ(Menu().toStdString(), name.toStdString());
    }

    /// Lets the client fetch all its data again.
    void Ask()
    {
        EventHub<DataStaleEvent>::Publish({});
        WaitUntil([this] { return m_Player->IsQuiet(); });
    }

    // All texts of a screen, read at both ends of its scrolling lists and joined. A screen that
    // can't scroll gives its lines twice, which does no harm, as both sides of a comparison are
    // read in the same way.
    QStringList Read(QQuickItem* screen)
    {
        QStringList lines;
        const Patience patience(std::source_location::current());
        for (const double place : {1, 0}) {
            ScrollTo(screen, place);
            QStringList before, now;
            // Reads every 0.3 seconds until two readings in a row agree and no picture is loading.
            // The first round has only an empty list to compare with, so a screen with texts is
            // read at least twice. This lets counters and late answers come to rest.
            do {
                patience.Check();
                before = std::move(now);
                StepFor(0.3);
                TransformHelper::ForceRebuildAllLayoutsImmediate(screen);
                now = m_Texts.Of(screen);
            } while (now != before || IsLoading(screen));
            lines += now;
        }
        return lines;
    }

    // Order counts as well as content. The message gives the lines that only one side has and the
    // first place where the two part.
    static void ExpectSame(const QString& screen, const QStringList& kept, const QStringList& made)
    {
        // Takes away one occurrence for each line of the other list, so repeated lines are
        // counted: a, a, b without a, b leaves one a. If only the order differs, nothing is left,
        // and the first mismatch tells the place.
        const auto difference = [](QStringList one, const QStringList& other) {
            for (const QString& line : other) one.removeOne(line);
            return one.join("\n    ").toStdString();
        };
        if (kept == made) return;
        // Stops at the end of the shorter list, so either position may be an end. With a, b kept
        // and a, b, c made, the message says "less" in place of c.
        const auto [here, there] = std::ranges::mismatch(kept, made);
        ADD_FAILURE() << screen.toStdString() << " shows\n    " << difference(kept, made)
                      << "\n  and a new one\n    " << difference(made, kept) << "\n  at first "
                      << (here == kept.end() ? "less" : here->toStdString()) << "\n  in place of "
                      << (there == made.end() ? "nothing" : there->toStdString());
    }

    void ChangeEverything()
    {
        // The hubs' messages can only update records that are current.
        Ask();
        ChangeOnServer();
        // Fetches what no message has brought to the client.
        Ask();
        // Rewards fly to the economy bar.
        StepFor(4);
    }

private:
    /// All that other phones and other players can change.
    void ChangeOnServer()
    {
        // Counts the rounds. Names, goals and choices are derived from it, so that each round
        // differs from the one before and a screen that missed a change shows an old value.
        ++m_Changes;
        const QByteArray number = QByteArray::number(m_Changes);
        const int id = m_Player->Id();
        Server.Give({.UserId = id,
                     .Resources = {{EResourceType::Gold, 7}, {EResourceType::Gem, 3}},
                     .Scores = {{ERoadType::Level, 130}, {ERoadType::Trophy, 60}, {ERoadType::Vip, 160}},
                     .Cards = {NewCard()},
                     .PrintedCards = {NewPrintedCard()},
                     .Actions = {EOlvexShowEventActions::CardRedeemed}});
        Server.GiveLotteryScore(id, 500);
        Server.Plan(
            {.Path = "/api/v1/user/profile",
             .Body = R"({"totalPlayedGame": )" + number + R"(, "totalScoredGoals": )" + number + "}"});

        // The same player on a second phone: it uses this device's id and the current token,
        // without the "Bearer " in front. Its requests go past the client, which has to learn of
        // the changes from the server.
        const TestPlayer self(Server, App::UDID().toUtf8(),
                              UserSession::Authorization().toUtf8().mid(qstrlen("Bearer ")), id);
        self.Send("PUT", "user/update-username", R"({"value": "Player )" + number + "\"}");
        // Rounds 1 to 5 choose the pictures 2, 3, 4, 5 and 1, so two rounds in a row never choose
        // the same.
        self.Send("PUT", "avatars/change", R"({"id": )" + QByteArray::number(1 + m_Changes % 5) + "}");
        // Steps for the first round only: the stranger's request is there to be rejected just
        // once, and the friendship and the paid draft last through the later rounds.
        if (m_Changes == 1) {
            Server.MakeFriends(id, m_Friend.Id);
            self.Send("PUT", "friends/reject", R"({"userId": )" + QByteArray::number(m_Stranger.Id) + "}");
            self.Send("PUT", "draft/event/current/user-deck/pay");
        }
        // Side 1 in odd rounds, side 2 in even ones.
        self.Send("POST", "choose-your-side/choose", m_Changes % 2 ? R"({"side": 1})" : R"({"side": 2})");
        m_Friend.Send("PUT", "user/update-username", R"({"value": "Friend )" + number + "\"}");
        RequestFriendship(TestPlayer(Server, "Somebody"));
        Pick();

        RawHubClient line(Server, "/ws", self);
        // A copy, so the client's own preset stays as it is until the server reports the new one.
        std::vector<int> deck = m_Player->DeckPresets()[0]->Cards;
        // Moves the first card to the end: 1, 2, 3 becomes 2, 3, 1. The cards stay valid and only
        // their order is new. The deck must not be empty.
        std::ranges::rotate(deck, deck.begin() + 1);
        // In every third round the last slot is left empty, so that screens also have an
        // incomplete deck to show.
        if (m_Changes % 3 == 0) deck.back() = DeckPreset::EmptySlot;
        line.Call("Deck_SetCards", 0, deck);
        // The cards go to deck 0 in each round, but deck 1 is active after odd rounds and deck 0
        // after even ones.
        line.Call("Deck_Activate", m_Changes % 2);
    }

    void RequestFriendship(const TestPlayer& other) const
    {
        other.Send("POST", "friends/request", R"({"userId": )" + QByteArray::number(m_Player->Id()) + "}");
    }

    /// Moves the clock to a time at which no contest, cup or lottery ends during the test.
    void BeginSeason()
    {
        // A season lasts 672 hours, and the first one is taken to begin 116.5 hours after the
        // clock's epoch.
        constexpr TimeSpan season = 4 * 168h, firstBeginning = 4 * 24h + 20h + 30min;
        const auto sinceBeginning = (UtcClock::now().time_since_epoch() - firstBeginning) % season;
        // Goes on to the next beginning and 29 hours and 2 minutes beyond it. If the season is 100
        // hours old, the clock moves by 672 - 100 + 29 hours and 2 minutes, which is 601 hours and
        // 2 minutes. Rounding up to whole seconds never lands before the intended moment.
        Server.MoveClock(std::chrono::ceil<std::chrono::seconds>(season - sinceBeginning + 29h + 2min));
        UserSession::ServerTimeOffset = {};
    }

    // The first card that the client's library lacks. The library must be up to date, or a second
    // round would find the card of the first one again; ChangeEverything() asks for the data
    // beforehand.
    int NewCard() const
    {
        for (const auto& [id, card] : m_Player->DigitalCards())
            if (std::ranges::count(m_Player->Library(), card) == 0) return id;
        throw Exception("The player has all cards.");
    }
    QString NewPrintedCard() const
    {
        for (const auto& [code, card] : m_Player->Cards())
            if (!m_Player->Album().Find(card)) return code;
        throw Exception("The player has all printed cards.");
    }

    /// Adds a card to the draft deck.
    void Pick()
    {
        // Plays one step of the draft as another phone would and saves the result on the server.
        // The client's own view model is only read.
        const auto& economy = *m_Player->Economy;
        const DraftEvent& cup = *economy.DraftEventViewModel->EventData;
        m_Draft.EventId = cup.Id;
        // Takes the place of chance: it returns the lower bound, so the picks that use it are the
        // same in each run.
        const auto first = [](int from, int) { return from; };
        // Does nothing once the deck has all its cards.
        const auto offer = [&] {
            if (m_Draft.Cards.Count() < DraftPicking::DeckSize)
                DraftPicking(cup, m_Player->DigitalCards(), economy.CardSets, m_Draft, first).Offer();
        };
        offer();
        // Nothing to choose, so the deck saved in the last round stays.
        if (m_Draft.OptionGroups.empty()) return;
        // A copy, because taking the choice changes the draft that it comes from.
        const auto choice = m_Draft.OptionGroups.front();
        if (choice.Bucket)
            DraftPicking::TakeBucket(m_Draft, choice.Bucket->Id);
        else
            DraftPicking::TakeCard(m_Draft, choice.Options.front());
        // The next options belong to the saved state, so the player finds them on return.
        offer();
        Server.Save(m_Player->Id(), DraftEventViewModel::DraftDeckSaveKey, JsonHelper::Serialize(m_Draft));
    }

    /// Some screens open on the page where something waits for the player.
    void TurnToFirstPage(QQuickItem* screen) const
    {
        if (auto* const profile = dynamic_cast<LevelRoadProfileMenu*>(screen))
            profile->OpenPage(LevelRoadProfileMenu::ProfilePageIndex);
        if (auto* const album = dynamic_cast<GalleryMenu*>(screen)) {
            album->property("allCardsButton").value<BaseButton*>()->Press();
            StepFor(3);
        }
    }

    // Goes through the whole tree, since lists may lie within lists. Those whose content fits are
    // left alone.
    static void ScrollTo(QQuickItem* item, double place)
    {
        auto* const list = qobject_cast<ScrollView*>(item);
        if (list && list->CanScrollVertically()) list->SetVerticalPosition(place);
        for (QQuickItem* const child : item->childItems()) ScrollTo(child, place);
    }

    // Looks at remote pictures only, in the item and everything below it.
    static bool IsLoading(const QQuickItem* item)
    {
        const auto* const picture = qobject_cast<const RemotePicture*>(item);
        const QList<QQuickItem*> children = item->childItems();
        return (picture && picture->IsLoading()) ||
               std::ranges::any_of(children, &KeptScreensTest::IsLoading);
    }

    /// Not compared: clocks, the shop's banner, which moves by itself, a card that is chosen at random, and
    /// badges for news, which may change only at the next visit.
    const ScreenTexts m_Texts{{"DigitClock", "Ribbon", "Card3DView", "News", "LotteryLink"}};
    const TestPlayer m_Friend{Server, "Friend"};
    const TestPlayer m_Stranger{Server, "Stranger"};
    int m_Changes = 0;
    // Lives as long as the test, so that each round adds to the picks of the rounds before.
    DraftingDeck m_Draft;
};

TEST_F(KeptScreensTest, OpenScreensReadLikeNewOnes)
{
    for (const QString& name : KeptMenus()) {
        OpenMenu(name);
        ChangeEverything();
        const QStringList open = Read(UIManager::Instance()->CurrentMenu());
        // Without this the kept menu would simply be shown again and be compared with itself.
        UIManager::Instance()->DestroyAllMenus();
        OpenMenu(name);
        ExpectSame(name, open, Read(UIManager::Instance()->CurrentMenu()));
    }
}

TEST_F(KeptScreensTest, OpenPopupsReadLikeNewOnes)
{
    const auto readAll = [this] {
        std::vector<QStringList> texts;
        // Reads in the order of `Popups`, whatever the order on the stack, because the results are
        // later matched by index.
        for (const auto& [name, open] : Popups) {
            // News may have opened a window of its own.
            const auto isMeant = [type = QByteArray("OlvexApp::") + name](const QObject* popup) {
                return popup->inherits(type);
            };
            for (OlvexApp::Popup* const popup : UIManager::Instance()->FindPopups(isMeant))
                texts.push_back(Read(popup));
        }
        return texts;
    };
    const auto openAll = [this] {
        for (const auto& [name, open] : Popups) open();
        StepFor(1);
        const auto* const requests = FindComponent<FriendRequestsUI>(Popup<FriendsPopup>());
        // The friend requests load by themselves after the popup has opened, and texts read before
        // that would lack them.
        WaitUntil([=] { return !requests->IsLoading(); });
    };
    openAll();
    ChangeEverything();
    const auto open = readAll();
    UIManager::Instance()->ClearPopupStack();
    openAll();
    const auto made = readAll();
    // Each popup must have been found just once. A missing or an additional one would shift the
    // rest and pair texts of different popups; ASSERT ends the test before that.
    ASSERT_EQ(open.size(), std::size(Popups));
    ASSERT_EQ(made.size(), std::size(Popups));
    for (std::size_t i = 0; i < open.size(); ++i) ExpectSame(Popups[i].first, open[i], made[i]);
}

TEST_F(KeptScreensTest, ScreensReadLikeNewOnesWhenThePlayerComesBack)
{
    const std::vector<QString> menus = KeptMenus();
    std::map<QString, QStringList> texts;
    // Opens the menus one over the other, so that the change finds all but the last of them out of
    // sight.
    for (const QString& name : menus) OpenMenu(name);
    ChangeEverything();
    // The other way round, since a menu ends when the player goes back to one below it.
    for (const QString& name : menus | std::views::reverse) {
        OpenMenu(name);
        // Stored by name, as the menus are read backwards here and compared forwards below.
        texts[name] = Read(UIManager::Instance()->CurrentMenu());
    }
    UIManager::Instance()->DestroyAllMenus();
    for (const QString& name : menus) {
        OpenMenu(name);
        ExpectSame(name, texts[name], Read(UIManager::Instance()->CurrentMenu()));
    }
}

}
