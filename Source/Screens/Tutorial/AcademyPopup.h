/*
 * Declares a popup that gets its scenarios, row template and container from QML, and builds its
 * rows from them when it starts.
 */
#pragma once

#include "Manager/Popup.h"
#include "Tutorial/Scenario/TutorialScenario.h"

#include <QQmlComponent>

namespace OlvexApp {

/// The parts of the tutorial that the player may play once more.
class AcademyPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* container MEMBER m_Container)
    /// Makes an `AcademyTutorialItem`.
    Q_PROPERTY(QQmlComponent* itemTemplate MEMBER m_ItemTemplate)
    Q_PROPERTY(QQmlListProperty<OlvexApp::TutorialScenario> scenarios READ Scenarios CONSTANT)

public:
    static AcademyPopup* Open();
    void BackPressed() override { Close(); }

protected:
    void OnStarted() override;

private:
    void OnItemClicked(const TutorialScenario* scenario);
    QQmlListProperty<TutorialScenario> Scenarios() { return {this, &m_Scenarios}; }

    QQuickItem* m_Container = nullptr;
    QQmlComponent* m_ItemTemplate = nullptr;
    // Filled through `scenarios`. The order decides the reported part numbers, and entries added
    // after `OnStarted` get no row.
    QList<TutorialScenario*> m_Scenarios;
};

}
