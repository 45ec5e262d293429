/*
 * Plays a full-screen cover whose single instance is kept in s_Instance and created again once it
 * is gone. One tween drives time from 0 to 1, and the caller's two actions hang on its middle and
 * its end.
 */
#include "Battle/BattleTransition.h"

#include "Manager/UIManager.h"
#include "Motion/Tween.h"
#include "Scene.h"
#include "Settings/GlobalData.h"

namespace OlvexApp {

void BattleTransition::Apply(Handler<> middleAction, Handler<> endAction)
{
    if (!s_Instance || s_Instance->IsGone())
        s_Instance = Instantiate<BattleTransition>(QUrl(GlobalData::Get().Templates.BattleTransition),
                                                   UIManager::Instance()->OverlayRoot);
    s_Instance->Play(1.5, std::move(middleAction), std::move(endAction));
}

void BattleTransition::Play(double duration, Handler<> middleAction, Handler<> endAction)
{
    const auto move = [this](Tween& tween, double from, double to, double seconds) -> Tween& {
        return tween.TweenMaterialFloat(this, "time", {from, to}, {seconds, ETweenCurve::Linear});
    };
    setProperty("time", 0);
    SetActive(this, true);
    Tween tween = Tween::Create().SetDependency(this);
    // With a duration of 1.5 this half takes 0.75 seconds, and middleAction runs at time 0.5,
    // behind the full cover.
    move(tween, 0, 0.5, duration / 2).Call(std::move(middleAction));
    move(tween, 0.5, 1, duration / 2)
        .Call({this, [this] { SetActive(this, false); }})
        .Call(std::move(endAction))
        .Play();
}

}
