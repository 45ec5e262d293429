#pragma once

#include "Autoload.h"
#include "Manager/Popup.h"
#include "Motion/Tween.h"
#include "Motion/UIEventTrigger.h"
#include "Offers/IOfferPopup.h"
#include "Offers/OfferItemView.h"
#include "Widgets/BaseButton.h"
#include "Widgets/PageSelector.h"
#include "Widgets/ScrollView.h"

namespace OlvexApp {

/// Offers side by side, each on a page as wide as the screen. The view always comes to rest on one of them.
class OfferPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    /// Its content gets the pages. It needs `glides: false`, since the popup itself scrolls it to a page when
    /// the finger is lifted.
    Q_PROPERTY(OlvexApp::ScrollView* scrollView MEMBER m_ScrollView)
    /// Lies over the view, and passes all touches on to it.
    Q_PROPERTY(OlvexApp::UIEventTrigger* dragEventTrigger MEMBER m_DragEventTrigger)
    Q_PROPERTY(QQuickItem* pageIndicatorRoot MEMBER m_PageIndicatorRoot)
    /// Creates a `PageSelector`, whose second page is the look of the active indicator.
    Q_PROPERTY(QQmlComponent* pageIndicatorTemplate MEMBER m_PageIndicatorTemplate)
    Q_PROPERTY(OlvexApp::BaseButton* nextButton MEMBER m_NextButton)
    Q_PROPERTY(OlvexApp::BaseButton* prevButton MEMBER m_PrevButton)
    /// The share of a page after which the next one is active.
    Q_PROPERTY(double dragPercentToChangeActiveItem MEMBER m_DragPercentToChangeActiveItem)

public:
    /// Shows this offer alone or, without one, all of them.
    static OfferPopup* Open(const std::shared_ptr<const OfferModel>& theOffer = {});

    /// While the `HomeMenu` is shown for the first time, this also opens the `IdleRewardPopup` if the
    /// player's chest is full.
    void Close() override;

    int ActiveIndex() const { return m_ActiveIndex; }

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    using Offers = std::vector<std::shared_ptr<const OfferModel>>;

    struct Page
    {
        OfferItemView* View;
        PageSelector* Indicator;
    };

    void Init(const std::shared_ptr<const OfferModel>& theOffer);
    void AddPage(const std::shared_ptr<const OfferModel>& offer);
    Routine AddPages(Offers offers);
    void UpdateItemsRootSize();
    void RemoveOfferItem(OfferItemView* view);

    int LastIndex() const { return std::max(0, int(m_Pages.size()) - 1); }
    void UpdateActiveIndex(int activeIndex);
    void ShowActiveItem();

    // Places are counted in pages, from the first one.
    double Place() const { return m_ScrollView->HorizontalPosition() * LastIndex(); }
    void GotToItem(int itemIndex);
    int CalculateActiveItem() const;
    void OnDragBegin(const Finger&);
    void OnDrag(const Finger&);
    void OnDragEnd(const Finger& finger);

    ScrollView* m_ScrollView = nullptr;
    UIEventTrigger* m_DragEventTrigger = nullptr;
    QQuickItem* m_PageIndicatorRoot = nullptr;
    QQmlComponent* m_PageIndicatorTemplate = nullptr;
    BaseButton* m_NextButton = nullptr;
    BaseButton* m_PrevButton = nullptr;
    double m_DragPercentToChangeActiveItem = 0.3;

    std::vector<Page> m_Pages;
    int m_ActiveIndex = 0;
    bool m_IsDragged = false;
    /// From here, `CalculateActiveItem` tells which way the drag goes. It moves along: see `OnDrag`.
    double m_ChangeOriginPlace = 0;
    int m_ChangeOriginActiveIndex = 0;
    Tween m_Move;
};

/// Lets `OfferHelper`, which can't see the screens, open the `OfferPopup`.
class OfferPromotion : public Autoload<OfferPromotion>, public IOfferPopup
{
public:
    OfferPromotion() { IOfferPopup::Current = this; }
    ~OfferPromotion() override { IOfferPopup::Current = nullptr; }

    void Open() override { OfferPopup::Open(); }
};

}
