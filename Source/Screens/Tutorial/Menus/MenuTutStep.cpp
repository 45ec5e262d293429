/*
 * Gives the menu steps their shared tools: checked access to the current menu, the copied profile
 * and the tutorial's pack, and the handling of taps. Lookups go through `Need`, so a step fails
 * with an exception instead of using a null object. A waiting step usually calls `RemoveHandlers`
 * and then `WaitForClickOn`, in this order.
 */
#include "Tutorial/Menus/MenuTutStep.h"

#include "Home/HomeMenu.h"
#include "Layout/MiscHelper.h"
#include "Manager/UIManager.h"
#include "Offers/ShopMenu.h"
#include "Scene.h"
#include "Settings/GlobalData.h"
#include "Texts/StringHelper.h"
#include "Tutorial/Overlay/TutorialUI.h"
#include "Tutorial/TutorialManager.h"
#include "TutorialFlags.h"
#include "Widgets/NavigationBar.h"

namespace OlvexApp {

QString MenuTutStep::NothingOf(const QMetaObject& type)
{
    return QStringLiteral("There is no %1.").arg(QString::fromLatin1(type.className()));
}

HomeMenu& MenuTutStep::HomeMenuInstance()
{
    // The cast gives null both for a menu of another class and for no menu at all, and `Need`
    // throws in both cases.
    return Need(dynamic_cast<HomeMenu*>(UIManager::Instance()->CurrentMenu()));
}

ShopMenu& MenuTutStep::ShopMenuInstance()
{
    return Need(dynamic_cast<ShopMenu*>(UIManager::Instance()->CurrentMenu()));
}

NavigationBar& MenuTutStep::Nav()
{
    return Need(FindComponent<NavigationBar>(UIManager::Instance()->NavigationBar));
}

// The player

UserProfile::UserProfileDouble& MenuTutStep::Copy()
{
    const auto& copy = Context().ProfileDouble;
    // Stops a step from writing to the real account when no copy has been set up.
    if (!copy) throw NothingThereException(QStringLiteral("The player's own account is not to be changed."));
    return *copy;
}

CardSetDtoExtended MenuTutStep::TutorialPack()
{
    // Built anew on each call, so a step may change its pack without affecting the others.
    CardSetDtoExtended pack;
    pack.TutorialOverride = {
        .Icon = GlobalData::Get().Sprites.TutorialCardPackIcon,
        .SetName = StringHelper::Translate(QStringLiteral("tutorial_card_set_pack_name")),
        .GoldCost = 500,
        .CardCount = 2,
        .Description = StringHelper::Translate(QStringLiteral("tutorial_card_set_desc")),
    };
    return pack;
}

// Buttons

BaseButton& MenuTutStep::RemoveHandlers(BaseButton& button)
{
    button.RemoveAllOnClickHandlers();
    return button;
}

void MenuTutStep::RemoveHandlersWithin(QQuickItem* object)
{
    MiscHelper::ForeachComponent<BaseButton>(object, true,
                                             [](BaseButton* button) { RemoveHandlers(*button); });
}

void MenuTutStep::WaitForClickOn(BaseButton& button) { button.OnClick.Add({this, &MenuTutStep::OnClicked}); }

void MenuTutStep::OnClicked(BaseButton* button)
{
    // Taking the handler off again makes one tap count once. `Remove` must name the same receiver
    // and method as `Add`.
    button->OnClick.Remove({this, &MenuTutStep::OnClicked});
    Completed = true;
}

bool MenuTutStep::IsAnimated() { return !TutorialFlags::SkippingToCheckpoint; }

void MenuTutStep::BlockAllInteraction() { SetActive(Context().TutorialUI->InteractionBlock, true); }

}
