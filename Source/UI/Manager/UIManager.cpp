#include "Manager/UIManager.h"

#include "Account/ScreenOpenedEvent.h"
#include "Account/UserProfile.h"
#include "Bundles/AssetBundleDownloadProgressReporter.h"
#include "DeferredCall.h"
#include "Dialogs/DialogPopup.h"
#include "EventHub.h"
#include "FrameWait.h"
#include "GameWindow.h"
#include "IdleDetector.h"
#include "Layout/ScreenHelper.h"
#include "Log.h"
#include "Manager/InteractionBlock.h"
#include "Manager/MoveFocus.h"
#include "Networking/RemoteConfig.h"
#include "Networking/RestAPI.h"
#include "Networking/RestAPI/Auth.h"
#include "PrewarmedObjects.h"
#include "Resources/ResourceManager.h"
#include "Scene.h"
#include "SceneChange.h"
#include "SceneSearch.h"
#include "Settings/GlobalData.h"
#include "Sound/SoundManager.h"
#include "Texts/Localization.h"
#include "TutorialFlags.h"

#include <QKeyEvent>
#include <QQuickWindow>
#include <QScopedValueRollback>

namespace OlvexApp {

void UIManager::OnCreated()
{
    s_Instance = this;
    IDialogs::Current = this;
    EventHub<UserLogoutEvent>::Subscribe({this, &UIManager::OnUserLogout});
}

void UIManager::OnStarted()
{
    // Some systems know the safe area only when the window is on the screen.
    MeasureScreen();
    if (Testing)
        FireAndForget(BeginTest());
    else
        OpenStartMenu();
}

void UIManager::OpenStartMenu()
{
    if (!StartMenu.isEmpty()) SetMenu(StartMenu, false);
}

/// A login without a token creates a new team, which would take the place of the one on this device.
static Task<> KeepTeam()
{
    if (!UserSession::Authorization().isEmpty()) co_return;
    const auto account = RestAPI::Present(co_await RestAPI::Auth::Recover());
    if (!account->AccessToken.isEmpty()) UserSession::SetAuthorization("Bearer " + account->AccessToken);
}

Task<> UIManager::BeginTest()
{
    co_await RemoteConfig::Load();
    co_await ResourceManager::Instance()->PrepareChecksums();
    co_await Localization::Instance()->LoadTranslations();
    co_await KeepTeam();
    co_await UserProfile::LoginAndLoadUser();
    co_await UserProfile::LoadAuthSetting();
    AssetBundleDownloadProgressReporter reporter;
    co_await reporter.HandleDownload({});
    SoundManager::Instance()->InitMusicSources();
    // Where the way back leads.
    SetMenu(QStringLiteral("HomeMenu"), false);
    OpenStartMenu();
    for (QQuickItem* const component : QList<QQuickItem*>{this} + childItems()) {
        const bool isOwn = component == this || qobject_cast<Behaviour*>(component);
        if (isOwn && component->metaObject()->indexOfMethod("OnBeginTest()") >= 0)
            QMetaObject::invokeMethod(component, "OnBeginTest");
    }
}

void UIManager::OnDestroyed()
{
    s_Instance = nullptr;
    IDialogs::Current = nullptr;
}

void UIManager::OnUserLogout(const UserLogoutEvent&)
{
    ReturnToWelcome();
    DestroyMenusExceptCurrent();
}

void UIManager::ReturnToWelcome()
{
    EnterLoginBackground();
    for (Popup* const popup : m_Popups) popup->MustBeAnswered = false;
    ClearPopupStack();
    InteractionBlock::EndAll();
    if (Menu* const current = CurrentMenu(); current && current->objectName() == LogoutMenu) {
        EndChange();
        Forget(current);
        Destroy(current);
    }
    SetMenu(LogoutMenu, false);
}

// Making menus and popups

/// The template of a type, or an empty address.
static QUrl Find(const std::vector<GlobalData::Template>& templates, const QString& type)
{
    const QString file = u'/' + type + QStringLiteral("Template.qml");
    const auto found = std::ranges::find_if(
        templates, [&file](const GlobalData::Template& address) { return address.endsWith(file); });
    return found == templates.end() ? QUrl() : QUrl(*found);
}

/// Null if the template can't be loaded.
template <class T>
static T* Make(const QUrl& file, const QString& name, QQuickItem* parent)
{
    // A screen opens: neither the next prewarmed objects nor the end of old ones may delay it.
    IdleDetector::ReportMotion();
    // Delays the hooks until the object has its name.
    const SceneChange change;
    try {
        T* const object = Instantiate<T>(file, parent);
        object->setObjectName(name);
        return object;
    } catch (...) {
        Log::CurrentException();
        return nullptr;
    }
}

/// The same from the template of a type, if there is one.
template <class T>
static T* Make(const std::vector<GlobalData::Template>& templates, const QString& type, QQuickItem* parent)
{
    if (const QUrl file = Find(templates, type); !file.isEmpty()) return Make<T>(file, type, parent);
    Log::Error(QStringLiteral("[UIManager] There is no template for the type %1").arg(type));
    return nullptr;
}

Menu* UIManager::CreateMenu(const QString& type, QQuickItem* root)
{
    // Delays the hooks until the menu has its parent.
    const SceneChange change;
    Menu* const menu = Make<Menu>(GlobalData::Get().Templates.MenuTemplates, type, MenusRoot);
    if (!menu) return nullptr;
    SetParent(menu, root ? root : GetMenuRoot(menu));
    m_Menus[type] = menu;
    return menu;
}

QQuickItem* UIManager::GetMenuRoot(const Menu* menu) const
{
    return menu->AboveLoginBackground ? FrontMenusRoot : MenusRoot;
}

Menu* UIManager::GetOrCreateMenu(const QString& type)
{
    const auto known = m_Menus.find(type);
    return known == m_Menus.end() ? CreateMenu(type) : known->second;
}

void UIManager::PreloadMenu(const QString& type, Handler<Menu*> callback)
{
    const auto known = m_Menus.find(type);
    if (known != m_Menus.end()) return callback(known->second);

    Menu* const menu = CreateMenu(type, Offstage);
    if (!menu) return;
    // This menu needn't be prewarmed any more.
    if (CurrentMenu()) PrepareNext(*CurrentMenu());
    const auto store = [this, menu, callback] {
        // It may have been opened meanwhile.
        if (menu != CurrentMenu()) SetActive(menu, false);
        SetParent(menu, GetMenuRoot(menu));
        callback(menu);
    };
    DeferredCall::SkipFrames(this, 1, {menu, store});
}

// Changing menus

static const QString NotAllowed = QStringLiteral("SetMenu is not allowed here....");

Menu* UIManager::SetMenu(const QString& type, bool animate)
{
    Menu* const menu = GetOrCreateMenu(type);
    if (menu) SetMenu(menu, animate);
    return menu;
}

void UIManager::SetMenu(Menu* menu, bool animate)
{
    Menu* const prev = CurrentMenu();
    if (menu == prev) return;
    if (m_ChangingMenu) Log::Warning(NotAllowed);
    const QScopedValueRollback changing(m_ChangingMenu, true);

    PutOnTop(menu, prev);
    GameWindow::AwaitPictures(menu);
    Log::Trace(QStringLiteral("[UIManager] ChangeMenu -> prev : %1, next : %2")
                   .arg(prev ? prev->objectName() : QString(), menu->objectName()));
    ChangeMenu(prev, menu, animate);
}

void UIManager::PutOnTop(Menu* menu, Menu* prev)
{
    const auto place = std::find(m_MenuStack.begin(), m_MenuStack.end(), menu);
    if (place == m_MenuStack.end()) return m_MenuStack.push_back(menu);

    const std::vector<Menu*> above(place + 1, m_MenuStack.end());
    m_MenuStack.erase(place + 1, m_MenuStack.end());
    for (Menu* const dropped : above) {
        // The tabs stay as the player has left them. Most other menus open anew, like after their back
        // button.
        if (!dropped->ShowsNavigationBar && !dropped->SurvivesDetours) dropped->PersistInMemory = false;
        // `ChangeMenu` lets this one leave.
        if (dropped != prev) Dismiss(dropped);
    }
}

void UIManager::ChangeMenu(Menu* prev, Menu* next, bool animate)
{
    if (prev && prev->PersistInMemory) m_PreviousMenuTypeOnStack = prev->objectName();
    // The next time this type of menu is opened, a new one is made.
    if (prev && !prev->PersistInMemory) Forget(prev);

    m_NavigationBarMove.Stop();
    // It may still be on its way out.
    if (prev && !prev->ShowsNavigationBar) SetActive(NavigationBar, false);
    // While it disappears, taps are meant for the next menu.
    NavigationBar->setEnabled(next->ShowsNavigationBar);

    const auto change =
        std::make_shared<MenuChange>(prev, next, Handler<Menu*, Menu*>(this, &UIManager::AnnounceChange));
    if (const std::shared_ptr<MenuChange> last = std::exchange(m_Change, change)) last->End();
    change->Play(animate);
    FocusTopScreen();
}

bool UIManager::IsMenuAtRest()
{
    const UIManager& manager = *Instance();
    const bool isGrowing = manager.CurrentMenu() && manager.CurrentMenu()->scale() != 1;
    const bool isEntering = manager.m_Change && manager.m_Change->IsEntering();
    return !manager.ChangingMenu() && !isGrowing && !isEntering;
}

void UIManager::EndChange()
{
    if (const std::shared_ptr<MenuChange> change = std::exchange(m_Change, {})) change->End();
}

void UIManager::Forget(Menu* menu)
{
    std::erase(m_MenuStack, menu);
    std::erase_if(m_Menus, [menu](const auto& entry) { return entry.second == menu; });
}

void UIManager::AnnounceChange(Menu* prev, Menu* next)
{
    OnMenuChange(next);
    OnMenuChanged.RaiseEach(prev, next);
    EventHub<ScreenOpenedEvent>::Publish({});
}

void UIManager::OnMenuChange(const Menu* next)
{
    SetActive(Background, next->ShowsBackground);
    SetActive(EconomyBar, next->ShowsEconomyBar);
    SetActive(NavigationBar, next->ShowsNavigationBar || m_NavigationBarMove.IsRunning());
    if (std::exchange(m_VipMode, next->VipMode) != next->VipMode) emit vipModeChanged();
    PrepareNext(*next);
}

void UIManager::MoveNavigationBar(const QString& trigger)
{
    const auto end = [this] { SetActive(NavigationBar, CurrentMenu() && CurrentMenu()->ShowsNavigationBar); };
    m_NavigationBarMove =
        DeferredCall::WaitForAnimation(this, ComponentOf<Animator>(NavigationBar), {this, end}, {}, trigger);
}

/// The template of a menu or a popup, by the name of its class. Any other name is the file of a template.
static QUrl TemplateOf(const QString& name)
{
    const GlobalData::TemplatesData& known = GlobalData::Get().Templates;
    const QUrl menu = Find(known.MenuTemplates, name), popup = Find(known.PopupTemplates, name);
    return !menu.isEmpty() ? menu : !popup.isEmpty() ? popup : QUrl(name);
}

void UIManager::PrepareNext(const Menu& current)
{
    // A menu without `opensNext` is soon left again, so the names of the previous menu still count.
    if (!current.OpensNext.isEmpty()) m_OpensNext = current.OpensNext;
    PrewarmedObjects::Templates templates;
    for (const QString& name : m_OpensNext)
        if (!m_Menus.contains(name)) templates.push_back(TemplateOf(name));
    PrewarmedObjects::PrewarmScreens(templates);
}

void UIManager::Expect(const QString& screen) const
{
    // A menu that exists is only shown again.
    if (!m_Menus.contains(screen)) PrewarmedObjects::Expect(TemplateOf(screen));
}

bool UIManager::PopMenu(Menu* menu, bool animate)
{
    if (m_ChangingMenu) {
        Log::Error(NotAllowed);
        return false;
    }
    if (m_MenuStack.size() < 2) {
        Log::Warning(QStringLiteral("Call to PopMenu ignored, cause there is no other menu on the stack."));
        return false;
    }
    if (menu != CurrentMenu()) {
        Log::Warning(
            QStringLiteral("Call to PopMenu ignored, cause specified 'menu' doesnt match top of stack."));
        return false;
    }
    menu->PersistInMemory = false;
    SetMenu(m_MenuStack.end()[-2], animate);
    return true;
}

// Ending menus

void UIManager::ClearMenusBeforeTop()
{
    const std::vector<Menu*> below(m_MenuStack.begin(), m_MenuStack.end() - 1);
    for (Menu* const menu : below) Forget(menu);
    for (Menu* const menu : below) Destroy(menu);
}

void UIManager::DestroyMenusExceptCurrent()
{
    EndChange();
    Menu* const current = CurrentMenu();
    if (!current) return DestroyAllMenus();
    m_MenuStack = {current};
    for (const auto& [type, menu] : std::exchange(m_Menus, {{current->objectName(), current}})) {
        if (menu != current) Destroy(menu);
    }
}

void UIManager::DestroyAllMenus()
{
    EndChange();
    m_MenuStack.clear();
    for (const auto& [type, menu] : std::exchange(m_Menus, {})) {
        menu->PersistInMemory = false;
        Dismiss(menu);
    }
}

void UIManager::Dismiss(Menu* menu)
{
    SetActive(menu, false);
    if (menu->PersistInMemory) return;
    Forget(menu);
    DeferredCall::Delayed(this, 0.02, {menu, [menu] { Destroy(menu); }});
}

// Popups

static void LogPopups(const QString& line, const Popup* popup)
{
    if (!GlobalData::Get().Debug.LogMenuChanges) return;
    Log::Trace(QStringLiteral("[UIManager] ") + line + (popup ? popup->objectName() : QString()));
}

Popup* UIManager::OpenPopup(const QString& type)
{
    Popup* const popup = Make<Popup>(GlobalData::Get().Templates.PopupTemplates, type, PopupsRoot);
    if (!popup) return nullptr;
    if (popup->ClearPopupStack) ClearPopupStack();
    PutOnTop(popup);
    GameWindow::AwaitPictures(popup);
    LogPopups(QStringLiteral("OpenPopup "), popup);
    ChangePopups();
    EventHub<ScreenOpenedEvent>::Publish({});
    return popup;
}

/// The list has the order in which the popups are drawn.
void UIManager::PutOnTop(Popup* popup)
{
    // The tutorial's overlay would cover a dialog, and the player couldn't answer it.
    const bool isInFront = TutorialFlags::Running && qobject_cast<DialogPopup*>(popup);
    QQuickItem* const layer = popup->MustBeAnswered ? FrontPopupsRoot : isInFront ? OverlayRoot : PopupsRoot;
    SetParent(popup, layer);
    // Popups that were cleared for this one may have opened others.
    if (QQuickItem* const last = layer->childItems().last(); last != popup) popup->stackAfter(last);

    const std::array layers{PopupsRoot, OverlayRoot, FrontPopupsRoot};
    const auto heightOf = [&](const Popup* one) { return std::ranges::find(layers, one->parentItem()); };
    m_Popups.insert(std::ranges::upper_bound(m_Popups, heightOf(popup), {}, heightOf), popup);
}

void UIManager::ClosePopup(Popup* popup)
{
    if (!popup || popup->IsGone()) return;
    if (!std::erase(m_Popups, popup)) {
        return Log::Warning(QStringLiteral("The specified popup does not exist in popup list -> ") +
                            popup->objectName());
    }
    if (popup->TransitionAnimator) {
        popup->setEnabled(false);
        DeferredCall::WaitForAnimation(this, popup->TransitionAnimator, {popup, [popup] { Destroy(popup); }},
                                       {}, QStringLiteral("Exit"));
    } else {
        Destroy(popup);
    }
    ChangePopups();
}

void UIManager::ClearPopupStack()
{
    // The caller is about to open something else. Until then, nothing may open by itself.
    const InteractionBlock block;
    const auto isCleared = [](const Popup* popup) { return !popup->MustBeAnswered; };
    const std::vector<Popup*> cleared = FindPopups(isCleared);
    std::erase_if(m_Popups, isCleared);
    for (Popup* const popup : cleared) Destroy(popup);
    ChangePopups();
}

Handler<> UIManager::ShowFinalError(const QString& message, Handler<> whenClosed, std::source_location caller)
{
    ClearPopupStack();
    return DialogPopup::FinalError(message, std::move(whenClosed), caller);
}

/// An error that comes during a battle is shown afterwards, or it would cover the board.
void UIManager::ShowError(const QString& message, std::source_location caller)
{
    const auto open = [=, login = UserSession::LoginEnd()] {
        if (!login.stop_requested()) DialogPopup::Error(message, {}, {}, caller);
    };
    DeferredCall::WaitUntil(this, [this] { return !IsInBattle(); }, {this, open});
}

void UIManager::ShowFinalNotice(const QString& title, const QString& text, Handler<> whenClosed)
{
    DialogPopup::FinalInfo(title, text, std::move(whenClosed));
}

bool UIManager::IsInBattle() const
{
    return CurrentMenu() && CurrentMenu()->objectName() == QLatin1String("BattleMenu");
}

void UIManager::ChangePopups()
{
    Popup* const top = m_Popups.empty() ? nullptr : m_Popups.back();
    LogPopups(QStringLiteral("Popups changed. last popup: "), top);
    FocusTopScreen();
    OnPopupChanged.RaiseEach(top);
}

std::vector<Popup*> UIManager::FindPopups(const std::function<bool(Popup*)>& predicate) const
{
    std::vector<Popup*> found;
    std::copy_if(m_Popups.begin(), m_Popups.end(), std::back_inserter(found), predicate);
    return found;
}

// The keyboard

/// Each screen remembers which of its items has the focus, and gets it back with the keyboard.
void UIManager::FocusTopScreen()
{
    QQuickItem* const top = m_Popups.empty() ? static_cast<QQuickItem*>(CurrentMenu()) : m_Popups.back();
    if (top) top->forceActiveFocus(Qt::PopupFocusReason);
}

void UIManager::itemChange(ItemChange change, const ItemChangeData& data)
{
    Component::itemChange(change, data);
    if (change == ItemSceneChange && data.window) data.window->installEventFilter(this);
}

// Keeps the back key from the system, which would close the game, and Tab from Qt, which would also focus
// what lies behind a popup.
bool UIManager::eventFilter(QObject*, QEvent* event)
{
    if (event->type() != QEvent::KeyPress && event->type() != QEvent::KeyRelease) return false;
    const auto* const key = static_cast<QKeyEvent*>(event);
    const bool isPress = event->type() == QEvent::KeyPress;
    switch (key->key()) {
    case Qt::Key_Back:
    case Qt::Key_Escape: m_BackKeyWentDown |= isPress && !key->isAutoRepeat(); return true;
    case Qt::Key_Tab:
    case Qt::Key_Backtab:
        if (isPress) MoveFocus(*window(), !key->modifiers().testFlag(Qt::ShiftModifier));
        return true;
    default: return false;
    }
}

void UIManager::OnUpdate()
{
    // In the tutorial the back key does nothing, or the player would leave the screen that the coach
    // explains.
    if (!std::exchange(m_BackKeyWentDown, false) || TutorialFlags::Running) return;
    if (!m_Popups.empty()) {
        m_Popups.back()->BackPressed();
    } else if (Menu* const menu = CurrentMenu()) {
        menu->BackPressed();
    }
}

// The login background

void UIManager::EnterLoginBackground(Handler<> entered)
{
    // A background that is already fading out can't come back: a new one replaces it.
    if (m_LoginBackgroundExit.IsRunning()) {
        m_LoginBackgroundExit.Stop();
        DestroyLoginBackground();
    }
    if (!m_LoginBackground) {
        m_LoginBackground =
            Make<QQuickItem>(LoginBackgroundTemplate, QStringLiteral("LoginBackground"), LoginBackgroundRoot);
        if (m_LoginBackground) GameWindow::AwaitPictures(m_LoginBackground);
    }
    if (!entered) return;
    if (!m_LoginBackground) return entered();
    DeferredCall::WaitForAnimation(this, FindComponent<Animator>(m_LoginBackground), std::move(entered));
}

void UIManager::ExitLoginBackground(Handler<> exited)
{
    if (m_LoginBackground && !m_LoginBackgroundExit.IsRunning()) {
        m_LoginBackgroundExit = DeferredCall::WaitForAnimation(
            this, FindComponent<Animator>(m_LoginBackground), {this, &UIManager::DestroyLoginBackground}, {},
            QStringLiteral("OutroBegin"));
    }
    CallAfterLoadingTransition(std::move(exited));
}

void UIManager::DestroyLoginBackground() { Destroy(std::exchange(m_LoginBackground, nullptr)); }

void UIManager::CallOnLoadingTransitionTime(Handler<> callback, double normalizedTime)
{
    const auto hasLeftThatFar = [this, normalizedTime] {
        if (!m_LoginBackground) return true;
        if (!m_LoginBackgroundExit.IsRunning()) return false;
        const auto* const animator = FindComponent<Animator>(m_LoginBackground);
        return animator->CurrentState() == QStringLiteral("Outro") &&
               animator->NormalizedTime() >= normalizedTime;
    };
    DeferredCall::WaitUntil(this, hasLeftThatFar, std::move(callback));
}

void UIManager::CallAfterLoadingTransition(Handler<> callback)
{
    DeferredCall::WaitUntil(
        this, [this] { return !m_LoginBackground; }, std::move(callback));
}

Task<> UIManager::WaitForLoadingTransition()
{
    co_await FrameUntil([this] { return !m_LoginBackground; });
}

// The screen

void UIManager::geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry)
{
    Component::geometryChange(newGeometry, oldGeometry);
    if (newGeometry.size() != oldGeometry.size()) MeasureScreen();
}

void UIManager::MeasureScreen()
{
    m_CoveredHeight = window() ? ScreenHelper::GetScreenSafeArea(window()).top() : 0;
    emit screenChanged();
}

QSizeF UIManager::FitCanvasAspectForScreen() const
{
    constexpr double highest = 1920, narrowest = 960, widestAspect = 0.5625;
    const double safeHeight = height() - m_CoveredHeight;
    const double aspect = safeHeight > 0 ? width() / safeHeight : widestAspect;
    if (aspect < narrowest / highest && GlobalData::Get().HackyResponsiveCanvas)
        return {narrowest, narrowest / aspect};
    return {highest * std::min(aspect, widestAspect), highest};
}

}
