/*
 * Writes a number or a road's progress into whichever display parts the template has supplied,
 * skipping those that are null.
 */
#include "Economy/ScoreElement.h"

#include "Economy/EconomyExtensions.h"
#include "EnumNames.h"

namespace OlvexApp {

QString ScoreElement::TypeName() const { return EnumName(Type); }

void ScoreElement::SetTypeName(const QString& name)
{
    const auto type = EnumValue<EScoreElement>(name);
    if (type) {
        // An unknown name is logged and leaves the previous type in place.
        Type = *type;
    } else {
        Log::Error(QStringLiteral("There is no score element \"%1\".").arg(name));
    }
}

void ScoreElement::ShowValue(int value)
{
    if (Value) Value->setProperty("text", QString::number(value));
}

void ScoreElement::ShowRoad(const IRoadDTO& road)
{
    const auto level = EconomyExtensions::GetUserLevelDTO(road);
    const bool isLast = level && level == road.GetLevels().back();
    const int score = road.UserCurrentScore;
    // Without a current level, or on the last one, the end of the whole road is the goal.
    const int end = !level || isLast ? road.LastRoadScore() : level->EndScore;
    // The last level shows a full bar, and so does an end of 0, which would otherwise be a
    // divisor. A score of 150 with an end of 200 fills 0.75.
    if (Progress)
        Progress->SetValue(isLast || end <= 0 ? 1 : std::clamp(float(score) / float(end), 0.f, 1.f));
    if (Fraction && isLast) Fraction->SetSingleValue(score);
    if (Fraction && !isLast) Fraction->SetValues(score, end);
    if (LevelIconState) LevelIconState->SetPage(road.UserLevel > 1 ? 1 : 0);
}

void ScoreElement::PlayValueChanged()
{
    const QString state = QStringLiteral("ValueChanged");
    // A further change while this state is current doesn't restart the animation.
    if (ValueChangeAnimator && ValueChangeAnimator->CurrentState() != state) ValueChangeAnimator->Play(state);
}

}
