#pragma once

#include "Tutorial/Menus/MenuTutStep.h"

/// Steps with the pack that only the tutorial sells, and in the shop.
namespace OlvexApp {

class OpenCardPackPurchaseMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT
    // Both are ignored: there is one pack, and it costs gold.
    Q_PROPERTY(int cardSetIndex MEMBER CardSetIndex)
    Q_PROPERTY(bool payByGem MEMBER PayByGem)
    // How many of its cards the player has. Below 0 the pack doesn't say.
    Q_PROPERTY(int ownedCards MEMBER OwnedCards)
    Q_PROPERTY(int totalCards MEMBER TotalCards)

public:
    void Play() override;

    int CardSetIndex = 0;
    bool PayByGem = false;
    int OwnedCards = -1;
    int TotalCards = -1;
};

class WaitForCardPackPurchaseClaimTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT
    /// Closes the popup 2 seconds after the tap.
    Q_PROPERTY(bool closeOnClick MEMBER CloseOnClick)
    /// Ignored, as above.
    Q_PROPERTY(bool payByGem MEMBER PayByGem)

public:
    void Play() override;

    bool CloseOnClick = false;
    bool PayByGem = false;
};

/// Opens the pack, and clears the highlight. Ends when the player has seen all cards. From then on all
/// interaction is blocked.
class OpenCardPackClaimResultTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<int> cards MEMBER Cards)
    Q_PROPERTY(int experience MEMBER Experience)
    Q_PROPERTY(bool disableSkipButton MEMBER DisableSkipButton)

public:
    void Play() override { CompleteAfter(OpenPack()); }

    QList<int> Cards;
    int Experience = 0;
    bool DisableSkipButton = false;

private:
    Task<> OpenPack();
};

/// Opens the shop, which can't be scrolled.
class OpenShopMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void Act() override;
};

class WaitForShopCardPackClickTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT
    /// The pack's place on the shelf. Each tier has 3 places: 0 to 2 are the first tier's.
    Q_PROPERTY(int cardSetIndex MEMBER CardSetIndex)

public:
    void Play() override;

    int CardSetIndex = 0;
};

}
