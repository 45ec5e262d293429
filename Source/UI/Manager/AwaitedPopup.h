#pragma once

#include "Manager/Popup.h"
#include "Task.h"

namespace OlvexApp {

/// A popup whose end can be awaited. `End` gives true if the popup was closed, and false if it was destroyed
/// without `Close`, by `UIManager::ClearPopupStack` for instance.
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
