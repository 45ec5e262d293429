#pragma once

#include "FrameProfiler.h"
#include "Manager/UIManager.h"

namespace OlvexApp {

/// Describes frames that come late.
class LateFrames
{
public:
    /// In milliseconds of the main thread, on a desktop. A phone needs two to four times as long, and has 16
    /// ms for a frame.
    static constexpr double Limit = 4;

    /// "12.3 ms  HomeMenu/FriendsPopup  FriendsPopup, FriendListItem, garbage": how long, where, what was
    /// made, and whether garbage was collected. Nothing for a frame in time.
    static QString NameOf(const FrameCost& frame)
    {
        if (frame.Milliseconds <= Limit) return {};
        QStringList reasons;
        for (const QUrl& made : frame.Templates)
            reasons << made.fileName().remove(QStringLiteral("Template.qml")).remove(QStringLiteral(".qml"));
        reasons.removeDuplicates();
        if (frame.HasCollectedGarbage) reasons << QStringLiteral("garbage");
        return QStringLiteral("%1 ms  %2  %3")
            .arg(frame.Milliseconds, 0, 'f', 1)
            .arg(Screen(), reasons.isEmpty() ? QStringLiteral("-") : reasons.join(QStringLiteral(", ")));
    }

private:
    static QString Screen()
    {
        const UIManager* const manager = UIManager::Instance();
        if (!manager || !manager->CurrentMenu()) return QStringLiteral("-");
        QStringList names(manager->CurrentMenu()->objectName());
        for (const Popup* const popup : manager->FindPopups([](const Popup*) { return true; }))
            names << popup->objectName();
        return names.join(u'/');
    }
};

}
