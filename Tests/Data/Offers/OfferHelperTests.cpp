/*
 * Checks how offers are sorted, how their pictures are fetched before an offer is announced, and
 * how seen offers are remembered. The fixture puts two small pictures on the test server, prepares
 * the checksums and logs a player in. Offers then come from the test itself, from a push or from a
 * fetch, and are read back through OfferHelper. Pictures load in the background, so the tests wait
 * for an event count or for the cache before they compare.
 */
#include "Offers/OfferHelper.h"

#include "../Account/ProfileTest.h"
#include "Networking/RemoteConfig.h"
#include "Offers/IOfferPopup.h"
#include "Resources/ResourceFactories.h"
#include "Resources/ResourceManager.h"
#include "Sprite.h"

#include <QBuffer>
#include <QImage>

using namespace testing;
using namespace std::chrono_literals;

namespace OlvexApp {

namespace {

class OfferHelperTest : public ProfileTest
{
protected:
    OfferHelperTest()
    {
        QBuffer file;
        // Writes a PNG into memory. The buffer isn't open yet, and save opens it.
        QImage(4, 4, QImage::Format_RGB32).save(&file, "png");
        Picture = file.data();
        for (const char* const name : {"back.png", "figure.png"}) Server.PutMedia(name, Picture);
        ResultOf(ResourceManager::Instance()->PrepareChecksums());
        Player = Login();
        Rest();
    }

    // The time left counts from the server's present, so a negative one gives an offer that has
    // already ended. The player's list shares the offer, which keeps the returned reference valid.
    OfferModel& Add(int id, EOfferType type, TimeSpan left = 1h)
    {
        const auto& offer = Player->Economy->Offers.emplace_back(std::make_shared<OfferModel>());
        offer->Id = id;
        offer->Type = type;
        offer->OfferUiId = 1;
        offer->LastChanceEndTime = Player->ServerTime() + left;
        return *offer;
    }

    static std::vector<int> Sorted(bool starterPacksFirst)
    {
        std::vector<int> ids;
        for (const auto& offer : OfferHelper::GetSortedOffers(starterPacksFirst)) ids.push_back(offer->Id);
        return ids;
    }

    // Members are set up before the constructor's body runs, so the resource manager is there when
    // the body asks it for checksums.
    const std::vector<std::unique_ptr<IAutoload>> Services =
        AutoloadList::Of<SpriteResourceFactory, ResourceManager>().Start();
    QByteArray Picture;
    std::shared_ptr<UserProfile> Player;
};

// Is the current popup for as long as it lives, and counts how often it was opened.
struct OfferPopup : IOfferPopup
{
    OfferPopup() { Current = this; }
    ~OfferPopup() override { Current = nullptr; }
    void Open() override { ++Opened; }
    int Opened = 0;
};

}

TEST_F(OfferHelperTest, SortsWhatIsOnSale)
{
    OfferPopup popup;
    EXPECT_FALSE(OfferHelper::TryPromoteOffers());
    Add(1, EOfferType::Invalid);
    Add(2, EOfferType::ArenaOffer);
    Add(3, EOfferType::SpecialOffer, 2h);
    Add(4, EOfferType::SpecialOffer);
    Add(5, EOfferType::StarterPack);
    Add(6, EOfferType::StarterPack, -1s);
    Add(7, EOfferType::StarterPack).FigureAssetUrl = "figure.png";
    // Offer 6 has ended and the picture of offer 7 isn't loaded, so neither is listed. Offer 4
    // goes before 3 because it ends an hour sooner. The flag only moves starter pack 5 from behind
    // these two to the front.
    EXPECT_THAT(Sorted(true), ElementsAre(5, 4, 3, 2, 1));
    EXPECT_THAT(Sorted(false), ElementsAre(4, 3, 5, 2, 1));
    EXPECT_TRUE(OfferHelper::TryPromoteOffers());
    EXPECT_EQ(popup.Opened, 1);
}

TEST_F(OfferHelperTest, AnnouncesAnOfferWhenAllOfItsPicturesAreHere)
{
    const auto announced = Count<NewAvailableOfferEvent>();
    const auto push = [this](int id) {
        Server.Push(AppHub, "Offer_NewOfferAssigned",
                    QStringLiteral(R"([{"AssignedOffer": {"id": %1, "offerUiId": 1,
                                        "lastChanceEndTime": "2999-01-01T00:00:00Z",
                                        "backgroundAssetUrl": "back.png", "playerAssetUrl": "figure.png"}}])")
                        .arg(id)
                        .toUtf8());
    };
    push(1);
    WaitUntil([&] { return *announced == 1; });
    EXPECT_THAT(Sorted(true), ElementsAre(1));
    push(2);
    WaitUntil([&] { return *announced == 2; });
    // Both offers use the same pictures, so the second one takes them from the cache.
    EXPECT_EQ(Server.Requests("/media/back.png").size(), 1u);
    // Preloading fills the cache but doesn't keep the picture in use as a resource.
    EXPECT_FALSE(ResourceManager::Instance()->TryGetResource("back.png"));

    // A picture that arrives after a logout announces no offer.
    Server.PutMedia("late.png", Picture);
    // The delay lets the logout and the next login come before the picture.
    Server.Plan({.Path = "/media/late.png", .DelayMilliseconds = 200});
    Add(3, EOfferType::SpecialOffer).FigureAssetUrl = "late.png";
    OfferHelper::PreloadOffersAssets(*Player);
    Player->Logout(ELogoutFlags::DeleteToken);
    Login();
    // The first wait shows that the picture has arrived, the second that the preload has let go of
    // it. Only then does an unchanged count prove that nothing was announced.
    WaitUntil([] { return ResourceManager::Instance()->IsAssetInCache("late.png"); });
    WaitUntil([] { return !ResourceManager::Instance()->TryGetResource("late.png"); });
    EXPECT_EQ(*announced, 2);
}

TEST_F(OfferHelperTest, FetchesThePicturesOfAnOfferThatWasMadeWithoutALine)
{
    const auto configure = [this](const char* items) {
        Server.Plan({.Path = "/api/v1/server/config", .Body = items});
        ResultOf(RemoteConfig::Load());
    };
    // The config outlives the test, so the last line replaces it with an empty one.
    configure(R"({"items": {"feature.offer": "1"}})");
    Server.PutMedia("missed.png", Picture);
    Server.Plan({.Path = "/api/v1/offers/active",
                 .Times = 2,
                 .Body = R"({"activeOffers": [{"id": 1, "offerUiId": 1, "backgroundAssetUrl": "missed.png",
                                               "lastChanceEndTime": 900000000000000000}]})"});
    // No push tells of this offer. The resync makes the client fetch the active offers, and their
    // pictures with them.
    EventHub<ResyncUserStateEvent>::Publish({});
    WaitUntil([] { return ResourceManager::Instance()->IsAssetInCache("missed.png"); });
    EXPECT_THAT(Sorted(true), ElementsAre(1));
    configure(R"({"items": {}})");
}

TEST_F(OfferHelperTest, RemembersWhatEachPlayerHasSeen)
{
    OfferHelper::AddSeenOffer(15);
    OfferHelper::AddSeenOffer(12);
    // The ids are stored as a JSON array in order of number, not in the order in which they were
    // added.
    EXPECT_EQ(Storage::UserPref::GetString(Player->PrefsId(), "offer-seen"), "[12,15]");
    EXPECT_THAT(OfferHelper::GetSeenOffers(), ElementsAre(12, 15));
    // Valid JSON of another form counts as nothing seen.
    Storage::UserPref::SetString(Player->PrefsId(), "offer-seen", R"({"a": 1})");
    EXPECT_THAT(OfferHelper::GetSeenOffers(), IsEmpty());

    // Gives this player a seen offer again. Without it, the empty lists after the logout and the
    // new login would prove nothing.
    OfferHelper::AddSeenOffer(12);
    Player->Logout(ELogoutFlags::DeleteToken);
    EXPECT_THAT(OfferHelper::GetSeenOffers(), IsEmpty());
    Login();
    EXPECT_THAT(OfferHelper::GetSeenOffers(), IsEmpty());
}

}
