#include "Progression/Roads/RewardView.h"

#include "Account/UserProfile.h"
#include "Economy/RewardLib.h"
#include "JsonHelper.h"
#include "Settings/Assets.h"
#include "Settings/GlobalData.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"
#include "Widgets/RewardRarityPageHelper.h"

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

void RewardView::UpdateView(std::shared_ptr<RewardDTO> data)
{
    m_Data = std::move(data);
    m_IsCard = m_Data->Type == ERewardType::SingleCard;
    m_IsPack = m_Data->Type == ERewardType::CardPack;
    m_Frame = RewardRarityPageHelper::GetPage(m_Data->Type);
    m_PackCount = QStringLiteral("x%1").arg(m_Data->Amount);
    m_Amount = m_Data->Type == ERewardType::Instant ? StringHelper::GetInstantRewardAmountText(m_Data->Amount)
                                                    : m_PackCount;
    if (m_IsPack || IsLocked()) m_Amount.clear();
    ShowResource();
    if (m_IsCard) ShowCard();
    if (m_IsPack) ShowPack();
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

// What it is. Packs and cards that nobody knows look like any.

void RewardView::ShowResource()
{
    const RewardLib::Item* const info = RewardLib::Get().GetRewardInfo(m_Data->Type);
    if (!info)
        Log::Error(QStringLiteral("[RewardView] There is no reward of type %1.").arg(int(m_Data->Type)));
    m_Icon = Assets::Url(info ? info->Icon : GlobalData::Get().Sprites.FallbackIcon);
    m_Name = info ? StringHelper::Translate(info->NameKey) : QString();
}

/// {"cardId":"17"}
static int IdIn(const RewardDTO& reward, const QString& name)
{
    try {
        const auto members = JsonHelper::Deserialize<OrderedMap<QString, QString>>(reward.Payload);
        if (const QString* const id = members.Find(name)) return id->toInt();
    } catch (const Exception& failure) {
        Log::Exception(failure);
    }
    return 0;
}

void RewardView::ShowCard()
{
    const int id = IdIn(*m_Data, QStringLiteral("cardId"));
    const auto card = DigitalCard::Get(id);
    if (!card) Log::Error(QStringLiteral("[RewardView] There is no card %1.").arg(id));
    const DigitalCard& shown = card ? *card : DigitalCard{.RarityInternal = 1};
    m_Card = CardFace::Of(CardFace::InfoOf(shown), card.get());
    m_Frame = m_Card.Rarity;
    if (card) m_Name = card->Name;
}

void RewardView::ShowPack()
{
    const int id = IdIn(*m_Data, QStringLiteral("cardSetId"));
    const auto& packs = UserProfile::Current()->Economy->CardSets;
    const auto pack = std::ranges::find(packs, id, &CardSetDtoExtended::Id);
    m_IsPack = pack != packs.end();
    if (!m_IsPack) return Log::Error(QStringLiteral("[RewardView] There is no card pack %1.").arg(id));
    m_Pack = PackFace::Of(**pack);
    m_Name = m_Pack.Name;
}

}
