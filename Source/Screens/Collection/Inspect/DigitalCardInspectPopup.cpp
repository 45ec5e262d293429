/*
 * Shows a card and lets the player step through a list or accept an action. Setup keeps a copy of
 * the arguments, which browsing and accepting use later. For a step, Browse looks up the shown
 * card in the list by its id, shows the one beside it and asks for the mode that belongs to it.
 */
#include "Collection/Inspect/DigitalCardInspectPopup.h"

#include "EnumNames.h"
#include "Manager/UIManager.h"
#include "Scene.h"

namespace OlvexApp {

DigitalCardInspectPopup* DigitalCardInspectPopup::Open(const OpenArgs& args)
{
    auto* const popup = UIManager::Instance()->OpenPopup<DigitalCardInspectPopup>();
    if (popup) popup->Setup(args);
    return popup;
}

void DigitalCardInspectPopup::OpenSimple(int card, int sortingOrder, const QQuickItem* tappedCard)
{
    Open({.SortingOrder = sortingOrder, .Info = {card}, .TappedCard = tappedCard});
}

void DigitalCardInspectPopup::Setup(const OpenArgs& args)
{
    m_Args = args;
    // The tapped card is needed only for this call, so the kept copy is cleared of the pointer to
    // an item that the popup doesn't own.
    m_Stage->GrowFrom(std::exchange(m_Args.TappedCard, nullptr));
    SetInspectInfo(args.Info);
    SetMode(args.Mode, args.Desc);

    Backdrop()->OnClick.Add({this, [this](BaseButton*) { Close(); }});
    for (BaseButton* const button : m_Buttons) button->OnClick.Add({this, &DigitalCardInspectPopup::Accept});
    m_Stage->OnBrowse.Add({this, &DigitalCardInspectPopup::Browse});

    const int count = int(args.List.size());
    SetActive(m_Fraction, count > 0);
    if (count > 0) m_InspectIcon = args.Icon;
    // SelectedIndex relies on the id that SetInspectInfo has stored above. For an empty list it
    // returns 0, and the stage then hides both browse buttons.
    UpdateItemIndex(SelectedIndex(), count);
    emit changed();
}

/// The size of the list if it lacks the card.
int DigitalCardInspectPopup::SelectedIndex() const
{
    const auto& list = m_Args.List;
    return int(std::ranges::find(list, m_SelectedCardID, &DigitalCardInspectInfo::CardID) - list.begin());
}

void DigitalCardInspectPopup::Browse(int step)
{
    const int index = SelectedIndex() + step;
    // The index isn't checked here. The stage hides the button that would lead past an end, and if
    // the list lacks the card, only the step back to the last entry is offered.
    const DigitalCardInspectInfo info = m_Args.List[std::size_t(index)];
    SetInspectInfo(info);
    UpdateItemIndex(index, int(m_Args.List.size()));
    if (!m_Args.GetModeAndDescForCard) return;
    const auto [mode, desc] = m_Args.GetModeAndDescForCard(info.CardID);
    SetMode(mode, desc);
}

void DigitalCardInspectPopup::Accept(BaseButton*)
{
    Close();
    m_Args.OnAccept(m_SelectedCardID, m_Mode);
}

void DigitalCardInspectPopup::SetInspectInfo(const DigitalCardInspectInfo& info)
{
    m_SelectedCardID = info.CardID;
    m_Stage->ShowCard(info.CardID, info.RecentBadge);
}

void DigitalCardInspectPopup::SetMode(ActionType mode, const QString& desc)
{
    m_Mode = mode;
    m_Description = desc;
    SetActive(m_ModePanel, mode != ActionType::None);
    // Upper and lower case count as equal, so an object named "add" is shown for Add.
    for (QQuickItem* const object : m_Modes)
        SetActive(object, object->objectName().compare(EnumName(mode), Qt::CaseInsensitive) == 0);
    emit changed();
}

void DigitalCardInspectPopup::UpdateItemIndex(int index, int count)
{
    m_Stage->UpdateItemIndex(index, count);
    m_Fraction->SetValues(index + 1, count);

    std::vector<int> neighbours;
    // The card itself and those beside it, cut off at the ends. Of 5 cards, index 0 gives 0 and 1,
    // index 2 gives 1 to 3, and index 4 gives 3 and 4.
    for (int i = std::max(0, index - 1); i < std::min(count, index + 2); ++i)
        neighbours.push_back(m_Args.List[std::size_t(i)].CardID);
    m_Stage->Prepare(neighbours);
}

}
