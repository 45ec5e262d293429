/*
 * Loads the current draft event with the player's part in it, and keeps both up to date. `Load`
 * fills a model and then lets it listen to messages and the clock, which mostly mark entries as
 * stale instead of fetching by themselves. Later answers come in through the entries of
 * `SyncedEntries`, or through `Take`, which moves a newer model's data into this one. The player's
 * status decides whether the picks or the finished deck are fetched. The player's place is copied
 * from the leaderboard into `UserData` whenever either may have changed.
 */
#include "Events/DraftEventViewModel.h"

#include "Account/UserProfile.h"
#include "App.h"
#include "EventHub.h"
#include "Events/DraftPicking.h"
#include "JsonHelper.h"
#include "Networking/RemoteConfig.h"
#include "Networking/RestAPI/Draft.h"
#include "Storage/RemoteSave.h"

namespace OlvexApp {

static std::shared_ptr<DraftEventUserData> CreateDefaultUserData()
{
    const DraftUserState state{.Status = EDraftDeckStatus::Idle};
    return std::make_shared<DraftEventUserData>(DraftEventUserData{std::make_shared<DraftUserState>(state),
                                                                   std::make_shared<DraftUserLeaderboard>()});
}

// After this, `State` is never null, which `TakeDraftingDeck` relies on. An answer without a state
// is replaced as a whole.
static std::shared_ptr<DraftEventUserData> OrDefault(std::shared_ptr<DraftEventUserData> data)
{
    return data && data->State ? data : CreateDefaultUserData();
}

Task<std::shared_ptr<DraftEventViewModel>> DraftEventViewModel::Load(std::stop_token ct)
{
    if (!RemoteConfig::FeatureFlag::IsDraftEnabled()) co_return nullptr;
    const auto event = co_await RestAPI::Draft::GetCurrentDraftEvent(ct);
    if (!event) co_return nullptr;
    const auto userData = co_await RestAPI::Draft::GetUserStateInCurrentEvent(ct);

    // The model is made only after both answers are there, so a failed request leaves no
    // half-filled model that listens.
    const auto model = std::make_shared<DraftEventViewModel>();
    model->EventData = event;
    model->UserData = OrDefault(userData);
    model->Listen();
    co_return model;
}

void DraftEventViewModel::Listen()
{
    EventHub<UserLoginEvent>::Subscribe({this, &DraftEventViewModel::OnLoggedIn});
    EventHub<DraftEventStatusChangedEvent>::Subscribe({this, &DraftEventViewModel::OnStatusChanged});
    const auto markTableStale = [this](const auto&) { MarkTableStale(); };
    EventHub<UsernameChangedEvent>::Subscribe({this, markTableStale});
    EventHub<AvatarChangedEvent>::Subscribe({this, markTableStale});
    App::OnEachSecond.Add({this, &DraftEventViewModel::CheckEventTime});
}

std::shared_ptr<DraftEventViewModel> DraftEventViewModel::Clone() const
{
    auto copy = std::make_shared<DraftEventViewModel>();
    copy->EventData = JsonHelper::Clone(EventData);
    copy->UserData = JsonHelper::Clone(UserData);
    copy->Leaderboard = JsonHelper::Clone(Leaderboard);
    copy->Deck = JsonHelper::Clone(Deck);
    copy->DraftingDeck = JsonHelper::Clone(DraftingDeck);
    return copy;
}

// The course of the event

void DraftEventViewModel::BeginWithPlayer()
{
    if (!EventData) return;
    DraftPicking::RemoveUnknownCards(*EventData, *DigitalCard::CurrentCatalogue);
    ShowPlaceFromLeaderboard();
    // A login before the summary arms the one fetch in `CheckEventTime`. With a summary at 18:00,
    // a login at 17:50 arms it, and one at 18:05 doesn't, since the table fetched then is recent
    // enough.
    m_AwaitsSummary = !HasSummaryBegun();
}

bool DraftEventViewModel::HasSummaryBegun() const
{
    // `EventData` must be set, so callers check it first. Without a player there is no server
    // time, and the answer is false.
    const auto& player = UserSession::Current();
    return player && player->ServerTime() >= EventData->SummaryStartTime;
}

/// When the event's summary begins, the final places are fetched once.
void DraftEventViewModel::CheckEventTime(int)
{
    if (!m_AwaitsSummary || !EventData || !HasSummaryBegun()) return;
    // Cleared first, so that the tick of the next second doesn't ask again.
    m_AwaitsSummary = false;
    MarkTableStale();
}

void DraftEventViewModel::OnStatusChanged(const DraftEventStatusChangedEvent& event)
{
    // A start while there is no event, or while this one is in its summary, belongs to the next
    // event, so everything is fetched anew. Any other status is for the event at hand.
    const bool isNextOne = event.Status == EDraftEventStatus::Running && (!EventData || HasSummaryBegun());
    if (isNextOne)
        EventHub<DataStaleEvent>::Publish({ESyncedEntry::Draft});
    else if (EventData)
        EventData->Status = event.Status;
}

Handler<> DraftEventViewModel::Take(const DraftEventViewModel* latest)
{
    const auto before = EventData;
    const auto now = latest ? latest->EventData : nullptr;
    const bool isAnother = now && (!before || now->Id != before->Id);
    EventData = now;
    if (now) UserData = latest->UserData;
    // The table and the decks belong to the old event. They become null, and `SyncedEntries` then
    // marks them as missing.
    if (isAnother) {
        Leaderboard.reset();
        Deck.reset();
        DraftingDeck.reset();
        BeginWithPlayer();
    } else if (now) {
        // The new `EventData` and `UserData` come straight from the server, so the unknown cards
        // have to go again and the place has to be filled in again.
        DraftPicking::RemoveUnknownCards(*now, *DigitalCard::CurrentCatalogue);
        ShowPlaceFromLeaderboard();
    }
    const EDraftEventStatus status = now ? now->Status : EDraftEventStatus::Finished;
    // Compared before the old record gets the new status below, or a changed status would go
    // unnoticed. An event that appears or disappears is news as well.
    const bool isNews = isAnother || !now != !before || (before && before->Status != status);
    // Screens may still hold the old record.
    if (before) before->Status = status;
    return [=] {
        if (isNews) EventHub<DraftEventStatusChangedEvent>::Publish({status});
    };
}

QByteArray DraftEventViewModel::Read() const
{
    return JsonHelper::SerializeUTF8(EventData) + JsonHelper::SerializeUTF8(UserData);
}

std::vector<SyncedEntry> DraftEventViewModel::SyncedEntries()
{
    if (!EventData) return {};
    // The event's id is part of the key, so the entries of two events are never taken for each
    // other.
    const int cup = EventData->Id;
    const auto read = [](const auto& field) { return [&field] { return JsonHelper::SerializeUTF8(field); }; };
    const auto takeTable = [this](const std::shared_ptr<DraftLeaderboard>& table) {
        Leaderboard = table;
        ShowPlaceFromLeaderboard();
    };
    std::vector<SyncedEntry> entries{{{ESyncedEntry::DraftTable, cup},
                                      FetchBy(&RestAPI::Draft::GetCurrentDraftEventLeaderboard, takeTable),
                                      read(Leaderboard),
                                      !Leaderboard}};
    if (!UserData || !UserData->State) return entries;
    switch (UserData->State->Status) {
    case EDraftDeckStatus::Payed: {
        const auto fetch = [this](std::stop_token) { return LoadDraftingDeckState(); };
        entries.push_back({{ESyncedEntry::DraftPicks, cup}, fetch, read(DraftingDeck), !DraftingDeck});
        break;
    }
    // The player can still look at a deck whose matches are over.
    case EDraftDeckStatus::Active:
    case EDraftDeckStatus::Expired: {
        const auto take = [this](const std::shared_ptr<DraftDeck>& deck) { Deck = deck; };
        entries.push_back({{ESyncedEntry::DraftDeck, cup},
                           FetchBy(&RestAPI::Draft::GetCurrentDraftEventUserDeckCards, take),
                           read(Deck),
                           !Deck});
        break;
    }
    case EDraftDeckStatus::Idle: break;
    }
    return entries;
}

// The player's part

Task<> DraftEventViewModel::UpdateUserData(std::stop_token ct)
{
    // The field is assigned only after the answer has come, so an exception from the request
    // leaves the old data in place.
    UserData = OrDefault(co_await RestAPI::Draft::GetUserStateInCurrentEvent(ct));
    if (!UserData->Leaderboard) ShowPlaceFromLeaderboard();
    OnUpdated.Raise();
}

Task<> DraftEventViewModel::UpdateLeaderboard(std::stop_token ct)
{
    Leaderboard = co_await RestAPI::Draft::GetCurrentDraftEventLeaderboard(ct);
    ShowPlaceFromLeaderboard();
    OnUpdated.Raise();
}

void DraftEventViewModel::MarkTableStale() const
{
    if (EventData) EventHub<DataStaleEvent>::Publish({ESyncedEntry::DraftTable, EventData->Id});
}

/// The server may leave out the player's own row when the table has it.
void DraftEventViewModel::ShowPlaceFromLeaderboard()
{
    if (!Leaderboard) return;
    const auto player = UserSession::Current();
    if (!Leaderboard->UserScore && player) {
        const auto& rows = Leaderboard->TopPlayerScores;
        const auto own =
            std::ranges::find_if(rows, [&](const auto& row) { return row->UserId == player->Id(); });
        if (own != rows.end()) {
            Leaderboard->UserScore = std::make_shared<DraftLeaderboardItem>();
            Leaderboard->UserScore->Rank = (*own)->Rank;
            Leaderboard->UserScore->Score = (*own)->Score;
        }
    }
    // If the player is neither in `UserScore` nor among the top rows, `UserData` keeps the place
    // it has.
    if (const auto& own = Leaderboard->UserScore)
        UserData->Leaderboard =
            std::make_shared<DraftUserLeaderboard>(DraftUserLeaderboard{own->Score, own->Rank});
}

Task<> DraftEventViewModel::PayDraftCost(std::stop_token ct)
{
    const auto answer = co_await RestAPI::Draft::PayDraftCost(ct);
    // Reached only if the payment succeeded. The finished deck of the last round goes, and an
    // empty one takes the picks.
    Deck.reset();
    ResetDraftingDeck();
    UserData = OrDefault(answer);
    OnUpdated.Raise();
}

Task<> DraftEventViewModel::SetDraftDeck(DraftingDeckCards cards, std::stop_token ct)
{
    const auto answer = co_await RestAPI::Draft::DraftDeck(cards, ct);
    // The deck is built from the cards that were just sent, so it needn't be fetched again.
    Deck = std::make_shared<DraftDeck>(DraftDeck{cards.Collection()});
    UserData = OrDefault(answer);
    OnUpdated.Raise();
}

// The deck in the making

void DraftEventViewModel::SaveDraftingDeck() const
{
    FireAndForget(RemoteSave::StoreValue(DraftDeckSaveKey, JsonHelper::Serialize(*DraftingDeck)));
}

void DraftEventViewModel::ClearDraftingDeckSave()
{
    DraftingDeck.reset();
    FireAndForget(RemoteSave::StoreValue(DraftDeckSaveKey, QString()));
}

void DraftEventViewModel::ResetDraftingDeck()
{
    DraftingDeck = std::make_shared<OlvexApp::DraftingDeck>();
    // `TakeDraftingDeck` compares this id to turn down a deck that was saved during another event.
    if (EventData) DraftingDeck->EventId = EventData->Id;
}

// Checks the picked cards and also the options on offer. A single card that the catalogue lacks
// rules out the whole deck, while an empty deck passes.
static bool IsKnown(const DraftingDeck& deck)
{
    const auto isKnown = [](int card) { return DigitalCard::CurrentCatalogue->contains(card); };
    return std::ranges::all_of(deck.Cards.Collection(), isKnown) &&
           std::ranges::all_of(deck.OptionGroups, [=](const auto& group) {
               return std::ranges::all_of(group.Options, isKnown);
           });
}

/// A lost answer leaves the deck as it is.
Task<SyncedEntry::ApplyAnswer> DraftEventViewModel::LoadDraftingDeckState()
{
    const auto take = [this](const std::optional<QString>& saved) {
        // No value means no answer, which differs from an answer that nothing is saved. Throwing
        // here comes before `TakeDraftingDeck` can reset the deck.
        if (!saved) throw Exception(QStringLiteral("The server hasn't told the deck in the making."));
        TakeDraftingDeck(*saved);
    };
    return WhenAnswered(RemoteSave::LoadLatest(DraftDeckSaveKey), take);
}

void DraftEventViewModel::TakeDraftingDeck(const QString& saved)
{
    // The status may have changed while the answer was on its way, for example because the player
    // has completed the deck.
    if (!EventData || UserData->State->Status != EDraftDeckStatus::Payed) return;
    const auto before = DraftingDeck;
    // Done before the parsing, so that unreadable text, another event's deck or unknown cards all
    // end in an empty deck for this event.
    ResetDraftingDeck();
    try {
        auto deck = saved.isEmpty() ? OlvexApp::DraftingDeck()
                                    : JsonHelper::Deserialize<OlvexApp::DraftingDeck>(saved);
        if (deck.EventId == EventData->Id && IsKnown(deck)) *DraftingDeck = std::move(deck);
    } catch (const Exception& error) {
        Log::Warning(QStringLiteral("[Draft] Could not deserialize saved draft state:\n%1\nerror:\n%2")
                         .arg(saved, error.Message()));
    }
    // Without a change, the old object is kept. `DraftingArea` compares the pointer, and doesn't draw the
    // same deck again.
    if (before && JsonHelper::SerializeUTF8(before) == JsonHelper::SerializeUTF8(DraftingDeck))
        DraftingDeck = before;
}

}
