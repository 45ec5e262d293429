/*
 * Sells one pack, for gold and tokens or for gems, and explains its contents and chances.
 * UpdateView stores the pack and the way of paying, and derives all texts and prices from them; it
 * runs on opening, after a sync and after a purchase. The three buy buttons lead to
 * PurchaseAndUpdate, which works on a newly found pack, checks the wallet, buys and redraws. Most
 * other methods read m_CardSet, so they need UpdateView to have run first.
 */
#include "Collection/Packs/CardSetPurchasePopup.h"

#include "Account/UserProfile.h"
#include "Collection/Packs/CardSetInspectPopup.h"
#include "Collection/Packs/CardSets.h"
#include "Dialogs/DialogPopup.h"
#include "Economy/EconomyBar.h"
#include "Economy/EconomyExtensions.h"
#include "Economy/RewardLib.h"
#include "EnumNames.h"
#include "FrameWait.h"
#include "Layout/TransformHelper.h"
#include "Manager/RedrawOnSync.h"
#include "Manager/UIManager.h"
#include "Matchmaking/MatchMakingMenu.h"
#include "Networking/RemoteConfig.h"
#include "Settings/Assets.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

namespace OlvexApp {

using StringHelper::Translate;
namespace Ids = StringIds::CardSetPurchasePopup;

CardSetPurchasePopup* CardSetPurchasePopup::Open(int id, bool byGem)
{
    const auto pack = CardSets::Find(id);
    return pack ? Open(pack, byGem) : nullptr;
}

CardSetPurchasePopup* CardSetPurchasePopup::Open(std::shared_ptr<CardSetDtoExtended> pack, bool byGem)
{
    auto* const popup = UIManager::Instance()->OpenPopup<CardSetPurchasePopup>();
    if (!popup) return nullptr;
    popup->UpdateView(std::move(pack), byGem);
    // Reads the pack from the popup, because `pack` was moved away in the line above.
    CardSets::Report(*popup->m_CardSet, byGem, "Open pop up");
    return popup;
}

void CardSetPurchasePopup::OnCreated()
{
    m_PurchaseByTokenButton->OnClickThrottle.Add(this, &CardSetPurchasePopup::BuyByToken);
    m_PurchaseByGemButton->OnClickThrottle.Add(this, &CardSetPurchasePopup::BuyByGem);
    m_PurchaseByGemMultipleButton->OnClickThrottle.Add(this, &CardSetPurchasePopup::BuyMultipleByGem);
    RedrawOnSync(this, &CardSetPurchasePopup::Draw);
}

void CardSetPurchasePopup::Close()
{
    Popup::Close();
    // The popup has no pack if it closes before its first UpdateView, and then there is nothing to
    // report.
    if (m_CardSet) CardSets::Report(*m_CardSet, m_BuyByGem, "Close pop up");
}

void CardSetPurchasePopup::ReportInfo() const { CardSets::Report(*m_CardSet, m_BuyByGem, "Info"); }

void CardSetPurchasePopup::Inspect() const
{
    CardSetInspectPopup::Open(m_CardSet->Id);
    CardSets::Report(*m_CardSet, m_BuyByGem, "Cards");
}

// What is for sale

void CardSetPurchasePopup::Draw()
{
    // Looks the pack up by id to get its present values. If it is no longer found, the last ones
    // stay on screen.
    if (const auto pack = CardSets::Find(m_CardSet->Id)) UpdateView(pack, m_BuyByGem);
}

void CardSetPurchasePopup::UpdateView(std::shared_ptr<CardSetDtoExtended> pack, bool byGem)
{
    m_CardSet = std::move(pack);
    m_BuyByGem = byGem;
    m_Face = PackFace::Of(*m_CardSet);
    // A tutorial replaces the card count, the ownership numbers and the gold price with its own.
    const auto& tutorial = m_CardSet->TutorialOverride;
    const int cards = tutorial ? tutorial->CardCount : m_CardSet->CardPerPack;
    m_CardCount = StringHelper::TranslateTemplate(QStringLiteral("lbl_cardset_count"),
                                                  {{StringIds::Params::Value, QString::number(cards)}});

    int owned = 0;
    for (const auto& [card, isOwned] : m_CardSet->CardsOwnershipStatus) owned += isOwned;
    const int all = int(m_CardSet->CardsOwnershipStatus.size());
    // Complete means that every entry is owned, such as 12 of 12. During a tutorial the popup
    // doesn't count as completed, whatever the player owns.
    m_IsCompleted = !tutorial && owned == all;
    if (tutorial) {
        m_OwnershipFraction->SetValues(tutorial->OwnedCards, tutorial->TotalCards);
    } else {
        m_OwnershipFraction->SetValues(owned, all);
    }
    m_PurchaseTypeSelector->SetPage(byGem ? "ByGem" : "ByToken");
    ShowPrices();
    ShowRarityTexts();
    emit filled();
}

static QString CountText(int count)
{
    return StringHelper::TranslateTemplate(QStringLiteral("lbl_claim_count"),
                                           {{QStringLiteral("{COUNT}"), QString::number(count)}});
}

void CardSetPurchasePopup::ShowPrices()
{
    const auto& tutorial = m_CardSet->TutorialOverride;
    // The player pays for `buy` packs and gets `receive`. At 100 gems a pack, with 9 and 10, the
    // price is 900, the real price 1000, and the button text counts 10.
    const auto [buy, receive] = m_CardSet->GemCostMultiple;
    m_GemPrice = m_CardSet->GemCost;
    m_GemMultiplePrice = m_CardSet->GemCost * buy;
    m_GemMultipleRealPrice = m_CardSet->GemCost * receive;
    m_GemButtonText = CountText(1);
    m_GemMultipleButtonText = CountText(receive);
    m_GoldPrice = tutorial ? tutorial->GoldCost : m_CardSet->GoldCost;
    // A tutorial purchase shows no token price, whatever the pack costs otherwise.
    m_TokenPrice = tutorial ? 0 : m_CardSet->TokenCost;
    const RewardLib::Item* const token = RewardLib::Get().GetRewardInfo(m_CardSet->TokenType);
    m_TokenIcon = token ? Assets::Url(token->Icon) : QUrl();
}

/// With a placeholder for each rarity, "{BASIC}".
static StringHelper::Placeholders PlaceholdersOf(const OrderedMap<EDigitalCardRarity, int>& values)
{
    StringHelper::Placeholders placeholders;
    for (const auto& [rarity, value] : values)
        placeholders.emplace_back('{' + EnumName(rarity).toUpper() + '}', QString::number(value));
    return placeholders;
}

void CardSetPurchasePopup::ShowRarityTexts()
{
    m_InfoExpContent =
        StringHelper::TranslateTemplate(Ids::InfoExpContent, PlaceholdersOf(m_CardSet->ExperienceRates));
    StringHelper::Placeholders rates = PlaceholdersOf(m_CardSet->SelectionRates);
    rates.emplace(rates.begin(), QStringLiteral("{COUNT}"), QString::number(m_CardSet->CardPerPack));
    m_InfoRarityContent = StringHelper::TranslateTemplate(Ids::InfoRarityContent, rates);
}

// Purchases

bool CardSetPurchasePopup::GetAffordViewState(const CardSetDtoExtended& pack, bool multiple, bool byGem)
{
    // A tutorial pack counts as affordable without a look at the wallet.
    if (pack.TutorialOverride) return true;
    const auto economy = UserProfile::Current()->Economy;
    const WalletDTO& wallet = *economy->Wallet;
    // Compares with the packs paid for, not with those received: at 100 gems, buy 9 and receive
    // 10, a wallet of 900 is enough.
    if (byGem) return wallet.Gem >= pack.GemCost * (multiple ? pack.GemCostMultiple.Buy : 1);
    // Both must suffice: 1000 gold don't help with a price of 500 gold and 3 tokens if the wallet
    // holds 2 tokens.
    return wallet.Gold >= pack.GoldCost &&
           EconomyExtensions::GetToken(wallet, pack.TokenType) >= pack.TokenCost;
}

/// Opens the deck builder, unless the player has begun something else.
static Task<> LeadToNewCards()
{
    static constexpr double breath = 0.5;
    // The session and the menu are remembered just to be compared after the pause. A new login,
    // another menu, an open popup or a match request then keeps the player where they are.
    const UserSession* const login = UserSession::Current().get();
    const UIManager* const manager = UIManager::Instance();
    const Menu* const menu = manager->CurrentMenu();
    co_await FrameSeconds(breath);
    const bool isUndisturbed = UserSession::Current().get() == login && manager->CurrentMenu() == menu &&
                               manager->PopupCount() == 0 && !MatchMakingMenu::IsRequesting();
    if (isUndisturbed) UIManager::Instance()->SetMenu(QStringLiteral("NewDeckBuilderMenu"), true);
}

Task<> CardSetPurchasePopup::PurchaseAndUpdate(bool multiple, bool payByGem, BaseButton* button)
{
    // The pack on screen may be out of date, so the check and the purchase use the current one. If
    // it is gone, the tap does nothing.
    const auto pack = CardSets::Find(m_CardSet->Id);
    if (!pack) co_return;
    if (!GetAffordViewState(*pack, multiple, payByGem)) {
        // Gems are offered only to a player who lacks gold or tokens, and where there is a shop.
        // Who lacks gems just gets the message.
        if (!payByGem && EconomyBar::HasShop()) {
            co_await OfferGems();
        } else {
            DialogPopup::Info(Translate(Ids::InsufficientBalanceDialogueTitle),
                              Translate(Ids::InsufficientBalanceDialogueContent));
        }
        co_return;
    }
    if (payByGem) CardSets::Report(*pack, true, "Purchase");

    // Taken as a value before the wait, so the purchase doesn't depend on the button afterwards.
    const QVector3D place(TransformHelper::WorldPosition(button));
    const Task<bool> purchase = UserProfile::Current()->Economy->BuyCardSet(pack, multiple, payByGem, place);
    const bool leadsToCards = co_await purchase;
    // Looked up once more, since the purchase can change the ownership and the prices, and the
    // pack may no longer be there.
    const auto refreshed = CardSets::Find(m_CardSet->Id);
    if (!refreshed) {
        Log::Warning(
            "[CardSetPurchasePopup] Updated CardSetDTO[] after purchase but can not find same cardset, "
            "closing CardSetPurchasePopup ...");
        Close();
        co_return;
    }
    // Keeps the popup's own way of paying, m_BuyByGem, rather than that of the tapped button.
    UpdateView(refreshed, m_BuyByGem);
    if (!leadsToCards) co_return;
    co_await NextFrame();
    // Must come before LeadToNewCards, which gives up if a popup is still open after its pause.
    // That task is a free function that uses nothing of this popup, so it can go on when the popup
    // is gone.
    Close();
    FireAndForget(LeadToNewCards());
}

Task<> CardSetPurchasePopup::OfferGems()
{
    const auto answer = co_await DialogPopup::YesOrNo(Translate(QStringLiteral("title_offer_buy_gem")),
                                                      Translate(QStringLiteral("msg_offer_buy_gem")));
    // Any answer but yes leaves this popup open. With yes it closes before the shop opens.
    if (answer != DialogPopup::Yes) co_return;
    Close();
    EconomyBar::Instance()->OpenShop();
}

}
