#include "Widgets/NavigationBar.h"

#include "Analytics/Analytics.h"
#include "DeferredCall.h"
#include "Manager/UIManager.h"
#include "Networking/RemoteConfig.h"
#include "Scene.h"
#include "SceneSearch.h"

namespace OlvexApp {

static const QString Selected = QStringLiteral("Select");
static const QString Normal = QStringLiteral("Normal");

enum ETab
{
    Shop,
    Deck,
    Home,
    Album
};

static void Play(BaseButton* button, const QString& state, double normalizedTime = 0)
{
    Animator* const animator = ComponentOf<Animator>(button);
    if (animator->CurrentState() != state) animator->Play(state, normalizedTime);
}

/// The bar may be hidden now; the manager waits until it is back.
static RoutineHandle PlayWhenShown(BaseButton* button, const QString& state)
{
    return DeferredCall::WaitUntil(UIManager::Instance(), [button] { return button->IsActive(); },
                                   {button, [=] { Play(button, state); }});
}

void NavigationBar::OnCreated()
{
    const bool isShopEnabled = RemoteConfig::FeatureFlag::IsShopEnabled();
    SetActive(m_Buttons[Shop], isShopEnabled);
    SetActive(m_DisableShopObject, !isShopEnabled);

    for (BaseButton* const button : m_Buttons) button->OnClick.Add({this, &NavigationBar::Click});
    m_Selected = m_Buttons[Home];
    UIManager::Instance()->OnMenuChanged.Add({this, &NavigationBar::OnMenuChanged});
}

void NavigationBar::OnEnabled()
{
    for (BaseButton* const button : m_Buttons) Play(button, button == m_Selected ? Selected : Normal, 1);
}

void NavigationBar::Click(BaseButton* button)
{
    if (button == m_Selected) return;
    static constexpr const char* names[] = {"Shop", "Deck", "Home", "Album"};
    const char* const name = names[m_Buttons.indexOf(button)];
    Analytics::DesignEvent(QStringLiteral("Menu:%1:Opened").arg(QString::fromLatin1(name)));
    if (!InTutorial) UIManager::Instance()->SetMenu(button->objectName(), true);
}

void NavigationBar::OnMenuChanged(Menu*, Menu* next)
{
    BaseButton* const button = Find(next->objectName());
    if (!button || button == m_Selected) return;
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
    if (BaseButton* const button = Find(name)) Select(int(m_Buttons.indexOf(button)));
}

BaseButton* NavigationBar::Find(const QString& name) const
{
    const auto found = std::find_if(m_Buttons.begin(), m_Buttons.end(),
                                    [&](const BaseButton* button) { return button->objectName() == name; });
    return found == m_Buttons.end() ? nullptr : *found;
}

}
