#pragma once

#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// Names the menu or popup to which a button leads, or nothing. Its making begins while the finger is still
/// down:
///
///     BaseButton { Opens.screen: "SettingPopup"; onClicked: home.GoTo(Opens.screen) }
class Opens : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("It belongs to a button.")
    QML_ATTACHED(Opens)
    Q_PROPERTY(QString screen MEMBER Screen)

public:
    explicit Opens(BaseButton* button);
    static Opens* qmlAttachedProperties(QObject* button)
    {
        return new Opens(qobject_cast<BaseButton*>(button));
    }

    QString Screen;
};

}
