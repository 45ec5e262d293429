/*
 * Plays out friendships between two players on one server: one uses the real screens, the other
 * sends requests and holds hub connections directly. A test changes the friendship from one side
 * or both, then waits until the friends popup, the client's profile and the server agree. Answers
 * can be planned, delayed or refused and the hub silenced, to see how the screens cope with old or
 * missing news. The list helpers look into the open popup, so OpenFriends must come first, and
 * OpenFinder before the search is used.
 */
#include "Badges/BadgeManager.h"
#include "Badges/FriendPendingBadge.h"
#include "Battle/BattleTest.h"
#include "Battle/End/BattleEndPopup.h"
#include "Collection/Packs/CardSetOpeningPopup.h"
#include "Contracts/PlayerRequests.h"
#include "EventHub.h"
#include "Home/BurgerMenuButton.h"
#include "Networking/PendingChange.h"
#include "Networking/RemoteConfig.h"
#include "Networking/RestAPI/Friends.h"
#include "RawHubClient.h"
#include "Social/FriendFindItem.h"
#include "Social/FriendListItem.h"
#include "Social/FriendPendingItem.h"
#include "Social/FriendsFindUI.h"
#include "Social/FriendsPopup.h"
#include "Texts/Localization.h"
#include "Texts/StringHelper.h"

#include <QClipboard>
#include <QGuiApplication>

using namespace testing;
using LocalServer::RawHubClient;
using LocalServer::TestPlayer;

namespace OlvexApp {

/// Sara uses the real screens. Omid is another player, who talks to the server directly.
class FriendsTest : public BattleTest
{
protected:
    using PlayerTest::Press;

    FriendsTest()
    {
        // The id makes the name unique, so that a search for it can expect a single result. Omid
        // and his number are members and therefore ready before this body runs.
        ResultOf(m_Player->ChangeName(QStringLiteral("Sara (%1)").arg(m_Player->Id())));
        Rename(Omid, "Omid " + OmidsNumber.toUtf8());
    }

    static void Rename(const TestPlayer& player, const QByteArray& name)
    {
        // The name goes into the JSON as it is, so it must not contain quotes or backslashes.
        player.Send("PUT", "user/update-username", R"({"value": ")" + name + R"("})");
    }
    // Sends a request about friends in Omid's name with Sara as the other side, and expects it to
    // succeed. POST with "request" asks her, DELETE with "break-up" ends the friendship.
    void Tell(const QByteArray& method, const QString& path) const
    {
        const QByteArray body = R"({"userId": )" + QByteArray::number(m_Player->Id()) + '}';
        EXPECT_EQ(Omid.Send(method, "friends/" + path, body).Status, 200);
    }
    // Goes past the screens: Omid asks, Sara accepts through the API, and LoadFriends brings the
    // client's own list up to date.
    void MakeFriends() const
    {
        Tell("POST", "request");
        ResultOf(RestAPI::Friends::Accept(Omid.Id));
        ResultOf(m_Player->LoadFriends());
    }
    // Compares the server's list for each player with the list the client holds. It also expects
    // exactly one open popup, so dialogs must be answered before and the friends popup must still
    // be there.
    void ExpectThatBothKnow(bool areFriends) const
    {
        const auto ofOmid = Omid.Ask<RestAPI::Friends::UserListResp>("GET", "friends/mine").Items;
        const auto ofSara = ResultOf(RestAPI::Friends::Mine()).Items;
        EXPECT_EQ(ofOmid.size(), areFriends ? 1u : 0u);
        EXPECT_EQ(ofSara.size(), areFriends ? 1u : 0u);
        EXPECT_EQ(m_Player->Friends().contains(Omid.Id), areFriends);
        EXPECT_EQ(UserProfile::Current(), m_Player) << "logged out";
        EXPECT_EQ(UIManager::Instance()->PopupCount(), 1);
    }

    static void OpenFriends()
    {
        FriendsPopup::Open();
        Frames::Step(0);
        const auto* const requests = FindComponent<FriendRequestsUI>(Popup<FriendsPopup>());
        // Without this wait a test could take a list that is still loading for an empty one.
        WaitUntil([&] { return !requests->IsLoading(); });
    }
    static PlayerList* Friends() { return Popup<FriendsPopup>()->property("friends").value<PlayerList*>(); }
    static PlayerList* Requests()
    {
        return FindComponent<FriendRequestsUI>(Popup<FriendsPopup>())
            ->property("requests")
            .value<PlayerList*>();
    }
    static PlayerList* Found() { return Finder()->property("found").value<PlayerList*>(); }
    static FriendsFindUI* Finder() { return FindComponent<FriendsFindUI>(Popup<FriendsPopup>()); }
    static void OpenFinder()
    {
        Press(Popup<FriendsPopup>(), "FindTab");
        Frames::Step(0.5);
        // Lets the search that is already running end, so its rows don't mix with those of a text
        // typed next.
        WaitUntil([] { return !Finder()->IsSearching(); });
    }

    /// Waits until the list has no other row, not even one that is disappearing.
    template <class T>
    static T* OnlyRow(PlayerList* list, int userId)
    {
        WaitUntil([=] { return list->Count() == 1 && list->PlayerIds() == std::vector{userId}; });
        // Gives null if the row is of another kind, so T must suit the list: FriendFindItem for
        // Found, FriendPendingItem for Requests and FriendListItem for Friends.
        return dynamic_cast<T*>((*list)[0]);
    }
    /// Waits until the button is visible, and presses it.
    static void PressIn(FriendListItemBase* row, const char* name)
    {
        auto* const button = static_cast<BaseButton*>(Part(row, name));
        WaitUntil([=] { return button->IsActive(); });
        button->Press();
    }
    static void WaitUntilEmpty(const PlayerList* list)
    {
        WaitUntil([=] { return list->Count() == 0; });
    }

    /// Into the search field.
    static void Type(const QString& text)
    {
        // The old text is selected, so the first character replaces it. A '\r' is sent as the
        // Return key, which is why tests end their text with it to start the search; other
        // characters count only by their text.
        auto* const line = Finder()->findChild<QQuickTextInput*>();
        line->selectAll();
        line->forceActiveFocus();
        for (const QChar c : text) {
            QKeyEvent press(QEvent::KeyPress, c == u'\r' ? Qt::Key_Return : Qt::Key_unknown, {}, c);
            QCoreApplication::sendEvent(line, &press);
        }
    }
    static QPointF MiddleOf(QQuickItem* item) { return item->mapToScene(item->boundingRect().center()); }

    // Must stay above OmidsNumber, whose initialiser reads the id; members are built in the order
    // of their declaration.
    TestPlayer Omid{Server, "another-phone"};
    /// Makes Omid's name unique, since earlier tests have left players of that name on the server.
    const QString OmidsNumber = QStringLiteral("(%1)").arg(Omid.Id);
};

TEST_F(FriendsTest, AreMarkedWhenTheyHaveAskedWithoutALine)
{
    const auto* const mark = FindComponent<FriendPendingBadge>(UIManager::Instance()->CurrentMenu());
    // The silent hub doesn't announce the request. After the clients are dropped, the mark can
    // only come from what the client finds out when it connects again.
    Server.SilenceHub("/ws");
    Tell("POST", "request");
    Server.DropClients("/ws");
    WaitUntil([=] { return IsActiveSelf(mark->property("visual").value<QQuickItem*>()); });
}

TEST_F(FriendsTest, StayInTheListWhileTheClientCannotKnowWhetherTheyStillAsk)
{
    Server.SilenceHub("/ws");
    Tell("POST", "request");
    OpenFriends();
    // From here on, asking for the pending requests fails, so the client can't tell whether Omid
    // still waits. It must keep the row it has.
    Server.Plan({.Path = "/api/v1/friends/pending", .Times = 10, .Status = 500});
    const int gold = m_Player->Economy->Wallet->Gold;
    // The gold serves as a signal: once the 5 have arrived and the player is quiet, the client has
    // caught up after the drop, and the list is not checked too early.
    Server.Give({.UserId = m_Player->Id(), .Resources = {{EResourceType::Gold, 5}}});
    Server.DropClients("/ws");
    PlayUntil([&] { return m_Player->Economy->Wallet->Gold == gold + 5 && m_Player->IsQuiet(); });
    EXPECT_THAT(Requests()->PlayerIds(), ElementsAre(Omid.Id));
}

TEST_F(FriendsTest, FindAskPlayAndPartWhileTheScreenFollows)
{
    using RestAPI::Friends::UserListResp;
    // Sara must be found by her name in capitals as well as by her friend code.
    for (const QString& text : {m_Player->Name.toUpper(), m_Player->UserInfo.FriendCode}) {
        const auto found =
            Omid.Ask<UserListResp>("GET", "friends/search?username=" + QUrl::toPercentEncoding(text)).Items;
        ASSERT_EQ(found.size(), 1u);
        EXPECT_EQ(found.front()->UserId, m_Player->Id());
    }
    OpenFriends();
    OpenFinder();
    for (const QString& text : {"OMID " + OmidsNumber, Omid.Login().UserInfo->FriendCode}) {
        Type(text + '\r');
        EXPECT_FALSE(OnlyRow<FriendFindItem>(Found(), Omid.Id)->IsFriend());
    }
    UIManager::Instance()->ClearPopupStack();

    // Omid asks.
    const auto* const mark = FindComponent<FriendPendingBadge>(UIManager::Instance()->CurrentMenu());
    const auto isMarked = [=] { return IsActiveSelf(mark->property("visual").value<QQuickItem*>()); };
    FindComponent<BurgerMenuButton>(UIManager::Instance()->CurrentMenu())->Toggle();
    EXPECT_FALSE(isMarked());
    Tell("POST", "request");
    WaitUntil(isMarked);
    OpenFriends();
    // Opening the popup is enough to remove the mark, although the request is still unanswered.
    EXPECT_FALSE(isMarked());
    Press(Popup<FriendsPopup>(), "RequestsHeader");
    PressIn(OnlyRow<FriendPendingItem>(Requests(), Omid.Id), "AddButton");
    WaitUntilEmpty(Requests());
    auto* const row = OnlyRow<FriendListItem>(Friends(), Omid.Id);

    // Omid comes, goes and comes back.
    const auto isOnline = [=] { return row->property("isOnline").toBool(); };
    EXPECT_FALSE(isOnline());
    // Optional, so that the connection can be closed with reset and opened again with emplace.
    // Sara's row has to follow each change.
    std::optional<RawHubClient> line(std::in_place, Server, "/battle", Omid);
    WaitUntil(isOnline);
    line.reset();
    WaitUntil([=] { return !isOnline(); });
    line.emplace(Server, "/battle", Omid);
    WaitUntil(isOnline);

    // They play.
    Server.PlayWithoutWaits({});
    PressIn(row, "BattleButton");
    WaitUntil([] { return Menu() == "MatchMakingMenu"; });
    // The friends popup must have closed by itself on the way to the match.
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    EXPECT_EQ(line->WaitForMessage<int>("FriendlyMatchRequested"), m_Player->Id());
    line->SendCall("AcceptFriendlyMatch", m_Player->Id());
    // The match's id comes with this message. Omid needs it to connect to the other hub, where the
    // battle is played.
    const QUuid match = line->WaitForMessage<MatchOverviewEvent>("MatchPrepared").MatchId;
    RawHubClient playing(Server, "/moderator/battle", Omid);
    playing.Call("Connect", match, BattleEngine::ConnectRequestDto(Omid.Id));
    PlayUntil([] { return BattleMenu::Instance() && Board().TurnTimeout(); });
    // Giving up ends the battle without playing it through.
    playing.SendCall("Surrender", match, BattleEngine::SurrenderRequestDto(Omid.Id));
    PlayUntil([] { return Popup<BattleEndPopup>(); });
    Popup<BattleEndPopup>()->property("continueButton").value<BaseButton*>()->Press();
    WaitUntil([] { return Menu() == "HomeMenu"; });

    OpenFriends();
    // The row must be back before the friendship ends, or the empty list below would prove
    // nothing.
    OnlyRow<FriendListItem>(Friends(), Omid.Id);
    Tell("DELETE", "break-up");
    WaitUntilEmpty(Friends());
    ExpectThatBothKnow(false);
}

TEST_F(FriendsTest, WaitUntilAPackHasBeenOpened)
{
    MakeFriends();
    UIManager::Instance()->ClearPopupStack();
    // Never gets a result, so the opening of the pack doesn't finish and its popup stays until the
    // test clears it.
    const TaskSource<CardPacksClaimDTO> cards;
    (void)CardSetOpeningPopup::OpenAsync(*m_Player->Economy->CardSets[0], cards.GetTask());
    RawHubClient line(Server, "/battle", Omid);
    line.SendCall("RequestFriendlyMatch", m_Player->Id());
    // Waits until the client knows of the challenge. Otherwise the missing dialog below could just
    // mean that the message was late.
    WaitUntil([this] { return m_Player->BattleMakerChannel->FriendlyMatchRequestFriendID() == Omid.Id; });
    Frames::Step(0.5);
    EXPECT_FALSE(UIManager::Instance()->IsPopupOpen<DialogPopup>());
    UIManager::Instance()->ClearPopupStack();
    // The challenge was held back, not lost: it is shown as soon as the pack's popup is gone.
    EXPECT_EQ(Dialog()->Title(), Translate("title_friendly_match_requested"));
}

TEST_F(FriendsTest, TakeAChallengeThatComesIn)
{
    MakeFriends();
    OpenFriends();
    Server.PlayWithoutWaits({});
    RawHubClient line(Server, "/battle", Omid);
    line.SendCall("RequestFriendlyMatch", m_Player->Id());
    Answer(DialogPopup::Yes);
    WaitUntil([] { return Menu() == "MatchMakingMenu"; });
    const QUuid match = line.WaitForMessage<MatchOverviewEvent>("MatchPrepared").MatchId;
    RawHubClient playing(Server, "/moderator/battle", Omid);
    // Omid joins as well, since the battle's first turn is awaited next.
    playing.Call("Connect", match, BattleEngine::ConnectRequestDto(Omid.Id));
    PlayUntil([] { return BattleMenu::Instance() && Board().TurnTimeout(); });
}

// What a player sees may be old, and both may act at once.

TEST_F(FriendsTest, MayRemoveEachOtherAtOnce)
{
    MakeFriends();
    OpenFriends();
    auto* const row = OnlyRow<FriendListItem>(Friends(), Omid.Id);
    row->Press();
    PressIn(row, "DeleteButton");
    // The question is already open when Omid ends the friendship, so Sara's Yes asks the server to
    // delete something that is gone.
    DialogPopup* const question = Dialog();
    Tell("DELETE", "break-up");
    question->CloseWithResult(DialogPopup::Yes);
    WaitUntilEmpty(Friends());
    // The list may be empty before Sara's own request has reached the server, and that request
    // must be part of what is checked.
    WaitUntil([&] { return !Server.Requests("/api/v1/friends/break-up").empty(); });
    ExpectThatBothKnow(false);
}

TEST_F(FriendsTest, MayAskEachOtherAtOnce)
{
    OpenFriends();
    OpenFinder();
    Type(OmidsNumber + '\r');
    auto* const row = OnlyRow<FriendFindItem>(Found(), Omid.Id);
    // Comes between the search and the press, so the row still offers to ask. The two requests
    // cross and must make a friendship without anyone accepting.
    Tell("POST", "request");
    PressIn(row, "AddButton");
    OnlyRow<FriendListItem>(Friends(), Omid.Id);
    WaitUntilEmpty(Requests());
    ExpectThatBothKnow(true);
}

TEST_F(FriendsTest, MayBeAskedWhenTheyAreFriendsAlready)
{
    OpenFriends();
    OpenFinder();
    Type(OmidsNumber + '\r');
    auto* const row = OnlyRow<FriendFindItem>(Found(), Omid.Id);
    // The friendship arises behind the row's back, through the API alone. Pressing the outdated
    // button must lead to the usual hint and no error.
    Tell("POST", "request");
    ResultOf(RestAPI::Friends::Accept(Omid.Id));
    PressIn(row, "AddButton");
    WaitUntilEmpty(Found());
    EXPECT_EQ(FindByName(Finder(), u"Hint")->property("text"), StringHelper::Translate("lbl_friend_asked"));
    // The check below reads the client's own list, which is therefore loaded anew.
    ResultOf(m_Player->LoadFriends());
    ExpectThatBothKnow(true);
}

TEST_F(FriendsTest, AreOfferedOnlyWhileTheyMayBeAsked)
{
    // The server suggests Sara herself along with Omid. OnlyRow waits for his row alone, so hers
    // has to be left out.
    const QString listed = QStringLiteral(R"({"items":[{"userId":%1},{"userId":%2}]})");
    Server.Plan(
        {.Path = "/api/v1/friends/suggested", .Times = 2, .Body = listed.arg(m_Player->Id()).arg(Omid.Id)});
    OpenFriends();
    OpenFinder();
    PressIn(OnlyRow<FriendFindItem>(Found(), Omid.Id), "AddButton");
    // The server hasn't answered yet.
    UIManager::Instance()->ClearPopupStack();
    // Gets the same planned suggestions a second time, but Omid has just been asked and must not
    // be offered again.
    OpenFriends();
    OpenFinder();
    EXPECT_THAT(Found()->PlayerIds(), IsEmpty());
}

TEST_F(FriendsTest, MayBeAskedAgainByName)
{
    OpenFriends();
    OpenFinder();
    // Without a refusal the server answers as usual; with one, the next request gets that status.
    // The search is typed anew each time.
    const auto ask = [this](std::optional<int> refusal) {
        if (refusal) Server.Plan({.Path = "/api/v1/friends/request", .Status = refusal});
        Type(OmidsNumber + '\r');
        PressIn(OnlyRow<FriendFindItem>(Found(), Omid.Id), "AddButton");
    };
    ask({});
    WaitUntilEmpty(Found());
    Tell("PUT", "reject");
    // A conflict counts as having asked: the row goes away and no dialog appears.
    ask(409);
    WaitUntilEmpty(Found());
    ExpectThatBothKnow(false);

    // These refusals are shown in a dialog, and afterwards the row must be there to try again.
    for (const int refusal : {400, 403, 500}) {
        SCOPED_TRACE(refusal);
        ask(refusal);
        EXPECT_EQ(Dialog()->Text(), Translate("msg_friend_request_refused"));
        Answer(DialogPopup::Confirm);
        OnlyRow<FriendFindItem>(Found(), Omid.Id);
        ExpectThatBothKnow(false);
    }
    ask(401);
    EXPECT_TRUE(Dialog()->IsError()) << "Only a new login helps.";
}

TEST_F(FriendsTest, AreOfferedAgainAfterARefusedRequest)
{
    // Four answers are needed, as the finder is opened twice in each of the two rounds.
    Server.Plan({.Path = "/api/v1/friends/suggested",
                 .Times = 4,
                 .Body = QStringLiteral(R"({"items":[{"userId":%1}]})").arg(Omid.Id)});
    // In the first round the refusal arrives while the popup is open and is confirmed in a dialog.
    // In the second it is delayed by 200 milliseconds, so the popup is closed before it comes.
    for (const bool staysOpen : {true, false}) {
        SCOPED_TRACE(staysOpen);
        Server.Plan(
            {.Path = "/api/v1/friends/request", .DelayMilliseconds = staysOpen ? 0u : 200u, .Status = 503});
        OpenFriends();
        OpenFinder();
        PressIn(OnlyRow<FriendFindItem>(Found(), Omid.Id), "AddButton");
        if (staysOpen) Answer(DialogPopup::Confirm);
        UIManager::Instance()->ClearPopupStack();
        // Opening the finder before the refusal is in would still find Omid held back as asked.
        WaitUntil([] { return PendingChange::AreSettled(); });
        OpenFriends();
        OpenFinder();
        OnlyRow<FriendFindItem>(Found(), Omid.Id);
        UIManager::Instance()->ClearPopupStack();
    }
}

TEST_F(FriendsTest, AreOfferedAgainWhenTheyAreFriendsNoLonger)
{
    OpenFriends();
    OpenFinder();
    Type(OmidsNumber + '\r');
    PressIn(OnlyRow<FriendFindItem>(Found(), Omid.Id), "AddButton");
    WaitUntilEmpty(Found());
    // The client sees the friendship only in the list.
    Server.SilenceHub("/ws");
    // The first load shows the client a friend, the second shows him gone. After both, the request
    // sent earlier must no longer keep him from being offered.
    Tell("PUT", "accept");
    ResultOf(m_Player->LoadFriends());
    Tell("DELETE", "break-up");
    ResultOf(m_Player->LoadFriends());
    Server.Plan({.Path = "/api/v1/friends/suggested",
                 .Body = QStringLiteral(R"({"items":[{"userId":%1}]})").arg(Omid.Id)});
    UIManager::Instance()->ClearPopupStack();
    OpenFriends();
    OpenFinder();
    EXPECT_FALSE(OnlyRow<FriendFindItem>(Found(), Omid.Id)->IsFriend());
}

TEST_F(FriendsTest, StayInTheListWhenTheServerIsSlowToForgetThem)
{
    MakeFriends();
    OpenFriends();
    auto* const row = OnlyRow<FriendListItem>(Friends(), Omid.Id);
    row->Press();
    PressIn(row, "DeleteButton");
    Answer(DialogPopup::Yes);
    // Comes right after the answer, when the deletion may still be on its way. The row must be
    // gone in the end nevertheless.
    EventHub<FriendsReloadedEvent>::Publish({});
    WaitUntilEmpty(Friends());
}

TEST_F(FriendsTest, AreSearchedForOnceAndLeaveAlone)
{
    const TestPlayer ali(Server, "ali-1"), alireza(Server, "ali-2");
    Rename(ali, "Ali Daei");
    Rename(alireza, "Alireza");
    OpenFriends();
    OpenFinder();
    // The space at the end must be cut off: the server is expected to see a search for "ali"
    // alone, and just once.
    Type("ali \r");
    WaitUntil([] { return Found()->Count() == 2; });
    Frames::Step(0.5);
    // Renders the window, so that the button has its place before it is tapped by coordinates.
    StartedGame::Window().grabWindow();

    FriendListItemBase* const first = (*Found())[0];
    // The order of the two rows isn't fixed. The id is read before the tap, since the row
    // disappears, and tells which player must remain.
    const int asked = first->Friend()->UserId;
    Tap(MiddleOf(Part(first, "AddButton")));
    OnlyRow<FriendFindItem>(Found(), asked == ali.Id ? alireza.Id : ali.Id);
    const auto searches = Server.Requests("/api/v1/friends/search");
    ASSERT_EQ(searches.size(), 1u);
    EXPECT_TRUE(searches.front().Path.endsWith("=ali"));
    EXPECT_EQ(Server.Requests("/api/v1/friends/request").size(), 1u);
}

TEST_F(FriendsTest, HaveOneRowIfTheServerNamesThemTwice)
{
    Tell("POST", "request");
    // Both entries get the same id, and only the first has a name. The single row must keep that
    // name.
    Server.Plan(
        {.Path = "/api/v1/friends/pending",
         .Body = QStringLiteral(R"({"items":[{"userId":%1,"name":"Omid"},{"userId":%1}]})").arg(Omid.Id)});
    OpenFriends();
    Press(Popup<FriendsPopup>(), "RequestsHeader");
    StepFor(0.5);
    EXPECT_EQ(OnlyRow<FriendPendingItem>(Requests(), Omid.Id)->Name(), "Omid");
}

TEST_F(FriendsTest, HaveARowWhateverTheServerKnowsOfThem)
{
    // One friend has a negative avatar and no name, the other has markup as a name. Neither may
    // cost the list a row, and the avatar -7 gives an empty address.
    Server.Plan({.Path = "/api/v1/friends/mine",
                 .Times = 2,
                 .Body = R"({"items":[{"userId":900001,"avatar":-7},{"userId":900002,"name":"<b>x</b>"}]})"});
    ResultOf(m_Player->LoadFriends());
    OpenFriends();
    EXPECT_EQ(Friends()->Count(), 2);
    EXPECT_EQ((*Friends())[0]->AvatarAddress(), QString());
}

TEST_F(FriendsTest, MayBeAThousand)
{
    QByteArrayList items;
    for (int id = 900'000; id < 901'000; ++id)
        items << "{\"userId\":" + QByteArray::number(id) + ",\"name\":\"Friend " + QByteArray::number(id) +
                     "\"}";
    Server.Plan(
        {.Path = "/api/v1/friends/mine", .Times = 2, .Body = "{\"items\":[" + items.join(',') + "]}"});
    ResultOf(m_Player->LoadFriends());
    FriendsPopup::Open();
    Frames::Step(0.016);
    // The rows are made over several frames: after the first there are fewer than 50, while
    // PlayerCount already gives all 1000.
    EXPECT_LT(Friends()->Count(), 50);
    EXPECT_EQ(Friends()->PlayerCount(), 1000);
    // Remembered to show that the row object is kept while the list fills up.
    const FriendListItemBase* const first = (*Friends())[0];
    WaitUntil([] { return Friends()->Count() == 1000; });
    StartedGame::Window().grabWindow();
    Frames::Step(0.016);
    EXPECT_EQ((*Friends())[0], first) << "made anew by the reload";
    const auto isDrawn = [](const FriendListItemBase* row) {
        return IsActiveSelf(row->property("face").value<QQuickItem*>());
    };
    // All rows exist by now, but fewer than 20 may have an active face, which keeps a long list
    // cheap to draw.
    EXPECT_LT(std::ranges::count_if(Friends()->Items(), isDrawn), 20);
    EXPECT_EQ((*Friends())[999]->Name(), "Friend 900999");
}

TEST_F(FriendsTest, AreInvitedThroughTheClipboard)
{
    ResultOf(RemoteConfig::Load());
    ResultOf(Localization::Instance()->LoadTranslations());
    // A known code, so that it can be looked for in the invitation and in the search field.
    m_Player->UserInfo.FriendCode = "KQXZ7B2M";
    OpenFriends();
    Press(Popup<FriendsPopup>(), "InviteButton");
    EXPECT_EQ(Dialog()->Title(), Translate("title_invitation_copied"));
    const std::string invitation = QGuiApplication::clipboard()->text().toStdString();
    EXPECT_THAT(invitation, HasSubstr(m_Player->UserInfo.FriendCode.toStdString()));
    EXPECT_THAT(invitation, HasSubstr("https://myket.olvex.example/"));
    // A brace would mean that a placeholder was left unfilled.
    EXPECT_THAT(invitation, Not(HasSubstr("{")));

    // Whoever gets it pastes the whole text into the search.
    Answer(DialogPopup::Confirm);
    OpenFinder();
    Finder()->findChild<QQuickTextInput*>()->paste();
    auto* const field = Finder()->property("searchField").value<InputField*>();
    EXPECT_EQ(field->Text(), m_Player->UserInfo.FriendCode);

    // A null second value means that the text stays as it is. A labelled code of eight characters
    // is taken out of its text, even between direction marks and a no-break space; the address,
    // "Reza77" with six characters, "Barcelona" with nine and "1998" with four are no codes and
    // are left alone.
    for (const auto& [text, kept] : std::initializer_list<std::pair<QString, QString>>{
             {"رمز صداقتي: 12345678", "12345678"},
             {"بیا با هم بازی کنیم: https://a.example/olvex-game", {}},
             {"رمز صداقتي:\u200f\u00a0\u200eKQXZ7B2M\u200f", "KQXZ7B2M"},
             {"Team:Reza77", {}},
             {"FC: Barcelona", {}},
             {"FC:1998", {}}}) {
        field->SetText(text);
        EXPECT_EQ(field->Text(), kept.isNull() ? text : kept);
    }
}

}
