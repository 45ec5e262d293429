/*
 * Keeps the marked tab in step with the current menu. A click only asks the manager for the tab's
 * menu; the mark moves when the manager reports the change, so menus opened in other ways are
 * followed too. `Select` moves the mark without opening a menu. While a tab is hidden, its
 * animation for a menu change waits.
 */
#include "Widgets/NavigationBar.h"

#include "Analytics/Analytics.h"
#include "DeferredCall.h"
#include "Layout/MiscHelper.h"
#include "Manager/UIManager.h"
#include "Networking/RemoteConfig.h"

namespace OlvexApp {

static const QString Selected = QStringLiteral("Select");
static const QString Normal = QStringLiteral("Normal");

static void Play(BaseButton* button, const QString& state, double normalizedTime = 0)
{
    Animator* const animator = ComponentOf<Animator>(button);
    if (animator->CurrentState() != state) animator->Play(state, normalizedTime);
}

/// A hidden bar can't run routines, so the manager waits until it is shown.
static RoutineHandle PlayWhenShown(BaseButton* button, const QString& state)
{
    return DeferredCall::WaitUntil(UIManager::Instance(), [button] { return button->IsActive(); },
                                   {button, [=] { Play(button, state); }});
}

void NavigationBar::OnCreated()
{
    MiscHelper::ForeachComponent<NavigationTab>(this, true, [this](NavigationTab* tab) {
        m_Buttons.append(tab);
        tab->OnClick.Add({this, [this, tab](BaseButton*) { Click(tab); }});
    });
    // `Find` searches the list filled above, so it can't be called earlier. The template must have
    // tabs with these two names, since the results are used unchecked.
    Find(QStringLiteral("ShopMenu"))->SetInteractable(RemoteConfig::FeatureFlag::IsShopEnabled());
    m_Selected = Find(QStringLiteral("HomeMenu"));
    UIManager::Instance()->OnMenuChanged.Add({this, &NavigationBar::OnMenuChanged});
}

void NavigationBar::OnEnabled()
{
    // Starts at the end of each state, so that a bar that appears is already marked and doesn't
    // play the change.
    for (BaseButton* const button : m_Buttons) Play(button, button == m_Selected ? Selected : Normal, 1);
}

void NavigationBar::Click(NavigationTab* tab)
{
    if (tab == m_Selected) return;
    Analytics::DesignEvent(QStringLiteral("Menu:%1:Opened").arg(tab->AnalyticsName));
    if (!InTutorial) UIManager::Instance()->SetMenu(tab->objectName(), true);
}

void NavigationBar::OnMenuChanged(Menu*, Menu* next)
{
    NavigationTab* const button = Find(next->objectName());
    // A menu without a tab leaves the last tab marked.
    if (!button || button == m_Selected) return;
    // Drops a `Select` that still waits for its tab to be shown, as another tab is now the current
    // one.
    m_NextAnimRoutine.Stop();
    PlayWhenShown(m_Selected, Normal);
    m_NextAnimRoutine = PlayWhenShown(button, Selected);
    m_Selected = button;
}

void NavigationBar::Select(int index)
{
    Play(m_Selected, Normal);
    m_Selected = m_Buttons[index];
    Play(m_Selected, Selected);
}

void NavigationBar::Select(const QString& name)
{
    // An unknown name changes nothing, whereas an index must be within `Buttons()`.
    if (NavigationTab* const button = Find(name)) Select(int(m_Buttons.indexOf(button)));
}

NavigationTab* NavigationBar::Find(const QString& name) const
{
    const auto found = std::find_if(m_Buttons.begin(), m_Buttons.end(), [&](const NavigationTab* button) {
        return button->objectName() == name;
    });
    return found == m_Buttons.end() ? nullptr : *found;
}

}
