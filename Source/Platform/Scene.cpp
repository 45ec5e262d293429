/*
 * Creates, moves, hides and destroys trees of items, and lets component hooks run only when the
 * tree has settled. Operations that alter the tree open a `SceneChange`; the components of a new
 * object are noted in it, parents first, and their hooks run when the collecting change ends.
 * Creation from a file first tries a prewarmed object and otherwise builds one from a cached
 * template.
 */
#include "Scene.h"

#include "Exceptions.h"
#include "FrameProfiler.h"
#include "PrewarmedObjects.h"
#include "SceneChange.h"

#include <QHash>
#include <QQmlComponent>

// Qt has no public API for an item's own visibility.
#include <private/qquickitem_p.h>

namespace OlvexApp {

using Components = std::vector<QPointer<Component>>;

// Lists parents before their children. The guarded pointers let callers skip a component that an
// earlier hook has deleted.
static void Collect(QQuickItem* object, Components& components)
{
    if (Component* const component = qobject_cast<Component*>(object)) components.push_back(component);
    const QList<QQuickItem*> children = object->childItems();
    for (QQuickItem* const child : children) Collect(child, components);
}

void SetActive(QQuickItem* object, bool active)
{
    const SceneChange change;
    object->setVisible(active);
}

bool IsActiveSelf(const QQuickItem* object) { return QQuickItemPrivate::get(object)->explicitVisible; }

void SetParent(QQuickItem* object, QQuickItem* parent)
{
    const SceneChange change;
    object->setParent(parent);
    object->setParentItem(parent);
}

void Destroy(QQuickItem* object)
{
    if (!object) return;
    SetActive(object, false);

    Components components;
    Collect(object, components);
    // Children end before their parents. `EndLife` waits for a second pass, so that no component's
    // life is over while another still has its `End` to run.
    std::reverse(components.begin(), components.end());
    for (const QPointer<Component>& component : components) {
        if (component) component->End();
    }
    for (const QPointer<Component>& component : components) {
        if (component) component->EndLife();
    }

    // It leaves the drawn tree now, but its memory stays until later, since code of the object
    // itself may still be on the call stack.
    object->setParentItem(nullptr);
    object->deleteLater();
}

void Detail::Join(QQuickItem* object)
{
    Components components;
    Collect(object, components);
    const SceneChange change;
    for (const QPointer<Component>& component : components) SceneChange::Note(component);
}

[[noreturn]] static void RefuseTemplate(const QUrl& file, const QString& reason)
{
    throw InvalidOperationException(
        QStringLiteral("Cannot make an object from the template '%1': %2").arg(file.toString(), reason));
}

QQuickItem* Detail::Instantiate(QQmlComponent* objectTemplate, QQuickItem* parent)
{
    // The whole creation is one change, whose time `GameWindow` leaves out of game time.
    const SceneChange change;
    if (!objectTemplate) RefuseTemplate({}, QStringLiteral("there is none"));
    const auto checkForErrors = [objectTemplate] {
        if (!objectTemplate->isReady()) RefuseTemplate(objectTemplate->url(), objectTemplate->errorString());
    };
    checkForErrors();
    FrameProfiler::NoteObject(objectTemplate->url());

    QQmlContext* const context = objectTemplate->creationContext();
    // Owned here until creation has succeeded, so that a refusal on the way deletes it. A template
    // without a context of its own uses the engine's root context.
    std::unique_ptr<QObject> created(
        objectTemplate->beginCreate(context ? context : objectTemplate->engine()->rootContext()));
    checkForErrors();
    QQuickItem* const object = qobject_cast<QQuickItem*>(created.get());
    if (object) {
        // Placed between `beginCreate` and `completeCreate`, so that bindings already find the
        // parent when they are evaluated.
        object->setParent(parent);
        object->setParentItem(parent);
    }
    // Qt requires this after `beginCreate`, so it also runs for an object that is no item and is
    // refused below.
    objectTemplate->completeCreate();
    checkForErrors();
    if (!object) RefuseTemplate(objectTemplate->url(), QStringLiteral("it makes no item"));
    created.release();
    Join(object);
    return object;
}

static QQmlEngine* EngineOf(const QQuickItem* object)
{
    // An item made in C++ may have no engine of its own, so the nearest ancestor with one decides.
    for (; object; object = object->parentItem()) {
        if (QQmlEngine* const engine = qmlEngine(object)) return engine;
    }
    return nullptr;
}

QQmlComponent* Detail::FindTemplate(const QUrl& file, QQmlEngine* engine)
{
    static QHash<QUrl, QPointer<QQmlComponent>> templates;
    QPointer<QQmlComponent>& known = templates[file];
    // Keeps one component per file, and makes it anew when it has been deleted or belongs to
    // another engine.
    if (!known || known->engine() != engine) known = new QQmlComponent(engine, file, engine);
    return known;
}

QQuickItem* Detail::Instantiate(const QUrl& file, QQuickItem* parent)
{
    // The time to load the template is part of the change, too.
    const SceneChange change;
    QQmlEngine* const engine = EngineOf(parent);
    if (!engine) RefuseTemplate(file, QStringLiteral("the parent belongs to no QML engine"));
    QQuickItem* const prewarmed = PrewarmedObjects::Take(file);
    if (!prewarmed) return Instantiate(FindTemplate(file, engine), parent);
    // Joined before it moves, so that its hooks run in the same order as those of a new object.
    Join(prewarmed);
    SetParent(prewarmed, parent);
    return prewarmed;
}

void Detail::RefuseObject(QQuickItem* object)
{
    const QString type = QString::fromLatin1(object->metaObject()->className());
    Destroy(object);
    throw InvalidOperationException(
        QStringLiteral("The template made a %1, which is not what was asked for.").arg(type));
}

}
