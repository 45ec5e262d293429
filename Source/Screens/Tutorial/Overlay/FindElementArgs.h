#pragma once

#include <QQmlEngine>
#include <QQuickItem>

namespace OlvexApp {

/// Describes an object on the open screens, for the coach to point at. Only the properties that its
/// `elementType` needs are read.
class FindElementArgs : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::FindElementArgs::FindElementType elementType MEMBER ElementType)
    /// From 0, the forward on the left, to 6, the goalkeeper.
    Q_PROPERTY(int slot MEMBER Slot)
    Q_PROPERTY(bool opponentSlot MEMBER OpponentSlot)
    /// In the player's hand.
    Q_PROPERTY(int cardIndex MEMBER CardIndex)
    Q_PROPERTY(int deckCardId MEMBER DeckCardId)
    Q_PROPERTY(OlvexApp::FindElementArgs::FindElementCardPackPurchaseButtonType cardPackPurchaseButtonType
                   MEMBER CardPackPurchaseButtonType)
    Q_PROPERTY(int navButtonIndex MEMBER NavButtonIndex)
    // For `HierarchyPath`: a path of names, such as "Panel/Title", and the index of a child of the object at
    // its end. The index 0 means that object itself, so its first child can't be chosen.
    Q_PROPERTY(OlvexApp::FindElementArgs::FindElementRootType transformRoot MEMBER TransformRoot)
    Q_PROPERTY(QString transformPath MEMBER TransformPath)
    Q_PROPERTY(int transformNthChild MEMBER TransformNthChild)

public:
    enum class FindElementType
    {
        HandCard,
        Slot,
        Ball,
        HomeCardPack,
        CardPackPurchaseButton,
        MenuDeckCard,
        NavButton,
        HomeBattleButton,
        IdleRewardRateGroup,
        IdleRewardRewardItem,
        IdleRewardClaimButton,
        IdleRewardTimeBar,
        BattleInspectCardFrame,
        MenuInspectCardAttribute,
        HomeIdleRewardIndicator,
        AcademyButton,
        DigitalCardInspectEnergy,
        DigitalCardInspectAttackDefense,
        HierarchyPath = 100,
        BattleInspectDescription,
        /// Is never found.
        ShopCardPack
    };
    Q_ENUM(FindElementType)

    enum class FindElementRootType
    {
        CurrentMenu,
        CurrentPopup,
        Canvas,
        Menus,
        Popups
    };
    Q_ENUM(FindElementRootType)

    enum class FindElementCardPackPurchaseButtonType
    {
        Gold,
        Gem,
        GemMulti
    };
    Q_ENUM(FindElementCardPackPurchaseButtonType)

    /// None when there is no such thing now, which is logged.
    QQuickItem* Find() const;

    FindElementType ElementType{};
    int Slot = 0;
    bool OpponentSlot = false;
    int CardIndex = 0;
    int DeckCardId = 0;
    FindElementCardPackPurchaseButtonType CardPackPurchaseButtonType{};
    int NavButtonIndex = 0;
    FindElementRootType TransformRoot{};
    QString TransformPath;
    int TransformNthChild = 0;

private:
    QQuickItem* FindAnywhere() const;
    QQuickItem* FindInBattle() const;
    QQuickItem* FindAtHome() const;
    QQuickItem* FindInPopup() const;
    QQuickItem* FindDeckCard() const;
    QQuickItem* FindByTransformPath() const;
};

}
