#include "Cards/DigitalCardItem.h"

#include "Log.h"

namespace OlvexApp {

static constexpr double DarkLight = 0.36;
static constexpr double ObtainedLight = 0.4;

void DigitalCardItem::OnCreated()
{
    if (m_Button) m_Button->OnClick.Add({this, &DigitalCardItem::OnClicked});
}

void DigitalCardItem::OnDestroyed()
{
    if (m_ViewModel) m_ViewModel->Changed.Remove({this, &DigitalCardItem::OnChanged});
    m_ViewModel = nullptr;
}

// The card

void DigitalCardItem::SetCard(int id, bool rename, const BattleEngine::CardInfoDto* battleCardInfo)
{
    if (id == NoCard) return;
    const auto card = DigitalCard::Get(id);
    BattleEngine::CardInfoDto info;
    if (battleCardInfo)
        info = *battleCardInfo;
    else if (card)
        info = CardFace::InfoOf(*card);
    info.DigitalCardId = id;

    m_CardID = id;
    m_IsKnown = card || battleCardInfo;
    m_Face = CardFace::Of(info, card.get());
    if (!m_IsKnown)
        m_Face.Figure.clear();
    else if (!m_UseHighQualityFigure)
        m_Face.Figure = DigitalCard{.Id = id}.FigureMiniImageAddr();
    m_Attack = info.AttackValue;
    m_Defense = info.DefenseValue;
    m_Assist = info.AssistValue;
    if (rename) setObjectName(QStringLiteral("[%1] %2").arg(id).arg(m_Face.Name));
    emit cardChanged();
}

// Its looks

void DigitalCardItem::SetDarkOverlay(bool value)
{
    m_Light = value ? DarkLight : 1;
    emit looksChanged();
}

void DigitalCardItem::SetObtained(bool value)
{
    m_IsObtained = value;
    m_Light = value ? ObtainedLight : 1;
    emit looksChanged();
}

void DigitalCardItem::SetRecentBadge(bool recent)
{
    m_IsRecent = recent;
    emit looksChanged();
}

void DigitalCardItem::SetSeenBadge(bool notSeen)
{
    m_IsNotSeen = notSeen;
    emit looksChanged();
}

// The view model

void DigitalCardItem::Bind(std::shared_ptr<DigitalCardItemViewModel> viewModel, bool rename)
{
    if (viewModel != m_ViewModel) {
        const Handler<DigitalCardItemViewModel&> follow(this, &DigitalCardItem::OnChanged);
        if (m_ViewModel) m_ViewModel->Changed.Remove(follow);
        m_ViewModel = std::move(viewModel);
        m_ViewModel->Changed.Add(follow);
        SetCard(m_ViewModel->CardID, rename);
    }
    OnChanged(*m_ViewModel);
}

void DigitalCardItem::OnChanged(DigitalCardItemViewModel& viewModel)
{
    if (&viewModel != m_ViewModel.get()) {
        const QString current = m_ViewModel ? QString::number(m_ViewModel->CardID) : QString();
        return Log::Error(QStringLiteral("Received change event on a none related view model, current model "
                                         "id: %1, other: %2")
                              .arg(current)
                              .arg(viewModel.CardID));
    }
    using enum DigitalCardItemViewModel::EFlag;
    if (viewModel.Is(Hidden)) return;
    SetObtained(viewModel.Is(Obtained));
    // Decides how much light is left.
    SetDarkOverlay(viewModel.Is(DarkOverlay));
    SetSeenBadge(viewModel.Is(NotSeen));
    SetRecentBadge(viewModel.Is(Recent));
}

void DigitalCardItem::OnClicked(BaseButton*)
{
    // Whoever hears of it may bind the cell to another model.
    if (const auto viewModel = m_ViewModel) viewModel->Clicked.Raise(*viewModel);
}

}
