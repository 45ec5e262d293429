#include "Account/IBadges.h"
#include "Account/UserProfile.h"
#include "Economy/EconomyEvents.h"
#include "Economy/EconomyExtensions.h"
#include "Economy/IEconomyBar.h"
#include "Economy/IRewardPopups.h"
#include "EnumNames.h"
#include "EventHub.h"
#include "JsonHelper.h"
#include "Networking/IDialogs.h"
#include "Networking/RestAPI/CardSet.h"
#include "Networking/RestAPI/DailyRewards.h"
#include "Networking/RestAPI/IdleRewards.h"
#include "Networking/RestAPI/RewardsPage.h"
#include "Networking/RestAPI/Roads.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

#include <algorithm>

namespace OlvexApp {

// What the player sees of it

static void SignalPendingGain()
{
    if (IEconomyBar::Current) IEconomyBar::Current->SignalPendingOptimisticUpdate();
}

void UserEconomy::ShowGain(const ResourceAmounts& gain, QVector3D position, bool isPaid)
{
    if (!IEconomyBar::Current) return;
    if (HasTutorialCopy()) {
        // The bar would add the reward to the wallet of the player's copy.
        FireAndForget(ResetWallet());
    } else {
        IEconomyBar::Current->UpdateForOptimisticReward(gain, position, isPaid);
    }
}

/// The popup may also be cleared away, or fail: the player gets the reward all the same.
static Task<> Closed(Task<> popup)
{
    try {
        co_await std::move(popup);
    } catch (...) {
        Log::CurrentException();
    }
}

static void MarkNewCards(const std::vector<QString>& ids)
{
    if (IBadges::Current) IBadges::Current->Add(QStringLiteral("deck-builder"), ids);
}

// Claims that the server hasn't answered yet

IRoadDTO* UserEconomy::RoadOf(ERoadType type) const
{
    switch (type) {
    case ERoadType::Trophy: return TrophyRoad.get();
    case ERoadType::Level: return LevelRoad.get();
    case ERoadType::Vip: return VipRoad.get();
    case ERoadType::Invalid: break;
    }
    return nullptr;
}

void UserEconomy::BeginClaim(Claim claim)
{
    m_OpenClaims.insert(claim);
    if (const IRoadDTO* const road = RoadOf(claim.first)) {
        KeepClaims(*road, claim.first);
    } else if (DailyRewards) {
        KeepClaims(*DailyRewards);
    }
}

/// A claim that fails stays open: it ends with the login.
template <class T>
Task<T> UserEconomy::EndClaimAfter(Claim claim, Task<T> answer)
{
    const WalletHold hold = HoldWallet();
    co_await answer;
    m_OpenClaims.erase(claim);
    co_return answer.Result();
}

void UserEconomy::KeepClaims(const IRoadDTO& road, ERoadType type) const
{
    for (const auto& reward : road.Rewards)
        if (m_OpenClaims.contains({type, reward->Id})) reward->Status = ERewardStatus::Claimed;
}

void UserEconomy::KeepClaims(const DailyRewardsDTO& rewards) const
{
    for (const auto& slot : rewards.Offers)
        if (m_OpenClaims.contains({ERoadType::Invalid, slot->Id})) slot->Status = ERewardStatus::Claimed;
}

// Rewards of roads and pages

Task<> UserEconomy::ClaimRoadReward(ERoadType road, std::shared_ptr<RewardDTO> reward, QVector3D position)
{
    const Claim claim(road, reward->Id);
    BeginClaim(claim);
    const std::function request = [this, claim] {
        return EndClaimAfter(claim, RestAPI::Roads::ClaimReward(claim.first, claim.second));
    };
    const RewardClaimedCallback tell = [=](bool newCards) {
        EventHub<RewardClaimedEvent>::Publish({road, reward, newCards});
    };
    return ClaimReward(reward, position, request, tell);
}

Task<> UserEconomy::ClaimRewardsPageReward(std::shared_ptr<RewardsPageDTO> page,
                                           std::shared_ptr<RewardDTO> reward, QVector3D position)
{
    const auto item = std::ranges::find(page->Items, reward->Id, &RewardsPageDTO::RewardItem::Id);
    if (item != page->Items.end()) (*item)->Claimed = true;
    page->IsConsumed = std::ranges::all_of(page->Items, &RewardsPageDTO::RewardItem::Claimed);

    const std::function request = [page = page->Id, id = reward->Id] {
        return RestAPI::RewardsPage::Claim(page, id);
    };
    const RewardClaimedCallback tell = [=](bool newCards) {
        EventHub<RewardClaimedEvent>::Publish({ERoadType::Invalid, reward, newCards});
    };
    return ClaimReward(reward, position, request, tell);
}

Task<> UserEconomy::ClaimReward(std::shared_ptr<RewardDTO> reward, QVector3D position, ClaimRequest request,
                                RewardClaimedCallback callback)
{
    if (IsGone()) throw OwnerGone();
    reward->Status = ERewardStatus::Claimed;
    bool newCards = false;
    switch (reward->Type) {
    case ERewardType::Gem:
    case ERewardType::Gold:
    case ERewardType::TokenA:
    case ERewardType::TokenB:
    case ERewardType::TokenC:
        FireAndForget(request());
        ShowGain({{EconomyExtensions::ToResourceType(reward->Type), reward->Amount}}, position);
        break;
    case ERewardType::Instant: co_await ClaimInstantReward(reward->Amount, position, request); break;
    case ERewardType::SingleCard:
        newCards = co_await ClaimSingleCard(reward->Payload, position, request);
        break;
    case ERewardType::CardPack: newCards = co_await ClaimCardPack(reward->Payload, position, request); break;
    case ERewardType::OlvexShowWeeklyScore: co_await ClaimScore(EOlvexShowEventType::Weekly, request); break;
    case ERewardType::OlvexShowSeasonalScore:
        co_await ClaimScore(EOlvexShowEventType::Seasonal, request);
        break;
    case ERewardType::WorldCupWeeklyScore:
        co_await ClaimScore(EOlvexShowEventType::WorldCupWeekly, request);
        break;
    case ERewardType::WorldCupSeasonalScore:
        co_await ClaimScore(EOlvexShowEventType::WorldCupSeasonal, request);
        break;
    case ERewardType::NotSet: break;
    }
    if (reward->Type == ERewardType::NotSet || !IsMember(reward->Type))
        Log::Error(QStringLiteral("[UserEconomy] ClaimReward: reward type is not supported: %1.")
                       .arg(EnumName(reward->Type)));
    if (callback) callback(newCards);
}

Task<> UserEconomy::ClaimScore(EOlvexShowEventType event, ClaimRequest request)
{
    co_await request();
    EventHub<OlvexShowScoreUpdatedEvent>::Publish({event});
}

Task<> UserEconomy::ClaimInstantReward(int minutes, QVector3D position, ClaimRequest request)
{
    const ResourceAmounts gain = CalculateInstantRewards(minutes);
    co_await Closed(IRewardPopups::Get().ShowInstantReward(minutes, gain));
    FireAndForget(request());
    if (!gain.empty()) ShowGain(gain, position);
}

static std::shared_ptr<UserProfile> SignedIn()
{
    auto player = UserProfile::Current();
    if (!player) throw InvalidOperationException(QStringLiteral("Nobody is signed in."));
    return player;
}

std::optional<int> UserEconomy::GainExperience(int experience)
{
    const auto level = [this] {
        return EconomyExtensions::GetRoadScoreLevel(*LevelRoad, LevelRoad->UserCurrentScore);
    };
    const int before = level();
    LevelRoad->UserCurrentScore += experience;
    return level() > before ? std::optional(level()) : std::nullopt;
}

Task<> UserEconomy::CelebrateLevel(std::optional<int> level)
{
    // The road may have brought a higher one.
    const int latest = level ? std::max(*level, LevelRoad->UserLevel) : 0;
    if (latest > m_CelebratedLevel) {
        m_CelebratedLevel = latest;
        m_Celebration = Closed(IRewardPopups::Get().ShowLevelUp(latest));
    }
    co_await m_Celebration;
}

Task<> UserEconomy::FetchWhatNewCardsChange(std::shared_ptr<UserProfile> player)
{
    try {
        co_await player->UpdateLibrary();
    } catch (const InvalidOperationException& failure) {
        // A card is newer than the catalogue. The next login loads both.
        Log::Exception(failure);
    }
    co_await FetchCardSets();
    co_await FetchLevelRoad();
}

Task<bool> UserEconomy::ClaimSingleCard(RawJson payload, QVector3D position, ClaimRequest request)
{
    const WalletHold hold = HoldWallet();
    const auto player = SignedIn();
    const int cardId = ItemIn(payload, ERewardType::SingleCard).value_or(0);
    const auto* const card = player->DigitalCards().Find(cardId);
    if (!card) throw InvalidOperationException(QStringLiteral("There is no card %1.").arg(cardId));
    const bool isNew = std::ranges::find(player->Library(), *card) == player->Library().end();
    const int* const fallback = Settings->ExperienceFallback.Find((*card)->Rarity());
    const int experience = isNew && fallback ? *fallback : 0;

    SignalPendingGain();
    const Task<QString> answer = request();
    Task<> refresh;
    if (isNew) refresh = FetchWhatNewCardsChange(player);
    const Task<> popup = Closed(IRewardPopups::Get().ShowSingleCard(cardId, isNew));
    if (isNew) MarkNewCards({QString::number(cardId)});

    co_await answer;
    const auto newLevel = GainExperience(experience);
    co_await popup;
    co_await refresh;
    // The server pays for a card that the player owns already.
    if (!isNew) co_await ResetWallet();
    co_await CelebrateLevel(newLevel);
    ShowGain({}, position, newLevel.has_value());
    co_return isNew;
}

// Card packs

static Task<CardPacksClaimDTO> ReadPackResult(Task<QString> answer)
{
    co_return JsonHelper::Deserialize<CardPacksClaimDTO>(co_await std::move(answer));
}

Task<bool> UserEconomy::ClaimCardPack(RawJson payload, QVector3D position, ClaimRequest request)
{
    const int packId = ItemIn(payload, ERewardType::CardPack).value_or(0);
    const auto pack = std::ranges::find(CardSets, packId, &CardSetDtoExtended::Id);
    if (pack == CardSets.end())
        throw InvalidOperationException(QStringLiteral("There is no card pack %1.").arg(packId));
    SignalPendingGain();
    const PackOpening opening = co_await OpenPacks(*pack, ReadPackResult(request()), position);
    co_return opening.HasNewCards;
}

static Task<CardPacksClaimDTO> Purchase(int packId, bool multiple, bool payByGem)
{
    const auto result = co_await RestAPI::CardSet::Purchase(packId, multiple, payByGem);
    if (!result) throw JsonException(QStringLiteral("The server has said nothing about the opened packs."));
    co_return *result;
}

Task<bool> UserEconomy::BuyCardSet(std::shared_ptr<CardSetDtoExtended> pack, bool multiple, bool payByGem,
                                   QVector3D position)
{
    ResourceAmounts price;
    if (payByGem) {
        price[EResourceType::Gem] = pack->GemCost * (multiple ? pack->GemCostMultiple.Buy : 1);
    } else {
        price[EResourceType::Gold] = pack->GoldCost;
        price[pack->TokenType] += pack->TokenCost;
    }
    if (IEconomyBar::Current) IEconomyBar::Current->UpdateForOptimisticPayment(price, position);
    SignalPendingGain();
    const PackOpening opening = co_await OpenPacks(pack, Purchase(pack->Id, multiple, payByGem), position);
    if (!opening.Result) co_return false;
    EventHub<CardPacksClaimDTO>::Publish(*opening.Result);
    co_return opening.HasNewCards && !opening.HasLevelUp;
}

/// Plays the opening while the answer is on its way, and shows what follows from the new cards.
Task<UserEconomy::PackOpening> UserEconomy::OpenPacks(std::shared_ptr<CardSetDtoExtended> pack,
                                                      Task<CardPacksClaimDTO> answer, QVector3D position)
{
    const WalletHold hold = HoldWallet();
    const Task<> popup = Closed(IRewardPopups::Get().ShowCardSetOpening(pack, answer));
    std::optional<CardPacksClaimDTO> result;
    try {
        result = co_await answer;
    } catch (const JsonException& failure) {
        Log::Exception(failure);
    }
    if (!result) {
        // The player has got the cards nevertheless.
        if (IDialogs::Current)
            IDialogs::Current->ShowError(StringHelper::Translate(StringIds::Error::UnknownError));
        co_await ResetWallet();
        co_await FetchWhatNewCardsChange(SignedIn());
        co_return {};
    }

    const std::shared_ptr<const WalletDTO> wallet = Wallet;
    std::vector<QString> newCards;
    for (const CardAllocationData& card : result->Cards)
        if (!card.Refunded) newCards.push_back(QString::number(card.CardId));
    MarkNewCards(newCards);
    const bool hasNewCards = !newCards.empty();
    const auto newLevel = GainExperience(result->Experience);
    if (hasNewCards || result->Experience > 0) co_await FetchWhatNewCardsChange(SignedIn());
    co_await popup;
    // The level of another pack is celebrated only when this one has closed.
    const bool hasLevelUp = newLevel || !m_Celebration.IsDone();
    co_await CelebrateLevel(newLevel);

    ResourceAmounts refund{{EResourceType::Gold, result->RefundedGold}};
    refund[result->TokenType] += result->RefundedToken;
    // A new level brings the server's wallet, which has the refund already.
    ShowGain(refund, position, Wallet != wallet);
    co_return {std::move(result), hasNewCards, hasLevelUp};
}

std::vector<std::pair<EScoreElement, QVector3D>>
UserEconomy::GetCardSetOpeningVFX(const CardPacksClaimDTO& result, QVector3D position)
{
    std::vector<std::pair<EScoreElement, QVector3D>> effects;
    if (result.Experience) effects.emplace_back(EScoreElement::Level, position);
    if (result.RefundedGold) effects.emplace_back(EScoreElement::Gold, position);
    const auto token = EconomyExtensions::ToScoreElement(result.TokenType);
    if (result.RefundedToken && token) effects.emplace_back(*token, position);
    return effects;
}

// Daily slots and idle income

void UserEconomy::ClaimDailyReward(std::shared_ptr<DailyRewardOfferDTO> slot, QVector3D position)
{
    if (!IsGone()) FireAndForget(ClaimDaily(std::move(slot), position));
}

Task<> UserEconomy::ClaimDaily(std::shared_ptr<DailyRewardOfferDTO> slot, QVector3D position)
{
    const WalletHold hold = HoldWallet();
    slot->Status = ERewardStatus::Claimed;
    const Claim claim(ERoadType::Invalid, slot->Id);
    BeginClaim(claim);
    ResourceAmounts gain;
    if (slot->Type == ERewardType::Instant) {
        gain = CalculateInstantRewards(slot->TotalAmount());
        if (slot->Price > 0) m_UnsentPrices[slot->PaymentType] += slot->Price;
        co_await Closed(IRewardPopups::Get().ShowInstantReward(slot->TotalAmount(), gain));
        if (slot->Price > 0) m_UnsentPrices[slot->PaymentType] -= slot->Price;
    } else {
        gain[EconomyExtensions::ToResourceType(slot->Type)] = slot->TotalAmount();
    }
    FireAndForget(EndClaimAfter(claim, RestAPI::DailyRewards::Claim(slot->Id)));
    if (std::ranges::any_of(gain, [](const auto& entry) { return entry.second > 0; }))
        ShowGain(gain, position);
}

void UserEconomy::ClaimIdleReward(QVector3D position)
{
    // Without amounts it was claimed already, and the next record hasn't come yet.
    if (IsGone() || IdleReward->ClaimableAmount.empty()) return;
    FireAndForget(SendIdleClaim(IdleReward->ElapsedTicks()));
    ResourceAmounts gain;
    for (const auto& [type, amount] : IdleReward->ClaimableAmount)
        if (const int whole = amount.convert_to<int>(); whole > 0) gain[type] = whole;
    IdleReward->ClaimableAmount.clear();
    ShowGain(gain, position);
}

Task<> UserEconomy::SendIdleClaim(TimeSpan elapsed)
{
    ++m_OpenIdleClaims;
    co_await RestAPI::IdleRewards::Claim(elapsed.count());
    --m_OpenIdleClaims;
}

ResourceAmounts UserEconomy::CalculateInstantRewards(int minutes) const
{
    ResourceAmounts gain;
    if (!IdleReward) return gain;
    for (const EResourceType type : AllResources) {
        const int amount = Decimal(minutes * IdleReward->Rates.OfMinute(type)).convert_to<int>();
        if (amount > 0) gain[type] = amount;
    }
    return gain;
}

}
