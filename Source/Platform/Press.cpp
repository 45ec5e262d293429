#include "Press.h"

#include "Frames.h"
#include "Log.h"
#include "PointerHits.h"

#include <QMouseEvent>
#include <QQuickWindow>
#include <QTouchEvent>

#include <algorithm>

namespace OlvexApp {

/// In seconds. A finger that hasn't moved for so long rests.
static constexpr double RestTime = 0.1;
/// In seconds of game time. A second tap this soon isn't meant for what the first one has opened.
static constexpr double AccidentalTapTime = 0.4;

/// Follows all fingers by an event filter, since Qt notifies an item only of those that it still holds.
class Press::Watch : public QObject
{
public:
    static Watch* Instance()
    {
        static Watch instance;
        return &instance;
    }

protected:
    bool eventFilter(QObject*, QEvent* event) override
    {
        switch (event->type()) {
        case QEvent::MouseButtonPress: Follow(static_cast<QMouseEvent*>(event), QEventPoint::Pressed); break;
        case QEvent::MouseMove: Follow(static_cast<QMouseEvent*>(event), QEventPoint::Updated); break;
        case QEvent::MouseButtonRelease:
            Follow(static_cast<QMouseEvent*>(event), QEventPoint::Released);
            break;
        case QEvent::TouchBegin:
        case QEvent::TouchUpdate:
        case QEvent::TouchEnd:
            // Until the window has handled a touch, its `scenePosition` counts from the screen's corner.
            for (const QEventPoint& point : static_cast<QTouchEvent*>(event)->points())
                Follow(point.id(), point.state(), point.position());
            break;
        case QEvent::TouchCancel:
            ForEach([](const Press& press) { return press.m_Number != Mouse; },
                    [](Press& press) { press.End(); });
            break;
        default: break;
        }
        return false;
    }

private:
    static void Follow(const QMouseEvent* event, QEventPoint::State state)
    {
        const bool isOtherButton = event->button() != Qt::LeftButton && state != QEventPoint::Updated;
        if (!isOtherButton) Follow(Mouse, state, event->scenePosition());
    }

    static void Follow(int finger, QEventPoint::State state, QPointF position)
    {
        const auto follow = [&](Press& press) {
            switch (state) {
            // Another window must have received the release.
            case QEventPoint::Pressed: return press.End();
            case QEventPoint::Updated: return press.Move(position);
            case QEventPoint::Released: return press.Lift(position);
            default: return;
            }
        };
        ForEach([finger](const Press& press) { return press.m_Number == finger; }, follow);
    }
};

std::vector<std::shared_ptr<Press>>& Press::All()
{
    static std::vector<std::shared_ptr<Press>> all;
    return all;
}

/// What lies behind comes first: a list that takes the finger does so before something in it begins a drag.
template <class Condition, class Action>
void Press::ForEach(Condition condition, Action action)
{
    // The action may end presses, or begin some.
    const std::vector<std::shared_ptr<Press>> presses(All().rbegin(), All().rend());
    for (const std::shared_ptr<Press>& press : presses) {
        if (condition(*press)) action(*press);
    }
}

Press::Press(PointerItem* item, int finger, QPointF position)
    : m_Number(finger),
      m_Finger{position, position},
      m_Item(item),
      m_IsTap(!IsAccidentalTap(item->window(), position))
{}

void Press::Begin(PointerItem* item, int finger, QPointF position)
{
    // When a second finger comes down, Qt reports it to the item twice.
    const bool isKnown = std::any_of(All().begin(), All().end(), [=](const std::shared_ptr<Press>& press) {
        return press->m_Item == item && press->m_Number == finger;
    });
    if (isKnown) return;
    item->window()->installEventFilter(Watch::Instance());
    const std::shared_ptr<Press> press(new Press(item, finger, position));
    All().push_back(press);
    press->Call(item, &PointerItem::OnPressed);
}

void Press::Cancel(const PointerItem* item)
{
    ForEach([item](const Press& press) { return press.m_Item == item; }, [](Press& press) { press.End(); });
}

template <class Condition>
void Press::LeaveAll(Condition isLeft)
{
    const auto leave = [&](Press& press) {
        if (isLeft(press.m_Item)) press.Release();
        if (isLeft(press.m_Finger.Dragged)) press.EndDrag();
        if (isLeft(press.m_Below)) press.LeaveBelow();
    };
    ForEach([](const Press&) { return true; }, leave);
}

void Press::Leave(const PointerItem* item)
{
    LeaveAll([item](const PointerItem* one) { return one == item; });
}

void Press::GiveUpDrag(const PointerItem* item)
{
    ForEach([item](const Press& press) { return press.m_Finger.Dragged == item; },
            [](Press& press) { press.EndDrag(); });
}

void Press::Move(QPointF position)
{
    if (position == m_Finger.Position) return;
    m_Finger.Movement = position - m_Finger.Position;
    m_Finger.Position = position;
    m_LastMove = Frames::RealTime();

    Call(m_Item, &PointerItem::OnMoved);
    if (!m_HasDragged) LookForDrag();
    Call(m_Finger.Dragged, &PointerItem::OnDragged);
    LookBelow();
}

void Press::LookForDrag()
{
    // The item behind one that passes the finger on has a press of its own.
    const bool isAlone = m_Item && m_Item->PassesOn;
    for (PointerItem* item = m_Item; item; item = isAlone ? nullptr : item->Below()) {
        const bool hasRefused = std::find(m_Refusing.begin(), m_Refusing.end(), item) != m_Refusing.end();
        if (hasRefused || !item->IsDrag(m_Finger)) continue;
        if (Call(item, &PointerItem::OnDragBegan)) return Drag(item);
        m_Refusing.push_back(item);
    }
}

/// The items inside the dragged one lose the finger to it.
void Press::Drag(PointerItem* item)
{
    m_HasDragged = true;
    m_Finger.Dragged = item;
    if (m_Item != item) Release();
    const auto giveWay = [this, item](Press& press) {
        press.m_IsTap = false;
        if (&press != this && item->isAncestorOf(press.m_Item)) press.End();
    };
    ForEach([this](const Press& press) { return press.m_Number == m_Number; }, giveWay);
}

/// The frontmost item that doesn't pass the finger on to the items behind it.
static PointerItem* FrontHit(const QQuickItem* except, QPointF place)
{
    const std::vector<PointerItem*> hits = PointerHits(except, place, except);
    const auto front = std::find_if(hits.begin(), hits.end(), [](auto* item) { return !item->PassesOn; });
    return front == hits.end() ? nullptr : *front;
}

void Press::LookBelow()
{
    const PointerItem* const dragged = m_Finger.Dragged;
    if (!dragged || !dragged->m_CanBeDropped) return;
    PointerItem* const front = FrontHit(dragged, m_Finger.Position);
    for (PointerItem* item = front; item; item = item->Below()) {
        if (item == m_Below) return;
    }
    LeaveBelow();
    for (PointerItem* item = front; item && !m_Below; item = item->Below()) {
        if (Call(item, &PointerItem::OnDragEntered)) m_Below = item;
    }
}

namespace {

/// A tap to which an item has reacted.
struct Tap
{
    QPointer<const QQuickWindow> Window;
    QPointer<const PointerItem> Item;
    QPointF Place;
    double Time;
};

static std::vector<Tap> s_RecentTaps;
/// The number of a frame.
static std::int64_t s_LastBlind = -1;

}

void Press::IgnoreBlindTaps() { s_LastBlind = Frames::Count() + 1; }

/// Many players tap twice where once is enough. If what they have tapped is out of reach by then, the second
/// tap was not meant for what is there instead.
bool Press::IsAccidentalTap(const QQuickWindow* window, QPointF place)
{
    const double fingertip = window->height() / 16.;
    bool isAccidental = Frames::Count() <= s_LastBlind;
    const auto isOver = [&](const Tap& tap) {
        if (Frames::Time() - tap.Time > AccidentalTapTime) return true;
        if (tap.Window != window || QLineF(tap.Place, place).length() > fingertip) return false;
        const bool isStillThere = tap.Item && IsHit(tap.Item, tap.Place);
        isAccidental |= !isStillThere;
        return isStillThere;
    };
    std::erase_if(s_RecentTaps, isOver);
    return isAccidental;
}

void Press::Forget(const QQuickItem* object)
{
    const auto isInside = [object](const PointerItem* item) {
        return item && (item == object || object->isAncestorOf(item));
    };
    LeaveAll(isInside);
    QQuickItem* const focused = object->window() ? object->window()->activeFocusItem() : nullptr;
    if (isInside(qobject_cast<PointerItem*>(focused))) focused->setFocus(false);
    for (Tap& tap : s_RecentTaps)
        if (isInside(tap.Item)) tap.Item = nullptr;
}

void Press::Lift(QPointF position)
{
    Move(position);
    if (Frames::RealTime() - m_LastMove > RestTime) m_Finger.Movement = {};

    const QPointer<PointerItem> item = m_Item;
    Release();
    if (item && m_IsTap && IsHit(item, m_Finger.Position)) {
        // The tap is noted first, because `OnTapped` may already call `Forget`.
        s_RecentTaps.push_back({item->window(), item.data(), m_Finger.Position, Frames::Time()});
        if (!Call(item.get(), &PointerItem::OnTapped)) s_RecentTaps.pop_back();
    }
    Call(m_Below, &PointerItem::OnDropped);
    End();
}

void Press::End()
{
    Release();
    EndDrag();
    std::erase_if(All(), [this](const std::shared_ptr<Press>& press) { return press.get() == this; });
}

void Press::Release() { Call(std::exchange(m_Item, nullptr), &PointerItem::OnReleased); }

void Press::EndDrag()
{
    LeaveBelow();
    Call(std::exchange(m_Finger.Dragged, nullptr), &PointerItem::OnDragEnded);
}

void Press::LeaveBelow() { Call(std::exchange(m_Below, nullptr), &PointerItem::OnDragLeft); }

/// Qt's event loop must not see an exception.
template <class Result>
Result Press::Call(PointerItem* item, Result (PointerItem::*hook)(const Finger&))
{
    if (!item) return Result();
    try {
        return (item->*hook)(m_Finger);
    } catch (...) {
        Log::CurrentException();
        return Result();
    }
}

}
