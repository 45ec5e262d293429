#pragma once

#include "Component.h"
#include "Log.h"

namespace OlvexApp {

/// Logs a message each time its parent appears. Nothing uses it yet.
class PrintOnActivate : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString message MEMBER m_Message)

protected:
    void OnEnabled() override { Log::Trace('[' + Host()->objectName() + ']' + m_Message); }

private:
    QString m_Message;
};

}
