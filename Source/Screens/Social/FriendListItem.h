#pragma once

#include "Social/FriendListItemBase.h"

namespace OlvexApp {

/// A friend. A tap on the row offers to end the friendship.
class FriendListItem : public FriendListItemBase
{
    Q_OBJECT
    QML_ELEMENT
    /// Created by a tap on the row, which it covers. Has an animator with the states "ShowDeleteButton", the
    /// first one, and "HideDeleteButton".
    Q_PROPERTY(QQmlComponent* deletePanel MEMBER m_DeletePanelTemplate)

public:
    /// The player has confirmed that the friendship ends.
    Event<> Deleted;

    Q_INVOKABLE void Delete() { FireAndForget(AskAndDelete()); }
    /// Removes `deletePanel` after its exit animation.
    Q_INVOKABLE void DismissClosePanel();

protected:
    void OnCreated() override;

private:
    void ShowDeletePanel(BaseButton*);
    Task<> AskAndDelete();

    QQmlComponent* m_DeletePanelTemplate = nullptr;
    QQuickItem* m_DeletePanel = nullptr;
};

}
