#pragma once

#include <QQmlEngine>
#include <QQuickItem>

namespace OlvexApp {

/// One message of the coach: its text, his pose, and where the box stands.
class DialogueSetting : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    /// The box is placed at the height of this item, and without one in the middle of the screen.
    Q_PROPERTY(QQuickItem* target MEMBER Target)
    Q_PROPERTY(bool large MEMBER Large)
    Q_PROPERTY(QString textId MEMBER TextId)
    Q_PROPERTY(OlvexApp::DialogueSetting::ETutorialDialoguePose pose MEMBER Pose)
    // Only for a large box, which by default waits for a tap and closes then.
    Q_PROPERTY(bool noWaitForClick MEMBER NoWaitForClick)
    Q_PROPERTY(bool hideLargeOnClick MEMBER HideLargeOnClick)

public:
    enum class ETutorialDialoguePose
    {
        Normal,
        Teaching,
        Happy01,
        Happy02,
        Angry01,
        Angry02
    };
    Q_ENUM(ETutorialDialoguePose)

    QQuickItem* Target = nullptr;
    bool Large = false;
    QString TextId;
    ETutorialDialoguePose Pose{};
    bool NoWaitForClick = false;
    bool HideLargeOnClick = true;
};

}
