#pragma once

#include "Manager/Popup.h"

#include <QQmlComponent>

namespace OlvexApp {

/// Lists the recorded matches among the client's files, for developers only.
class SpectatePopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* content MEMBER m_Content)
    /// A button with a `text`.
    Q_PROPERTY(QQmlComponent* buttonTemplate MEMBER m_ButtonTemplate)

public:
    static SpectatePopup* Open();
    void BackPressed() override { Close(); }

protected:
    void OnCreated() override;

private:
    void Watch(const QString& file);

    QQuickItem* m_Content = nullptr;
    QQmlComponent* m_ButtonTemplate = nullptr;
};

}
