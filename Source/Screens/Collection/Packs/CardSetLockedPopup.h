#pragma once

#include "Cards/DigitalCardItem.h"
#include "Cards/PackFace.h"
#include "Manager/Popup.h"

namespace OlvexApp {

/// Shows a pack that the player can't buy yet, the level from which it is for sale, and some of its cards.
class CardSetLockedPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::PackFace pack MEMBER m_Pack NOTIFY filled)
    Q_PROPERTY(QString description MEMBER m_Description NOTIFY filled)
    Q_PROPERTY(QQmlListProperty<OlvexApp::DigitalCardItem> cardItems READ CardItems CONSTANT)

public:
    /// `byGem` is true if the pack was tapped in the shop. Does nothing for an unknown pack.
    static void Open(int id, bool byGem);
    static void Open(const CardSetDtoExtended& pack, bool byGem);

signals:
    void filled();

protected:
    void OnCreated() override;

private:
    QQmlListProperty<DigitalCardItem> CardItems() { return {this, &m_CardItems}; }
    void UpdateView(const CardSetDtoExtended& pack, bool byGem);

    PackFace m_Pack;
    QString m_Description;
    QList<DigitalCardItem*> m_CardItems;
};

}
