#pragma once

#include "Offers/OfferModel.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// The way from home to the offers, with the picture of the first one. Without any it isn't there.
class OfferHomeButton : public BaseButton
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QUrl icon MEMBER m_Icon NOTIFY changed)
    /// Empty while a day or more is left.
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
