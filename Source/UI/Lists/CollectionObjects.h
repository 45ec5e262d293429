#pragma once

#include "Component.h"

#include <QHash>
#include <QQmlComponent>
#include <QUrl>

namespace OlvexApp {

/// What a `CollectionView` does without knowing its items' type: it keeps released objects for reuse.
class CollectionObjects : public Component
{
    Q_OBJECT
    QML_ANONYMOUS
    /// The parent of all objects, which lays them out.
    Q_PROPERTY(QQuickItem* itemContent MEMBER ItemContent)
    /// What items without a template are made from. Some may have been made ahead.
    Q_PROPERTY(QUrl itemFile MEMBER ItemFile)
    /// Released objects are hidden and used again. Otherwise they are destroyed.
    Q_PROPERTY(bool useObjectPooling MEMBER UseObjectPooling)

public:
    using Component::Component;

    QQuickItem* ItemContent = nullptr;
    QUrl ItemFile;
    bool UseObjectPooling = false;

protected:
    /// A released object of that template, as it was left, but the last child now; or none.
    QQuickItem* TakeFromPool(QQmlComponent* itemTemplate);
    void NoteTemplate(QQuickItem* item, QQmlComponent* itemTemplate);
    void ReleaseItem(QQuickItem* item);

private:
    QHash<QQmlComponent*, QList<QQuickItem*>> m_ViewPools;
    QHash<QQuickItem*, QQmlComponent*> m_ViewToTemplate;
};

}
