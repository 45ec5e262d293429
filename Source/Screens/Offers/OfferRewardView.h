#pragma once

#include "Cards/RewardFace.h"
#include "Offers/OfferModel.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// One reward of an offer. A tap shows the card enlarged, or everything that can come out of the pack.
class OfferRewardView : public BaseButton
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::RewardFace face MEMBER m_Face NOTIFY filled)
    /// "Gem", "Card" or "Normal".
    Q_PROPERTY(QString background READ Background NOTIFY filled)

public:
    void UpdateView(std::shared_ptr<const OfferRewardModel> data);
    const std::shared_ptr<const OfferRewardModel>& Data() const { return m_Data; }

signals:
    void filled();

protected:
    void OnCreated() override;

private:
    QString Background() const;
    void Inspect(BaseButton*);

    std::shared_ptr<const OfferRewardModel> m_Data;
    RewardFace m_Face;
};

}
