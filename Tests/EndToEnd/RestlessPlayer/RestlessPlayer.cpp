/*
 * Runs a simulated player one step a frame: the touches under way move on, and once a rest is
 * over, a free thumb starts something new. An act is a key press, some typing, or a touch on an
 * item that ChooseTarget picks. That choice learns from its own results: it compares what is on
 * the screen with what was there at its last call, and makes a kind of item less likely when
 * touching it has changed nothing. All chances come from one shared generator, so the order of the
 * draws decides how a run goes.
 */
#include "RestlessPlayer.h"

#include "Diary.h"
#include "FrameProfiler.h"
#include "Sight.h"

#include <QKeyEvent>

#include <private/qquicktextinput_p.h>

#include <cmath>

namespace OlvexApp {

RestlessPlayer::RestlessPlayer(QQuickWindow& window, ServerControl& server, HouseRules& rules,
                               QRandomGenerator& random)
    : m_Window(window),
      m_Server(server),
      m_Random(random),
      m_Thumbs(window, rules, random)
{}

void RestlessPlayer::Play()
{
    // Comes before the rest is checked, because a drag has to go on while the player rests.
    m_Thumbs.Move();
    if (m_Rest-- > 0) return;
    if (!m_Thumbs.IsBusy(0)) {
        Act(0);
    } else if (!m_Thumbs.IsBusy(1) && Happens(0.2)) {
        // The second thumb acts on its own only if there is no dragged list to join.
        if (!m_Thumbs.Join()) Act(1);
    }
    // Most of the time quickly, and now and then slowly enough for everything to come to rest.
    m_Rest = Happens(m_IsPatient ? 0.6 : 0.05) ? m_Random.bounded(60, 400) : m_Random.bounded(2, 30);
}

void RestlessPlayer::Act(int finger)
{
    // The chances follow one another: 4% go back, and 3% of the other 96% press the focused item.
    if (Happens(0.04)) return GoBack();
    if (Happens(0.03)) return PressTheFocused();
    if (qobject_cast<QQuickTextInput*>(m_Window.activeFocusItem()) && Happens(0.6)) return Type();

    const auto target = ChooseTarget();
    if (!target) return;
    const auto& [name, place] = *target;
    // The longer taps change nothing, the likelier the player drags.
    if (Happens(std::min(0.1 + 0.03 * m_FruitlessActs, 0.7))) {
        // This second call finds the screen as the first one left it. So it also raises
        // m_FruitlessActs, and the item to be dragged counts as touched in vain.
        if (const auto goal = ChooseTarget())
            m_Thumbs.Touch(finger, "drags " + name + " to " + goal->first, place, goal->second,
                           m_Random.bounded(5, 25));
        return;
    }
    // One draw decides between three ways: 83% tap, 6% hold, and the remaining 11% swipe to
    // anywhere in the window.
    const double way = m_Random.generateDouble();
    if (way < 0.83) return m_Thumbs.Touch(finger, "taps " + name, place, place, m_Random.bounded(1, 4));
    if (way < 0.89) return m_Thumbs.Touch(finger, "holds " + name, place, place, m_Random.bounded(15, 60));
    const QPointF to(m_Random.bounded(m_Window.width()), m_Random.bounded(m_Window.height()));
    m_Thumbs.Touch(finger, "swipes from " + name, place, to, m_Random.bounded(2, 15));
}

// What to touch

/// Leaves out the caption, so that all cards of a list are of one kind.
static QString KindOf(const QString& name)
{
    // Buttons named only after their class keep the caption, or all those of a screen would be one
    // kind.
    return name.contains("/BaseButton") ? name : name.section(u'«', 0, 0);
}

std::optional<std::pair<QString, QPointF>> RestlessPlayer::ChooseTarget()
{
    const auto items = Sight::Touchables(m_Window);
    // Items of the last look may be destroyed by now, so these pointers are only compared, never
    // followed.
    const auto before = std::exchange(m_LastSeen, items);
    m_FruitlessActs = before == items ? m_FruitlessActs + 1 : 0;
    // A kind known at 5 gets 6 when it is touched, and 22 if the screen then stays the same. Its
    // chance falls to less than a quarter.
    if (before == items) m_Known[m_LastTouched] = 2 * m_Known[m_LastTouched] + 10;
    // The map is sorted, so that in a repeated run each kind gets the same random number.
    std::map<QString, std::vector<QQuickItem*>> kinds;
    for (QQuickItem* const item : items) kinds[KindOf(Sight::NameOf(item))].push_back(item);
    constexpr double indifference = 1000;
    // From 1 to nearly 1000, spread evenly over the powers: a draw of 0.5 gives about 32.
    for (const auto& [kind, items] : kinds)
        if (!m_Known.contains(kind)) m_Known[kind] = std::pow(indifference, m_Random.generateDouble());
    constexpr int enough = 8;
    // After eight looks at the same screen, waiting hasn't helped, and the patience ends.
    m_IsPatient = kinds.size() < 3 && m_FruitlessActs < enough;
    if (m_IsPatient && Happens(0.7)) return {};
    const auto interest = [&](const auto& kind) {
        // The first item stands for its whole kind. A new kind known at 20 is as attractive as an
        // old one known at 4.
        const bool isNew = std::ranges::find(before, kind.second.front()) == before.end();
        return (isNew ? 5 : 1) / m_Known[kind.first];
    };
    // Each kind gets a share of the sum as large as its interest. With interests of 1 and 3, a
    // draw of 0.5 gives 2, which goes beyond the first kind and so chooses the second. The last
    // kind is never passed, whatever the rounding. Each failed round removes an item, so the loop
    // ends.
    while (!kinds.empty()) {
        double luck = 0;
        for (const auto& kind : kinds) luck += interest(kind);
        luck *= m_Random.generateDouble();
        auto chosen = kinds.begin();
        while (std::next(chosen) != kinds.end() && (luck -= interest(*chosen)) > 0) ++chosen;

        const QQuickItem* const item = chosen->second[m_Random.bounded(int(chosen->second.size()))];
        if (const auto place = Sight::PlaceOn(item, m_Random)) {
            m_LastTouched = chosen->first;
            ++m_Known[m_LastTouched];
            return std::pair(Sight::NameOf(item), *place);
        }
        std::erase(chosen->second, item);
        if (chosen->second.empty()) kinds.erase(chosen);
    }
    return {};
}

// Keys

void RestlessPlayer::Press(int key, const QString& text)
{
    const FrameProfiler::Work work;
    for (const QEvent::Type type : {QEvent::KeyPress, QEvent::KeyRelease}) {
        QKeyEvent event(type, key, {}, text);
        // Delivers the event at once, so it may live on the stack.
        QCoreApplication::sendEvent(&m_Window, &event);
    }
    m_Thumbs.AllowPressedLook();
}

void RestlessPlayer::GoBack()
{
    Diary::Note("goes back");
    Press(Qt::Key_Back);
}

/// Without Tab, the focus is on what was touched last, even if something covers it by now.
void RestlessPlayer::PressTheFocused()
{
    if (Happens(0.5)) {
        Diary::Note("presses Tab");
        Press(Qt::Key_Tab);
    }
    const int key = Happens(0.5) ? Qt::Key_Return : Qt::Key_Space;
    Diary::Note(key == Qt::Key_Return ? "presses Enter" : "presses Space");
    Press(key);
}

QString RestlessPlayer::SomethingToWrite()
{
    const auto codes = m_Server.Codes();
    if (!codes.empty() && Happens(0.5))
        return QString::number(std::next(codes.begin(), m_Random.bounded(int(codes.size())))->second);
    // Seven digits with leading zeros: 42 becomes 09120000042.
    if (Happens(0.4)) return QStringLiteral("0912%1").arg(m_Random.bounded(10'000'000), 7, 10, QChar('0'));
    const QStringList texts{QString::number(m_Random.bounded(5, 90)),
                            QString::number(m_Random.bounded(10'000, 100'000)),
                            "سارا",
                            "بازیکن ۱۲",
                            "<b>Sara</b>",
                            QString(300, 'x'),
                            " "};
    return texts[m_Random.bounded(int(texts.size()))];
}

void RestlessPlayer::Type()
{
    // Act has just checked the type of the focused item.
    auto* const field = static_cast<QQuickTextInput*>(m_Window.activeFocusItem());
    if (Happens(0.5)) field->selectAll();
    const QString text = SomethingToWrite();
    Diary::Note("types " + text.left(20));
    // Each letter goes to whatever has the focus by then, which may no longer be the field.
    for (const QChar letter : text) Press(0, letter);
    if (Happens(0.3)) Press(Qt::Key_Return);
}

}
