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
    // Whoever is hidden before its life begins has nothing to end.
    const bool isNews = change == ItemVisibleHasChanged && (m_IsActive || isVisible());
    if (isNews && !SceneChange::Note(this)) m_Start.TurnOn();
}

// Whoever built the component lets it live at once. The parts that QML adds on its own, a repeater's new
// items for instance, are left to the next frame.
void Component::componentComplete()
{
    QQuickItem::componentComplete();
    // What a template puts into a list, QML gives an owner, but no place in the picture.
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
}

void Component::BeginFirstFrame()
{
    // Whoever is enabled here comes again in the same phase, behind its parents.
    if (m_IsActive != isVisible()) return FollowVisibility();
    if (!m_IsActive || m_IsStarted) return;
    m_IsStarted = true;
    TurnOnUpdates();
    Call(&Component::OnStarted);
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
