#pragma once

#include "Component.h"
#include "Manager/Menu.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// Belongs in the home screen's button for the Olvex show. It shows what is new there, and remembers for each
/// player which news they have already seen.
class OlvexShowHomeButton : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT
    /// The most important news. Empty when there is none.
    Q_PROPERTY(QString notification MEMBER m_Notification NOTIFY changed)
    /// In seconds. The notification waits until other news on the home screen have been shown.
    Q_PROPERTY(double startAppearanceDelay MEMBER m_StartAppearanceDelay)

public:
signals:
    void changed();

protected:
    void OnEnabled() override;
    void OnStarted() override;

private:
    /// The newest item of one kind, such as the newest lottery. The setting `Key` remembers the `Id` that the
    /// player has seen last.
    struct News
    {
        const char* Key;
        int Id;
        QString TextId;
    };

    void UpdateNotif();
    static std::vector<News> FindNews();
    void MarkAsSeen();
    void OnMenuChanged(Menu* previous, Menu* next);

    QString m_Notification;
    double m_StartAppearanceDelay = 4;
    std::vector<News> m_Unseen;
    /// Whether the show's data was loaded at the start. Without it, the button does nothing.
    bool m_HasModel = false;
};

}
