/*
 * Disturbs the game at random moments: it harms the connection, rings the phone, shifts the
 * server's clock, sends rewards or challenges, or kills the program. Update() starts a mishap and
 * then waits 3 to 39 seconds of game time before the next. Lasting trouble begins in Trouble() and
 * is cleared by EndTrouble(), which notes the time in m_LastTrouble; DropHub(), Ring() and
 * StopServerForAWhile() note it directly. HouseRules asks for the last trouble to excuse errors.
 */
#include "Mishaps.h"

#include "Account/UserProfile.h"
#include "Diary.h"
#include "FuzzedValues.h"

namespace OlvexApp {

// One life in three has a good line, and the first mishap is due within the first 30 seconds.
Mishaps::Mishaps(GameWindow& window, ServerControl& server, Clocks& clocks, QRandomGenerator& random)
    : m_Window(window),
      m_Server(server),
      m_Clocks(clocks),
      m_Random(random),
      m_IsLineGood(random.bounded(3) == 0),
      m_Next(random.bounded(30))
{
    // The program may have been killed while calls to the server failed. That doesn't end by itself.
    if (Diary::TimeBefore > 0) EndTrouble();
}

void Mishaps::Update()
{
    if (m_IsTroubled && Frames::Time() >= m_TroubleEnds) EndTrouble();
    if (Frames::Time() < m_Next) return;
    Happen();
    m_Next = Frames::Time() + m_Random.bounded(3, 40);
}

void Mishaps::Happen()
{
    struct Chance
    {
        int Weight;
        void (Mishaps::*Happens)();
        bool IsOfLine = false;
    };
    static constexpr Chance Chances[] = {
        {3, &Mishaps::CutConnections, true},
        {2, &Mishaps::DropHub, true},
        {4, &Mishaps::DelayAnswers, true},
        {2, &Mishaps::RefuseAnswers, true},
        {3, &Mishaps::BreakAnswers, true},
        {3, &Mishaps::FuzzCalls, true},
        {3, &Mishaps::Ring},
        {1, &Mishaps::StopServerForAWhile},
        {2, &Mishaps::GrantReward},
        {2, &Mishaps::Challenge},
        {1, &Mishaps::Kill},
    };
    // On a good line the entries marked as such weigh nothing and can't be drawn, so the total
    // falls from 26 to 9.
    const auto weightOf = [this](const Chance& chance) {
        return m_IsLineGood && chance.IsOfLine ? 0 : chance.Weight;
    };
    int luck = 0;
    for (const Chance& chance : Chances) luck += weightOf(chance);
    luck = m_Random.bounded(luck);
    for (const Chance& chance : Chances) {
        // Draws by weight: the first entry that brings luck below zero is chosen. With luck 4,
        // CutConnections leaves 1 and DropHub makes it -1, so the hub hangs up.
        if ((luck -= weightOf(chance)) >= 0) continue;
        try {
            return (this->*chance.Happens)();
        } catch (const Exception&) {
            // The player's id may be a wrong value.
            if (!FuzzedValues::ArePossible()) throw;
        }
    }
}

// The connection

void Mishaps::Trouble(int seconds)
{
    m_IsTroubled = true;
    // There is one end for all trouble, and a new one replaces it. A line cut until second 120 is
    // restored at 108 if trouble of 5 seconds starts at 103.
    m_TroubleEnds = Frames::Time() + seconds;
}

void Mishaps::EndTrouble()
{
    Diary::Note("  The line is as usual.");
    m_Server.RestoreConnections();
    m_Server.ForgetPlans();
    m_IsTroubled = false;
    m_LastTrouble = Frames::Time();
}

void Mishaps::CutConnections()
{
    const int seconds = m_Random.bounded(1, 20);
    Diary::Note(QStringLiteral("  The line is cut for %1 seconds.").arg(seconds));
    m_Server.CutConnections();
    Trouble(seconds);
}

static const char* const Hubs[] = {"/ws", "/battle", "/moderator/battle"};

void Mishaps::DropHub()
{
    const char* const hub = Hubs[m_Random.bounded(int(std::size(Hubs)))];
    Diary::Note(QStringLiteral("  The hub %1 hangs up.").arg(hub));
    m_Server.DropClients(hub);
    m_LastTrouble = Frames::Time();
}

void Mishaps::Plan(PlannedAnswer answer)
{
    // One to four answers are planned. When the trouble ends, EndTrouble() tells the server to
    // forget its plans.
    answer.Times = m_Random.bounded(1, 5);
    m_Server.Plan(answer);
    Trouble(m_Random.bounded(5, 30));
}

void Mishaps::DelayAnswers()
{
    const unsigned delay = m_Random.bounded(20, 500);
    Diary::Note("  The next answers are late.");
    Plan({.DelayMilliseconds = delay});
}

void Mishaps::RefuseAnswers()
{
    static constexpr int Statuses[] = {400, 401, 403, 500, 503};
    const int status = Statuses[m_Random.bounded(int(std::size(Statuses)))];
    Diary::Note(QStringLiteral("  The next answers are %1.").arg(status));
    Plan({.Status = status});
}

void Mishaps::BreakAnswers()
{
    // The first factor is 0 in half of the cases, so at least every second draw gives 0 bytes.
    const unsigned bytes = m_Random.bounded(2) * m_Random.bounded(200);
    Diary::Note(QStringLiteral("  The next answers break after %1 bytes.").arg(bytes));
    Plan({.BreakAfter = bytes});
}

void Mishaps::FuzzCalls()
{
    LocalServer::PlannedCompletion plan{.Hub = Hubs[m_Random.bounded(int(std::size(Hubs)))]};
    plan.Times = m_Random.bounded(1, 4);
    if (m_Random.bounded(2)) plan.Error = "Not now.";
    plan.DelayMilliseconds = m_Random.bounded(2) * m_Random.bounded(300);
    plan.ActsAtOnce = m_Random.bounded(2);
    Diary::Note(QStringLiteral("  The next calls to %1 are %2.")
                    .arg(plan.Hub, plan.Error.isNull() ? "late" : "refused"));
    m_Server.PlanCall(plan);
    Trouble(m_Random.bounded(5, 30));
}

// The phone

void Mishaps::Ring()
{
    // Two out of three calls take 1 to 49 seconds, the others 60 to 2999.
    const int seconds = m_Random.bounded(3) ? m_Random.bounded(1, 50) : m_Random.bounded(60, 3000);
    Diary::Note(QStringLiteral("  The phone rings for %1 seconds.").arg(seconds));
    m_LastTrouble = Frames::Time();
    // The clocks move between pause and resume, so the game meets this time as time spent in the
    // background.
    m_Window.OnPause.RaiseEach();
    m_Clocks.Pass(seconds);
    m_Window.OnResume.RaiseEach();
}

void Mishaps::Kill()
{
    Diary::Note("  The program is killed.");
    // std::_Exit() runs no destructors, so the last line has to be written before. Its status,
    // Killed, has the same value as Life::EEnd::Closed.
    Diary::Close();
    std::_Exit(Killed);
}

// The server

void Mishaps::StopServerForAWhile()
{
    const int minutes = m_Random.bounded(1, 1500);
    Diary::Note(QStringLiteral("  The server is away for %1 minutes.").arg(minutes));
    m_Server.MoveClock(std::chrono::minutes(minutes));
    // The phone's own clock doesn't show this time. After a reconnection, the game asks the server.
    m_Server.DropClients("/ws");
    m_LastTrouble = Frames::Time();
}

void Mishaps::GrantReward()
{
    const auto player = UserProfile::Current();
    if (!player) return;
    Diary::Note("  A reward is granted.");
    const auto reward = std::make_shared<RewardsPageDTO::RewardItem>();
    reward->Type = m_Random.bounded(2) ? ERewardType::Gold : ERewardType::Gem;
    reward->Amount = m_Random.bounded(1, 500);
    RewardsPageDTO page;
    page.Source = ERewardSource::OnDemand;
    page.Title = "هدیه";
    page.Items = {reward};
    m_Server.Give({.UserId = player->Id(), .RewardPages = {page}});
}

void Mishaps::Challenge()
{
    const auto player = UserProfile::Current();
    if (!player || m_IsTroubled) return;
    Diary::Note("  Somebody challenges the player.");
    const LocalServer::TestPlayer account(m_Server);
    m_Server.MakeFriends(player->Id(), account.Id);
    // Kept in a member, so it outlives this method. The next challenge replaces it.
    m_Friend.emplace(m_Server, "/battle", account);
    m_Friend->SendCall("RequestFriendlyMatch", player->Id());
}

}
