/*
 * Declares a tile that is bound to a place by `Variation` and gets its content later through Init.
 * The properties read straight from the campaign, so they need the changed signal after each Init.
 */
#pragma once

#include "Events/PromotionEventDto.h"
#include "Widgets/BaseButton.h"

#include <memory>

namespace OlvexApp {

/// A partner's campaign. A tap leads to it.
class PromotionItemUI : public BaseButton
{
    Q_OBJECT
    QML_ELEMENT
    /// The place on the page, an `ECrossPromotionVariation`. The tile shows the campaign that names this
    /// place.
    Q_PROPERTY(int variation READ VariationNumber WRITE SetVariation)
    Q_PROPERTY(QString title READ Title NOTIFY changed)
    Q_PROPERTY(QString banner READ Banner NOTIFY changed)
    Q_PROPERTY(bool hasEnd READ HasEnd NOTIFY changed)
    Q_PROPERTY(QString time MEMBER m_Time NOTIFY changed)

public:
    void Init(std::shared_ptr<PromotionEventDto> data);

    // Public, because PromotionHubMenu searches its tiles by it to find the one for a campaign.
    ECrossPromotionVariation Variation{};

signals:
    void changed();

protected:
    void OnCreated() override;
    void OnEnabled() override { UpdateTimer(0); }

private:
    void OpenLink(BaseButton*);
    void UpdateTimer(int);

    int VariationNumber() const { return int(Variation); }
    void SetVariation(int variation) { Variation = ECrossPromotionVariation(variation); }
    QString Title() const { return m_Data ? m_Data->Title : QString(); }
    QString Banner() const { return m_Data ? m_Data->BannerImageUrl : QString(); }
    bool HasEnd() const { return m_Data && m_Data->HasEndTime; }

    // Null until the first Init. Until then, the title and the banner are empty and HasEnd is
    // false, which also keeps UpdateTimer from reading it.
    std::shared_ptr<PromotionEventDto> m_Data;
    QString m_Time;
};

}
