#pragma once

#include "Component.h"
#include "Event.h"
#include "Offers/OfferModel.h"

namespace OlvexApp {

/// An offer that the player can buy for a while.
class OfferItemView : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name READ Name NOTIFY changed)

public:
    using Component::Component;

    void Init(std::shared_ptr<const OfferModel> data);
    const std::shared_ptr<const OfferModel>& Data() const { return m_Data; }

    /// Its last chance is over.
    Event<OfferItemView*> Expired;

signals:
    void changed();

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void LiveUpdate(int seconds = 0);
    QString Name() const { return m_Data ? m_Data->Name : QString(); }

    std::shared_ptr<const OfferModel> m_Data;
    bool m_IsExpired = false;
};

}
