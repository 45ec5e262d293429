#pragma once

#include "Cards/DigitalCardItem.h"
#include "Event.h"

namespace OlvexApp {

/// Something that a draft offers. A tap lifts it, and what is lifted can be taken.
class DraftOption : public Component
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(bool lifted MEMBER m_IsLifted NOTIFY liftedChanged)

public:
    /// The player has tapped the option. `DraftingArea` then lifts it, and lowers all others.
    Event<DraftOption*> OnLifted;

    bool IsLifted() const { return m_IsLifted; }
    void SetLifted(bool isLifted)
    {
        m_IsLifted = isLifted;
        emit liftedChanged();
    }
    Q_INVOKABLE void Lift() { OnLifted.Raise(this); }

signals:
    void liftedChanged();

private:
    bool m_IsLifted = false;
};

/// One offered card. A second tap opens its details.
class DraftDeckSingleCardOption : public DraftOption
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::DigitalCardItem* cardView MEMBER m_CardView)

public:
    void Init(int cardId, Handler<int> onSelect, Handler<int> onDetails);
    Q_INVOKABLE void Select() { m_OnSelect(m_CardId); }
    void OpenDetails() { m_OnDetails(m_CardId); }

protected:
    void OnCreated() override;

private:
    DigitalCardItem* m_CardView = nullptr;
    int m_CardId = DigitalCardItem::NoCard;
    Handler<int> m_OnSelect;
    Handler<int> m_OnDetails;
};

/// One offered bucket, and the cards that come with it.
class DraftDeckBucketCardsOption : public DraftOption
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString bucketName MEMBER m_BucketName NOTIFY changed)
    Q_PROPERTY(QQmlListProperty<OlvexApp::DigitalCardItem> cards READ Cards CONSTANT)

public:
    void Init(int bucketId, const std::vector<int>& cards, const QString& bucketName, Handler<int> onSelect,
              Handler<int, int> onDetails);
    Q_INVOKABLE void Select() { m_OnSelect(m_BucketId); }
    void OpenDetails(int index) { m_OnDetails(m_BucketId, m_Cards.at(index)->CardID()); }

signals:
    void changed();

protected:
    void OnCreated() override;

private:
    QQmlListProperty<DigitalCardItem> Cards() { return {this, &m_Cards}; }

    QString m_BucketName;
    QList<DigitalCardItem*> m_Cards;
    int m_BucketId = 0;
    Handler<int> m_OnSelect;
    Handler<int, int> m_OnDetails;
};

}
