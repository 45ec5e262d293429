#pragma once

#include "Tutorial/Menus/MenuTutStep.h"

#include <QQuickItem>
#include <QVariantMap>

/// Steps that change the cards, resources and road scores of the player's copy. A scenario plays with this
/// copy, so the real account stays as it is. Resources and roads are named by their enums: `({ Gold: 500 })`.
namespace OlvexApp {

/// Gives the copy the wallet, the roads and the cards with which the scenario begins.
class InitStateMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT
    // What isn't named stays as it is.
    Q_PROPERTY(QVariantMap walletValues MEMBER WalletValues)
    Q_PROPERTY(QVariantMap roadsXp MEMBER RoadsXp)
    /// Each card that the copy has, and whether it plays in the first deck: `[[17, true]]`. The last one is
    /// the newest.
    Q_PROPERTY(QVariantList cardsToInDeck MEMBER CardsToInDeck)

public:
    bool IsInitStep() const override { return true; }
    /// A reward can be claimed when the score has reached it.
    static void UpdateRewardClaimable(IRoadDTO& road, int score);

    QVariantMap WalletValues;
    QVariantMap RoadsXp;
    QVariantList CardsToInDeck;

protected:
    void Act() override;

private:
    void SetWallet(WalletDTO& wallet) const;
    void SetRoads(UserEconomy& economy) const;
    void SetCards(UserProfile::UserProfileDouble& copy) const;
};

/// Adds to the wallet or takes from it, and raises road scores. No server is asked.
class ChangeResourcesTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT
    /// Amounts above 0. Others are ignored.
    Q_PROPERTY(QVariantMap walletChanges MEMBER WalletChanges)
    /// The wallet pays these amounts instead of getting them.
    Q_PROPERTY(bool walletPayment MEMBER WalletPayment)
    Q_PROPERTY(QVariantMap roadsXpChanges MEMBER RoadsXpChanges)
    /// Rewards fly from here to the wallet.
    Q_PROPERTY(QQuickItem* changeSource MEMBER ChangeSource)

public:
    QVariantMap WalletChanges;
    bool WalletPayment = false;
    QVariantMap RoadsXpChanges;
    QQuickItem* ChangeSource = nullptr;

protected:
    void Act() override;
};

class SetIdleRewardAmountsMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT
    /// What lies in the chest, and what a minute brings: `({ Gold: { amount: 120, rate: 1.5 } })`.
    Q_PROPERTY(QVariantMap resources MEMBER Resources)
    /// For how many minutes the chest has been filling. Below 0 that stays as it is.
    Q_PROPERTY(int ticks MEMBER Ticks)

public:
    QVariantMap Resources;
    int Ticks = -1;

protected:
    void Act() override;
};

/// Adds cards to the copy's library, as its newest ones.
class AddCardsToLibraryMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<int> cardIds MEMBER CardIds)

public:
    QList<int> CardIds;

protected:
    void Act() override;
};

}
