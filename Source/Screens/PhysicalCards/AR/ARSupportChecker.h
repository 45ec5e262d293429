#pragma once

#include "Component.h"
#include "Handler.h"

namespace OlvexApp {

/// Finds out whether the device can show printed cards in AR, and tells the player when it can't.
class ARSupportChecker : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// Checks at the start, so that the answer is known when the player opens the viewer.
    Q_PROPERTY(bool checkOnStart MEMBER CheckOnStart)

public:
    /// Runs the callback once the device is known to be ready. While that is being found out, only the last
    /// caller is remembered.
    static void CallIfSupported(Handler<> callback);

    bool CheckOnStart = false;

protected:
    void OnCreated() override { Instance = this; }
    void OnStarted() override;

private:
    static inline QPointer<ARSupportChecker> Instance;
    static inline Handler<> _checkCallback;
    static inline RoutineHandle _checking;
};

}
