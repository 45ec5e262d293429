#pragma once

#include "Event.h"
#include "Widgets/BooleanObject.h"

#include <QQmlListProperty>

namespace OlvexApp {

/// Shows exactly one of its objects in its true state.
class BooleanObjectGroup : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<OlvexApp::BooleanObject> booleanObjects READ BooleanObjects CONSTANT)
    Q_PROPERTY(int activeIndex MEMBER m_ActiveIndex NOTIFY activeStateChanged)

public:
    Event<int> ActiveStateChanged;

    int ActiveIndex() const { return m_ActiveIndex; }

    /// Throws if no object has this index or name. Letter case doesn't matter.
    void SetActiveObject(int index);
    void SetActiveObject(const QString& objectName);

signals:
    void activeStateChanged(int index);

protected:
    void OnStarted() override;

private:
    QQmlListProperty<BooleanObject> BooleanObjects() { return {this, &m_BooleanObjects}; }

    QList<BooleanObject*> m_BooleanObjects;
    /// Until an object has been chosen, the index that the template asks for.
    int m_ActiveIndex = 0;
    int m_CurrentIndex = -1;
};

}
