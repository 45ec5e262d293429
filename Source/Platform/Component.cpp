#include "Component.h"

#include "Log.h"
#include "SceneChange.h"

namespace OlvexApp {

Component::Component(QQuickItem* parent)
    : QQuickItem(parent),
      m_Start(FramePhase::Start, {this, &Component::BeginFirstFrame})
{
    m_Update.emplace(FramePhase::Update, Handler<>(this, &Component::OnUpdate));
    m_LateUpdate.emplace(FramePhase::Late, Handler<>(this, &Component::OnLateUpdate));
}

Component::~Component() { m_Routines.StopAll(); }

RoutineHandle Component::StartRoutine(Routine routine)
{
    if (isVisible() && !m_IsDestroyed) return m_Routines.Start(std::move(routine));
    Log::Warning(QStringLiteral("[%1] A hidden component runs no routine.")
                     .arg(QString::fromLatin1(metaObject()->className())));
    return {};
}

void Component::itemChange(ItemChange change, const ItemChangeData& data)
{
    QQuickItem::itemChange(change, data);
    // Hiding a component that isn't active needs no hooks.
    const bool isNews = change == ItemVisibleHasChanged && (m_IsActive || isVisible());
    if (isNews && !SceneChange::Note(this)) m_Start.TurnOn();
}

// `Instantiate` and `AddComponent` run the hooks at once. Components that QML creates by itself, such as a
// repeater's new items, get theirs in the next `FramePhase::Start`.
void Component::componentComplete()
{
    QQuickItem::componentComplete();
    // QML gives the items in a list property a parent, but no parent item.
    if (!parentItem()) setParentItem(qobject_cast<QQuickItem*>(parent()));
    m_Start.TurnOn();
}

Component* Component::ParentComponent() const
{
    for (QQuickItem* parent = parentItem(); parent; parent = parent->parentItem()) {
        if (Component* const component = qobject_cast<Component*>(parent)) return component;
    }
    return nullptr;
}

void Component::Create()
{
    if (m_IsCreated || !isVisible()) return;
    if (Component* const parent = ParentComponent()) parent->Create();
    // The parent's hook may have done it, or hidden or destroyed this child.
    if (m_IsCreated || m_IsDestroyed || !isVisible()) return;
    m_IsCreated = true;
    Call(&Component::OnCreated);
}

void Component::FollowVisibility()
{
    if (!isVisible()) return Disable();
    if (m_IsActive) return;
    if (Component* const parent = ParentComponent()) parent->FollowVisibility();
    Create();
    if (!m_IsActive && !m_IsDestroyed && isVisible()) Enable();
}

void Component::Enable()
{
    m_IsActive = true;
    if (m_IsStarted) {
        TurnOnUpdates();
    } else {
        m_Start.TurnOff();
        m_Start.TurnOn();
    }
    Call(&Component::OnEnabled);
    if (m_IsStarted && m_IsActive) Call(&Component::OnShown);
}

void Component::BeginFirstFrame()
{
    // A component that is enabled here gets `OnStarted` later in the same phase, after its parents.
    if (m_IsActive != isVisible()) return FollowVisibility();
    if (!m_IsActive || m_IsStarted) return;
    m_IsStarted = true;
    TurnOnUpdates();
    Call(&Component::OnStarted);
    if (m_IsActive) Call(&Component::OnShown);
}

void Component::TurnOnUpdates()
{
    if (m_Update) m_Update->TurnOn();
    if (m_LateUpdate) m_LateUpdate->TurnOn();
}

void Component::Disable()
{
    m_Routines.StopAll();
    if (!std::exchange(m_IsActive, false)) return;
    if (m_Update) m_Update->TurnOff();
    if (m_LateUpdate) m_LateUpdate->TurnOff();
    Call(&Component::OnDisabled);
}

void Component::End()
{
    if (std::exchange(m_IsDestroyed, true)) return;
    Disable();
    if (m_IsCreated) Call(&Component::OnDestroyed);
}

void Component::Call(void (Component::*hook)())
{
    try {
        (this->*hook)();
    } catch (...) {
        Log::CurrentException();
    }
}

}
