#pragma once

#include "Component.h"
#include "Events/DraftEventViewModel.h"

namespace OlvexApp {

/// Tells at home, on the way to the draft, that something waits there.
class DraftEventHomeButton : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// Empty when nothing does.
    Q_PROPERTY(QString notification MEMBER m_Notification NOTIFY changed)

public:
    void UpdateView();

signals:
    void changed();

protected:
    void OnCreated() override;
    void OnEnabled() override { UpdateView(); }

private:
    QString m_Notification;
};

}
