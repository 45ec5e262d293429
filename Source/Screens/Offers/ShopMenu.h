#pragma once

#include "Economy/IShopMenu.h"
#include "Manager/MenuAccess.h"
#include "Offers/ShopBannerText.h"
#include "Widgets/ScrollView.h"

namespace OlvexApp {

class OfferItemView;
struct OfferModel;

/// The shop: one long list with a banner, card packs for gems, the daily gifts and the offers.
class ShopMenu : public Menu, public MenuAccess<ShopMenu>, public IShopMenu
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::ScrollView* scrollView MEMBER m_ScrollView)
    /// The shelf and its title. Shown only if there are card packs.
    Q_PROPERTY(QQuickItem* gemPacks MEMBER m_GemPacks)
    // Both are shown only while there are offers.
    Q_PROPERTY(QQuickItem* offersHeader MEMBER m_OffersHeader)
    Q_PROPERTY(QQuickItem* offersRoot MEMBER m_OffersRoot)
    /// Moves the picture behind the list. The weight of its layer "Parallax" grows as the list scrolls down.
    Q_PROPERTY(OlvexApp::Animator* parallaxAnimator MEMBER m_ParallaxAnimator)
    /// Has the trigger "TextEnter". Calls `OnBannerAnimationEvent("BannerTextExited")` when a text has left.
    Q_PROPERTY(OlvexApp::Animator* bannerAnimator MEMBER m_BannerAnimator)
    Q_PROPERTY(QQmlListProperty<OlvexApp::ShopBannerText> bannerTexts READ BannerTexts CONSTANT)
    Q_PROPERTY(QString bannerText READ BannerText NOTIFY bannerTextChanged)

public:
    ScrollView* GetScrollView() const { return m_ScrollView; }
    void ScrollToGemPacks() override;
    Q_INVOKABLE void OnBannerAnimationEvent(const QString& name);

signals:
    void bannerTextChanged();

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    void UpdateOffers();
    OfferItemView* ViewOf(const std::shared_ptr<OfferModel>& offer);
    void RemoveOffer(OfferItemView* view);
    void ShowOffers();
    void FollowScrolling();
    void ShowBannerText(int index);
    QQmlListProperty<ShopBannerText> BannerTexts() { return {this, &m_BannerTexts}; }
    QString BannerText() const;

    ScrollView* m_ScrollView = nullptr;
    QQuickItem* m_GemPacks = nullptr;
    QQuickItem* m_OffersHeader = nullptr;
    QQuickItem* m_OffersRoot = nullptr;
    Animator* m_ParallaxAnimator = nullptr;
    Animator* m_BannerAnimator = nullptr;
    QList<ShopBannerText*> m_BannerTexts;
    int m_BannerTextIndex = 0;
    /// In the order of the offers.
    std::vector<OfferItemView*> m_OfferViews;
};

}
