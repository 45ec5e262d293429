#pragma once

#include "Component.h"
#include "Events/DraftEventViewModel.h"

namespace OlvexApp {

/// Shows on the home screen's draft button that something waits in the draft.
class DraftEventHomeButton : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// Empty when nothing waits.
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
