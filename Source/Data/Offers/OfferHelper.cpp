/*
 * Decides which of the player's offers can be shown, fetches their pictures, and remembers which
 * ones were seen. An offer is available while it is on sale by the server's clock and none of its
 * pictures is missing from the cache. `GetSortedOffers` filters by this rule, and
 * `PreloadOffersAssets` downloads what is missing and then announces the offers that have come to
 * meet it. Without a signed-in player nothing is on sale, so no offer is available.
 */
#include "Offers/OfferHelper.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "EventHub.h"
#include "JsonHelper.h"
#include "Offers/IOfferPopup.h"
#include "Offers/OfferSettings.h"
#include "Resources/ResourceManager.h"
#include "Settings/Assets.h"
#include "Settings/GlobalData.h"
#include "Sprite.h"

namespace OlvexApp {

static const QString OfferSeenCacheKey = QStringLiteral("offer-seen");

static bool IsOnSale(const OfferModel& offer)
{
    return UserSession::Current() && UserSession::Current()->ServerTime() < offer.LastChanceEndTime;
}

static std::vector<QString> MissingPictures(const OfferModel& offer)
{
    std::vector<QString> missing;
    // A blank address doesn't count as missing, so an offer without pictures is available as soon
    // as it is on sale.
    for (const QString& address : {offer.FigureAssetUrl, offer.BackgroundAssetUrl})
        if (!address.trimmed().isEmpty() && !ResourceManager::Instance()->IsAssetInCache(address))
            missing.push_back(address);
    return missing;
}

static const OfferSettings& Settings()
{
    // Read at the first use and kept until the game ends, so the global data must name the asset
    // by then.
    static const auto settings = Assets::ReadSettings<OfferSettings>(GlobalData::Get().OfferSettings);
    return settings;
}

bool OfferHelper::IsOfferAvailable(const OfferModel& offer)
{
    return IsOnSale(offer) && MissingPictures(offer).empty();
}

static int RankOf(EOfferType type, bool starterPacksFirst)
{
    switch (type) {
    case EOfferType::StarterPack: return starterPacksFirst ? 0 : 1;
    case EOfferType::SpecialOffer: return starterPacksFirst ? 1 : 0;
    case EOfferType::ArenaOffer: return 2;
    case EOfferType::Invalid: break;
    }
    // `Invalid`, and a value that isn't listed, go behind all the known types.
    return 3;
}

std::vector<std::shared_ptr<OfferModel>> OfferHelper::GetSortedOffers(bool startedPackFirst)
{
    std::vector<std::shared_ptr<OfferModel>> offers;
    if (const auto player = UserProfile::Current()) offers = player->Economy->Offers;
    std::erase_if(offers, [](const auto& offer) { return !IsOfferAvailable(*offer); });
    std::ranges::stable_sort(offers, {}, [=](const auto& offer) {
        // The rank decides first, then the end, so among offers of one type the one that expires
        // soonest leads. Equal ones keep the order of the player's list.
        return std::pair(RankOf(offer->Type, startedPackFirst), offer->LastChanceEndTime);
    });
    return offers;
}

void OfferHelper::PreloadOffersAssets(const UserProfile& player)
{
    // Copied: `Load` calls `announce` at once for a picture that is loaded already, and subscribers may
    // change the list.
    const auto offers = player.Economy->Offers;
    for (const auto& offer : offers) {
        if (!IsOnSale(*offer)) continue;
        for (const QString& address : MissingPictures(*offer)) {
            // The download may outlast the login and the list. The lambda therefore shares
            // ownership of the offer, and keeps a guard that tells whether the profile is gone
            // instead of a reference to it.
            const auto announce = [offer, login = LifeGuard::Of(&player)](Resource<Sprite>& picture) {
                picture.Unload();
                // If two pictures are missing, the first to arrive usually stops here because the
                // other isn't there yet, and the second publishes the event.
                if (login.IsGone() || !IsOfferAvailable(*offer)) return;
                EventHub<NewAvailableOfferEvent>::Publish({offer});
            };
            ResourceManager::Instance()->Load<Sprite>(address, announce);
        }
    }
}

bool OfferHelper::TryPromoteOffers()
{
    if (!IOfferPopup::Current || GetSortedOffers(true).empty()) return false;
    Analytics::DesignEvent("Menu:Home:Offer:ForceOpen");
    IOfferPopup::Current->Open();
    return true;
}

/// The server chooses the ids. An unknown one gets the first look.
template <class Look>
static const Look& LookOf(const OfferModel& offer, const OrderedMap<int, Look>& looks)
{
    // The fallback is the first entry, so each map in the settings needs at least one.
    const Look* const own = looks.Find(offer.OfferUiId);
    return own ? *own : looks.begin()->second;
}

QUrl OfferHelper::GetViewTemplate(const OfferModel& offer, bool shopItemView)
{
    const auto& templates = shopItemView ? Settings().ShopViewTemplates : Settings().PopupViewTemplates;
    return QUrl(LookOf(offer, templates));
}

QUrl OfferHelper::GetHomeButtonIcon(const OfferModel& offer)
{
    const auto& icons = LookOf(offer, Settings().HomeButtonIcons);
    return Assets::Url(IsRare(offer) ? icons.Rare : icons.Regualr);
}

bool OfferHelper::IsLastChance(const OfferModel& offer)
{
    // Stays true after the last chance has ended too, so it doesn't tell whether the offer is
    // still on sale.
    return UserSession::Current() && UserSession::Current()->ServerTime() >= offer.OfferEndTime;
}

TimeSpan OfferHelper::TimeLeft(const OfferModel& offer)
{
    // This also makes sure that there is a session for the last line. With an end at 12:00 and a
    // last chance until 14:00, the result is one hour at 11:00, 90 minutes at 12:30, and zero from
    // 14:00 on.
    if (!IsOnSale(offer)) return {};
    const DateTime end = IsLastChance(offer) ? offer.LastChanceEndTime : offer.OfferEndTime;
    return end - UserSession::Current()->ServerTime();
}

// What the player has seen

static std::set<int> Load(int user)
{
    const QString seen = Storage::UserPref::GetString(user, OfferSeenCacheKey);
    if (seen.trimmed().isEmpty()) return {};
    try {
        const auto ids = JsonHelper::Deserialize<std::vector<int>>(seen);
        return {ids.begin(), ids.end()};
    } catch (const Exception& failure) {
        Log::Error("Error while deserializing seen offers: " + failure.Message());
        // The offers then count as unseen, and the next `AddSeenOffer` replaces the unreadable
        // text.
        return {};
    }
}

std::set<int> OfferHelper::GetSeenOffers()
{
    const auto player = UserSession::Current();
    return player ? Load(player->PrefsId()) : std::set<int>();
}

void OfferHelper::AddSeenOffer(int offerId)
{
    const auto player = UserSession::Current();
    if (!player) return;
    std::set<int> seen = GetSeenOffers();
    // An offer that was seen before changes nothing, so nothing is written.
    if (!seen.insert(offerId).second) return;
    const std::vector<int> ids(seen.begin(), seen.end());
    Storage::UserPref::SetString(player->PrefsId(), OfferSeenCacheKey, JsonHelper::Serialize(ids));
}

}
