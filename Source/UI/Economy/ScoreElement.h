#pragma once

#include "Animator.h"
#include "Economy/RoadDTO.h"
#include "Motion/Tween.h"
#include "Widgets/FractionUI.h"
#include "Widgets/PageSelector.h"
#include "Widgets/ProgressBarImageFill.h"

namespace OlvexApp {

/// Shows one of the player's numbers, in the economy bar or on another screen:
///
///     ScoreElement { type: "Gold"; icon: coin; value: amount; … }
///
/// All parts but the icon may be missing.
class ScoreElement : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// The name of an `EScoreElement`.
    Q_PROPERTY(QString type READ TypeName WRITE SetTypeName)
    /// The target of flying rewards.
    Q_PROPERTY(QQuickItem* icon MEMBER Icon)
    Q_PROPERTY(QQuickItem* value MEMBER Value)
    // Only for the score of a road, which is a series of levels or rewards (see `RoadDTO`)
    Q_PROPERTY(OlvexApp::FractionUI* fraction MEMBER Fraction)
    Q_PROPERTY(OlvexApp::ProgressBarImageFill* progress MEMBER Progress)
    /// A page for the first level, and one for all others.
    Q_PROPERTY(OlvexApp::PageSelector* levelIconState MEMBER LevelIconState)
    /// Plays "ValueChanged".
    Q_PROPERTY(OlvexApp::Animator* valueChangeAnimator MEMBER ValueChangeAnimator)

public:
    QString TypeName() const;
    void SetTypeName(const QString& name);

    void ShowValue(int value);
    /// How far the player has come on a road.
    void ShowRoad(const IRoadDTO& road);
    void PlayValueChanged();

    EScoreElement Type{};
    QQuickItem* Icon = nullptr;
    QQuickItem* Value = nullptr;
    FractionUI* Fraction = nullptr;
    ProgressBarImageFill* Progress = nullptr;
    PageSelector* LevelIconState = nullptr;
    Animator* ValueChangeAnimator = nullptr;

    /// Counts the shown number to its new value.
    Tween CountTween;
};

}
