#pragma once

#include "Offers/OfferModel.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// The home screen's button for the offers, with the picture of the first one. Hidden when there are no
/// offers.
class OfferHomeButton : public BaseButton
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QUrl icon MEMBER m_Icon NOTIFY changed)
    /// The time that is left for the first offer. Empty if it is a day or more.
    Q_PROPERTY(QString time MEMBER m_Time NOTIFY changed)

public:
signals:
    void changed();

protected:
    void OnCreated() override;

private:
    void LiveUpdate(int seconds = 0);
    void OpenPopup(BaseButton*);

    QUrl m_Icon;
    QString m_Time;
};

}
