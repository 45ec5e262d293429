#pragma once

#include "FrameTick.h"
#include "Mortal.h"
#include "Routine.h"

#include <QQmlEngine>
#include <QQuickItem>

#include <optional>

namespace OlvexApp {

/// Base of every view class. A component is either a whole item, or a `Behaviour`: a child that adds
/// behaviour to its parent item. It lives from `Instantiate` or `AddComponent` to `Destroy` (Scene.h). The
/// hooks run in the order of their declaration. Code that opens a screen calls its `Init` between `OnEnabled`
/// and `OnStarted`. Exceptions from hooks are logged.
class Component : public QQuickItem, public Mortal
{
    Q_OBJECT
    QML_ANONYMOUS

public:
    explicit Component(QQuickItem* parent = nullptr);
    ~Component() override;

    /// The object that this component belongs to.
    virtual QQuickItem* Host() { return this; }

    /// True from the enabled hook to the disabled hook.
    bool IsActive() const { return m_IsActive; }

    /// True from `OnStarted` on, so false in the first `OnEnabled`.
    bool Started() const { return m_IsStarted; }

    /// Runs a routine until the component is disabled or destroyed. If the component is hidden, the routine
    /// doesn't start, and a warning is logged.
    RoutineHandle StartRoutine(Routine routine);

protected:
    /// Once, before the first `OnEnabled`, usually inside `Instantiate`. Parents come first.
    virtual void OnCreated() {}
    /// Each time the component becomes active. Parents come first.
    virtual void OnEnabled() {}
    /// Once, before the first active frame.
    virtual void OnStarted() {}
    /// Each time the component is shown: the first time after `OnStarted`, later after `OnEnabled`. So the
    /// caller's `Init` comes before the first call, but after all others.
    virtual void OnShown() {}

private:
    /// Once a frame while active, `OnUpdate` before the animators and `OnLateUpdate` after them. A class that
    /// doesn't override them runs these versions once: they turn the calls off to save time. They are private
    /// so that no override calls them.
    virtual void OnUpdate() { m_Update.reset(); }
    virtual void OnLateUpdate() { m_LateUpdate.reset(); }

protected:
    /// Each time the component stops being active. Children come first.
    virtual void OnDisabled() {}
    /// Once, when it is destroyed after having been created. Children come first.
    virtual void OnDestroyed() {}

    void itemChange(ItemChange change, const ItemChangeData& data) override;
    void componentComplete() override;

private:
    friend class SceneChange;
    friend void Destroy(QQuickItem* object);

    Component* ParentComponent() const;
    void Create();
    void FollowVisibility();
    void Enable();
    void Disable();
    void BeginFirstFrame();
    void TurnOnUpdates();
    void End();
    void Call(void (Component::*hook)());

    bool m_IsCreated = false;
    bool m_IsActive = false;
    bool m_IsStarted = false;
    bool m_IsDestroyed = false;
    FrameTick m_Start;
    std::optional<FrameTick> m_Update;
    std::optional<FrameTick> m_LateUpdate;
    RoutineHost m_Routines;
};

/// A component without a look of its own: a child of zero size that belongs to its parent item.
class Behaviour : public Component
{
    Q_OBJECT
    QML_ANONYMOUS

public:
    using Component::Component;
    QQuickItem* Host() override { return parentItem(); }
};

}
