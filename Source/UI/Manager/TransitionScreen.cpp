/*
 * Runs a piece of work behind a covering screen, paced by the screen's animator. `OnUpdate`
 * watches for a new state: "Loop" starts the loading, whose end sets "Outro", and "Close" calls
 * back and destroys the screen. The screen also filters its window's events from the moment it
 * opens.
 */
#include "Manager/TransitionScreen.h"

#include "Manager/UIManager.h"
#include "Scene.h"
#include "SceneSearch.h"

#include <QKeyEvent>
#include <QQuickWindow>
#include <QScopeGuard>

namespace OlvexApp {

TransitionScreen* TransitionScreen::Open(const QUrl& screenTemplate, LoadingFunc loadingFunc,
                                         Handler<> onClose)
{
    return Open(screenTemplate, UIManager::Instance()->OverlayRoot, std::move(loadingFunc),
                std::move(onClose));
}

TransitionScreen* TransitionScreen::Open(const QUrl& screenTemplate, QQuickItem* parent,
                                         LoadingFunc loadingFunc, Handler<> onClose)
{
    TransitionScreen* const screen = Instantiate<TransitionScreen>(screenTemplate, parent);
    screen->m_LoadingFunc = std::move(loadingFunc);
    screen->m_OnClose = std::move(onClose);
    screen->window()->installEventFilter(screen);
    return screen;
}

/// Blocks the back key, which would act on the screens hidden behind this one.
bool TransitionScreen::eventFilter(QObject*, QEvent* event)
{
    if (IsGone() || event->type() != QEvent::KeyPress) return false;
    const int key = static_cast<QKeyEvent*>(event)->key();
    return key == Qt::Key_Back || key == Qt::Key_Escape;
}

void TransitionScreen::OnUpdate()
{
    const QString state = ComponentOf<Animator>(this)->CurrentState();
    // Compares with the state of the last update, so each state is acted on once when it is
    // entered, not in every frame.
    if (std::exchange(m_State, state) != state) OnAnimatorStateEnter(state);
}

void TransitionScreen::OnAnimatorStateEnter(const QString& state)
{
    if (state == QStringLiteral("Loop")) {
        FireAndForget(Load());
    } else if (state == QStringLiteral("Close")) {
        // Destroys the screen after the callback, even if that throws.
        const auto end = qScopeGuard([this] { Destroy(this); });
        m_OnClose();
    }
}

Task<> TransitionScreen::Load()
{
    if (m_LoadingFunc) co_await Work(m_LoadingFunc, this);
    ComponentOf<Animator>(this)->SetTrigger(QStringLiteral("Outro"));
}

// Static and with its own copy of the function, so a lambda's captures live as long as the
// coroutine that uses them. Exceptions end here, and `Load` still goes on to the "Outro".
Task<> TransitionScreen::Work(LoadingFunc loadingFunc, TransitionScreen* screen)
{
    try {
        co_await loadingFunc(screen);
    } catch (...) {
        Log::CurrentException();
    }
}

}
