#pragma once

#include "Animator.h"
#include "Event.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

class Menu;

/// The tabs at the bottom: shop, deck, home, album. Each button is named after the menu that it opens, and
/// has an animator with the states "Normal" and "Select". The bar follows the menus, however they were
/// opened.
class NavigationBar : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<OlvexApp::BaseButton> buttons READ ButtonList CONSTANT)
    Q_PROPERTY(QQuickItem* disableShopObject MEMBER m_DisableShopObject)

public:
    const QList<BaseButton*>& Buttons() const { return m_Buttons; }

    void Select(int index);
    void Select(const QString& name);

    /// The tutorial opens the menus itself.
    bool InTutorial = false;

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    QQmlListProperty<BaseButton> ButtonList() { return {this, &m_Buttons}; }
    BaseButton* Find(const QString& name) const;

    void Click(BaseButton* button);
    void OnMenuChanged(Menu* prev, Menu* next);

    QList<BaseButton*> m_Buttons;
    /// Stands in the shop's place while it is closed.
    QQuickItem* m_DisableShopObject = nullptr;
    BaseButton* m_Selected = nullptr;
    RoutineHandle m_NextAnimRoutine;
};

}
