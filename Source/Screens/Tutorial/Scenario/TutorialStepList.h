#pragma once

#include "Tutorial/Scenario/TutorialStep.h"

#include <QQmlListProperty>

namespace OlvexApp {

/// Steps that follow one another. The log shows the list's `objectName`.
class TutorialStepList : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<OlvexApp::TutorialStep> steps READ StepProperty CONSTANT)
    Q_CLASSINFO("DefaultProperty", "steps")

public:
    const QList<TutorialStep*>& Steps() const { return m_Steps; }

private:
    QQmlListProperty<TutorialStep> StepProperty() { return {this, &m_Steps}; }

    QList<TutorialStep*> m_Steps;
};

}
