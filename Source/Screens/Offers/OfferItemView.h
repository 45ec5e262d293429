#pragma once

#include "Animator.h"
#include "Event.h"
#include "Offers/OfferModel.h"

namespace OlvexApp {

/// An offer on a poster: what is in it, what it costs, and how long it lasts.
class OfferItemView : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// A tile of the shop, and not a page of its own.
    Q_PROPERTY(bool shopMode MEMBER m_ShopMode)
    Q_PROPERTY(QString name READ Name NOTIFY changed)
    Q_PROPERTY(QString finalPrice READ FinalPrice NOTIFY changed)
    Q_PROPERTY(QString normalPrice READ NormalPrice NOTIFY changed)
    Q_PROPERTY(QString discount READ Discount NOTIFY changed)
    // Addresses of the media server
    Q_PROPERTY(QString figure READ Figure NOTIFY changed)
    Q_PROPERTY(QString background READ Background NOTIFY changed)
    /// The rows of rewards. Each has room for `rewardsInRow` objects, which the `rewardTemplate` creates.
    Q_PROPERTY(QQmlListProperty<QQuickItem> rows READ Rows CONSTANT)
    Q_PROPERTY(int rewardsInRow MEMBER m_RewardsInRow)
    Q_PROPERTY(QQmlComponent* rewardTemplate MEMBER m_RewardTemplate)
    /// Tells how many rewards have no room in the rows. Empty if all have.
    Q_PROPERTY(QString remainingRewards MEMBER m_RemainingRewards NOTIFY changed)
    Q_PROPERTY(QString time READ Time NOTIFY ticked)
    /// After its end, an offer stays on sale for a while as a last chance.
    Q_PROPERTY(bool isLastChance READ IsLastChance NOTIFY ticked)
    /// With the states "Enter-Normal" and "Enter-LastChance". There may be none.
    Q_PROPERTY(OlvexApp::Animator* enterAnimator MEMBER m_EnterAnimator)

public:
    void Init(std::shared_ptr<const OfferModel> data);
    const std::shared_ptr<const OfferModel>& Data() const { return m_Data; }
    bool IsLastChance() const;

    /// Shows it on a page of its own.
    Q_INVOKABLE void OpenPopup();

    /// Its last chance is over.
    Event<OfferItemView*> Expired;

signals:
    void changed();
    void ticked();

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    QQmlListProperty<QQuickItem> Rows() { return {this, &m_Rows}; }
    int FillRow(int row);
    void LiveUpdate(int seconds = 0);

    QString Name() const { return m_Data ? m_Data->Name : QString(); }
    QString FinalPrice() const;
    QString NormalPrice() const;
    QString Discount() const;
    QString Figure() const { return m_Data ? m_Data->FigureAssetUrl.trimmed() : QString(); }
    QString Background() const { return m_Data ? m_Data->BackgroundAssetUrl.trimmed() : QString(); }
    QString Time() const;

    bool m_ShopMode = false;
    QList<QQuickItem*> m_Rows;
    int m_RewardsInRow = 0;
    QQmlComponent* m_RewardTemplate = nullptr;
    QString m_RemainingRewards;
    Animator* m_EnterAnimator = nullptr;
    std::shared_ptr<const OfferModel> m_Data;
    bool m_IsExpired = false;
};

}
