#include "Browser.h"
#include "Matchmaking/MatchMakingMenu.h"
#include "Networking/HttpRequest.h"
#include "PlayerTest.h"
#include "PointerHits.h"
#include "TestPlayer.h"
#include "Touches.h"

#include <deque>
#include <set>

using namespace testing;

namespace OlvexApp {

/// The menus are shared out, so that several tests can try them at once.
static constexpr std::size_t Shares = 8;
/// An address that the game never asks for.
static constexpr auto Nothing = QLatin1String("nothing");

/// A player who taps twice, by habit, on all that the game has to tap.
class DoubleTapTest : public PlayerTest, public WithParamInterface<std::tuple<int, std::size_t>>
{
protected:
    /// A screen to try: the menu where the player begins, and the places that they tap one after the other.
    struct Stage
    {
        QString Menu;
        std::vector<QPointF> Way = {};
    };

    DoubleTapTest()
    {
        const int width = std::get<int>(GetParam());
        // A quarter of a phone's pixels in each direction, since nobody looks at the pictures.
        const QSize screen = QSize(width, width == 1080 ? 1920 : 2133) / 4;
        StartedGame::Window().resize(screen);
        StartedGame::Window().contentItem()->setSize(screen);
        BeginAnew();
    }

    /// Signs in another new player, who can buy and claim everything again.
    void BeginAnew()
    {
        if (const auto session = UserSession::Current()) session->Logout(ELogoutFlags::DeleteToken);
        Open("");
        const LocalServer::TestPlayer account(Server);
        Gift gift{.UserId = account.Id};
        for (const ERoadType road : {ERoadType::Trophy, ERoadType::Level}) gift.Scores[road] = 300;
        gift.Resources[EResourceType::Gold] = 5000;
        gift.Resources[EResourceType::Gem] = 500;
        Server.Give(gift);
        UserSession::SetAuthorization("Bearer " + account.Token);
        LogIn();
        Open("HomeMenu");
        m_LastWrite = LastRequest(IsWrite);
    }
    static bool IsWrite(const SeenRequest& request) { return request.Method != "GET"; }
    static bool IsOfTheGame(const SeenRequest& request) { return !request.Path.endsWith(Nothing); }
    /// When the server received the last request of this kind.
    template <class Kind>
    std::optional<DateTime> LastRequest(Kind isOfKind)
    {
        const DateTime lastLook = m_Requests.empty() ? DateTime() : m_Requests.back().Time;
        std::ranges::move(Server.RequestsAfter(lastLook), std::back_inserter(m_Requests));
        const auto last = std::find_if(m_Requests.rbegin(), m_Requests.rend(), isOfKind);
        return last == m_Requests.rend() ? std::nullopt : std::optional(last->Time);
    }
    bool IsUntouched()
    {
        const bool isInMatch = Menu() == "MatchMakingMenu" || Menu() == "BattleMenu";
        return UserProfile::Current() == m_Player && LastRequest(IsWrite) == m_LastWrite && !isInMatch;
    }

    void Show(const Stage& stage)
    {
        if (!IsUntouched()) BeginAnew();
        // Fixes the server's random numbers, so that packs always have the same contents.
        Server.Send("POST", "/control/luck", "1");
        UIManager& manager = *UIManager::Instance();
        manager.ClearPopupStack();
        manager.DestroyAllMenus();
        manager.SetMenu(stage.Menu, false);
        Pass(0.5);
        for (const QPointF place : stage.Way) {
            m_Fingers.Tap(0, place);
            Settle();
        }
    }

    /// Lets time pass in long frames, so that these many tests take less time.
    static void Pass(double seconds)
    {
        constexpr double longest = 0.1;
        for (; seconds > 0.001; seconds -= longest) {
            Frames::Step(std::min(seconds, longest));
            QCoreApplication::processEvents();
        }
    }

    /// Waits until the server has answered all requests, also those that its answers led to.
    void Settle()
    {
        constexpr int enough = 3;
        for (int quiet = 0; quiet < enough;) {
            const auto last = LastRequest(IsOfTheGame);
            WaitUntil([] { return !MatchMakingMenu::IsRequesting(); });
            FailureOf<HttpRequestException>(HttpRequest::Request("GET", Server.Addresses().Server + Nothing));
            Pass(0.5);
            quiet = LastRequest(IsOfTheGame) == last ? quiet + 1 : 0;
        }
    }

    /// What `Seen` returns after a tap or, with a pause, after two.
    std::string SeenAfter(const Stage& stage, QPointF place, double pause)
    {
        Show(stage);
        m_Fingers.Tap(0, place);
        if (pause > 0) {
            Pass(pause);
            m_Fingers.Tap(0, place);
        }
        Settle();
        return Seen();
    }
    static std::string Seen()
    {
        const UIManager& manager = *UIManager::Instance();
        QStringList seen(manager.CurrentMenu() ? manager.CurrentMenu()->objectName() : QString());
        for (const OlvexApp::Popup* const popup : manager.FindPopups([](auto*) { return true; }))
            seen << popup->objectName();
        if (const auto player = UserProfile::Current())
            seen << QString::number(player->Economy->Wallet->Gold)
                 << QString::number(player->Economy->Wallet->Gem);
        return seen.join(' ').toStdString();
    }

    static PointerItem* Front(QPointF place)
    {
        for (PointerItem* const hit : PointerHits(StartedGame::Window().contentItem(), place))
            if (!hit->PassesOn) return hit;
        return nullptr;
    }
    static std::vector<BaseButton*> Buttons(QQuickItem* item)
    {
        std::vector<BaseButton*> buttons;
        auto* const button = qobject_cast<BaseButton*>(item);
        if (button && button->IsWithinReach() && button->IsInteractable()) buttons.push_back(button);
        const QList<QQuickItem*> children = item->childItems();
        for (QQuickItem* const child : children)
            for (BaseButton* const one : Buttons(child)) buttons.push_back(one);
        return buttons;
    }
    /// The button's middle, and points near its corners, as far as nothing covers them.
    static std::vector<QPointF> PlacesOn(const BaseButton& button)
    {
        std::vector<QPointF> places;
        for (const QPointF share :
             {QPointF(0.5, 0.5), {0.05, 0.05}, {0.95, 0.05}, {0.05, 0.95}, {0.95, 0.95}}) {
            const QPointF place =
                button.mapToScene({share.x() * button.width(), share.y() * button.height()});
            const QRect screen({}, StartedGame::Window().size());
            if (screen.contains(place.toPoint()) && Front(place.toPoint()) == &button)
                places.push_back(place.toPoint());
        }
        return places;
    }
    /// The same for all rows of a list, so that not every one is tried.
    static std::string KindOf(const QQuickItem* item)
    {
        const QQuickItem* screen = item;
        while (screen->parentItem() && screen->objectName().isEmpty()) screen = screen->parentItem();
        return QStringLiteral("%1 %2 %3 x %4")
            .arg(screen->objectName(), item->metaObject()->className())
            .arg(item->width())
            .arg(item->height())
            .toStdString();
    }

    const Browser m_Browser;
    Touches m_Fingers{StartedGame::Window()};
    std::vector<SeenRequest> m_Requests;
    std::optional<DateTime> m_LastWrite;
};

TEST_P(DoubleTapTest, MeansOneTapEverywhere)
{
    // These can't be opened from home, or need a record to show.
    const QStringList others{"SplashMenu",         "BootMenu",       "WelcomeMenu",        "LoginMenu",
                             "MatchMakingMenu",    "BattleMenu",     "BattleSpectateMenu", "LotteryMenu",
                             "OlvexShowEventMenu", "DraftEventMenu", "PromotionEventMenu"};
    std::deque<Stage> stages;
    std::set<std::string> known;
    for (const QString& file : GlobalData::Get().Templates.MenuTemplates) {
        const QString menu = file.section('/', -1).section("Template", 0, 0);
        if (others.contains(menu)) continue;
        if (known.size() % Shares == std::get<std::size_t>(GetParam())) stages.push_back({menu});
        known.insert(menu.toStdString() + ' ');
    }
    std::map<std::string, int> tapped;
    std::set<std::string> tried;
    for (; !stages.empty(); stages.pop_front()) {
        const Stage stage = stages.front();
        Show(stage);
        std::vector<std::pair<std::string, std::vector<QPointF>>> buttons;
        for (const BaseButton* const button : Buttons(StartedGame::Window().contentItem()))
            buttons.emplace_back(KindOf(button), PlacesOn(*button));
        for (const auto& [button, places] : buttons) {
            constexpr int enough = 3;
            if (places.empty() || ++tapped[button] > enough) continue;
            SCOPED_TRACE(stage.Menu.toStdString() + ": " + button);
            Show(stage);
            m_Fingers.Tap(0, places.front());
            // The buttons that a second tap would hit.
            std::map<std::string, std::pair<QPointF, double>> finds;
            double time = 0;
            for (const double pause : {0.1, 0.35}) {
                Pass(pause - std::exchange(time, pause));
                for (const QPointF place : places) {
                    const auto* const found = qobject_cast<const BaseButton*>(Front(place));
                    if (!found || !found->IsInteractable()) continue;
                    const std::string way =
                        button + " -> " + KindOf(found) + " after " + std::to_string(pause);
                    if (tried.insert(way).second) finds[way] = {place, pause};
                }
            }
            Settle();
            const std::string once = Seen();
            const std::string screens = once.substr(0, once.find_first_of("0123456789"));
            if (known.insert(screens).second && stage.Way.size() < 2) {
                stages.push_back(stage);
                stages.back().Way.push_back(places.front());
            }
            for (const auto& [way, find] : finds) {
                const auto [place, pause] = find;
                std::string one = once, two = SeenAfter(stage, place, pause);
                // On a busy machine, a tap may have come at another moment: it gets two more tries.
                for (int more = 0; more < 2 && one != two; ++more) {
                    one = SeenAfter(stage, place, 0);
                    two = SeenAfter(stage, place, pause);
                }
                EXPECT_EQ(two, one) << way << " at " << place.x() << ", " << place.y();
            }
        }
    }
    EXPECT_FALSE(tried.empty());
}

INSTANTIATE_TEST_SUITE_P(Phones, DoubleTapTest, Combine(Values(1080, 960), Range<std::size_t>(0, Shares)),
                         [](const auto& info) {
                             return std::to_string(std::get<0>(info.param)) + "Share" +
                                    std::to_string(std::get<1>(info.param));
                         });

}
