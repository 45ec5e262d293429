#pragma once

#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// Names the menu or popup that a button opens, if any. It is prewarmed as soon as a finger touches the
/// button. It costs memory only from then on, unlike the screens of `Menu::OpensNext`:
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
