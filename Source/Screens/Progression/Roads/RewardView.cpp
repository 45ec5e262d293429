#include "Progression/Roads/RewardView.h"

#include "JsonHelper.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

namespace OlvexApp {

void RewardView::OnCreated()
{
    const auto tell = [this](BaseButton*) {
        if (const auto viewModel = m_ViewModel) viewModel->Clicked.Raise(this);
    };
    if (m_Button) m_Button->OnClick.Add({this, tell});
}

void RewardView::Bind(std::shared_ptr<RewardViewModel> viewModel)
{
    m_ViewModel = std::move(viewModel);
    UpdateView(m_ViewModel->Data);
}

/// {"cardId":"17"}, or {"cardSetId":"3"}
static int IdInPayload(const RewardDTO& reward)
{
    if (reward.Type != ERewardType::SingleCard && reward.Type != ERewardType::CardPack) return 0;
    const bool isCard = reward.Type == ERewardType::SingleCard;
    try {
        const auto members = JsonHelper::Deserialize<OrderedMap<QString, QString>>(reward.Payload);
        if (const QString* const id = members.Find(isCard ? "cardId" : "cardSetId")) return id->toInt();
    } catch (const Exception& failure) {
        Log::Exception(failure);
    }
    return 0;
}

void RewardView::UpdateView(std::shared_ptr<RewardDTO> data)
{
    m_Data = std::move(data);
    m_Face = RewardFace::Of(m_Data->Type, m_Data->Amount, IdInPayload(*m_Data));
    UpdateStatusView(false);
}

void RewardView::UpdateStatusView(bool claiming)
{
    m_IsClaiming = claiming;
    if (m_Button) m_Button->SetInteractable(IsClaimable());
    emit changed();
}

QString RewardView::UnlockLabel() const
{
    if (!m_Data) return {};
    return StringHelper::TranslateTemplate(
        StringIds::UnlockAtLevel, {{QStringLiteral("{LEVEL}"), QString::number(m_Data->UnlockLevel)}});
}

}
