#pragma once

#include "Component.h"

#include <QHash>
#include <QQmlComponent>
#include <QUrl>

namespace OlvexApp {

/// The part of `CollectionView` that doesn't depend on the type of its items: it keeps released objects for
/// reuse.
class CollectionObjects : public Component
{
    Q_OBJECT
    QML_ANONYMOUS
    /// The parent of all objects, which lays them out.
    Q_PROPERTY(QQuickItem* itemContent MEMBER ItemContent)
    /// The template's file, for items that are added without a `QQmlComponent`. Only with a file can items be
    /// prewarmed (see `PrewarmedObjects`).
    Q_PROPERTY(QUrl itemFile MEMBER ItemFile)
    /// Released objects are hidden and used again. Otherwise they are destroyed.
    Q_PROPERTY(bool useObjectPooling MEMBER UseObjectPooling)

public:
    using Component::Component;

    QQuickItem* ItemContent = nullptr;
    QUrl ItemFile;
    bool UseObjectPooling = false;

protected:
    /// Gets a released object of the template, or null. It becomes the last child, and still shows its old
    /// contents.
    QQuickItem* TakeFromPool(QQmlComponent* itemTemplate);
    void NoteTemplate(QQuickItem* item, QQmlComponent* itemTemplate);
    void ReleaseItem(QQuickItem* item);

private:
    QHash<QQmlComponent*, QList<QQuickItem*>> m_ViewPools;
    QHash<QQuickItem*, QQmlComponent*> m_ViewToTemplate;
};

}
