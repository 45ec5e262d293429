#pragma once

#include <QString>

#include <vector>

namespace OlvexApp {

/// Marks what the player hasn't looked at yet. A scope is one kind of such things: "deck-builder" stands for
/// new battle cards. The UI library sets `Current`.
class IBadges
{
public:
    static inline IBadges* Current = nullptr;

    virtual ~IBadges() = default;
    virtual void Add(const QString& scope, const std::vector<QString>& ids) = 0;
};

}
