#pragma once

#include "Tutorial/Scenario/TutorialStepList.h"

/// Steps that decide how a scenario continues.
namespace OlvexApp {

/// A place in the scenario, for a checkpoint or a delay.
class NoOpStep : public TutorialStep
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Perform() override { Completed = true; }
};

/// Waits for a click anywhere on the screen.
class WaitForClickTutStep : public NoOpStep
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Play() override { CompleteAfter(WaitForClick()); }
};

/// Blocks all input, or ends this again. Also when it is performed instead of played.
class BlockAllInteractionTutStep : public TutorialStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool block MEMBER m_Block)

public:
    void Perform() override;

private:
    bool m_Block = true;
};

/// Makes the last scenario begin when this one ends, whatever progress was saved.
class SeamlessStartPostTutorialTutStep : public TutorialStep
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Perform() override;
};

/// A branch of `WaitAnyTutStep`: the step that opens it, and the steps that follow.
class TutorialBranch : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::TutorialStep* condition MEMBER Condition)
    Q_PROPERTY(OlvexApp::TutorialStepList* stepList MEMBER StepList)

public:
    TutorialStep* Condition = nullptr;
    TutorialStepList* StepList = nullptr;
};

/// Plays all conditions at once, and continues with the branch of the first that is over. Players who come
/// back get the same branch, if the step has a name.
class WaitAnyTutStep : public TutorialStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<OlvexApp::TutorialBranch> branches READ Branches CONSTANT)
    Q_CLASSINFO("DefaultProperty", "branches")

public:
    void Play() override { CompleteAfter(PlayFirst()); }
    void Perform() override;
    QString OnValidate() const override;

private:
    QQmlListProperty<TutorialBranch> Branches() { return {this, &m_Branches}; }
    QString SaveKey() const;
    Task<> PlayFirst();

    QList<TutorialBranch*> m_Branches;
};

}
