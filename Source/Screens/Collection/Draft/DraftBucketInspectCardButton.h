#pragma once

#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// Names a card of a draft bucket (cards that can only be taken together). A tap shows the card enlarged.
class DraftBucketInspectCardButton : public BaseButton
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name MEMBER m_Name NOTIFY changed)
    Q_PROPERTY(int energy MEMBER m_Energy NOTIFY changed)
    /// The card's `EPersonalAttrib`, as the number of its bit: 0 is the lowest.
    Q_PROPERTY(int attribute MEMBER m_Attribute NOTIFY changed)
    /// This card is the one shown enlarged.
    Q_PROPERTY(bool chosen MEMBER m_IsChosen NOTIFY changed)

public:
    void Init(int cardId, Handler<int> onSelect);
    void SetChosen(bool isChosen);
    int CardId() const { return m_CardId; }

signals:
    void changed();

private:
    int m_CardId = 0;
    QString m_Name;
    int m_Energy = 0;
    int m_Attribute = 0;
    bool m_IsChosen = false;
};

}
