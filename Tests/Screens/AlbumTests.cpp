/*
 * Drives the album as a player would, with taps and steps of game time, and checks which cards lie
 * on which page, which are marked as new and what the card popup shows. The fixture gives cards on
 * the test server and updates the player's album from it. OpenAlbum then sets m_Album, which the
 * helpers for taps and pages read, so it has to come before them. Those helpers look at the page
 * on display, so a test turns the page and lets time pass before it reads again. The radar chart
 * is tested alone, without a player.
 */
#include "Badges/BadgeManager.h"
#include "Cards/OtherCards.h"
#include "Collection/Album/Book/AlbumBook.h"
#include "Collection/Album/GalleryCardDetailsPopup.h"
#include "Collection/Album/GalleryMenu.h"
#include "Collection/Album/RadarChart.h"
#include "Collection/Album/Thumbnails/UIThumbnailView.h"
#include "Layout/MiscHelper.h"
#include "Layout/TransformHelper.h"
#include "LoadingPictures.h"
#include "LogLines.h"
#include "PlayerTest.h"
#include "Texts/Localization.h"
#include "Touches.h"
#include "Widgets/RemotePicture.h"

#include <ranges>

using namespace testing;

namespace OlvexApp {

class AlbumTest : public PlayerTest
{
protected:
    // Taps are aimed at positions on the screen, so the content needs a fixed size. The
    // translations are waited for because tests compare translated texts.
    AlbumTest()
    {
        StartedGame::Window().contentItem()->setSize({1080, 1920});
        ResultOf(Localization::Instance()->LoadTranslations());
    }

    /// Loads the player again, with a catalogue of footballers of these codes.
    void PlanCatalogue(const QStringList& codes)
    {
        // Each code serves as both the id and the name of its footballer. The lists of the other
        // kinds stay empty.
        QStringList players;
        for (const QString& code : codes)
            players += QStringLiteral(R"({"id":"%1","name":"%1","post":"Forward"})").arg(code);
        const QString body =
            QStringLiteral(R"({"players":[%1],"coaches":[],"journals":[],"staffs":[],"stadiums":[],)"
                           R"("referees":[],"boosters":[]})");
        Server.Plan({.Path = "/api/v1/server/patch-notes", .Body = R"({"patchNo":77,"changes":""})"});
        Server.Plan({.Path = "/api/v1/cards/info", .Body = body.arg(players.join(','))});
        // The answers have to be planned before this, since loading the player again is what
        // fetches the catalogue.
        Restart();
    }
    // m_Player becomes a newly loaded object, but m_Album is left as it was. A test has to call
    // OpenAlbum again before it reads pages.
    void Restart()
    {
        m_Player = ResultOf(UserProfile::LoginAndLoadUser());
        GameTest::Open("HomeMenu");
    }

    void Give(const std::vector<QString>& codes)
    {
        // This changes only the server. The player's album learns of the cards through the update,
        // which is waited for.
        Server.Give({.UserId = m_Player->Id(), .PrintedCards = codes});
        ResultOf(m_Player->UpdateAlbum());
    }
    /// The first cards of the catalogue, as the album shows them.
    std::vector<QString> FirstCodes(int count) const
    {
        std::vector<QString> codes;
        // The order comes from AlbumPages and not from the catalogue, so the tests can tell from
        // an index in this list where a card lies in the album.
        const AlbumPages pages(m_Player->Cards());
        for (const auto& card : pages.Cards() | std::views::take(count)) codes.push_back(card->Id);
        return codes;
    }

    template <class Kind>
    std::shared_ptr<const Card> First() const
    {
        // The first match by runtime type wins. Without a card of that type the result is null, so
        // callers that use it unchecked need a catalogue with every kind they ask for.
        for (const auto& [code, card] : m_Player->Cards())
            if (dynamic_cast<const Kind*>(card.get())) return card;
        return nullptr;
    }

    void OpenAlbum()
    {
        m_Album = GalleryMenu::Open(false);
        // The opening has to be over and the layout settled before taps are aimed at item
        // positions.
        StepFor(2);
        TransformHelper::ForceRebuildAllLayoutsImmediate(m_Album);
    }

    void Tap(const QQuickItem* item)
    {
        // A hidden item fails here. The assertion leaves only this helper, and the calling test
        // goes on.
        ASSERT_TRUE(item && item->isVisible());
        // The touch goes through the window, so whatever covers the item gets the tap instead.
        // Tests that call Press on a button pass this by.
        m_Fingers.Tap(0, item->mapToScene(item->boundingRect().center()));
        StepFor(0.05);
    }
    void Tap(const char* button) { Tap(m_Album->property(button).value<QQuickItem*>()); }
    void TapTab(const QString& name)
    {
        Tap(FindByName(m_Album, name));
        // Gives the book time to reach the page of the tab, so that Page reads the new one.
        StepFor(1);
    }
    void TurnRight()
    {
        Tap("navPageRight");
        StepFor(1);
    }

    std::vector<GalleryCardSlot*> Places() const
    {
        // Collected anew on each call, in the order of the children. Index 0 is the first place of
        // the page, and children of other types are skipped.
        std::vector<GalleryCardSlot*> places;
        for (QQuickItem* const item : m_Album->property("cardSlotsRoot").value<QQuickItem*>()->childItems())
            if (auto* const place = qobject_cast<GalleryCardSlot*>(item)) places.push_back(place);
        return places;
    }
    /// For each place on the page, the id of its card or, without a card, the name of its state.
    QStringList Page() const
    {
        QStringList page;
        for (const GalleryCardSlot* const place : Places())
            page += place->Card ? place->Card->Id : StateOf(place);
        return page;
    }
    static QString StateOf(const GalleryCardSlot* place)
    {
        // CardUnknown is a place whose card is known but not owned, EmptySlot one that holds no
        // card at all.
        return place->property("stateGroup").value<PageSelector*>()->CurrentPageName();
    }
    int CardCount() const
    {
        return int(std::ranges::count_if(Places(), [](auto* place) { return place->Card != nullptr; }));
    }
    /// The codes of the cards that are marked as new.
    QStringList NewCards() const
    {
        QStringList codes;
        for (const GalleryCardSlot* const place : Places())
            if (place->property("isNew").toBool()) codes += place->Card->Id;
        return codes;
    }
    QString Title() const { return m_Album->property("title").toString(); }

    static GalleryCardDetailsPopup* Details() { return Popup<GalleryCardDetailsPopup>(); }
    static BaseButton* Button(const QQuickItem* screen, const char* name)
    {
        return screen->property(name).value<BaseButton*>();
    }

    GalleryMenu* m_Album = nullptr;

private:
    Touches m_Fingers{StartedGame::Window()};
};

TEST_F(AlbumTest, KeepsYearsAndRaritiesApart)
{
    // X24Z0001 is the one code here that finds no place: it is named in the log, and the pages
    // below hold the other 33 of the 34 cards.
    QStringList codes{"M24B0001", "X24A0001", "X24P0001", "X25A0001", "X25A0002",
                      "X23B0001", "XQQP0003", "X23W0001", "X24Z0001"};
    // Pads the number with zeros to four digits, so 1 becomes X24B0001 and 25 becomes X24B0025.
    for (int i = 1; i <= 25; ++i) codes += QStringLiteral("X24B%1").arg(i, 4, 10, QChar('0'));
    PlanCatalogue(codes);
    {
        const LogLines log;
        OpenAlbum();
        EXPECT_THAT(log.Get().join('\n').toStdString(), HasSubstr("X24Z0001"));
    }
    // The player owns no card here, so there are no pages of own cards to lead to.
    EXPECT_FALSE(m_Album->property("allCardsButton").value<QQuickItem*>()->isVisible());

    std::vector<int> counts{CardCount()};
    // The button disappears on the last page, which ends the loop.
    while (m_Album->property("navPageRight").value<QQuickItem*>()->isVisible()) {
        TurnRight();
        counts.push_back(CardCount());
        if (counts.size() != 2) continue;
        // M24B0001 comes right after X24B0001, so from index 2 on the index equals the number in
        // the code, and index 11 holds X24B0011.
        EXPECT_EQ(Page().first(3), (QStringList{"X24B0001", "M24B0001", "X24B0002"}));
        EXPECT_EQ(Places()[11]->Card->Id, "X24B0011");
        // Numbers run on across pages: the 2 cards of the first page and the 12 of this one make
        // 14.
        EXPECT_EQ(Places()[11]->property("number").toInt(), 14);
        EXPECT_EQ(StateOf(Places()[11]), "CardUnknown");
    }
    // The 26 cards with 24B in their codes fill pages of 12, 12 and 2. Other years and rarities
    // start pages of their own, even for a single card.
    EXPECT_THAT(counts, ElementsAre(2, 12, 12, 2, 1, 1, 1, 1, 1));

    const std::pair<QString, QString> ways[]{
        {"2024", "X24P0001"}, {"2025", "X25A0001"}, {"2023", "X23B0001"}, {"WorldCup", "X23W0001"}};
    for (const auto& [tab, card] : ways) {
        TapTab(tab);
        EXPECT_EQ(Page().first(), card) << tab.toStdString();
    }
    EXPECT_TRUE(IsReported("Menu:Album:23:WorldCup"));
}

TEST_F(AlbumTest, ShowsTheOwnCardsFirst)
{
    Give(FirstCodes(13));
    OpenAlbum();
    const QStringList allCards = Page();
    EXPECT_EQ(CardCount(), 12);
    // Pages of own cards have negative indexes that end at -1. Thirteen cards need two pages, so
    // the album opens at -2 and two turns to the right reach page 0.
    EXPECT_EQ(m_Album->PageIndex(), -2);
    EXPECT_EQ(m_Album->property("allPageNumber").toInt(), 1);
    TurnRight();
    EXPECT_EQ(CardCount(), 1);
    // The thirteenth card is alone on its page and leaves 11 of the 12 places empty.
    EXPECT_EQ(Page().count("EmptySlot"), 11);
    TurnRight();
    EXPECT_EQ(m_Album->PageIndex(), 0);
    const QStringList firstPage = Page();
    const QString title = Title();

    // The player leaves while the page is being turned. The second tap does nothing.
    Tap("navPageRight");
    Tap("navPageRight");
    UIManager::Instance()->SetMenu("HomeMenu", false);
    StepFor(1);
    GalleryMenu::Open(false);
    StepFor(0.1);
    // The interrupted turn counts as done and the second tap does not, so the index goes from 0 to
    // 1 and not to 2.
    EXPECT_EQ(m_Album->PageIndex(), 1);
    EXPECT_NE(Page(), firstPage);
    const auto first = Places()[0]->Card;
    const AlbumPages pages(m_Player->Cards());
    EXPECT_EQ(Page().first(), pages.CardsOf(1)[0]->Id);
    // The year of a card has two digits: 24 stands for 2024 in the title. The property compared
    // below keeps the short form.
    EXPECT_TRUE(Title().contains(QString::number(2000 + first->Year()))) << Title().toStdString();
    EXPECT_EQ(m_Album->property("year").toInt(), first->Year());
}

TEST_F(AlbumTest, MarksWhatIsNewUntilItIsLookedAt)
{
    const std::vector<QString> codes = FirstCodes(20);
    Give({codes[0], codes[1]});
    OpenAlbum();
    m_Album->BackPressed();
    StepFor(1);
    EXPECT_EQ(Menu(), "HomeMenu");
    // The album was left but not destroyed, so the new marks have to reach a menu that already
    // exists.
    EXPECT_EQ(GalleryMenu::Instance(), m_Album);
    Give({codes[15], codes[8]});
    // Cards that merely arrive with an update are not marked. The event names the two that are
    // new, and these then lead the page.
    EventHub<RedeemSucceedEvent>::Publish(
        {{*m_Player->Cards().Find(codes[15]), *m_Player->Cards().Find(codes[8])}});
    GalleryMenu::Open(false);
    StepFor(1);
    EXPECT_EQ(Page().first(4), (QStringList{codes[15], codes[8], codes[0], codes[1]}));
    EXPECT_EQ(NewCards(), (QStringList{codes[15], codes[8]}));

    Tap(Places()[0]);
    StepFor(1);
    // Looking at codes[15] took its mark away, while codes[8] keeps its own, also across the
    // restart below.
    EXPECT_EQ(NewCards(), QStringList{codes[8]});
    Restart();
    OpenAlbum();
    // After the restart only codes[8] leads as new. The card already looked at falls back behind
    // codes[0] and codes[1], into the order of the album.
    EXPECT_EQ(Page().first(4), (QStringList{codes[8], codes[0], codes[1], codes[15]}));
    EXPECT_EQ(NewCards(), QStringList{codes[8]});

    // Without the stored preferences and the authorization, the next login yields a player without
    // the earlier cards. That is why codes[8] comes first now, and without an event it has no
    // mark.
    Storage::UserPref::DeleteAll(Device, {});
    UserSession::SetAuthorization({});
    Restart();
    Give({codes[8]});
    OpenAlbum();
    EXPECT_EQ(Page().first(), codes[8]);
    EXPECT_TRUE(NewCards().isEmpty());
}

TEST_F(AlbumTest, DropsTheMarkOfACardThatOnlyNewerVersionsShow)
{
    const QString known = FirstCodes(1).front();
    // The second code is not in this catalogue, so there is no place to tap that would clear its
    // mark. Opening the album has to drop it and keep the other one.
    IBadges::Current->Add("album", {known, "N99A00001"});
    OpenAlbum();
    EXPECT_THAT(BadgeManager::GetAllInScope("album"), ElementsAre(known));
}

TEST_F(AlbumTest, ShowsEachCardInItsPlaceHoweverSlowThePicturesAre)
{
    const std::vector<QString> codes = FirstCodes(40);
    Give(codes);
    for (const QString& code : codes) {
        const QString address = (*m_Player->Cards().Find(code))->ThumbnailAddr();
        // With late answers, pictures requested for one page may arrive while the same places
        // already show the cards of another.
        Server.Plan({.Path = "/media/" + address, .DelayMilliseconds = 100});
    }
    OpenAlbum();
    for (int i = 0; i < 3; ++i) TurnRight();
    const auto isLoading = [](GalleryCardSlot* place) {
        return place->Card && FindComponent<RemotePicture>(place)->IsLoading();
    };
    WaitUntil([&] { return std::ranges::none_of(Places(), isLoading); });
    for (GalleryCardSlot* const place : Places()) {
        if (!place->Card) continue;
        EXPECT_EQ(FindComponent<RemotePicture>(place)->Address(), place->Card->ThumbnailAddr());
        // The address alone could be set before anything has loaded. The width shows that the
        // picture itself has arrived.
        EXPECT_EQ(FindComponent<RemotePicture>(place)->implicitWidth(), 300) << "of a picture that is there";
    }

    m_Player->Logout({});
    const auto isHeld = [&](const QString& code) {
        return ResourceManager::Instance()->TryGetResource(
                   (*m_Player->Cards().Find(code))->ThumbnailAddr()) != nullptr;
    };
    WaitUntil([&] { return !GalleryMenu::Instance(); });
    // Items that await deletion can still hold their pictures, so they have to go before the
    // resources are checked.
    DeleteTheDestroyed();
    WaitUntil([&] { return std::ranges::none_of(codes, isHeld); });
}

TEST_F(AlbumTest, LeadsFromTheOwnCardsToTheirPlaces)
{
    const std::vector<QString> codes = FirstCodes(60);
    // The 60th card is the only one owned, so it lies in the first place now, while its place
    // among all cards is well behind the first page.
    Give({codes[59]});
    OpenAlbum();
    // Two taps in a row on the same card must open one popup, not two.
    Tap(Places()[0]);
    Tap(Places()[0]);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 1);

    // The viewer covers the card that still flies in.
    StepFor(0.2);
    auto* const card = Details()->Card3DView()->Card3D();
    // The viewer is opened while the card does not yet react. Once the viewer has closed, the card
    // must react again, as checked further down.
    EXPECT_FALSE(card->CanInteract);
    Button(Details(), "view3DButton")->Press();
    StepFor(2);
    EXPECT_FALSE(Details()->Card3DView()->isVisible());
    // The predicate accepts every popup, and the last one found is the viewer. The popup with the
    // details stays open beneath it.
    UIManager::Instance()->FindPopups([](auto*) { return true; }).back()->BackPressed();
    StepFor(1);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 1);
    EXPECT_TRUE(card->CanInteract);

    Button(Details(), "showInAlbumButton")->Press();
    StepFor(1.5);
    EXPECT_TRUE(Page().contains(codes[59]));
    EXPECT_GT(m_Album->PageIndex(), 0);

    // The next card can be taken out whatever became of the last one.
    Tap(Places()[0]);
    ASSERT_TRUE(Details());
    // This removes the popup from outside, without a press on any of its buttons. The place must
    // still be ready for the next tap.
    UIManager::Instance()->ClearPopupStack();
    StepFor(0.5);
    Tap(Places()[0]);
    EXPECT_TRUE(Details());
}

TEST_F(AlbumTest, TakesTapsWhileItsControlsAppear)
{
    // OpenAlbum would step two seconds ahead and miss the moment that this test is about.
    const auto* const book = GalleryMenu::Open(false)->property("book").value<AlbumBook*>();
    // Waiting for zero first makes sure that the second wait catches the controls as they appear,
    // and not as they were before.
    PlayUntil([=] { return book->ControlsAlpha() == 0; });
    PlayUntil([=] { return book->ControlsAlpha() > 0; });
    EXPECT_LT(book->ControlsAlpha(), 1);
    EXPECT_FALSE(book->AreControlsLocked());
}

/// How bright the window is where this item lies.
static int Brightness(const QQuickItem* item)
{
    const QImage picture = StartedGame::Window().grabWindow();
    // Scene positions are used as pixels of the picture, which fits when the window has a device
    // pixel ratio of 1.
    const QImage place = picture.copy(item->mapRectToScene(item->boundingRect()).toRect());
    // Scaling down to a single pixel averages the area, and qGray turns its colour into a value
    // from 0 to 255.
    return qGray(place.scaled(1, 1, {}, Qt::SmoothTransformation).pixel(0, 0));
}

/// Game time may stand still in the first frames, while other screens are prewarmed.
TEST_F(AlbumTest, ShowsTheCardsOfAPageThatHasYetToMove)
{
    // The constructor sizes only the content. The window itself must be as large, or places could
    // lie outside the picture that Brightness takes.
    StartedGame::Window().resize(1080, 1920);
    Give(FirstCodes(13));
    OpenAlbum();
    // A thumbnail that arrives later would change the brightness and spoil the comparison.
    WaitUntil([this] { return !IsLoading(m_Album); });
    const int before = Brightness(Places()[0]);
    m_Album->property("navPageRight").value<BaseButton*>()->Press();
    for (int frame = 0; frame < 3; ++frame) {
        // Steps of zero keep the turn at its very beginning, where the page must look as it did
        // before, give or take 10 of 255 levels.
        Frames::Step(0);
        EXPECT_NEAR(Brightness(Places()[0]), before, 10) << frame;
    }
}

/// In late frames, its snapshot comes only when it has nearly landed.
TEST_F(AlbumTest, APageThatLandsCoversTheOldOne)
{
    StartedGame::Window().resize(1080, 1920);
    Give(FirstCodes(13));
    OpenAlbum();
    // Its second place holds a card. On the page before, it is empty.
    TurnRight();
    // From -2, two turns lead to page 0. The page before it, -1, holds the thirteenth card alone,
    // so its second place is empty.
    TurnRight();
    WaitUntil([this] { return !IsLoading(m_Album); });
    const int oldCard = Brightness(Places()[1]);
    m_Album->property("navPageLeft").value<BaseButton*>()->Press();
    // Three long steps, 0.33 seconds in all, with the window drawn only before each of them.
    for (const double late : {0.1, 0.15, 0.08}) {
        StartedGame::Window().grabWindow();
        Frames::Step(late);
    }
    // An empty place is brighter than a card. A gain of more than 40 levels shows that the old
    // card is covered.
    EXPECT_GT(Brightness(Places()[1]), oldCard + 40);
}

TEST_F(AlbumTest, StaysOnItsPageWhenCardsComeFromElsewhere)
{
    const std::vector<QString> codes = FirstCodes(37);
    // These are codes[24] to codes[36], 13 cards on two pages, so the second page holds codes[36]
    // alone.
    Give({codes.begin() + 24, codes.end()});
    OpenAlbum();
    TurnRight();
    const QStringList before = Page();
    Tap(Places()[0]);
    Server.Give({.UserId = m_Player->Id(), .PrintedCards = {codes.begin(), codes.begin() + 24}});
    EventHub<DataStaleEvent>::Publish({});
    // The new cards have arrived by now, but the page must not change while its card is taken out.
    WaitUntil([this] { return m_Player->IsQuiet(); });
    EXPECT_EQ(Page(), before) << "the card comes back to its place first";

    UIManager::Instance()->ClearPopupStack();
    StepFor(1);
    // The page keeps its number while its contents move: 24 cards now come before the old ones, so
    // page 2 holds codes[12] to codes[23].
    EXPECT_EQ(m_Album->property("allPageNumber").toInt(), 2);
    EXPECT_EQ(Page(), QStringList(codes.begin() + 12, codes.begin() + 24));
}

TEST_F(AlbumTest, OpensOnlyTheCardThatWasPressed)
{
    // Twenty cards leave eight for the next page, so the first place holds a card there too, one
    // that could open by mistake.
    Give(FirstCodes(20));
    OpenAlbum();
    Touches thumb{StartedGame::Window()};
    const GalleryCardSlot* const place = Places()[0];
    const QPointF middle = place->mapToScene(place->boundingRect().center());
    // This finger rests on the place while the page turns under it. Lifting it at the same point
    // must not open the card that has come there, whereas a whole tap afterwards does.
    thumb.Press(1, middle);
    m_Album->property("navPageRight").value<BaseButton*>()->Press();
    StepFor(2);
    thumb.Lift(1, middle);
    StepFor(0.5);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    Tap(place);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 1);
}

TEST_F(AlbumTest, TellsWhatBelongsToACard)
{
    struct Kind
    {
        const char* Name;
        std::shared_ptr<const Card> Sample;
        // Expected for both the radar chart and the button to the story.
        bool HasScores;
    };
    const Kind kinds[]{{"player", First<PlayerCard>(), true},    {"coach", First<CoachCard>(), true},
                       {"staff", First<StaffCard>(), false},     {"stadium", First<StadiumCard>(), false},
                       {"journal", First<JournalCard>(), false}, {"referee", First<RefereeCard>(), false},
                       {"booster", First<BoosterCard>(), false}};
    for (const auto& [name, card, hasScores] : kinds) {
        SCOPED_TRACE(name);
        auto* const popup = UIManager::Instance()->OpenPopup<GalleryCardDetailsPopup>();
        (void)popup->Init(card, true, false);
        StepFor(0.1);
        EXPECT_EQ(FindComponent<RadarChart>(popup)->isVisible(), hasScores);
        EXPECT_EQ(Button(popup, "descriptionOpenButton")->isVisible(), hasScores);
        // The role depends on the type of the card and not on HasScores, so it is checked on its
        // own.
        EXPECT_EQ(popup->property("roleInfo").value<QQuickItem*>()->isVisible(),
                  dynamic_cast<const RoleCard*>(card.get()) != nullptr);
        std::vector<RemotePicture*> pictures;
        const auto collect = [&](RemotePicture* picture) {
            // A picture without an address has nothing to load and does not count.
            if (!picture->Address().isEmpty()) pictures.push_back(picture);
        };
        MiscHelper::ForeachComponent<RemotePicture>(popup, true, collect);
        EXPECT_GE(pictures.size(), 3u) << "its faces and its thumbnail";
        for (RemotePicture* const picture : pictures) {
            const auto resource = ResourceManager::Instance()->TryGetResource(picture->Address());
            // Asserted, as the resource is used right below.
            ASSERT_TRUE(resource) << picture->Address().toStdString();
            WaitUntil([&] { return resource->State() != EResourceState::Loading; });
            EXPECT_EQ(resource->State(), EResourceState::Ready) << picture->Address().toStdString();
        }
        popup->Close();
    }

    // It has a known id but no text of its own, so the button must be hidden, although player
    // cards normally show it.
    const auto silent = std::make_shared<PlayerCard>();
    silent->Id = kinds[0].Sample->Id;
    auto* const withoutStory = UIManager::Instance()->OpenPopup<GalleryCardDetailsPopup>();
    (void)withoutStory->Init(silent, true, false);
    EXPECT_FALSE(Button(withoutStory, "descriptionOpenButton")->isVisible());
    withoutStory->Close();

    // A card that the player lacks stays a surprise.
    auto* const popup = UIManager::Instance()->OpenPopup<GalleryCardDetailsPopup>();
    (void)popup->Init(kinds[1].Sample, false, false);
    StepFor(0.1);
    // One dash takes the place of each character, so a name of five characters reads "-----". The
    // kind is still told.
    EXPECT_EQ(popup->property("nameUnknown").toString(), QString(kinds[1].Sample->Name.size(), '-'));
    EXPECT_EQ(popup->property("kind").toString(), Translate("album_card_type_coach"));
    for (const char* const part : {"view3DButton", "videoButton", "descriptionOpenButton", "card3DView",
                                   "infoContent", "showInAlbumButton"})
        EXPECT_FALSE(popup->property(part).value<QQuickItem*>()->isVisible()) << part;
}

TEST_F(AlbumTest, NarrowsTheThumbnailsToOneKind)
{
    GlobalData::Get().Templates.MenuTemplates.push_back("qrc:/ThumbnailsMenuTemplate.qml");
    const QString coach = First<CoachCard>()->Id, journal = First<JournalCard>()->Id;
    const QString player = First<PlayerCard>()->Id;
    // The coach is given twice, which makes three thumbnails and a count of 2 on one of them.
    Give({journal, player, coach, coach});
    IBadges::Current->Add("album", {coach, player});
    auto* const grid =
        FindComponent<UIThumbnailView>(UIManager::Instance()->SetMenu("ThumbnailsMenu", false));
    StepFor(0.2);
    const auto shown = [grid](const char* property) {
        QStringList codes;
        // Any count above zero reads as true, so the same helper lists marked cards with "isNew"
        // and all visible owned ones with "count".
        for (const UICardThumbnail* const one : grid->Thumbnails())
            if (one->isVisible() && one->property(property).toBool()) codes += one->Card->Id;
        return codes;
    };
    EXPECT_EQ(grid->Thumbnails().size(), 3u);
    EXPECT_EQ(grid->Selection(), grid->Thumbnails().front());
    EXPECT_EQ(grid->Selection()->Card->Id, coach) << "the rarest";
    EXPECT_EQ(grid->Selection()->property("count").toInt(), 2);

    grid->Thumbnails().front()->Press();
    // The press has taken the mark off the coach, so only the player is still new.
    EXPECT_EQ(shown("isNew"), QStringList{player});
    grid->property("filterDropDown").value<ComboBox*>()->SetSelected("lbl_coach");
    // The filter hides the other thumbnails, and hidden ones are left out of the list.
    EXPECT_EQ(shown("count"), QStringList{coach});
}

TEST(RadarChartTest, SpreadsItsValuesAroundTheMiddle)
{
    RadarChart chart;
    chart.setSize({200, 100});
    chart.Values = {1, 1, 1, 1};
    const auto rounded = [&] {
        std::vector<QPoint> points;
        // Sines and cosines leave tiny errors, so the points are compared as whole pixels.
        for (const QPointF point : chart.Points()) points.push_back(point.toPoint());
        return points;
    };
    // The middle is (100, 50) and a value of 1 reaches half the shorter side, 50 pixels. Four
    // values lie a quarter turn apart, starting on the right: 100 + 50 gives 150, then come top,
    // left and bottom.
    EXPECT_THAT(rounded(), ElementsAre(QPoint(150, 50), QPoint(100, 0), QPoint(50, 50), QPoint(100, 100)));
    chart.Values = {1.5, -0.2};
    // Values are limited to the range from 0 to 1: 1.5 ends at 150 and not at 175, and -0.2 stays
    // in the middle.
    EXPECT_THAT(rounded(), ElementsAre(QPoint(150, 50), QPoint(100, 50)));
}

}
