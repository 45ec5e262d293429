#pragma once

#include "Component.h"

#include <QQmlListProperty>

namespace OlvexApp {

/// One object of a `UiStaggerRevealGroup`: `visualRoot` appears after `delay` seconds, if `shell` is visible
/// then.
class UiStaggerRevealEntry : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* shell MEMBER Shell)
    Q_PROPERTY(QQuickItem* visualRoot MEMBER VisualRoot)
    Q_PROPERTY(double delay MEMBER Delay)

public:
    QQuickItem* Shell = nullptr;
    QQuickItem* VisualRoot = nullptr;
    double Delay = 0;
};

/// When its parent appears, several objects appear one after the other, each after its own delay:
///
///     UiStaggerRevealGroup {
///         UiStaggerRevealEntry { shell: first; visualRoot: firstFace }
///         UiStaggerRevealEntry { shell: second; visualRoot: secondFace; delay: 0.2 }
///     }
///
/// Nothing uses it yet.
class UiStaggerRevealGroup : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT
    Q_CLASSINFO("DefaultProperty", "entries")
    Q_PROPERTY(QQmlListProperty<OlvexApp::UiStaggerRevealEntry> entries READ Entries CONSTANT)
    Q_PROPERTY(int waitFramesBeforePlay MEMBER m_WaitFramesBeforePlay)

protected:
    void OnEnabled() override { StartRoutine(Play()); }
    void OnDisabled() override { HideAll(); }

private:
    QQmlListProperty<UiStaggerRevealEntry> Entries() { return {this, &m_Entries}; }
    Routine Play();
    Routine Reveal(UiStaggerRevealEntry* entry);
    void HideAll();

    QList<UiStaggerRevealEntry*> m_Entries;
    int m_WaitFramesBeforePlay = 1;
};

}
