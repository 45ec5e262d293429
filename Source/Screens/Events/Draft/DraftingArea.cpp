/*
 * Leads the player through the picks of a draft and sends the finished deck to the server.
 * `UpdateDraftingState` is the hub: it reads the deck in the view model, then shows the loading
 * page, deals the next options, or starts the submission at 20 cards. A choice, made on an option
 * or in a details popup, changes the deck, is saved, and leads back to the hub after the flight.
 * `m_IsTaking` holds back `FollowDeck` during that flight, and `m_IsSubmitting` prevents a second
 * submission. Popups and delayed calls can outlast the draft, so their handlers check `IsDrafting`
 * first.
 */
#include "Events/Draft/DraftingArea.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "Collection/Draft/DraftingBucketInspectPopup.h"
#include "Collection/Draft/DraftingCardInspectPopup.h"
#include "DeferredCall.h"
#include "Dialogs/DialogPopup.h"
#include "Events/DraftPicking.h"
#include "GameWindow.h"
#include "Helpers/NumHelper.h"
#include "Networking/HttpRequestException.h"
#include "Random.h"
#include "Scene.h"
#include "Sound/SoundAssetBundle.h"
#include "Sound/SoundManager.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

namespace OlvexApp {

using StringHelper::Translate;
using StringHelper::TranslateTemplate;

/// The numbers of cards at which each pick is over.
static constexpr std::array Steps{1, 2, 3, 4, 5, 8, 11, 14, 17, 20};
static constexpr int ShownAttributes = 3;
static constexpr int EnergyBars = 5;
static constexpr double CardsInABar = 8;
/// In seconds, until what was taken has landed in the deck.
static constexpr double FlightTime = 0.35;

/// The draft has no sounds of its own. It uses those of opened packs.
static void Play(SharedSound CardSetOpeningPopupSounds::*sound)
{
    const auto sounds = SoundManager::Instance()->GetSoundAssetBundle();
    if (!sounds) return;
    if (const SharedSound& one = sounds->CardSetOpeningPopupSounds.*sound) one->Play();
}

/// The player may have left while a card was flying, or the next ones were dealt.
void DraftingArea::OnEnabled()
{
    if (m_VM) UpdateDraftingState(m_VM);
}

/// The cup may have ended while a popup was open, or a card was flying.
bool DraftingArea::IsDrafting() const { return m_VM->EventData && m_VM->DraftingDeck; }

// Returns false only while the deck hasn't come and the loading page is up. True also covers the
// cases with nothing to deal: no cup, a status other than `Payed`, or a submission under way.
bool DraftingArea::UpdateDraftingState(const std::shared_ptr<DraftEventViewModel>& model)
{
    m_VM = model;
    m_IsTaking = false;
    // Noted before the early return, so that `FollowDeck` compares with the deck seen last even
    // when nothing is dealt.
    m_ShownDeck = m_VM->DraftingDeck;
    if (!m_VM->EventData || m_VM->UserData->State->Status != EDraftDeckStatus::Payed || m_IsSubmitting)
        return true;
    m_IsLoading = !m_VM->DraftingDeck;
    if (m_IsLoading) {
        m_DeckDraftState->SetPage(QStringLiteral("Loading"), false);
        emit changed();
        return false;
    }
    const std::vector<int> cards = m_VM->DraftingDeck->Cards.Collection();
    const int count = int(cards.size());
    // The deck can be complete on a return, if the player left during the last flight. Past this
    // check the count is below 20, so the search in `Steps` finds an entry.
    if (count >= Steps.back()) {
        FireAndForget(SubmitDraftingDeck());
        return true;
    }

    // With 5 cards, the first larger entry is 8 at index 5, so this is pick 6 of 10. An empty deck
    // gives pick 1.
    m_Step = int(std::ranges::upper_bound(Steps, count) - Steps.begin()) + 1;
    const StringHelper::Placeholders progress{{"{NUM1}", QString::number(m_Step)},
                                              {"{NUM2}", QString::number(Steps.size())}};
    m_Title = TranslateTemplate(StringIds::Draft::DraftDeckSummaryTitle, progress);
    // The header goes by the count alone: 0 or 1 card, 2 or 3, exactly 4, then 5 or more. The page
    // below goes by the deck's groups, so the two must agree on when buckets begin.
    m_Header = TranslateTemplate(count < 2   ? StringIds::Draft::DraftingSelectOlvexCardHeader
                                 : count < 4 ? StringIds::Draft::DraftingSelectPremiumCardHeader
                                 : count < 5 ? StringIds::Draft::DraftingSelectGkCardHeader
                                             : StringIds::Draft::DraftingSelectBucketHeader,
                                 progress);
    UpdateDraftDeckSummary(cards);

    const auto player = UserProfile::Current();
    const auto random = [](int from, int to) { return SharedRandom().bounded(from, to); };
    DraftPicking picking(*m_VM->EventData, player->DigitalCards(), player->Economy->CardSets,
                         *m_VM->DraftingDeck, random);
    // `Offer` must run before the groups are read, since both pages are filled from the deck. When
    // it returns true, the deck is saved before its options are shown.
    if (picking.Offer()) m_VM->SaveDraftingDeck();
    const auto& groups = m_VM->DraftingDeck->OptionGroups;
    if (!groups.empty() && groups.front().Bucket)
        ShowBuckets();
    else
        ShowSingleCards();
    emit changed();
    emit dealt();
    GameWindow::AwaitPictures(this);
    Play(&CardSetOpeningPopupSounds::FlipSound);
    return true;
}

void DraftingArea::FollowDeck()
{
    // During a flight, the delayed update from `EndPick` reads the current deck anyway, and an
    // update here would deal the next options too early.
    if (!m_IsTaking && m_ShownDeck != m_VM->DraftingDeck) UpdateDraftingState(m_VM);
}

void DraftingArea::UpdateDraftDeckSummary(const std::vector<int>& cards)
{
    std::vector<std::pair<EPersonalAttrib, int>> groups;
    std::array<int, EnergyBars> energies{};
    for (const int id : cards) {
        const auto card = DigitalCard::Get(id);
        const auto group =
            std::ranges::find(groups, card->PersonalAttribute, &std::pair<EPersonalAttrib, int>::first);
        if (group == groups.end())
            groups.emplace_back(card->PersonalAttribute, 1);
        else
            ++group->second;
        // A card with an energy outside 1 to 5 has no bar, but still counts in `m_CardCount`.
        if (card->Energy >= 1 && card->Energy <= EnergyBars) ++energies[std::size_t(card->Energy - 1)];
    }
    // The groups stand in the order in which their attributes first appear in the deck. A stable
    // sort keeps that order for equal counts, so ties don't change places at random.
    std::ranges::stable_sort(groups, std::greater(), &std::pair<EPersonalAttrib, int>::second);
    m_Attributes.clear();
    for (const auto& [attribute, count] : groups)
        if (m_Attributes.size() < ShownAttributes)
            m_Attributes.append(QVariantMap{
                {"attribute", NumHelper::BitScanForward(std::uint32_t(attribute))}, {"count", count}});
    m_CardCount = int(cards.size());
    std::vector<double> bars;
    // 4 cards fill half a bar, and 8 or more fill it.
    for (const int count : energies) bars.push_back(std::min(1.0, count / CardsInABar));
    GrowBars(std::move(bars));
}

void DraftingArea::GrowBars(std::vector<double> goals)
{
    // A copy, because each step of the tween clears and refills `m_EnergyBars`. If an earlier
    // growth is cut off, the bars go on from their present height. The first time the list is
    // empty, and missing values read as 0.
    const QVariantList before = m_EnergyBars;
    const auto show = [before, goals](DraftingArea* area, double share) {
        area->m_EnergyBars.clear();
        for (int i = 0; i < EnergyBars; ++i)
            area->m_EnergyBars.append(std::lerp(before.value(i).toDouble(), goals[std::size_t(i)], share));
        emit area->barsChanged();
    };
    constexpr double duration = 0.3;
    m_Growth.Destroy();
    m_Growth = Tween::Create(duration).SetDependency(this).TweenProperty<double>(this, show, 0, 1).Play();
}

// The choices

void DraftingArea::ShowSingleCards()
{
    const auto& groups = m_VM->DraftingDeck->OptionGroups;
    const std::vector<int> cards = groups.empty() ? std::vector<int>() : groups.front().Options;
    for (int i = 0; i < m_SingleCardOptions.size(); ++i) {
        DraftDeckSingleCardOption* const option = m_SingleCardOptions[i];
        SetActive(option, i < int(cards.size()));
        if (i >= int(cards.size())) continue;
        option->Init(cards[std::size_t(i)], {this, &DraftingArea::OnSingleCardSelect},
                     {this, &DraftingArea::OnSingleCardDetails});
        option->OnLifted.AddOnce({this, &DraftingArea::OnLifted});
    }
    OnLifted(nullptr);
    m_DeckDraftState->SetPage(QStringLiteral("SingleCard"), false);
}

/// The buckets appear one after the other, so each can be filled in a frame of its own.
void DraftingArea::ShowBuckets()
{
    for (int i = 0; i < m_BucketOptions.size(); ++i) {
        SetActive(m_BucketOptions[i], i < int(m_VM->DraftingDeck->OptionGroups.size()));
        DeferredCall::SkipFrames(this, i, {this, [=, this] { FillBucket(i); }});
    }
    OnLifted(nullptr);
    m_DeckDraftState->SetPage(QStringLiteral("CardBucket"), false);
}

void DraftingArea::FillBucket(int place)
{
    // This may run some frames after `ShowBuckets`, when the deck may be gone or have fewer
    // groups.
    if (!IsDrafting() || place >= int(m_VM->DraftingDeck->OptionGroups.size())) return;
    const auto& [saved, cards] = m_VM->DraftingDeck->OptionGroups[std::size_t(place)];
    if (!saved) return;
    // The server may have renamed the bucket since.
    const auto& buckets = m_VM->EventData->Buckets;
    const auto known =
        std::ranges::find_if(buckets, [id = saved->Id](const auto& bucket) { return bucket->Id == id; });
    DraftDeckBucketCardsOption* const option = m_BucketOptions[place];
    // The cards come from the saved deck, and only the name from the cup. If the cup no longer has
    // this id, the saved name stays.
    option->Init(saved->Id, cards, known == buckets.end() ? saved->Name : (*known)->Name,
                 {this, &DraftingArea::OnBucketSelected}, {this, &DraftingArea::OnBucketDetails});
    option->OnLifted.AddOnce({this, &DraftingArea::OnLifted});
}

/// Null lowers all options. Each choice starts like this, because a pick can't be undone.
void DraftingArea::OnLifted(DraftOption* lifted)
{
    for (DraftOption* const option : m_SingleCardOptions) option->SetLifted(option == lifted);
    for (DraftOption* const option : m_BucketOptions) option->SetLifted(option == lifted);
}

void DraftingArea::OnSingleCardSelect(int card)
{
    if (!IsDrafting() || m_VM->DraftingDeck->OptionGroups.empty()) return;
    const auto& groups = m_VM->DraftingDeck->OptionGroups;
    // Found before `TakeCard`, which may change the groups. Option i shows card i, so the place
    // also names the item that flies: for options 41, 52 and 63, card 52 gives 1. `value` returns
    // null for a place without an item.
    const auto place = std::ranges::find(groups.front().Options, card) - groups.front().Options.begin();
    if (DraftPicking::TakeCard(*m_VM->DraftingDeck, card)) EndPick(m_SingleCardOptions.value(int(place)));
}

void DraftingArea::OnBucketSelected(int bucketId)
{
    if (!IsDrafting()) return;
    const auto& groups = m_VM->DraftingDeck->OptionGroups;
    const auto place =
        std::ranges::find_if(
            groups, [=](const auto& group) { return group.Bucket && group.Bucket->Id == bucketId; }) -
        groups.begin();
    if (DraftPicking::TakeBucket(*m_VM->DraftingDeck, bucketId)) EndPick(m_BucketOptions.value(int(place)));
}

/// Saves the pick before its animation begins: the player may leave at any moment.
void DraftingArea::EndPick(QQuickItem* option)
{
    m_VM->SaveDraftingDeck();
    // Set before `taken` is emitted, and cleared by the update after the flight.
    m_IsTaking = true;
    emit taken(option);
    Play(&CardSetOpeningPopupSounds::SweepSound);
    // That update deals the next pick, or submits the deck if this was the last one.
    DeferredCall::Delayed(this, FlightTime, {this, [this] { UpdateDraftingState(m_VM); }});
}

void DraftingArea::OnSingleCardDetails(int card)
{
    if (!IsDrafting() || m_VM->DraftingDeck->OptionGroups.empty()) return;
    const auto& groups = m_VM->DraftingDeck->OptionGroups;
    using ActionType = DigitalCardInspectPopup::ActionType;
    DigitalCardInspectPopup::OpenArgs args{.Mode = ActionType::Add, .Info = {.CardID = card}};
    for (const int option : groups.front().Options) args.List.push_back({.CardID = option});
    args.GetModeAndDescForCard = [](int) { return std::pair(ActionType::Add, QString()); };
    // The popup holds all the offered cards, so the accepted one may differ from the one that was
    // tapped. It takes the same path as a choice on the page, checks included.
    args.OnAccept = {this, [this](int accepted, ActionType) { OnSingleCardSelect(accepted); }};
    DraftingCardInspectPopup::Open(args);
}

void DraftingArea::OnBucketDetails(int bucketId, int cardId)
{
    if (!IsDrafting()) return;
    const auto& groups = m_VM->DraftingDeck->OptionGroups;
    const auto bucket = std::ranges::find_if(
        groups, [=](const auto& group) { return group.Bucket && group.Bucket->Id == bucketId; });
    if (bucket == groups.end()) return;
    DraftingBucketInspectPopup::Open({.BucketIndex = int(bucket - groups.begin()),
                                      .CardId = cardId,
                                      .Buckets = groups,
                                      .OnAccept = {this, &DraftingArea::OnBucketSelected}});
}

// The whole deck

Task<> DraftingArea::SubmitDraftingDeck()
{
    // Raised before the wait, so that `UpdateDraftingState` leaves the deck alone if the menu is
    // enabled again meanwhile.
    m_IsSubmitting = true;
    m_DeckDraftState->SetPage(QStringLiteral("Loading"), false);
    // Held by the coroutine itself, so the request doesn't depend on `DraftingDeck`, which may
    // change during the wait.
    const DraftingDeckCards cards = m_VM->DraftingDeck->Cards;
    QString failure;
    try {
        co_await m_InProgressAnimationHandler->WaitForTaskWithAnimation(m_VM->SetDraftDeck(cards));
        // The save goes only after the server has accepted the deck. The flag is lowered before
        // `OnSubmitted`, so that its listeners find the submission finished.
        m_VM->ClearDraftingDeckSave();
        m_IsSubmitting = false;
        OnSubmitted.Raise();
        Analytics::DesignEvent("Draft:Drafted");
        co_return;
    } catch (const HttpRequestException& exception) {
        constexpr int refused = 400;
        // The server has turned the deck down, so sending the same cards again is no use, and the
        // draft starts over.
        if (exception.ResponseCode() == refused) {
            RestartDraft();
            DialogPopup::Info(Translate(StringIds::Draft::DraftDraftingRejectedTitle),
                              Translate(StringIds::Draft::DraftDraftingRejectedContent));
            co_return;
        }
        // After other failures the save is kept and `m_IsSubmitting` stays set, so nothing is sent
        // again before the logout. Exceptions of other kinds leave `failure` empty and get the
        // general text.
        failure = exception.ErrorMessage;
    } catch (const Exception& exception) {
        Log::Exception(exception);
    }
    // Only the next login shows whether the server has the deck. An ordinary popup would close, unread, when
    // a search opens.
    DialogPopup::FinalError(failure.isEmpty() ? Translate(QStringLiteral("err_unknown")) : failure, [] {
        // The session may have ended by the time the player closes the popup.
        if (UserSession::Current()) UserSession::Current()->Logout(ELogoutFlags::None);
    });
}

void DraftingArea::RestartDraft()
{
    m_VM->ClearDraftingDeckSave();
    m_VM->ResetDraftingDeck();
    // Lowered before `OnRejected`: while it is set, `UpdateDraftingState` returns early, and a
    // listener that calls it couldn't show the new draft.
    m_IsSubmitting = false;
    OnRejected.Raise();
}

}
