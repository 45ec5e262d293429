/*
 * Keeps the state that a card's template draws, and emits a signal only when that state has
 * changed. `SetCard` fills the contents, while the tint and the badges have setters of their own.
 * `Bind` takes the card from a view model and follows it from then on: `OnChanged` applies its
 * flags, and a tap goes back through its `Clicked`. `OnDestroyed` stops following, since the model
 * is shared and can outlive the item.
 */
#include "Cards/DigitalCardItem.h"

#include "Log.h"
#include "Press.h"

namespace OlvexApp {

static const QColor OverlayColorDark = QColor::fromRgbF(0.36f, 0.36f, 0.36f);
static const QColor OverlayColorObtained = QColor::fromRgbF(0.4f, 0.4f, 0.4f);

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
    // The item keeps the card it had.
    if (id == NoCard) return;
    const auto card = DigitalCard::Get(id);
    BattleEngine::CardInfoDto info;
    if (battleCardInfo)
        info = *battleCardInfo;
    else if (card)
        info = CardFace::InfoOf(*card);
    // Needed even without any data, when `info` is still blank, because the face is looked up by
    // this id.
    info.DigitalCardId = id;

    // Copies the values, so that `old` still holds the former ones after the members have changed.
    // Setting the same card again then causes no redraw.
    const auto contents = [this] {
        return std::tuple(m_CardID, m_IsKnown, m_Face, m_Attack, m_Defense, m_Assist);
    };
    const auto old = contents();
    // A finger that has pressed one card must not tap another.
    if (std::exchange(m_CardID, id) != id) Press::Forget(this);
    m_IsKnown = card || battleCardInfo;
    m_Face = CardFace::Of(info, card.get());
    if (!m_IsKnown)
        m_Face.Figure.clear();
    else if (!m_UseHighQualityFigure)
        m_Face.Figure = m_Face.SmallFigure;
    m_Attack = info.AttackValue;
    m_Defense = info.DefenseValue;
    m_Assist = info.AssistValue;
    if (rename) setObjectName(QStringLiteral("[%1] %2").arg(id).arg(m_Face.Name));
    if (contents() != old) emit cardChanged();
}

// Its looks

void DigitalCardItem::SetOverlayColor(bool overrideColor, QColor overridingColor)
{
    const QColor tint = overrideColor ? overridingColor : Qt::white;
    if (tint == m_Tint) return;
    m_Tint = tint;
    emit looksChanged();
}

/// One layer over the whole card is faster than tinting each part. It turns white into the tint.
QColor DigitalCardItem::Overlay() const
{
    // The darkest channel decides how opaque the layer is, and the others are stretched to fit. A
    // tint of (1, 0.8, 0.6) gives the colour (1, 0.5, 0) with an alpha of 0.4. Over white, green
    // becomes 0.5 × 0.4 + 0.6 = 0.8, as wanted.
    const float red = m_Tint.redF(), green = m_Tint.greenF(), blue = m_Tint.blueF();
    const float darkest = std::min({red, green, blue});
    // White needs no layer, and would divide by zero below.
    if (darkest == 1) return Qt::transparent;
    const auto share = [darkest](float color) { return (color - darkest) / (1 - darkest); };
    return QColor::fromRgbF(share(red), share(green), share(blue), 1 - darkest);
}

void DigitalCardItem::SetDarkOverlay(bool value) { SetOverlayColor(value, OverlayColorDark); }

void DigitalCardItem::SetObtained(bool value)
{
    Mark(m_IsObtained, value);
    // This and `SetDarkOverlay` share one tint, so the last call wins. Even a call with false
    // does, as it removes the tint.
    SetOverlayColor(value, OverlayColorObtained);
}

void DigitalCardItem::SetRecentBadge(bool recent) { Mark(m_IsRecent, recent); }
void DigitalCardItem::SetSeenBadge(bool notSeen) { Mark(m_IsNotSeen, notSeen); }

void DigitalCardItem::Mark(bool& mark, bool value)
{
    if (std::exchange(mark, value) != value) emit looksChanged();
}

// The view model

void DigitalCardItem::Bind(std::shared_ptr<DigitalCardItemViewModel> viewModel, bool rename)
{
    // `viewModel` must not be null, since its event and its card are used at once.
    if (viewModel != m_ViewModel) {
        const Handler<DigitalCardItemViewModel&> follow(this, &DigitalCardItem::OnChanged);
        if (m_ViewModel) m_ViewModel->Changed.Remove(follow);
        m_ViewModel = std::move(viewModel);
        m_ViewModel->Changed.Add(follow);
        SetCard(m_ViewModel->CardID, rename);
    }
    // Runs for the same model too, whose flags may have changed while it was hidden and its
    // changes were ignored.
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
    // The cell keeps its looks. Clearing the flag raises `Changed` again, and the rest is applied
    // then.
    if (viewModel.Is(Hidden)) return;
    SetObtained(viewModel.Is(Obtained));
    // After `SetObtained`, since this decides how dark the card is.
    SetDarkOverlay(viewModel.Is(DarkOverlay));
    SetSeenBadge(viewModel.Is(NotSeen));
    SetRecentBadge(viewModel.Is(Recent));
}

void DigitalCardItem::OnClicked(BaseButton*)
{
    // A handler may bind the cell to another model.
    if (const auto viewModel = m_ViewModel) viewModel->Clicked.Raise(*viewModel);
}

}
