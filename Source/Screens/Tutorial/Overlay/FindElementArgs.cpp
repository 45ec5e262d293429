/*
 * Turns a description of a screen element, made of a type and a few indices, ids or paths, into
 * the live item. `Find` is the entry: it lets `FindAnywhere` choose a lookup by type and logs the
 * arguments if nothing is found. The lookups read the menus and popups that are open at that
 * moment and return null when the right one isn't there, so a result depends on when it is asked
 * for.
 */
#include "Tutorial/Overlay/FindElementArgs.h"

#include "Battle/Ball/BattleBall.h"
#include "Battle/BattleMenu.h"
#include "Battle/Cards/BattleSlot.h"
#include "Cards/DigitalCard.h"
#include "Collection/Deck/NewDeckBuilderMenu.h"
#include "Collection/Inspect/DigitalCardInspectPopup.h"
#include "Collection/Packs/CardSetPurchasePopup.h"
#include "Exceptions.h"
#include "Helpers/NumHelper.h"
#include "Home/HomeMenu.h"
#include "Log.h"
#include "Manager/UIManager.h"
#include "Progression/Idle/IdleRewardIndicator.h"
#include "Progression/Idle/IdleRewardPopup.h"
#include "SceneSearch.h"
#include "Widgets/ChildObjects.h"
#include "Widgets/NavigationBar.h"

#include <QJsonDocument>
#include <QJsonObject>
#include <QMetaEnum>

namespace OlvexApp {

/// The entry at `index`, or none.
template <class List>
static QQuickItem* At(const List& list, int index)
{
    // A negative index or one past the end counts as not found, so callers can pass on the
    // scenario's numbers unchecked.
    return index >= 0 && index < int(list.size()) ? list[std::size_t(index)] : nullptr;
}

QQuickItem* FindElementArgs::Find() const
{
    QQuickItem* const element = FindAnywhere();
    if (!element) {
        QJsonObject fields;
        // Starting at `propertyOffset` leaves out inherited properties such as `objectName`, so
        // the log holds just the arguments declared by this class.
        for (int i = staticMetaObject.propertyOffset(); i < staticMetaObject.propertyCount(); ++i) {
            const QMetaProperty property = staticMetaObject.property(i);
            const QVariant value = property.read(this);
            // Enums are written as their numbers.
            fields[property.name()] = property.isEnumType() ? value.toInt() : QJsonValue::fromVariant(value);
        }
        Log::Error("No element found with provided arguments: " +
                   QString::fromUtf8(QJsonDocument(fields).toJson(QJsonDocument::Compact)));
    }
    return element;
}

QQuickItem* FindElementArgs::FindAnywhere() const
{
    using enum FindElementType;
    switch (ElementType) {
    case HandCard:
    case FindElementType::Slot:
    case Ball:
    case BattleInspectCardFrame:
    // This type and the next are searched in the battle's card view, not in
    // `DigitalCardInspectPopup`. Of the types here, `MenuInspectCardAttribute` is the one that
    // uses that popup.
    case DigitalCardInspectEnergy:
    case DigitalCardInspectAttackDefense:
    case BattleInspectDescription: return FindInBattle();
    case HomeCardPack:
    case HomeBattleButton:
    case HomeIdleRewardIndicator:
    case AcademyButton: return FindAtHome();
    case CardPackPurchaseButton:
    case IdleRewardRateGroup:
    case IdleRewardRewardItem:
    case IdleRewardClaimButton:
    case IdleRewardTimeBar:
    case MenuInspectCardAttribute: return FindInPopup();
    case MenuDeckCard: return FindDeckCard();
    case NavButton: {
        const auto* const bar = FindComponent<NavigationBar>(UIManager::Instance()->NavigationBar);
        return bar ? At(bar->Buttons(), NavButtonIndex) : nullptr;
    }
    case HierarchyPath: return FindByTransformPath();
    case ShopCardPack: return nullptr;
    }
    // Null means that the element isn't on screen now; a type outside the enum is an error in the
    // arguments and throws.
    throw ArgumentOutOfRangeException(QStringLiteral("args"));
}

QQuickItem* FindElementArgs::FindInBattle() const
{
    using enum FindElementType;
    const auto* const menu = dynamic_cast<BattleMenu*>(UIManager::Instance()->CurrentMenu());
    if (!menu) return nullptr;
    const BattleView& view = *menu->BattleView();
    if (ElementType == HandCard) return At(view.SelfHand->Cards(), CardIndex);
    // `this->Slot` is the index. A plain `Slot` would name the enumerator that `using enum` brings
    // in.
    if (ElementType == FindElementType::Slot) return At(view.Ground->Slots(!OpponentSlot), this->Slot);
    if (ElementType == Ball) return view.Ground->Ball;
    if (ElementType == BattleInspectDescription) return FindByName(view.CardInspect, u"Description");

    // The three types left are parts of the inspected card, so without a card there is nothing to
    // return.
    const DigitalCardView* const card = view.CardInspect->InspectCard();
    if (!card) return nullptr;
    if (ElementType == BattleInspectCardFrame) return card->CardFrame();
    // The last case isn't checked by name. A new type sent here by `FindAnywhere` needs its own
    // branch above, or it gets the attack and defense area.
    return ElementType == DigitalCardInspectEnergy ? card->EnergyHighlightArea()
                                                   : card->AttackDefenseHighlightArea();
}

QQuickItem* FindElementArgs::FindAtHome() const
{
    using enum FindElementType;
    auto* const home = dynamic_cast<HomeMenu*>(UIManager::Instance()->CurrentMenu());
    if (!home) return nullptr;
    if (ElementType == HomeBattleButton) return home->BattleButton();
    if (ElementType == AcademyButton) return home->AcademyButton();
    if (ElementType == HomeIdleRewardIndicator) return FindComponent<IdleRewardIndicator>(home);
    // What remains is `HomeCardPack`. The result is the button inside the pack, found in the same
    // way as in `WaitForHomeCardPackClickTutStep`, so both refer to the same object.
    QQuickItem* const pack = FindByName(home, u"TutorialCardSet");
    return pack ? FindComponent<BaseButton>(pack) : nullptr;
}

QQuickItem* FindElementArgs::FindInPopup() const
{
    using enum FindElementType;
    const UIManager& manager = *UIManager::Instance();
    if (ElementType == CardPackPurchaseButton) {
        const auto* const popup = manager.GetPopup<CardSetPurchasePopup>();
        // `GemMulti` finds nothing even while the popup is open. Past this check, whatever isn't
        // `Gold` gets the gem button.
        if (!popup || CardPackPurchaseButtonType == FindElementCardPackPurchaseButtonType::GemMulti)
            return nullptr;
        return CardPackPurchaseButtonType == FindElementCardPackPurchaseButtonType::Gold
                   ? popup->PurchaseByTokenButton()
                   : popup->PurchaseByGemButton();
    }
    if (ElementType == MenuInspectCardAttribute) {
        const auto* const popup = manager.GetPopup<DigitalCardInspectPopup>();
        return popup ? popup->CardAttribute() : nullptr;
    }
    // The four types left all belong to this popup, so it is looked up once for them. The final
    // branch stands for `IdleRewardTimeBar`.
    const auto* const chest = manager.GetPopup<IdleRewardPopup>();
    if (!chest) return nullptr;
    if (ElementType == IdleRewardRateGroup) return chest->RateGroup();
    if (ElementType == IdleRewardRewardItem) return chest->RewardItem();
    return ElementType == IdleRewardClaimButton ? chest->ClaimButton() : chest->TimeGroup();
}

/// The card lies in the stack of its first attribute.
QQuickItem* FindElementArgs::FindDeckCard() const
{
    const auto* const menu = dynamic_cast<NewDeckBuilderMenu*>(UIManager::Instance()->CurrentMenu());
    const auto card = DigitalCard::Get(DeckCardId);
    if (!menu || !card) return nullptr;
    const auto& stacks = menu->DeckInfo()->AttributeStacks();
    // The position of the lowest set bit is the index of the stack. A card with the attributes 6,
    // binary 110, is sought in stack 1 and not in stack 2.
    const QQuickItem* const stack =
        At(stacks, NumHelper::BitScanForward(std::uint32_t(card->PersonalAttribute)));
    if (!stack) return nullptr;
    // `At` returns a plain `QQuickItem`, so the type has to be restored. The cast is unchecked and
    // relies on each stack being a `DigitalCardCollectionView`.
    const auto& cells = static_cast<const DigitalCardCollectionView*>(stack)->Items();
    const auto cell = std::ranges::find(cells, DeckCardId, &DigitalCardItem::CardID);
    return cell == cells.end() ? nullptr : *cell;
}

QQuickItem* FindElementArgs::FindByTransformPath() const
{
    using enum FindElementRootType;
    UIManager& manager = *UIManager::Instance();
    // The manager itself is the root unless one of the cases below replaces it.
    QQuickItem* root = &manager;
    if (TransformRoot == CurrentMenu) root = manager.CurrentMenu();
    if (TransformRoot == Menus) root = manager.MenusRoot;
    if (TransformRoot == Popups) root = manager.PopupsRoot;
    if (TransformRoot == CurrentPopup) {
        root = nullptr;
        // There is no early exit: the last popup among the children wins, which Qt draws above
        // earlier siblings of equal z. Children of other classes are passed over, and without a
        // popup the root stays null.
        for (QQuickItem* const child : manager.PopupsRoot->childItems())
            if (qobject_cast<Popup*>(child)) root = child;
    }

    // An empty path stands for the root itself.
    QQuickItem* found = root && !TransformPath.isEmpty() ? FindByPath(root, TransformPath) : root;
    // 0 means the object itself, not its first child. Counting starts at 0 in the list, so 1 picks
    // the second child, and a negative number finds nothing.
    if (found && TransformNthChild != 0) found = At(ChildObjects(found), TransformNthChild);
    if (!found) {
        const QString child =
            TransformNthChild >= 1 ? QStringLiteral(":#%1").arg(TransformNthChild) : QString();
        const char* const name = QMetaEnum::fromType<FindElementRootType>().valueToKey(int(TransformRoot));
        // A miss is logged here with root, path and child, as in `Menus:A/B:#2`, and once more by
        // `Find` with all arguments.
        Log::Error(
            QStringLiteral("didn't found any object by path: %1:%2%3").arg(name, TransformPath, child));
    }
    return found;
}

}
