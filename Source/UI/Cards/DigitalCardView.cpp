/*
 * Keeps what a battle card shows, and tells the template by signals when to read it again. `Spawn`
 * makes a view and passes its data to `SetData`, which sets the face, the state and the base
 * numbers. Later numbers come through `UpdateStats` and are compared with that base, and
 * `WriteStats` turns them into text. The exhausted mark is driven separately, by an animator and a
 * tween that hides the mark once it has faded out.
 */
#include "Cards/DigitalCardView.h"

#include "Battle/BattleSettings.h"
#include "Scene.h"

namespace OlvexApp {

void CardForce::Set(int value, bool asBase)
{
    Value = value;
    // Comes before the colour is chosen, so a new base is shown in white. With a base of 3, a 5 is
    // a change of 2 and green, and a 2 is a change of -1 and red.
    if (asBase) Base = value;
    const BattleSettings& settings = BattleSettings::Get();
    Color = Change() > 0 ? settings.GreenColor : Change() < 0 ? settings.RedColor : settings.WhiteColor;
}

DigitalCardView* DigitalCardView::Spawn(std::shared_ptr<const DigitalCard> card,
                                        BattleEngine::SharedCardInfo cardInfo, const QUrl& viewTemplate,
                                        QQuickItem* parent, EState state, int sortingOrder)
{
    auto* const view = Instantiate<DigitalCardView>(viewTemplate, parent);
    view->setZ(sortingOrder);
    view->SetData(std::move(card), std::move(cardInfo), state);
    return view;
}

void DigitalCardView::SetData(std::shared_ptr<const DigitalCard> card, BattleEngine::SharedCardInfo cardInfo,
                              EState state)
{
    m_CardModel = std::move(card);
    m_CardInfo = std::move(cardInfo);
    m_Face = CardFace::Of(*m_CardInfo, m_CardModel.get());
    if (!m_KeepsName)
        setObjectName(QStringLiteral("[%1] %2").arg(m_CardInfo->DigitalCardId).arg(m_Face.Name));
    emit FaceChanged();
    SetState(state);
    UpdateStats(m_CardInfo->AttackValue, m_CardInfo->DefenseValue, m_CardInfo->AssistValue, true);
}

void DigitalCardView::UnloadResources()
{
    // The rest of the face stays. Only `SetData` fills these addresses again.
    m_Face.Figure.clear();
    m_Face.Club.clear();
    emit FaceChanged();
}

void DigitalCardView::SetState(EState state)
{
    m_State = state;
    if (state != EState::Normal) m_Side = state;
    // The plus sign depends on the state, so the texts must be written again.
    WriteStats();
    emit StateChanged();
}

void DigitalCardView::SetExhausted(bool exhausted)
{
    if (exhausted == m_IsExhausted) return;
    m_IsExhausted = exhausted;
    if (!m_ExhaustedMark) return;
    if (exhausted) return ShowExhaustedMark();
    // Kept in a member so that the fade can be stopped if the card is exhausted again before it
    // ends.
    m_Recovery = Tween::Create()
                     .SetDependency(this)
                     .PlayAnimator(m_ExhaustedMark, "Exhaust_Outro")
                     .Call({this, &DigitalCardView::HideExhaustedMark})
                     .Play();
    // `OnDisabled` covers a card that is hidden during the fade, this one a card that was inactive
    // before it.
    if (!IsActive()) HideExhaustedMark();
}

void DigitalCardView::ShowExhaustedMark()
{
    // A mark that is fading out comes back from its current strength.
    const bool isFading = m_Recovery && m_ExhaustedMark->CurrentState() == "Exhaust_Outro";
    // A fade that is 0.3 done leaves 0.7 of the mark, so the intro starts at 0.7. Without a fade
    // it starts at 0. The limit of 1 keeps the start from falling below 0.
    const double faded = isFading ? std::min(m_ExhaustedMark->NormalizedTime(), 1.0) : 1;
    // Otherwise the tween's last step would hide the mark that is shown here.
    m_Recovery.Destroy();
    SetActive(m_ExhaustedMark->Host(), true);
    m_ExhaustedMark->Play("Exhaust_Intro", 1 - faded);
}

void DigitalCardView::HideExhaustedMark()
{
    m_Recovery.Destroy();
    SetActive(m_ExhaustedMark->Host(), false);
}

// A hidden animator stands still, so a fading mark is hidden at once.
void DigitalCardView::OnDisabled()
{
    if (m_Recovery) HideExhaustedMark();
}

void DigitalCardView::UpdateStats(std::optional<int> attack, std::optional<int> defense,
                                  std::optional<int> assist, bool asBaseStats)
{
    // A number that isn't given keeps both its value and its base.
    if (attack) m_Attack.Set(*attack, asBaseStats);
    if (defense) m_Defense.Set(*defense, asBaseStats);
    if (assist) m_Assist = *assist;
    WriteStats();
}

void DigitalCardView::UpdateAttackOrDefenseStat(int value, bool isAttack)
{
    if (isAttack)
        UpdateStats(value, {});
    else
        UpdateStats({}, value);
}

void DigitalCardView::WriteStats()
{
    // Only the number that belongs to the current state gets the plus: an attacker with 5 and 3
    // reads "+5" and "3". This looks at `m_State`, not `m_Side`, so a card that is normal again
    // loses the plus.
    const auto write = [this](CardForce& force, EState side) {
        force.Text = (m_ShowsStatAsAssist && m_State == side ? "+" : "") + QString::number(force.Value);
    };
    write(m_Attack, EState::Attacker);
    write(m_Defense, EState::Defender);
    emit StatsChanged();
}

void DigitalCardView::SetDarkOverlay(bool darken)
{
    if (darken == m_IsDarkened) return;
    m_IsDarkened = darken;
    emit DarkenedChanged();
}

void DigitalCardView::SetOuterGlow(bool glows)
{
    if (m_OuterGlow) SetActive(m_OuterGlow, glows);
}

}
