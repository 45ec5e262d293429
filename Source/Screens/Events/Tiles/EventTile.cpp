#include "Events/Tiles/EventTile.h"

#include "App.h"
#include "Manager/RedrawOnSync.h"
#include "Scene.h"
#include "Texts/StringHelper.h"
#include "Widgets/ChildObjects.h"

#include <cmath>

namespace OlvexApp {

void EventTile::OnCreated()
{
    const auto update = [this](int) {
        if (Started() && IsActive()) UpdateTime();
    };
    App::OnEachSecond.Add({this, update});
    RedrawOnSync(this, &EventTile::UpdateView);
}

void EventTile::OnShown()
{
    m_ShownState.clear();
    UpdateView();
}

void EventTile::Show(const QString& title, const QString& state, const QString& scoreState, int score)
{
    m_Title = title;
    m_Score = score;
    const bool isNewState = std::exchange(m_ShownState, state) != state;
    m_State->SetPage(state, false);
    const bool hasScore = scoreState != QLatin1String("None");
    SetActive(m_ScoreState, hasScore);
    if (hasScore) m_ScoreState->SetPage(scoreState, false);
    // Neighbouring tiles start their timer's animation at different points.
    constexpr double step = 0.15;
    const auto tiles = ChildObjects(parentItem());
    const auto place = double(std::ranges::find(tiles, this) - tiles.begin());
    if (isNewState && m_TimerAnimator->IsActive())
        m_TimerAnimator->Play(QStringLiteral("Timer_Active"), std::fmod(place * step, 1));
    emit changed();
}

void EventTile::ShowTimeLeft(TimeSpan left)
{
    m_Time =
        left > TimeSpan::zero() ? StringHelper::TranslateTimeSpanWithNames(left, 2) : QStringLiteral("-");
    emit changed();
}

}
