#pragma once

#include <QQmlEngine>
#include <QQuickItem>

namespace OlvexApp {

/// One thought of the coach.
class DialogueSetting : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    /// The box stands at its height. Without one it stands in the middle.
    Q_PROPERTY(QQuickItem* target MEMBER Target)
    Q_PROPERTY(bool large MEMBER Large)
    Q_PROPERTY(QString textId MEMBER TextId)
    Q_PROPERTY(OlvexApp::DialogueSetting::ETutorialDialoguePose pose MEMBER Pose)
    // For a large box, which usually waits for a tap and goes with it.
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
