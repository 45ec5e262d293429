#pragma once

#include "Animator.h"
#include "Event.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

class Menu;

/// A tab. Its `objectName` is the name of the menu that it opens. It has an animator with the states "Normal"
/// and "Select".
class NavigationTab : public BaseButton
{
    Q_OBJECT
    QML_ELEMENT
    /// What the analytics call it.
    Q_PROPERTY(QString analyticsName MEMBER AnalyticsName REQUIRED)

public:
    QString AnalyticsName;
};

/// A bar of tabs, which may stand anywhere in the template. It marks the tab of the current menu, however
/// that menu was opened.
class NavigationBar : public Component
{
    Q_OBJECT
    QML_ELEMENT

public:
    /// In the order of the template.
    const QList<NavigationTab*>& Buttons() const { return m_Buttons; }

    void Select(int index);
    void Select(const QString& name);

    /// If true, clicks open no menu: the tutorial does.
    bool InTutorial = false;

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    NavigationTab* Find(const QString& name) const;

    void Click(NavigationTab* tab);
    void OnMenuChanged(Menu* prev, Menu* next);

    QList<NavigationTab*> m_Buttons;
    NavigationTab* m_Selected = nullptr;
    RoutineHandle m_NextAnimRoutine;
};

}
