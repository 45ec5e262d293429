#pragma once

#include "Component.h"
#include "Decks/DeckPreset.h"
#include "Tutorial/Scenario/TutorialStepList.h"

namespace OlvexApp {

/// A part of the tutorial: its steps and, as its children, the places that they refer to. It is created again
/// each time it is played.
class TutorialScenario : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// Progress is saved under it, so it never changes. It is also the id of the title.
    Q_PROPERTY(QString name MEMBER Name)
    /// Performed whenever the scenario begins, also in its middle.
    Q_PROPERTY(OlvexApp::TutorialStepList* initializationSteps MEMBER InitializationSteps)
    Q_PROPERTY(QQmlListProperty<OlvexApp::TutorialStepList> stepLists READ StepLists CONSTANT)
    /// Cards in a deck. The server decides it.
    Q_PROPERTY(int deckSize READ DeckSize CONSTANT)

public:
    /// All lists, one after the other.
    std::vector<TutorialStep*> Steps() const;
    /// Index of the step that has this name, or once had it; -1 without one.
    int IndexOf(const QString& stepName) const;
    /// The last checkpoint that has a name, or none.
    TutorialStep* FinalCheckpoint() const;
    /// See `LessonCards::IdOf`. Scenarios name their cards only in this way, for each server has ids of its
    /// own.
    Q_INVOKABLE int CardId(int lessonCard) const;
    static int DeckSize() { return DeckPreset::GetDeckSize(); }
    /// What is wrong with it, a line for each fault.
    QStringList Validate() const;

    // The full name of a step tells its scenario as well: "Battle:Goal".
    static QString FullName(const QString& scenarioName, const QString& stepName);
    QString FullName(const QString& stepName) const { return FullName(Name, stepName); }
    QString ShortName(QString fullName) const { return fullName.remove(Name + u':'); }

    QString Name;
    TutorialStepList* InitializationSteps = nullptr;

protected:
    void OnDestroyed() override;

private:
    QQmlListProperty<TutorialStepList> StepLists() { return {this, &m_StepLists}; }

    QList<TutorialStepList*> m_StepLists;
};

}
