#pragma once

#include "Event.h"
#include "IUserProfile.h"
#include "Manager/Menu.h"
#include "Manager/MenuChange.h"
#include "Manager/Popup.h"
#include "Networking/IDialogs.h"
#include "Task.h"

#include <QUrl>

#include <map>

namespace OlvexApp {

/// The one screen manager, the root of the scene. It keeps the menus on a stack whose top is the current one,
/// the open popups above them, and the login background, which covers the menus, for instance during the
/// login.
///
/// Menus and popups are known by the names of their classes, "HomeMenu", and are made from the templates that
/// `GlobalData` lists. Opening one that has no template is logged and returns null.
class UIManager : public Component, public IDialogs
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool testing MEMBER Testing)
    Q_PROPERTY(QString startMenu MEMBER StartMenu)
    Q_PROPERTY(QString logoutMenu MEMBER LogoutMenu)
    Q_PROPERTY(QUrl loginBackgroundTemplate MEMBER LoginBackgroundTemplate)
    Q_PROPERTY(QQmlComponent* duskTemplate MEMBER DuskTemplate)
    Q_PROPERTY(QQuickItem* background MEMBER Background)
    Q_PROPERTY(QQuickItem* economyBar MEMBER EconomyBar)
    Q_PROPERTY(QQuickItem* navigationBar MEMBER NavigationBar)
    Q_PROPERTY(QQuickItem* uiRoot MEMBER UIRoot)
    Q_PROPERTY(QQuickItem* fullUIArea MEMBER FullUIArea)
    Q_PROPERTY(QQuickItem* offstage MEMBER Offstage)
    Q_PROPERTY(QQuickItem* menusRoot MEMBER MenusRoot)
    Q_PROPERTY(QQuickItem* loginBackgroundRoot MEMBER LoginBackgroundRoot)
    Q_PROPERTY(QQuickItem* frontMenusRoot MEMBER FrontMenusRoot)
    Q_PROPERTY(QQuickItem* popupsRoot MEMBER PopupsRoot)
    Q_PROPERTY(QQuickItem* overlayRoot MEMBER OverlayRoot)
    Q_PROPERTY(QQuickItem* interactionBlocker MEMBER InteractionBlocker)
    Q_PROPERTY(QQuickItem* frontPopupsRoot MEMBER FrontPopupsRoot)
    Q_PROPERTY(QQuickItem* wideScreenCuts MEMBER WideScreenCuts)
    Q_PROPERTY(bool vipMode READ VipMode NOTIFY vipModeChanged)
    Q_PROPERTY(double coveredHeight READ CoveredHeight NOTIFY screenChanged)
    Q_PROPERTY(QSizeF uiSize READ FitCanvasAspectForScreen NOTIFY screenChanged)

public:
    static UIManager* Instance() { return s_Instance; }

    // The scene sets these. The roots are layers, from behind to the front; screens put what flies over
    // everything into the overlay root.

    /// Logs a player in, then opens the start menu above home, without the login screens before it. Then it
    /// calls `OnBeginTest()` of this object and of its `Behaviour` children, where there is such a method.
    bool Testing = false;
    /// The first menu, and the one to which every logout leads.
    QString StartMenu;
    QString LogoutMenu;
    QUrl LoginBackgroundTemplate;
    /// Takes the place of a shade that is gone (`ShadeLift`) until its animator has played the state "Dawn".
    /// Its `darkness` is the opacity that the shade had.
    QQmlComponent* DuskTemplate = nullptr;
    /// Each menu says which of these are shown with it.
    QQuickItem* Background = nullptr;
    QQuickItem* EconomyBar = nullptr;
    QQuickItem* NavigationBar = nullptr;
    /// The parent of all layers. It is scaled to fit the screen.
    QQuickItem* UIRoot = nullptr;
    /// The area that the game fills. `FullUIAreaFitter` makes an object as large as this.
    QQuickItem* FullUIArea = nullptr;
    /// Out of sight: a preloaded menu draws its first frame here.
    QQuickItem* Offstage = nullptr;
    QQuickItem* MenusRoot = nullptr;
    QQuickItem* LoginBackgroundRoot = nullptr;
    QQuickItem* FrontMenusRoot = nullptr;
    QQuickItem* PopupsRoot = nullptr;
    QQuickItem* OverlayRoot = nullptr;
    /// Catches all input while active; an `InteractionBlock` activates it.
    QQuickItem* InteractionBlocker = nullptr;
    /// For the popups that must be answered: nothing covers them.
    QQuickItem* FrontPopupsRoot = nullptr;
    /// Darken what sticks out at the sides of a screen wider than the game.
    QQuickItem* WideScreenCuts = nullptr;

    // Menus

    /// How long a menu without an animator grows or shrinks.
    static constexpr double MenuAnimationDuration = 0.25;

    /// None before the first menu.
    Menu* CurrentMenu() const { return m_MenuStack.empty() ? nullptr : m_MenuStack.back(); }
    /// From the bottom to the current menu.
    const std::vector<Menu*>& MenuStack() const { return m_MenuStack; }
    /// True while a change of menus is being set up. Another one must not begin then.
    bool ChangingMenu() const { return m_ChangingMenu; }
    /// False while a menu enters, since everything in it still moves.
    static bool IsMenuAtRest();
    /// Raised once per change, when the previous menu's `DisableDelay` is over, with the previous menu and
    /// the current one. The previous one may be null, or already destroyed (`IsGone`).
    Event<Menu*, Menu*> OnMenuChanged;

    /// Makes a menu the current one. If it is on the stack already, all menus above it are dropped.
    Menu* SetMenu(const QString& type, bool animate);
    void SetMenu(Menu* menu, bool animate);
    template <class T>
    T* SetMenu(bool animate)
    {
        return dynamic_cast<T*>(SetMenu(TypeName<T>(), animate));
    }

    /// Goes back from the current menu, and ends it. False when it is not the current one or the last.
    bool PopMenu(Menu* menu, bool animate);

    /// The one instance of the type. A new one is active, but not on the stack.
    Menu* GetOrCreateMenu(const QString& type);
    template <class T>
    T* GetOrCreateMenu()
    {
        return dynamic_cast<T*>(GetOrCreateMenu(TypeName<T>()));
    }

    /// Makes a menu ahead of its use. The callback gets it a frame later, hidden; at once when it exists.
    void PreloadMenu(const QString& type, Handler<Menu*> callback = {});
    template <class T>
    void PreloadMenu()
    {
        PreloadMenu(TypeName<T>());
    }

    /// Call it when a menu or popup will open in a moment: its loading begins at once, even while something
    /// moves on the screen.
    void Expect(const QString& screen) const;

    /// The type of the last menu that was left and still exists, hidden (see `Menu::PersistInMemory`).
    const QString& GetPreviousMenuTypeOnStack() const { return m_PreviousMenuTypeOnStack; }

    /// Shows or hides the background and the bars, as the menu asks for. Every change of the menu calls it.
    void OnMenuChange(const Menu* next);

    /// Lets the navigation bar come or go together with the only one of two menus that shows it. The trigger
    /// is the menu's own.
    void MoveNavigationBar(const QString& trigger);

    /// Destroys all menus below the current one.
    void ClearMenusBeforeTop();
    /// Opens the logout menu, over the login background and without popups. If it is open already, a new one
    /// replaces it.
    void ReturnToWelcome() override;

    void DestroyMenusExceptCurrent();
    void DestroyAllMenus();
    /// Hides a menu that was left. Unless it has `PersistInMemory`, it is soon destroyed, but not at once:
    /// its own code, which may have asked for this, still runs.
    void Dismiss(Menu* menu);

    // Popups

    /// Raised after every change of the list of popups, with the top one or null.
    Event<Popup*> OnPopupChanged;

    /// A new instance, above all others but those that must be answered.
    Popup* OpenPopup(const QString& type);
    template <class T>
    T* OpenPopup()
    {
        return dynamic_cast<T*>(OpenPopup(TypeName<T>()));
    }

    void ClosePopup(Popup* popup);
    /// Closes the popup that `GetPopup` finds.
    template <class T>
    void ClosePopup()
    {
        ClosePopup(GetPopup<T>());
    }

    /// The rearmost popup of this type, or null.
    template <class T>
    T* GetPopup() const
    {
        for (Popup* const popup : m_Popups) {
            if (T* const found = dynamic_cast<T*>(popup)) return found;
        }
        return nullptr;
    }

    template <class T>
    bool IsPopupOpen() const
    {
        return GetPopup<T>();
    }

    /// From behind to the front.
    std::vector<Popup*> FindPopups(const std::function<bool(Popup*)>& predicate) const;
    int PopupCount() const { return int(m_Popups.size()); }
    /// Destroys every popup without `MustBeAnswered`. Their `Close` isn't called.
    void ClearPopupStack() override;
    void ShowFinalNotice(const QString& title, const QString& text, Handler<> whenClosed) override;
    Handler<> ShowFinalError(const QString& message, Handler<> whenClosed,
                             std::source_location caller) override;
    void ShowError(const QString& message, std::source_location caller) override;
    bool IsInBattle() const override;

    // The login background

    /// The callback runs when the background covers everything.
    void EnterLoginBackground(Handler<> entered = {});
    /// The callback runs when the background is gone.
    void ExitLoginBackground(Handler<> exited = {});
    /// Calls back when the background has played that share of its outro; at once when there is none.
    void CallOnLoadingTransitionTime(Handler<> callback, double normalizedTime);
    /// Calls back once there is no login background.
    void CallAfterLoadingTransition(Handler<> callback);
    Task<> WaitForLoadingTransition();

    bool VipMode() const { return m_VipMode; }
    /// How much of the screen's top lies under a camera, where only backgrounds go.
    double CoveredHeight() const { return m_CoveredHeight; }
    /// The size of the game in its own units: 1080 by 1920. On taller screens it is narrower, but at least
    /// 960 wide: from there on it is higher instead.
    QSizeF FitCanvasAspectForScreen() const;

signals:
    void vipModeChanged();
    void screenChanged();

protected:
    void OnCreated() override;
    void OnStarted() override;
    void OnDestroyed() override;
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    void geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry) override;
    bool eventFilter(QObject* watched, QEvent* event) override;

private:
    template <class T>
    static QString TypeName()
    {
        return QString::fromLatin1(T::staticMetaObject.className()).section(QLatin1String("::"), -1);
    }

    void OnUpdate() override;
    void OpenStartMenu();
    Task<> BeginTest();
    void OnUserLogout(const UserLogoutEvent&);

    Menu* CreateMenu(const QString& type, QQuickItem* root = nullptr);
    QQuickItem* GetMenuRoot(const Menu* menu) const;
    void PrepareNext(const Menu& current);
    void PutOnTop(Menu* menu, Menu* prev);
    void ChangeMenu(Menu* prev, Menu* next, bool animate);
    void EndChange();
    void Forget(Menu* menu);
    void AnnounceChange(Menu* prev, Menu* next);
    void PutOnTop(Popup* popup);
    void ChangePopups();
    void FocusTopScreen();
    void DestroyLoginBackground();
    void MeasureScreen();

    static inline UIManager* s_Instance = nullptr;

    std::map<QString, Menu*> m_Menus;
    std::vector<Menu*> m_MenuStack;
    std::vector<Popup*> m_Popups;
    QString m_PreviousMenuTypeOnStack;
    QStringList m_OpensNext;
    std::shared_ptr<MenuChange> m_Change;
    RoutineHandle m_NavigationBarMove;
    QQuickItem* m_LoginBackground = nullptr;
    RoutineHandle m_LoginBackgroundExit;
    bool m_ChangingMenu = false;
    bool m_VipMode = false;
    double m_CoveredHeight = 0;
    bool m_BackKeyWentDown = false;
};

}
