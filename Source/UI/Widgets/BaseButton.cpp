/*
 * Turns taps, keys and calls from code into clicks, and derives the button's look from a few
 * flags. Taps and keys both end in Press(), which plays the sound and hands over to
 * OnClickInternal(); from there Invoke() runs the handlers, at once or debounced, and the
 * throttled handlers follow. Each change of a flag that Look() reads is announced by lookChanged,
 * so that the items inside can follow. Handlers may destroy the button, so code that runs after
 * them checks that it still exists.
 */
#include "Widgets/BaseButton.h"

#include "Dispatcher.h"
#include "FrameWait.h"

#include <QMatrix4x4>

namespace OlvexApp {

/// Shrinks an item towards its middle, whatever else turns and scales it.
class PushTransform : public QQuickTransform
{
public:
    PushTransform(QQuickItem* item, double scale) : m_Item(item), m_Scale(scale) { prependToItem(item); }

    void applyTo(QMatrix4x4* matrix) const override
    {
        const float x = m_Item->width() / 2, y = m_Item->height() / 2;
        // The last call acts first on a point: the middle goes to the origin, is scaled and goes
        // back. With width 100 and scale 0.9, the edges 0 and 100 land on 5 and 95.
        matrix->translate(x, y);
        matrix->scale(m_Scale, m_Scale);
        matrix->translate(-x, -y);
    }

private:
    const QQuickItem* m_Item;
    float m_Scale;
};

BaseButton::BaseButton(QQuickItem* parent) : PointerItem(parent) { setActiveFocusOnTab(true); }

void BaseButton::OnDisabled()
{
    PointerItem::OnDisabled();
    // Otherwise a button that is disabled during ShowSubmit() could come back looking pressed.
    Set(m_IsSubmitted, false);
}

void BaseButton::OnDestroyed() { RemoveAllOnClickHandlers(); }

void BaseButton::Press()
{
    if (!IsActive() || !m_IsInteractable) return;
    if (ClickSound) ClickSound->Play();
    OnClickInternal();
}

void BaseButton::OnClickInternal()
{
    if (DebounceInterval <= 0) {
        Invoke();
    } else {
        Dispatcher::Debounce(this, DebounceInterval / 1000.0, {this, &BaseButton::Invoke});
    }
    // Without debouncing, the handlers have already run here and may have ended the button's life.
    if (IsGone() || OnClickThrottle.IsEmpty()) return;
    Dispatcher::Throttle(this, [this] { return OnClickThrottle.Start(this); });
}

void BaseButton::Invoke()
{
    // Taken before the handlers run, since one of them may destroy the button. The template's
    // signal comes last, and is left out if a handler has called RemoveAllOnClickHandlers().
    const LifeGuard life = LifeGuard::Of(this);
    OnClick.Raise(this);
    if (!life.IsGone() && m_TemplateListens) emit clicked();
}

void BaseButton::RemoveAllOnClickHandlers()
{
    OnClick.Clear();
    OnClickThrottle.Clear();
    m_TemplateListens = false;
}

void BaseButton::SetInteractable(bool interactable) { Set(m_IsInteractable, interactable); }

BaseButton::ELook BaseButton::Look() const
{
    // The order is the priority: a held button that also has the focus looks Pressed, not
    // Selected.
    if (!m_IsInteractable) return Disabled;
    if (m_Push || m_IsSubmitted) return Pressed;
    if (m_ShowsFocus && hasActiveFocus()) return Selected;
    return m_IsHovered ? Highlighted : Normal;
}

void BaseButton::Set(bool& flag, bool value)
{
    // The flag has its new value before the signal goes out, so listeners that call Look() see the
    // new state.
    if (std::exchange(flag, value) != value) emit lookChanged();
}

void BaseButton::OnPressed(const Finger&)
{
    // A finger needs no focus mark, so the one left by the keyboard goes away.
    Set(m_ShowsFocus, false);
    if (TakesFocus) forceActiveFocus(Qt::MouseFocusReason);
    // Tab doesn't lead here, so it doesn't lead on from here, either.
    if (!activeFocusOnTab()) setFocus(false);
    if (!IsActive() || !m_IsInteractable) return;
    m_Push = std::make_unique<PushTransform>(this, PushScale);
    emit lookChanged();
}

void BaseButton::OnReleased(const Finger&)
{
    // No push exists if the button wasn't active or interactable when the finger came down.
    if (!m_Push) return;
    // Destroying the transform also takes it off the item, which returns to full size.
    m_Push.reset();
    emit lookChanged();
}

bool BaseButton::Reacts() const
{
    const bool hasHandlers =
        !OnClick.IsEmpty() || !OnClickThrottle.IsEmpty() ||
        (m_TemplateListens && isSignalConnected(QMetaMethod::fromSignal(&BaseButton::clicked)));
    return IsActive() && m_IsInteractable && hasHandlers;
}

bool BaseButton::OnTapped(const Finger&)
{
    // Asked before the press, because a handler may remove itself or disable the button.
    const bool reacts = Reacts();
    Press();
    return reacts;
}

void BaseButton::OnHovered(bool isHovered)
{
    PointerItem::OnHovered(isHovered);
    Set(m_IsHovered, isHovered);
}

Qt::CursorShape BaseButton::Cursor() const
{
    return activeFocusOnTab() && Reacts() ? Qt::PointingHandCursor : Qt::ArrowCursor;
}

void BaseButton::focusInEvent(QFocusEvent* event)
{
    // For any other reason, a finger is here, or the focus comes back from a popup or another window.
    m_ShowsFocus |= event->reason() == Qt::TabFocusReason || event->reason() == Qt::BacktabFocusReason;
    emit lookChanged();
}

void BaseButton::focusOutEvent(QFocusEvent*) { emit lookChanged(); }

void BaseButton::keyPressEvent(QKeyEvent* event)
{
    switch (event->key()) {
    case Qt::Key_Return:
    case Qt::Key_Enter:
    case Qt::Key_Select:
    case Qt::Key_Space: break;
    // Ignored keys go on to the parent item.
    default: return event->ignore();
    }
    // A key that is held down presses only once.
    if (event->isAutoRepeat()) return;
    // After a click, the player doesn't see that the keyboard would press this button again.
    m_ShowsFocus ? Submit() : Set(m_ShowsFocus, true);
}

void BaseButton::Submit()
{
    if (!IsWithinReach()) return;
    const LifeGuard life = LifeGuard::Of(this);
    try {
        Press();
    } catch (...) {
        // Exceptions must not reach Qt's event loop.
        Log::CurrentException();
    }
    // The press may have destroyed, hidden or disabled the button, and then there is nothing to
    // show.
    if (!life.IsGone() && IsActive() && m_IsInteractable) StartRoutine(ShowSubmit());
}

Routine BaseButton::ShowSubmit()
{
    Set(m_IsSubmitted, true);
    // Milliseconds become seconds: the default of 100 waits 0.1.
    co_await FrameSeconds(FadeDuration / 1000.0, FrameClock::Real);
    Set(m_IsSubmitted, false);
}

}
