#pragma once

#include "Account/News.h"
#include "Component.h"

#include <memory>
#include <vector>

namespace OlvexApp {

/// Marks a button until the player has opened the latest news.
class NewsBadge : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* visual MEMBER m_Visual)

public:
    static bool HasUnread();
    /// A hash of the list, to notice when it has changed.
    static int HashNews(const std::vector<std::shared_ptr<News>>& news);

protected:
    void OnCreated() override;
    void OnEnabled() override { Draw(); }

private:
    void Draw();
    void MarkRead();

    QQuickItem* m_Visual = nullptr;
};

}
