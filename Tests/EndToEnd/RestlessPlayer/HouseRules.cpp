/*
 * Watches the running game for broken rules and keeps the first one for its caller to read. Faults
 * come in on two paths: Qt's log, which arrives through a message handler, and Check(), which
 * follows the home screen in each frame and looks at texts, buttons, numbers and objects once per
 * second of game time. Reports go to Break(), which drops them in a life with fuzzed values, or to
 * BreakInAnyCase(), which doesn't. The time of the last mishap decides which errors are excused
 * and from when a standstill is measured.
 */
#include "HouseRules.h"

#include "Account/UserProfile.h"
#include "Diary.h"
#include "Economy/EconomyBar.h"
#include "FuzzedValues.h"
#include "JsonHelper.h"
#include "LiveObjects.h"
#include "Manager/UIManager.h"
#include "Sight.h"
#include "Texts/StringHelper.h"
#include "TutorialFlags.h"
#include "Widgets/BaseButton.h"
#include "Widgets/RemotePicture.h"

#include <QRegularExpression>

#include <private/qquickimagebase_p.h>
#include <private/qquicktext_p.h>

namespace OlvexApp {

/// In seconds of game time: how long a mishap excuses the errors that follow, and how long a player waits for
/// a reaction.
static constexpr double Aftermath = 30;
static constexpr double Patience = 90;

HouseRules::HouseRules(QQuickWindow& window, ServerControl& server, const Mishaps& mishaps)
    : m_Window(window),
      m_Server(server),
      m_Mishaps(mishaps)
{
    // Qt's handler is a plain function without a context, so OnLog() finds the object through this
    // pointer. That leaves room for one HouseRules at a time.
    s_Current = this;
    qInstallMessageHandler(&HouseRules::OnLog);
}

HouseRules::~HouseRules()
{
    // The handler goes first, because OnLog() uses s_Current without a check for null.
    qInstallMessageHandler(nullptr);
    s_Current = nullptr;
}

void HouseRules::Break(const QString& rule)
{
    if (!FuzzedValues::ArePossible()) BreakInAnyCase(rule);
}

void HouseRules::BreakInAnyCase(const QString& rule)
{
    if (m_Broken.isNull()) m_Broken = rule;
}

bool HouseRules::IsTroubled() const { return Frames::Time() - m_Mishaps.LastTrouble() < Aftermath; }

// The log

void HouseRules::OnLog(QtMsgType type, const QMessageLogContext&, const QString& line)
{
    if (type == QtDebugMsg && !line.startsWith("[UIManager]")) return;
    // The diary gets at most 1000 characters, but Judge() sees the whole line. Diary::Note()
    // prints without Qt's log, so the handler doesn't call itself.
    Diary::Note(QStringLiteral("    log: ") + line.left(1000));
    s_Current->Judge(type, line);
}

void HouseRules::Judge(QtMsgType type, const QString& line)
{
    // These messages are faults of the program, which no mishap excuses.
    static const QRegularExpression mistake("qrc:/|file:/|TypeError|ReferenceError|QObject::|QML |"
                                            "^Final member|^\\[Animator\\]|^\\[Track\\]|^Tween |"
                                            "null sound|more unload than load|SetMenu is not allowed");
    if (line.contains(mistake)) return Break("The program makes a mistake: " + line);
    if (line.startsWith("[UserProfile] Logging out with flag: None")) {
        // One permission covers one logout: it is used up here, and Check() renews it in each
        // frame within 30 seconds of a mishap.
        if (!m_MayLogOut) Break("The player is logged out for nothing.");
        m_MayLogOut = false;
    } else if (type == QtCriticalMsg && !IsTroubled() && !line.startsWith("400 - ")) {
        // The server may refuse what a player writes. A refused payment ends in a logout, which is checked
        // above.
        Break("An error without a mishap: " + line);
    }
}

void HouseRules::Check()
{
    if (IsTroubled()) m_MayLogOut = true;
    if (!IsAtHomeAndQuiet()) m_QuietSince = Frames::Time();
    if (Frames::Time() < m_NextLook) return;
    m_NextLook = Frames::Time() + 1;
    CheckTexts();
    CheckButtons();
    CheckThatSomethingReacts();
    CheckNumbers();
    CheckWhatIsLeftBehind();
    if (const QString& fault = m_Match.Check(IsTroubled()); !fault.isEmpty()) Break(fault);
}

void HouseRules::CheckTexts()
{
    // Finds a translation key that is shown as it is, such as title_wallet_mismatch, and a
    // placeholder that was never filled in, such as {AMOUNT}. A plain word has no underscore and
    // passes.
    static const QRegularExpression unfinished(R"(^[a-z]+(_[a-z0-9]+)+(\[.*\])?$|\{[A-Z0-9_]+\})");
    QString seen;
    for (const QQuickText* const text : Sight::Texts(m_Window)) {
        if (text->text().contains(unfinished))
            Break(QStringLiteral("A text isn't finished: %1 %2").arg(Sight::NameOf(text), text->text()));
        if (text->text() == StringHelper::Translate("title_wallet_mismatch"))
            Break("The player reads that the wallet was wrong.");
        seen += text->text() + u'\n';
    }
    // Digits don't count, for clocks change by themselves.
    static const QRegularExpression digits("[0-9۰-۹]+");
    seen.remove(digits);
    if (std::exchange(m_Seen, seen) != seen) m_LastChange = Frames::Time();
}

/// True if a button has texts, but all of them are empty, and there is no picture either.
static bool IsEmpty(const QQuickItem* button)
{
    int texts = 0;
    const std::function<bool(const QQuickItem*)> isBlank = [&](const QQuickItem* item) {
        if (!item->isVisible()) return true;
        if (const auto* const text = qobject_cast<const QQuickText*>(item)) {
            ++texts;
            if (!text->text().trimmed().isEmpty()) return false;
        }
        const auto* const picture = qobject_cast<const QQuickImageBase*>(item);
        if (picture || qobject_cast<const RemotePicture*>(item)) return false;
        // Goes through the children as well, so one visible picture or filled text anywhere inside
        // is enough. An item without children is blank.
        return std::ranges::all_of(item->childItems(), isBlank);
    };
    // Without the count, a button that has neither texts nor pictures would be reported too.
    return isBlank(button) && texts > 0;
}

void HouseRules::CheckButtons()
{
    for (const QQuickItem* const item : Sight::Touchables(m_Window))
        if (qobject_cast<const BaseButton*>(item) && IsEmpty(item))
            Break("A button is empty: " + Sight::NameOf(item));
}

void HouseRules::CheckThatSomethingReacts()
{
    // A generator of its own with a fixed seed, so this look takes no numbers from the sequence
    // that drives the player.
    QRandomGenerator random(1);
    const auto items = Sight::Touchables(m_Window);
    if (std::ranges::any_of(items, [&](auto* item) { return Sight::PlaceOn(item, random).has_value(); }))
        m_LastTouchable = Frames::Time();
    // Both waits also start anew with a mishap. After trouble at second 200 nothing is reported
    // before second 290, even if the screen last changed at 150.
    const double begin = std::max(0., m_Mishaps.LastTrouble()) + Patience;
    if (Frames::Time() > std::max(m_LastTouchable + Patience, begin))
        BreakInAnyCase("There is nothing to touch any more.");
    if (Frames::Time() > std::max(m_LastChange + Patience, begin)) BreakInAnyCase("Nothing reacts any more.");
}

// On the home screen

bool HouseRules::IsAtHomeAndQuiet() const
{
    // A scenario's copy of the player has a wallet of its own.
    if (TutorialFlags::Running) return false;
    const UIManager* const manager = UIManager::Instance();
    return UserProfile::Current() && manager->CurrentMenu() && manager->PopupCount() == 0 &&
           manager->CurrentMenu()->objectName() == "HomeMenu" && manager->MenuStack().size() == 1 &&
           !LiveObjects::IsAnswerAwaited();
}

/// A token that the player doesn't have yet is shown as 0.
static bool LookAlike(const WalletDTO& a, const WalletDTO& b)
{
    return std::ranges::all_of(AllResources,
                               [&](auto type) { return a.GetAmount(type) == b.GetAmount(type); });
}

void HouseRules::CheckNumbers()
{
    // Coins may still fly.
    constexpr double settled = 8;
    // Check() resets m_QuietSince in each frame without a quiet home screen, so eight quiet
    // seconds also mean that there is a current profile, which the code below uses without a
    // check.
    const bool isAsked = Frames::Time() - m_QuietSince >= settled && Frames::Time() > m_Mishaps.LastTrouble();
    if (!isAsked) return;
    const auto answer = m_Server.Send("GET", "/api/v1/economy/wallet", {},
                                      "Authorization: " + UserSession::Authorization().toUtf8() + "\r\n");
    if (answer.Status != 200) return;
    const auto server = JsonHelper::DeserializeUTF8<WalletDTO>(answer.Body);
    const WalletDTO& local = *UserProfile::Current()->Economy->Wallet;
    const WalletDTO& shown = *EconomyBar::Instance()->State()->Wallet;
    if (server != local || !LookAlike(server, shown))
        Break(QStringLiteral("The wallets differ. Server: %1, local: %2, shown: %3")
                  .arg(JsonHelper::Serialize(server), JsonHelper::Serialize(local),
                       JsonHelper::Serialize(shown)));
}

void HouseRules::CheckWhatIsLeftBehind()
{
    constexpr double settled = 1;
    if (Frames::Time() - m_QuietSince < settled) {
        // A popup or a waiting call doesn't end the visit; only another menu, or none, does. So
        // objects are counted once per visit.
        m_WasHome = m_WasHome && UIManager::Instance()->CurrentMenu() &&
                    UIManager::Instance()->CurrentMenu()->objectName() == "HomeMenu";
        return;
    }
    if (std::exchange(m_WasHome, true)) return;
    // Some menus are kept, so only visits with the same menus are compared.
    const auto objects = LiveObjects::Count();
    QByteArray screens;
    for (const auto& [type, count] : objects)
        if (type.contains("Menu")) screens += type + ' ' + QByteArray::number(count) + ' ';
    for (const auto& [type, count] : objects) {
        // Looking up the name of a new object creates one of these.
        if (type == "QQmlContext") continue;
        auto& [last, rises] = m_AtHome[screens][type];
        const bool isFirst = last == 0;
        // The first count only sets the start. Counts of 5, 6, 7, 7 give 0, 1, 2, 0 rises: one
        // visit without growth starts the series again. Eight rises in a row need at least nine
        // visits.
        rises = count > last && !isFirst ? rises + 1 : 0;
        last = count;
        constexpr int enough = 8;
        if (rises == enough) Break(QStringLiteral("With every way home there are more: ") + type);
    }
}

}
