#pragma once

#include "Cards/PackFace.h"
#include "Themes/ThemeAsset.h"
#include "Widgets/BaseButton.h"
#include "Widgets/PageSelector.h"

namespace OlvexApp {

/// A card pack on the shelf. A tap leads to its purchase, or tells when it will be for sale.
class CardSetItemView : public BaseButton
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::PackFace pack MEMBER m_Face NOTIFY filled)
    /// In gold, or in gems if `payByGem`.
    Q_PROPERTY(int resourcePrice MEMBER m_ResourcePrice NOTIFY filled)
    /// Is paid as well as the gold. 0 if `payByGem`.
    Q_PROPERTY(int tokenPrice MEMBER m_TokenPrice NOTIFY filled)
    Q_PROPERTY(QUrl tokenIcon MEMBER m_TokenIcon NOTIFY filled)
    /// With the pages "Normal", "Completed" and "Locked".
    Q_PROPERTY(OlvexApp::PageSelector* stateSelector MEMBER m_StateSelector)
    /// With the themes "Normal" and "Locked".
    Q_PROPERTY(OlvexApp::ThemeAsset* stateTheme MEMBER m_StateTheme)
    Q_PROPERTY(QQuickItem* promoteFx MEMBER m_PromoteFx)
    Q_PROPERTY(bool payByGem MEMBER m_PayByGem)

public:
    void UpdateView(std::shared_ptr<CardSetDtoExtended> pack);
    /// Redraws the same pack. Does nothing before there is one.
    void UpdateView();

signals:
    void filled();

protected:
    void OnCreated() override;

private:
    void Open(BaseButton*);

    std::shared_ptr<CardSetDtoExtended> m_Data;
    PackFace m_Face;
    int m_ResourcePrice = 0;
    int m_TokenPrice = 0;
    QUrl m_TokenIcon;
    PageSelector* m_StateSelector = nullptr;
    ThemeAsset* m_StateTheme = nullptr;
    QQuickItem* m_PromoteFx = nullptr;
    bool m_PayByGem = false;
};

}
