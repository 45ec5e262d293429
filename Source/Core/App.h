#pragma once

#include "Autoload.h"
#include "Component.h"
#include "Event.h"

#include <boost/describe/enum.hpp>

#include <QVector2D>

namespace OlvexApp {

struct APITrace;
class GameWindow;

enum class EAppStore
{
    Unknown = 0,
    Direct = 1,
    Bazaar = 2,
    Myket = 3,
    SibApp = 4
};
BOOST_DESCRIBE_ENUM(EAppStore, Unknown, Direct, Bazaar, Myket, SibApp)

/// The client's life cycle: its start, its ticks, and what happens when the player leaves and returns.
class App
{
public:
    /// Runs once, after the HTTP layer's own start and before the first scene.
    static void Init(GameWindow& window, const AutoloadList& services);

    /// Raised every frame, with the real seconds since the last one, including time in the background.
    static inline Event<double> OnUpdate;
    /// About once a second, with the whole real seconds since the last call.
    static inline Event<int> OnEachSecond;
    static inline Event<> OnPause;
    static inline Event<> OnResume;
    static inline Event<> OnQuit;

    /// Runs the routines that must outlive every screen.
    static Component* ProxyComponent();
    /// The parent item of `ProxyComponent`. It belongs to no window.
    static QQuickItem* HiddenProxy();

    /// Call it before the client opens another app. Then the player may stay away longer before they are
    /// logged out.
    static void SignalStartingBackgroundActivity();
    /// The same for every absence while `window` is open, because players look elsewhere for what they have
    /// to type there, such as a code from a message.
    static void AllowLongAbsences(const Component* window);

    static QString UDID();
    static QSize ScreenSize();
    /// The usable share of the screen.
    static inline QVector2D ScreenArea{1, 1};

    /// The store page from which this device gets updates. Empty on a desktop, which has no store. Null if
    /// the remote configuration lacks the address.
    static QString StorePageURL();
    /// The page in the Android store, on every device. Players send it to friends.
    static QString GetStorePageLink();
    static EAppStore GetStoreType() { return EAppStore::Myket; }

    static void BringToFront();
    /// Off by default. Screens use `SmoothEdges`.
    static void SetAntiAliasing(bool enable);
    /// Releases pictures that nothing shows any more.
    static void ReleaseMemory();
    static void Terminate(int exitCode);

private:
    class UProxy;

    static void Quit();
    static void End();
    static void NotePauseTime();
    static void LogoutAfterLongPause();
    static void OnStreamMessage(const APITrace& trace);
};

}
