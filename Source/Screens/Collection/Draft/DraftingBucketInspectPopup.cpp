/*
 * Lets the player page through the buckets of a draft and take one. Setup keeps a copy of the
 * arguments, and the index of the shown bucket picks from it later. Opening and browsing both end
 * in UpdateSelectedBucket, which refills the card buttons and the stage, while a tap on a card
 * button changes only the enlarged card.
 */
#include "Collection/Draft/DraftingBucketInspectPopup.h"

#include "Manager/UIManager.h"
#include "Scene.h"

namespace OlvexApp {

DraftingBucketInspectPopup* DraftingBucketInspectPopup::Open(const OpenArgs& args)
{
    auto* const popup = UIManager::Instance()->OpenPopup<DraftingBucketInspectPopup>();
    if (popup) popup->Setup(args);
    return popup;
}

void DraftingBucketInspectPopup::Setup(const OpenArgs& args)
{
    m_Args = args;
    UpdateSelectedBucket(args.BucketIndex, args.CardId);
    m_Stage->Backdrop()->OnClick.Add({this, [this](BaseButton*) { Close(); }});
    for (BaseButton* const button : m_Buttons)
        button->OnClick.Add({this, &DraftingBucketInspectPopup::Accept});
    m_Stage->OnBrowse.Add({this, &DraftingBucketInspectPopup::Browse});
}

void DraftingBucketInspectPopup::Browse(int step)
{
    // The sum must be the index of a bucket: with three buckets, a step of 1 fits from 0 and 1.
    const int index = m_SelectedBucketIndex + step;
    const std::vector<int>& cards = m_Args.Buckets[std::size_t(index)].Options;
    UpdateSelectedBucket(index, cards.empty() ? DigitalCardItem::NoCard : cards.front());
}

void DraftingBucketInspectPopup::Accept(BaseButton*)
{
    Close();
    m_Args.OnAccept(Bucket().Bucket->Id);
}

void DraftingBucketInspectPopup::UpdateSelectedBucket(int index, int selectedCard)
{
    m_SelectedBucketIndex = index;
    m_BucketName = Bucket().Bucket->Name;
    const std::vector<int>& cards = Bucket().Options;
    // With four buttons and three cards, the fourth button is hidden.
    for (std::size_t i = 0; i < std::size_t(m_CardButtons.size()); ++i) {
        DraftBucketInspectCardButton* const button = m_CardButtons[int(i)];
        SetActive(button, i < cards.size());
        if (i < cards.size())
            button->Init(cards[i], {this, &DraftingBucketInspectPopup::UpdateSelectedCardInfo});
    }
    // The buttons must have their new cards by now, as the chosen one is found by its card id.
    UpdateSelectedCardInfo(selectedCard);
    m_Stage->UpdateItemIndex(index, int(m_Args.Buckets.size()));
    m_Stage->Prepare(cards);
    emit changed();
}

void DraftingBucketInspectPopup::UpdateSelectedCardInfo(int card)
{
    m_Stage->ShowCard(card);
    for (DraftBucketInspectCardButton* const button : m_CardButtons)
        button->SetChosen(button->CardId() == card);
}

}
