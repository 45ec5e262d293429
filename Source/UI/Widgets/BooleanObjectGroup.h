#pragma once

#include "Event.h"
#include "Widgets/BooleanObject.h"

#include <QQmlListProperty>

namespace OlvexApp {

/// Keeps exactly one of its objects on.
class BooleanObjectGroup : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<OlvexApp::BooleanObject> booleanObjects READ BooleanObjects CONSTANT)
    Q_PROPERTY(int activeIndex MEMBER m_ActiveIndex NOTIFY activeStateChanged)

public:
    Event<int> ActiveStateChanged;

    int ActiveIndex() const { return m_ActiveIndex; }

    /// An index or a name that no object has is an error. Letter case doesn't matter.
    void SetActiveObject(int index);
    void SetActiveObject(const QString& objectName);

signals:
    void activeStateChanged(int index);

protected:
    void OnStarted() override;

private:
    QQmlListProperty<BooleanObject> BooleanObjects() { return {this, &m_BooleanObjects}; }

    QList<BooleanObject*> m_BooleanObjects;
    /// What the template wants, until something was applied.
    int m_ActiveIndex = 0;
    int m_CurrentIndex = -1;
};

}
