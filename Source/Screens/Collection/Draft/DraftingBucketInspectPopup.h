#pragma once

#include "Collection/Draft/DraftBucketInspectCardButton.h"
#include "Collection/Inspect/CardStage.h"
#include "Events/DraftingDeck.h"
#include "Manager/Popup.h"

namespace OlvexApp {

/// Shows the buckets that a draft offers, one at a time: the names of their cards, and one card enlarged. The
/// player takes a whole bucket.
class DraftingBucketInspectPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::CardStage* stage MEMBER m_Stage)
    /// Each of them takes the shown bucket.
    Q_PROPERTY(QQmlListProperty<OlvexApp::BaseButton> buttons READ Buttons CONSTANT)
    Q_PROPERTY(QQmlListProperty<OlvexApp::DraftBucketInspectCardButton> cardButtons READ CardButtons CONSTANT)
    Q_PROPERTY(QString bucketName MEMBER m_BucketName NOTIFY changed)

public:
    struct OpenArgs
    {
        /// The bucket that is shown first, and which of its cards is enlarged.
        int BucketIndex = 0;
        int CardId = DigitalCardItem::NoCard;
        std::vector<DraftingDeck::OptionGroup> Buckets{};
        /// The player has taken the bucket of this id. The popup has closed by then.
        Handler<int> OnAccept{};
    };

    static DraftingBucketInspectPopup* Open(const OpenArgs& args);

signals:
    void changed();

private:
    QQmlListProperty<BaseButton> Buttons() { return {this, &m_Buttons}; }
    QQmlListProperty<DraftBucketInspectCardButton> CardButtons() { return {this, &m_CardButtons}; }

    void Setup(const OpenArgs& args);
    void Browse(int step);
    void Accept(BaseButton*);
    void UpdateSelectedBucket(int index, int selectedCard);
    void UpdateSelectedCardInfo(int card);

    const DraftingDeck::OptionGroup& Bucket() const
    {
        return m_Args.Buckets[std::size_t(m_SelectedBucketIndex)];
    }

    CardStage* m_Stage = nullptr;
    QList<BaseButton*> m_Buttons;
    QList<DraftBucketInspectCardButton*> m_CardButtons;
    QString m_BucketName;

    OpenArgs m_Args;
    int m_SelectedBucketIndex = 0;
};

}
