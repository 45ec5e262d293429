#pragma once

#include "Tutorial/Scenario/TutorialScenario.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// A row of the `AcademyPopup`: one lesson to play again.
class AcademyTutorialItem : public BaseButton
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title MEMBER m_Title NOTIFY changed)

public:
    void Init(const TutorialScenario* scenario, Handler<const TutorialScenario*> onClick);

signals:
    void changed();

private:
    QString m_Title;
};

}
