#pragma once

#include "Manager/Popup.h"
#include "Task.h"

#include <QQmlComponent>

#include <stop_token>

namespace OlvexApp {

/// Lists the scenarios that the server can begin a battle with, for developers only.
class ScenarioPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* content MEMBER m_Content)
    /// Has a `text` and the buttons "PVP" and "BOT".
    Q_PROPERTY(QQmlComponent* itemTemplate MEMBER m_ItemTemplate)

public:
    static ScenarioPopup* Open();
    void BackPressed() override { Close(); }

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    Task<> LoadScenarios();
    void Request(int scenarioId, bool pvp);

    QQuickItem* m_Content = nullptr;
    QQmlComponent* m_ItemTemplate = nullptr;
    std::stop_source m_CancelationSource;
};

}
