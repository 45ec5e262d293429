#pragma once

#include "Manager/Popup.h"
#include "Task.h"

namespace OlvexApp {

/// A popup whose end others wait for: it is true when the popup was closed, and false when it was cleared
/// away.
class AwaitedPopup : public Popup
{
    Q_OBJECT
    QML_ANONYMOUS

public:
    void Close() override;
    Task<bool> End() const { return m_End.GetTask(); }

protected:
    void OnDestroyed() override;

private:
    TaskSource<bool> m_End;
};

}
