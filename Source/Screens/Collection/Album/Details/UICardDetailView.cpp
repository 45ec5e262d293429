/*
 * Turns a card into the texts and scores that QML shows: the card's dynamic type decides which
 * fields are filled, and one cardChanged at the end announces them together.
 */
#include "Collection/Album/Details/UICardDetailView.h"

#include "Texts/StringHelper.h"

namespace OlvexApp {

void UICardDetailView::InspectCard(std::shared_ptr<const RoleCard> card)
{
    m_Card = std::move(card);
    // Cleared first, because a card that is neither a footballer nor a coach fills none of these,
    // and HasScores must then return false.
    m_Overall = 0;
    m_Attributes.clear();
    m_Scores.clear();
    for (QString* const text : {&m_Post, &m_Tactic, &m_Ability, &m_Formation}) text->clear();

    if (const auto* const player = dynamic_cast<const PlayerCard*>(m_Card.get())) {
        const auto& [attack, defense, control, overall] = player->Scores;
        m_Attributes = QStringList{"lbl_attack", "lbl_defense", "lbl_control"};
        m_Scores = {attack, defense, control};
        m_Overall = overall;
        m_Post = StringHelper::Translate("lbl_" + player->PostName.toLower());
    } else if (const auto* const coach = dynamic_cast<const CoachCard*>(m_Card.get())) {
        const auto& [leadership, strategy, motivation, overall] = coach->Scores;
        // Strategy comes first here, unlike in Scores. Both lists need the same order, since a
        // score belongs to the name at its index.
        m_Attributes = QStringList{"lbl_strategy", "lbl_leadership", "lbl_motivation"};
        m_Scores = {strategy, leadership, motivation};
        m_Overall = overall;
        m_Tactic = coach->Tactic;
        m_Ability = coach->SpecialAbility;
        m_Formation = FormationText(coach->Formation);
    }
    emit cardChanged();
}

QString UICardDetailView::FormationText(const QString& text)
{
    QStringList lines;
    for (const QChar line : text) lines += line;
    return lines.join('.');
}

}
