#include "Widgets/BaseButton.h"

#include "Dispatcher.h"
#include "FrameWait.h"

namespace OlvexApp {

BaseButton::BaseButton(QQuickItem* parent) : Component(parent)
{
    setAcceptedMouseButtons(Qt::AllButtons);
    setAcceptHoverEvents(true);
    setActiveFocusOnTab(true);
}

void BaseButton::OnCreated() { m_OriginalScale = scale(); }

void BaseButton::OnDisabled()
{
    LetGo();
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
    if (IsGone() || OnClickThrottle.IsEmpty()) return;
    Dispatcher::Throttle(this, [this] { return OnClickThrottle.Start(this); });
}

void BaseButton::Invoke()
{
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
    if (!m_IsInteractable) return Disabled;
    if (m_IsHeld || m_IsSubmitted) return Pressed;
    if (m_HasKeyFocus) return Selected;
    return m_IsHovered ? Highlighted : Normal;
}

void BaseButton::Set(bool& flag, bool value)
{
    if (std::exchange(flag, value) != value) emit lookChanged();
}

void BaseButton::mousePressEvent(QMouseEvent* event)
{
    if (event->button() != Qt::LeftButton) return;
    forceActiveFocus(Qt::MouseFocusReason);
    Hold();
}

void BaseButton::mouseReleaseEvent(QMouseEvent* event)
{
    if (event->button() != Qt::LeftButton) return;
    const bool wasHeld = m_IsHeld;
    LetGo();
    // Its edge shrank away from under the finger, and is back now.
    if (wasHeld && contains(mapFromScene(event->scenePosition()))) PressFromInput();
}

// Follows the second of two quick presses. Whoever doesn't accept it loses the finger.
void BaseButton::mouseDoubleClickEvent(QMouseEvent* event) { event->accept(); }

// A list took over the finger in order to scroll.
void BaseButton::mouseUngrabEvent() { LetGo(); }

void BaseButton::Hold()
{
    if (!IsActive() || !m_IsInteractable) return;
    setScale(PushScale * m_OriginalScale);
    Set(m_IsHeld, true);
}

void BaseButton::LetGo()
{
    if (!m_IsHeld) return;
    setScale(m_OriginalScale);
    Set(m_IsHeld, false);
}

void BaseButton::hoverEnterEvent(QHoverEvent*) { Set(m_IsHovered, true); }

void BaseButton::hoverLeaveEvent(QHoverEvent*) { Set(m_IsHovered, false); }

void BaseButton::focusInEvent(QFocusEvent* event)
{
    Set(m_HasKeyFocus, event->reason() == Qt::TabFocusReason || event->reason() == Qt::BacktabFocusReason);
}

void BaseButton::focusOutEvent(QFocusEvent*) { Set(m_HasKeyFocus, false); }

void BaseButton::keyPressEvent(QKeyEvent* event)
{
    switch (event->key()) {
    case Qt::Key_Return:
    case Qt::Key_Enter:
    case Qt::Key_Select:
    case Qt::Key_Space: break;
    default: return event->ignore();
    }
    if (event->isAutoRepeat()) return;
    const LifeGuard life = LifeGuard::Of(this);
    PressFromInput();
    if (!life.IsGone() && IsActive() && m_IsInteractable) StartRoutine(ShowSubmit());
}

Routine BaseButton::ShowSubmit()
{
    Set(m_IsSubmitted, true);
    co_await FrameSeconds(FadeDuration / 1000.0, FrameClock::Real);
    Set(m_IsSubmitted, false);
}

// Qt's event loop must not see an exception.
void BaseButton::PressFromInput()
{
    try {
        Press();
    } catch (...) {
        Log::CurrentException();
    }
}

}
