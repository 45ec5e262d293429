/*
 * Spreads each touch over several frames: Touch presses and stores the plan, Move leads the finger
 * along it, and Lift ends it or prepares a second tap. FramesLeft keeps a thumb busy through all
 * of this, also in the pause between two taps. On the way, two rules are checked: a second tap
 * must not pay for something that wasn't there at the first, and nothing may stay pressed once the
 * fingers are gone.
 */
#include "Thumbs.h"

#include "Account/UserProfile.h"
#include "Diary.h"
#include "FrameProfiler.h"
#include "PointerHits.h"
#include "Press.h"
#include "Sight.h"
#include "Widgets/BaseButton.h"
#include "Widgets/ScrollView.h"

namespace OlvexApp {

Thumbs::Thumbs(QQuickWindow& window, HouseRules& rules, QRandomGenerator& random)
    : m_Window(window),
      m_Rules(rules),
      m_Random(random)
{}

void Thumbs::Move()
{
    for (const int finger : {0, 1}) Move(finger);
    const bool isTouched = m_Thumbs[0].IsDown || m_Thumbs[1].IsDown;
    m_FreeFrames = isTouched ? 0 : m_FreeFrames + 1;
    // On average once in 250 frames with a finger down.
    if (isTouched && Happens(0.004)) LoseTouches();
    constexpr int settled = 6;
    // Equality makes this one check for each time without fingers. A pause between two taps may be
    // long enough for it, too.
    if (m_FreeFrames == settled) CheckThatNothingIsHeld();
}

void Thumbs::Touch(int finger, const QString& how, QPointF from, QPointF to, int frames)
{
    const FrameProfiler::Work work;
    Diary::Note(finger == 0 ? how : "second thumb " + how);
    const bool isTap = from == to && frames < 4;
    // 0.05 to 0.35 seconds.
    const int pause = isTap && Happens(0.25) ? m_Random.bounded(2, 11) : 0;
    // What lies there is noted before the press, which may already change the screen. The flags
    // left out start as false.
    m_Thumbs[std::size_t(finger)] = {from, to, frames, frames, pause, ThingsAt(from)};
    m_Touches.Press(finger, from);
    m_Thumbs[std::size_t(finger)].IsDown = true;
}

void Thumbs::Move(int finger)
{
    const FrameProfiler::Work work;
    Thumb& thumb = m_Thumbs[std::size_t(finger)];
    if (thumb.FramesLeft == 0) return;
    // Frames are left but the finger is up, so this is the pause between two taps.
    if (!thumb.IsDown) {
        if (--thumb.Pause == 0) TapAgain(finger);
        return;
    }
    // With 5 frames, the finger is at 0.2, 0.4, 0.6 and 0.8 of the way, and the fifth step lifts
    // it at the end.
    const double done = 1 - double(--thumb.FramesLeft) / thumb.Frames;
    if (thumb.FramesLeft == 0) return Lift(finger);
    if (thumb.From != thumb.To) m_Touches.Move(finger, thumb.From + done * (thumb.To - thumb.From));
}

// Two taps

Thumbs::Things Thumbs::ThingsAt(QPointF place) const
{
    Things things;
    // Things holds guarded pointers. An item destroyed between two taps becomes null, and can't be
    // mistaken for a new one at the same address.
    for (PointerItem* const hit : PointerHits(m_Window.contentItem(), place)) things.push_back(hit);
    return things;
}

void Thumbs::TapAgain(int finger)
{
    Thumb& thumb = m_Thumbs[std::size_t(finger)];
    Diary::Note("  and once more");
    thumb.IsDown = thumb.IsSecondTap = true;
    m_Touches.Press(finger, thumb.From);
}

/// How much the player has of each resource.
static std::vector<int> Savings()
{
    const auto player = UserProfile::Current();
    // The empty list leaves Lift nothing to compare when nobody is signed in.
    if (!player) return {};
    std::vector<int> savings;
    for (const auto resource : {EResourceType::Gem, EResourceType::Gold, EResourceType::TokenA,
                                EResourceType::TokenB, EResourceType::TokenC})
        savings.push_back(player->Economy->Wallet->GetAmount(resource));
    return savings;
}

void Thumbs::Lift(int finger)
{
    Thumb& thumb = m_Thumbs[std::size_t(finger)];
    thumb.IsDown = false;
    if (!thumb.IsSecondTap) {
        m_Touches.Lift(finger, thumb.To);
        // Keeps the thumb busy during the pause, and lets the second tap last as long as the
        // first.
        if (thumb.Pause > 0) thumb.FramesLeft = thumb.Frames;
        return;
    }
    // The item and its name are looked up before the finger is lifted, because that may destroy
    // the item.
    const Things things = ThingsAt(thumb.To);
    const auto front = things.empty() ? nullptr : things.front();
    const QString name = front ? Sight::NameOf(front) : QString();
    const bool isNew = front && std::ranges::count(thumb.Seen, front) == 0;
    const std::vector<int> before = Savings();
    m_Touches.Lift(finger, thumb.To);
    const std::vector<int> after = Savings();
    // If a popup has opened under the finger and its button takes 10 of 50 gems, the rule is
    // broken. A button that was there at the first tap may take them. Only what is paid during the
    // lift itself counts.
    for (std::size_t i = 0; i < std::min(before.size(), after.size()); ++i)
        if (isNew && after[i] < before[i]) m_Rules.Break("The second of two taps pays: " + name);
}

// Lists

static const ScrollView* ListAt(const QQuickWindow& window, QPointF place)
{
    // The finger usually hits something inside the list, so the search goes up through the
    // parents.
    for (const QQuickItem* item : PointerHits(window.contentItem(), place))
        for (; item; item = item->parentItem())
            if (const auto* const list = qobject_cast<const ScrollView*>(item)) return list;
    return nullptr;
}

bool Thumbs::Join()
{
    const Thumb& first = m_Thumbs[0];
    // The first thumb must be dragging, not tapping or holding.
    if (!first.IsDown || first.From == first.To || IsBusy(1)) return false;
    const QPointF beside = first.From + QPointF(m_Random.bounded(-200, 200), m_Random.bounded(-200, 200));
    const ScrollView* const list = ListAt(m_Window, first.From);
    if (!list || ListAt(m_Window, beside) != list) return false;
    // One time out of five, the thumbs pull against each other.
    const QPointF way = (first.To - first.From) * (Happens(0.8) ? 1 : -1);
    const auto onScreen = [this](QPointF place) {
        // In a window 400 wide, x stays between 0 and 399.
        return QPointF(std::clamp(place.x(), 0., m_Window.width() - 1.),
                       std::clamp(place.y(), 0., m_Window.height() - 1.));
    };
    Touch(1, "drags the same list", onScreen(beside), onScreen(beside + way), m_Random.bounded(3, 25));
    return true;
}

// The system

void Thumbs::LoseTouches()
{
    Diary::Note("  The system takes all fingers.");
    m_Touches.TakeAway();
    // Also cancels a second tap that is still to come.
    m_Thumbs = {};
}

void Thumbs::CheckThatNothingIsHeld()
{
    if (Press::IsUnderWay()) return m_Rules.Break("Something is held or dragged, and no finger is there.");
    // Only items that are shown and enabled are looked at, and the first that looks pressed is
    // reported.
    for (const QQuickItem* const item : Sight::Touchables(m_Window)) {
        const auto* const button = qobject_cast<const BaseButton*>(item);
        if (button && button->Look() == BaseButton::Pressed)
            return m_Rules.Break("No finger presses it: " + Sight::NameOf(item));
    }
}

}
