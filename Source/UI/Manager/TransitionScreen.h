#pragma once

#include "Animator.h"
#include "Task.h"

#include <QUrl>

#include <functional>

namespace OlvexApp {

/// Covers the screen while large parts of the scene are exchanged. Its template has an animator, whose states
/// say what happens: "Loop" begins the work, the end of the work sets the trigger "Outro", and "Close" ends
/// the screen.
class TransitionScreen : public Component
{
    Q_OBJECT
    QML_ELEMENT

public:
    using LoadingFunc = std::function<Task<>(TransitionScreen*)>;

    /// Shown above everything else, unless a parent is given. Both callbacks may be empty. If the loading
    /// fails, the screen still closes.
    static TransitionScreen* Open(const QUrl& screenTemplate, LoadingFunc loadingFunc,
                                  Handler<> onClose = {});
    static TransitionScreen* Open(const QUrl& screenTemplate, QQuickItem* parent, LoadingFunc loadingFunc,
                                  Handler<> onClose = {});

protected:
    bool eventFilter(QObject* watched, QEvent* event) override;

private:
    void OnUpdate() override;
    void OnAnimatorStateEnter(const QString& state);
    Task<> Load();
    static Task<> Work(LoadingFunc loadingFunc, TransitionScreen* screen);

    LoadingFunc m_LoadingFunc;
    Handler<> m_OnClose;
    QString m_State;
};

}
