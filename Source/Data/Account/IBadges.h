#pragma once

#include <QString>

#include <vector>

namespace OlvexApp {

/// Marks what the player hasn't looked at yet. The UI library sets `Current`.
class IBadges
{
public:
    static inline IBadges* Current = nullptr;

    virtual ~IBadges() = default;
    virtual void Add(const QString& scope, const std::vector<QString>& ids) = 0;
};

}
