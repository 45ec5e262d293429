#pragma once

#include "Cards/PackFace.h"
#include "Manager/Popup.h"
#include "Task.h"
#include "Widgets/BaseButton.h"
#include "Widgets/FractionUI.h"
#include "Widgets/PageSelector.h"

namespace OlvexApp {

/// Sells a card pack, for gold and tokens or for gems. `UserEconomy` carries out the purchase, which goes on
/// even if the popup is closed.
class CardSetPurchasePopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::PackFace pack MEMBER m_Face NOTIFY filled)
    Q_PROPERTY(QString cardCount MEMBER m_CardCount NOTIFY filled)
    Q_PROPERTY(OlvexApp::FractionUI* ownershipFraction MEMBER m_OwnershipFraction)
    /// The player owns all cards that the pack can hold.
    Q_PROPERTY(bool completed MEMBER m_IsCompleted NOTIFY filled)

    // Prices
    Q_PROPERTY(int gemPrice MEMBER m_GemPrice NOTIFY filled)
    Q_PROPERTY(int gemMultiplePrice MEMBER m_GemMultiplePrice NOTIFY filled)
    /// What as many single packs would cost.
    Q_PROPERTY(int gemMultipleRealPrice MEMBER m_GemMultipleRealPrice NOTIFY filled)
    Q_PROPERTY(QString gemButtonText MEMBER m_GemButtonText NOTIFY filled)
    Q_PROPERTY(QString gemMultipleButtonText MEMBER m_GemMultipleButtonText NOTIFY filled)
    Q_PROPERTY(int goldPrice MEMBER m_GoldPrice NOTIFY filled)
    Q_PROPERTY(int tokenPrice MEMBER m_TokenPrice NOTIFY filled)
    Q_PROPERTY(QUrl tokenIcon MEMBER m_TokenIcon NOTIFY filled)

    // Texts about the rarities: the experience for a card of each, and their chances in the pack
    Q_PROPERTY(QString infoExpContent MEMBER m_InfoExpContent NOTIFY filled)
    Q_PROPERTY(QString infoRarityContent MEMBER m_InfoRarityContent NOTIFY filled)

    Q_PROPERTY(OlvexApp::BaseButton* purchaseByGemButton MEMBER m_PurchaseByGemButton)
    Q_PROPERTY(OlvexApp::BaseButton* purchaseByGemMultipleButton MEMBER m_PurchaseByGemMultipleButton)
    Q_PROPERTY(OlvexApp::BaseButton* purchaseByTokenButton MEMBER m_PurchaseByTokenButton)
    /// With the pages "ByGem" and "ByToken".
    Q_PROPERTY(OlvexApp::PageSelector* purchaseTypeSelector MEMBER m_PurchaseTypeSelector)

public:
    /// None for an unknown pack.
    static CardSetPurchasePopup* Open(int id, bool byGem);
    static CardSetPurchasePopup* Open(std::shared_ptr<CardSetDtoExtended> pack, bool byGem);

    /// Whether the player can pay.
    static bool GetAffordViewState(const CardSetDtoExtended& pack, bool multiple, bool byGem);

    void Close() override;
    Q_INVOKABLE void Inspect() const;
    Q_INVOKABLE void ReportInfo() const;

    // What the tutorial points at
    BaseButton* PurchaseByTokenButton() const { return m_PurchaseByTokenButton; }
    BaseButton* PurchaseByGemButton() const { return m_PurchaseByGemButton; }

signals:
    void filled();

protected:
    void OnCreated() override;

private:
    void Draw();
    void UpdateView(std::shared_ptr<CardSetDtoExtended> pack, bool byGem);
    void ShowPrices();
    void ShowRarityTexts();

    Task<> BuyByToken(BaseButton* button) { return PurchaseAndUpdate(false, false, button); }
    Task<> BuyByGem(BaseButton* button) { return PurchaseAndUpdate(false, true, button); }
    Task<> BuyMultipleByGem(BaseButton* button) { return PurchaseAndUpdate(true, true, button); }
    Task<> PurchaseAndUpdate(bool multiple, bool payByGem, BaseButton* button);
    Task<> OfferGems();

    std::shared_ptr<CardSetDtoExtended> m_CardSet;
    bool m_BuyByGem = false;

    PackFace m_Face;
    QString m_CardCount;
    FractionUI* m_OwnershipFraction = nullptr;
    bool m_IsCompleted = false;
    int m_GemPrice = 0;
    int m_GemMultiplePrice = 0;
    int m_GemMultipleRealPrice = 0;
    QString m_GemButtonText;
    QString m_GemMultipleButtonText;
    int m_GoldPrice = 0;
    int m_TokenPrice = 0;
    QUrl m_TokenIcon;
    QString m_InfoExpContent;
    QString m_InfoRarityContent;

    BaseButton* m_PurchaseByGemButton = nullptr;
    BaseButton* m_PurchaseByGemMultipleButton = nullptr;
    BaseButton* m_PurchaseByTokenButton = nullptr;
    PageSelector* m_PurchaseTypeSelector = nullptr;
};

}
