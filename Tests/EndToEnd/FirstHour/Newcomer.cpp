/*
 * Plays the game through its window as a new player would: it looks for what can be touched, taps
 * it and waits. Learn comes first, since it also sets the progress that Look compares with.
 * PlayMatch then finishes the running match, LookAround clears the home screen step by step, and
 * StartMatch begins another match. Game time passes in Frame, which Pass and PassUntil repeat. The
 * steps keep no plan beyond the chosen pack: DoNext judges the screen anew after Settle has found
 * it at rest.
 */
#include "Newcomer.h"

#include "Collection/Deck/NewDeckBuilderMenu.h"
#include "Collection/Packs/CardSetPurchasePopup.h"
#include "Collection/Packs/CardSetView.h"
#include "Economy/EconomyExtensions.h"
#include "Home/HomeMenu.h"
#include "LiveObjects.h"
#include "Manager/UIManager.h"
#include "Offers/ShopMenu.h"
#include "PrewarmedObjects.h"
#include "Progression/Gifts/DailyRewardRow.h"
#include "Progression/Idle/IdleRewardIndicator.h"
#include "Progression/Roads/RewardView.h"
#include "Sight.h"
#include "Widgets/NavigationBar.h"

#include <private/qquickwindow_p.h>

namespace OlvexApp {

/// In seconds.
static constexpr double ReadingTime = 2.5;
static constexpr double ThinkingTime = 3;

static UIManager& Screens() { return *UIManager::Instance(); }

static Popup* TopPopup()
{
    const auto popups = Screens().FindPopups([](Popup*) { return true; });
    return popups.empty() ? nullptr : popups.back();
}

// A popup goes before the menu beneath it, so Settle also notices when one opens or closes.
static QString NameOfScreen()
{
    const Popup* const popup = TopPopup();
    return popup ? popup->objectName() : Screens().CurrentMenu()->objectName();
}

// Also takes null, which counts as not reached. It tries a single place, so a partly covered
// button may fail here although Tap, with its 20 tries, would find a spot.
static bool IsReached(const QQuickItem* button)
{
    // The fixed seed gives the same answer for the same screen, and leaves the sequence of
    // m_Random alone.
    QRandomGenerator random(1);
    const auto* const itself = qobject_cast<const BaseButton*>(button);
    return itself && itself->isVisible() && itself->IsInteractable() && Sight::PlaceOn(button, random);
}

// Time

void Newcomer::Frame()
{
    m_Clocks.Synchronize();
    // A frame stands for a tenth of a second of game time, however short it really is, so
    // Pass(2.5) takes about 25 frames.
    Frames::Begin(0.1);
    // Lays out the screen as before each drawing.
    do {
        // Objects that have just started can change the layout, so this repeats until no start is
        // left to call.
        QQuickWindowPrivate::get(&StartedGame::Window())->polishItems();
    } while (Frames::CallStarts());
    Frames::End();
    PrewarmedObjects::PrewarmNext();
    // Waits up to 20 ms for the server's answers. With a diary, each frame takes that long: the server's
    // opponents play in real time, and would otherwise seem slower than on a phone.
    const QDeadlineTimer patience(20);
    // Handles events at least once, even when no answer is awaited.
    do {
        QCoreApplication::processEvents(QEventLoop::AllEvents, 1);
    } while (!patience.hasExpired() && (m_Diary.IsWritten() || LiveObjects::IsAnswerAwaited()));
}

void Newcomer::Pass(double seconds)
{
    const double end = Frames::Time() + seconds;
    while (Frames::Time() < end) Frame();
}

template <class Condition>
void Newcomer::PassUntil(Condition condition)
{
    // On a busy machine, game time may be over before the server has answered.
    const QDeadlineTimer patience(60'000);
    const double end = Frames::Time() + 180;
    // The condition is checked before the first frame, so one that already holds costs no time.
    while (!condition()) {
        // Both limits must be over. If 180 seconds of game time pass in 10 real ones, the wait
        // still goes on until the 60th.
        if (Frames::Time() > end && patience.hasExpired()) {
            m_Diary.TakePicture("stuck");
            throw Exception("A newcomer doesn't know what to do.");
        }
        Frame();
    }
}

void Newcomer::Settle()
{
    constexpr double quiet = 2;
    // The moment of the last change. A popup that opens at 10 s moves it there, and the wait ends
    // at about 12 s if nothing else happens.
    double since = Frames::Time();
    QString screen;
    PassUntil([&] {
        const bool isBusy = IsActiveSelf(Screens().InteractionBlocker) || !UIManager::IsMenuAtRest();
        // The exchange stands before isBusy because || would otherwise skip it, and the name of
        // the screen would go stale while the game is busy.
        if (std::exchange(screen, NameOfScreen()) != screen || isBusy) since = Frames::Time();
        return Frames::Time() - since >= quiet;
    });
}

// Eyes and fingers

void Newcomer::Look()
{
    const Progress now = Progress::Now();
    // Replaces m_Known in the same step as the comparison, so that the next Look doesn't repeat
    // this news.
    for (const QString& news : now.Since(std::exchange(m_Known, now))) Note(news);
    m_Diary.TakePicture(NameOfScreen());
    const auto* const dialog = Screens().GetPopup<DialogPopup>();
    if (dialog) {
        Note(dialog->Title() + ": " + dialog->Text());
        // An EXPECT marks the test as failed but lets play go on, so the diary still shows what
        // follows.
        EXPECT_NE(dialog->Title(), StringHelper::Translate("title_wallet_mismatch"));
    }
}

void Newcomer::Tap(const QQuickItem* item)
{
    std::optional<QPointF> place;
    // Tries many places: most of a shade lies behind its popup.
    for (int tries = 0; tries < 20 && !place; ++tries) place = Sight::PlaceOn(item, m_Random);
    if (!place) {
        m_Diary.TakePicture("covered");
        throw Exception("A newcomer can't reach " + Sight::NameOf(item));
    }
    Debutant::Tap(*place);
    Pass(0.5);
}

void Newcomer::GoBack()
{
    // Qt reports the back button of an Android phone as this key, with a press and a release.
    for (const QEvent::Type type : {QEvent::KeyPress, QEvent::KeyRelease}) {
        QKeyEvent back(type, Qt::Key_Back, {});
        QCoreApplication::sendEvent(&StartedGame::Window(), &back);
    }
    Pass(0.5);
}

void Newcomer::SwipeUp()
{
    // The finger moves 500 units up, which brings what lies further down into view.
    Player.Drag({540, 1300}, {540, 800});
    Pass(1);
}

/// The shelf shows one tier at a time.
void Newcomer::BringIntoSight(const BaseButton* pack)
{
    // Stops without an error after three swipes. If the pack is still out of reach, the Tap that
    // follows in GoSomewhere throws.
    for (int swipes = 0; swipes < 3 && !IsReached(pack); ++swipes) {
        const QPointF place = pack->mapToScene(pack->boundingRect().center());
        // The finger moves against the side on which the pack lies. For a pack at x = 900 the way
        // is -250, so the drag goes from 790 to 290 and pulls the shelf to the left.
        const double way = place.x() > 540 ? -250 : 250;
        Player.Drag({540 - way, place.y()}, {540 + way, place.y()});
        Pass(1);
    }
}

void Newcomer::Write(const QString& text)
{
    for (const QChar letter : text) {
        // The event carries just the text and no key code, so letters that no key constant stands
        // for can be typed too.
        QKeyEvent press(QEvent::KeyPress, 0, {}, letter);
        QCoreApplication::sendEvent(&StartedGame::Window(), &press);
    }
}

// The lesson

void Newcomer::Learn()
{
    // Asks the current menu again on each call, since the first menu may lack this property. A
    // missing property gives null, which the wait below allows for.
    const auto agreement = [] {
        return Screens().CurrentMenu()->property("userAgreement").value<QQuickItem*>();
    };
    PassUntil([&] { return agreement() && agreement()->isVisible(); });
    Pass(ReadingTime);
    m_Diary.TakePicture("agreement");
    Tap(Screens().CurrentMenu()->property("agreeButton").value<QQuickItem*>());
    PassUntil(&IsTaught);

    bool hasName = false;
    const auto isInMatch = [] {
        return !TutorialFlags::Running && BattleMenu::Instance() && BattlePlayer::Me()->GetCanSurrender();
    };
    while (!isInMatch()) {
        // Wakes up when the lesson wants a move or a tap, or when the real match has begun, in
        // which case no further step will come.
        PassUntil([&] { return isInMatch() || (Manager().CurrentRun() && (MayMove() || WantedTap())); });
        if (isInMatch()) break;
        Pass(ReadingTime);
        // The step may have ended by itself during the reading time. Step and GoOn need a current
        // run, so the loop starts over.
        if (!Manager().CurrentRun()) continue;
        m_Diary.TakePicture("lesson-" + Step());
        // The popup can still be open at later steps. The exchange marks the name as given at
        // first sight, so it isn't typed twice.
        if (const auto* const club = Screens().GetPopup<NewUserPopup>();
            club && !std::exchange(hasName, true)) {
            TapOn(club->property("usernameField").value<QQuickItem*>());
            Write("امید");
            Pass(ThinkingTime);
            m_Diary.TakePicture("name");
        }
        GoOn();
    }
    // What the lesson gave is taken as known, so the first Look reports just what came after it.
    m_Known = Progress::Now();
}

// Matches

void Newcomer::StartMatch()
{
    Tap(HomeMenu::Instance()->BattleButton());
    PassUntil([] { return BattleMenu::Instance() && BattlePlayer::Board().TurnTimeout(); });
}

void Newcomer::PlayMatch()
{
    // Being on turn isn't enough: the screen must also have caught up with the state of the match,
    // or the newcomer would act on an outdated board.
    const auto mayAct = [] {
        return BattlePlayer::Board().IsMyTurn() && BattlePlayer::Shown() == BattlePlayer::Expected();
    };
    const double start = Frames::Time();
    int turns = 0;
    while (!BattlePlayer::IsOver()) {
        Pass(0.3);
        if (BattlePlayer::IsOver() || !mayAct()) continue;
        Pass(ThinkingTime);
        // Asks again because the turn may have passed while thinking. Act stands last since it
        // makes a move: after a successful one the loop starts over, and the turn is ended below
        // when there is none left to make.
        if (BattlePlayer::IsOver() || !mayAct() || Player.Act(LocalServer::NextActionOfABeginner)) continue;
        if (++turns == 2) m_Diary.TakePicture("match");
        Player.TapOn(BattlePlayer::Board().UI->EndTurnButton);
    }
    // Gives the result popup time to open, since the code below uses it without a check.
    Pass(5);
    auto* const result = Screens().GetPopup<BattleEndPopup>();
    const QVariantList sides = result->property("players").toList();
    Note(QStringLiteral("%1 : %2 after %3 seconds")
             .arg(sides[0].toMap()["score"].toInt())
             .arg(sides[1].toMap()["score"].toInt())
             .arg(int(Frames::Time() - start)));
    m_Diary.TakePicture("result");
    Tap(result->ContinueButton());
}

// On the home screen

void Newcomer::LookAround()
{
    // A bound against going round in circles, for example if a reward could still be claimed after
    // its tap.
    constexpr int many = 150;
    for (int steps = 0; steps < many; ++steps) {
        Settle();
        // Looks before acting, so that a dialog is in the diary before DoNext closes it.
        Look();
        if (!DoNext()) return;
    }
    throw Exception("There is always something else to do.");
}

bool Newcomer::DoNext()
{
    // Rewards come before answers because a reward can lie inside a popup, which Answer might
    // close before it was taken.
    if (TakeReward() || Answer()) return true;
    if (Screens().CurrentMenu() == HomeMenu::Instance()) return GoSomewhere();
    // Makes one gift or exchange per step and leaves the menu when neither is left. The steps that
    // follow go on from wherever that leads.
    if (!TakeGift() && !ImproveDeck()) GoBack();
    return true;
}

/// The button that leads on in a popup or, without one, the front one that can be touched.
static const QQuickItem* ButtonOn(Popup* popup)
{
    // The order matters: buttons that lead on come before the one that closes. A popup without
    // such a property gives null, which IsReached turns down.
    for (const char* const button :
         {"nextCardButton", "purchaseByTokenButton", "continueButton", "claimButton", "closeButton"}) {
        auto* const found = popup->property(button).value<BaseButton*>();
        if (IsReached(found)) return found;
    }
    for (const char* const button : {"ClaimButton", "ContinueButton", "LaterButton", "CloseButton"}) {
        auto* const found = FindByName(popup, QString::fromLatin1(button));
        if (IsReached(found)) return found;
    }
    const auto touchables = Sight::Touchables(StartedGame::Window());
    const auto isIt = [=](const QQuickItem* item) { return popup->isAncestorOf(item) && IsReached(item); };
    const auto last = std::find_if(touchables.rbegin(), touchables.rend(), isIt);
    return last == touchables.rend() ? nullptr : *last;
}

/// The pack with the largest share of cards that the player lacks, if there are enough of them and the price
/// is within reach.
static const BaseButton* FindPack()
{
    const auto& packs = UserProfile::Current()->Economy->CardSets;
    const auto shareOfNews = [&](int i) {
        const auto& cards = packs[i]->CardsOwnershipStatus;
        const auto missing = std::ranges::count(cards, false, [](const auto& card) { return card.second; });
        // With 3 of 12 cards missing the share is 0.25.
        return double(missing) / double(cards.size());
    };
    int best = -1;
    // Starting from the limit lets one comparison serve both purposes. A pack that lacks 3 of 20
    // cards (0.15) is left out and one that lacks 4 (0.2) is taken. Of two equal packs the first
    // one stays.
    double most = 0.15;
    for (int i = 0; i < int(packs.size()); ++i) {
        const bool isWithinReach =
            packs[i]->IsUnlocked && CardSetPurchasePopup::GetAffordViewState(*packs[i], false, false);
        if (!isWithinReach || shareOfNews(i) <= most) continue;
        best = i;
        most = shareOfNews(i);
    }
    // The index comes from the profile's list, so the views must stand in the same order as the
    // packs there.
    return best < 0 ? nullptr : FindComponent<CardSetView>(HomeMenu::Instance())->CardSetItemViews()[best];
}

bool Newcomer::Answer()
{
    Popup* const popup = TopPopup();
    if (!popup) return false;
    // After one purchase another pack may be the better one, or the only one within reach.
    const bool isWrongPack = qobject_cast<CardSetPurchasePopup*>(popup) && (!m_Pack || FindPack() != m_Pack);
    const QQuickItem* const button = isWrongPack ? FindByName(popup, u"CloseButton") : ButtonOn(popup);
    // A popup without a button in reach is left with the back key, so the newcomer isn't held up
    // by it.
    if (button)
        Tap(button);
    else
        GoBack();
    return true;
}

bool Newcomer::TakeReward()
{
    for (const QQuickItem* const item : Sight::Touchables(StartedGame::Window())) {
        // What can be touched may be a part deep inside the reward, so this climbs the parents
        // until it meets the view that knows whether it can be claimed.
        const QQuickItem* view = item;
        while (view && !qobject_cast<const RewardView*>(view)) view = view->parentItem();
        if (!view || !static_cast<const RewardView*>(view)->IsClaimable() || !IsReached(item)) continue;
        Tap(item);
        // Stops after one tap, since the tap can change the screen and make the list of items
        // outdated.
        return true;
    }
    return false;
}

static bool IsPresent(const DailyRewardOfferDTO& offer)
{
    // Offers with a price are left alone, even if they could be claimed.
    return offer.Status == ERewardStatus::Claimable && offer.Price == 0;
}

bool Newcomer::TakeGift()
{
    if (Screens().CurrentMenu() != ShopMenu::Instance()) return false;
    for (const DailyRewardView* const gift : FindComponent<DailyRewardRow>(ShopMenu::Instance())->Items()) {
        if (!gift->Data() || !IsPresent(*gift->Data())) continue;
        // A gift out of reach costs a swipe and counts as a step. The next step searches again, so
        // several swipes may lead to it.
        if (IsReached(gift))
            Tap(gift);
        else
            SwipeUp();
        return true;
    }
    return false;
}

/// The worst card of the deck and a better one from the library, or none.
static std::optional<std::pair<int, int>> FindBetterCard()
{
    const auto player = UserProfile::Current();
    const auto worth = [](const auto& card) {
        // Pairs compare the rarity first, and the sum only between cards of equal rarity. A rarer
        // card with 20 + 20 beats a more common one with 50 + 40.
        return std::pair(card->Rarity(), card->Attack + card->Defense);
    };
    std::shared_ptr<const DigitalCard> worst, best;
    for (const auto& card : player->Library()) {
        // Goalkeepers are neither given away nor taken, so an exchange doesn't change their number
        // in the deck.
        if (card->IsGoalKeeper()) continue;
        const bool isInDeck = player->ActiveDeckPreset()->Contains(card->Id);
        if (isInDeck && (!worst || worth(card) < worth(worst))) worst = card;
        if (!isInDeck && (!best || worth(card) > worth(best))) best = card;
    }
    // The new card must be strictly better. Otherwise two equal cards could be exchanged back and
    // forth, and LookAround wouldn't come to an end.
    if (!best || !worst || worth(best) <= worth(worst)) return std::nullopt;
    return std::pair(worst->Id, best->Id);
}

bool Newcomer::ImproveDeck()
{
    const auto exchange = FindBetterCard();
    if (Screens().CurrentMenu() != NewDeckBuilderMenu::Instance() || !exchange) return false;
    Exchange(exchange->first, exchange->second);
    return true;
}

void Newcomer::Exchange(int out, int in)
{
    auto* const menu = NewDeckBuilderMenu::Instance();
    // Serves both halves of the exchange, first for the card that leaves the deck and then for the
    // one from the library. It taps the first accept button in reach.
    const auto accept = [this] {
        Pass(ReadingTime);
        m_Diary.TakePicture("card");
        for (const BaseButton* const button : Screens().GetPopup<DigitalCardInspectPopup>()->AcceptButtons())
            if (IsReached(button)) return Tap(button);
        throw Exception("The card can't be exchanged.");
    };
    Tap(menu->DeckInfo()->MaximizeButton());
    const auto* const deck = FindComponent<DeckPage>(menu);
    Pass(1);
    m_Diary.TakePicture("deck");
    TapOn(deck->CollectionView()->GetItem(out));
    accept();
    Pass(1);
    Tap(deck->BackButton());
    Pass(1);

    auto* const library = menu->LibraryGridView();
    const auto& cards = library->Items();
    const auto card = library->GetItem(in);
    // Scrolls by the card's position in the grid's list, since the cell has to be on screen before
    // it can be tapped.
    library->SmoothScrollTo(int(std::ranges::find(cards, card) - cards.begin()), 0.3, 0.4);
    Pass(1);
    TapOn(library->CellOf(*card));
    accept();
    Pass(2);
    Note("exchanges " + DigitalCard::Get(out)->Name + " for " + DigitalCard::Get(in)->Name);
}

static const BaseButton* Tab(const char* screen)
{
    const auto& tabs = FindComponent<NavigationBar>(Screens().NavigationBar)->Buttons();
    // The name must belong to a button of the bar, as the result of the search is used without a
    // check.
    return *std::ranges::find(tabs, QString::fromLatin1(screen), &QObject::objectName);
}

bool Newcomer::GoSomewhere()
{
    const UserEconomy& economy = *UserProfile::Current()->Economy;
    const auto isPresent = [](const auto& offer) { return IsPresent(*offer); };
    // Idle gold keeps growing with time. With 149 the newcomer leaves it and with 150 collects it;
    // without such a limit there would soon be something to do again.
    constexpr int fullEnough = 150;
    QQuickItem* const home = HomeMenu::Instance();
    const QQuickItem* goal = nullptr;
    // Picks one goal per call. What brings resources comes before packs, and packs before the
    // deck, because each can open up the next.
    if (EconomyExtensions::HasClaimableReward(*economy.LevelRoad)) {
        goal = FindByName(home, u"ProfileButton");
    } else if (EconomyExtensions::HasClaimableReward(*economy.TrophyRoad)) {
        goal = FindByName(home, u"TrophyRoadButton");
    } else if (economy.IdleReward->ClaimableAmount[EResourceType::Gold] >= Decimal(fullEnough)) {
        goal = FindComponent<IdleRewardIndicator>(HomeMenu::Instance());
    } else if (std::ranges::any_of(economy.DailyRewards->Offers, isPresent)) {
        goal = Tab("ShopMenu");
    } else if (m_Pack = FindPack(); m_Pack) {
        // The choice stays in m_Pack, so that Answer can tell in the purchase popup whether this
        // is still the pack to buy.
        BringIntoSight(m_Pack);
        goal = m_Pack;
    } else if (FindBetterCard()) {
        goal = Tab("NewDeckBuilderMenu");
    }
    if (goal) Tap(goal);
    // Without a goal this is false, which ends LookAround.
    return goal;
}

}
