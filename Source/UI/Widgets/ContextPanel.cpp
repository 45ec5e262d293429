/*
 * Shows and hides a panel by switching it active and tweening its scale, with one tween that each
 * new animation replaces.
 */
#include "Widgets/ContextPanel.h"

#include "Scene.h"

namespace OlvexApp {

void ContextPanel::Open()
{
    if (IsActiveSelf(this)) return;
    setScale(AnimationTime > 0 ? 0 : 1);
    SetActive(this, true);
    if (AnimationTime <= 0) return;
    m_Tween.Destroy();
    m_Tween = Tween::Create(AnimationTime / 1000.0, ETweenCurve::BackIn)
                  .SetDependency(this)
                  .TweenScale(this, 1)
                  .Play();
}

void ContextPanel::Close()
{
    // Hiding waits for the end of the tween, since an inactive panel could not be seen shrinking.
    const auto hide = [this] { SetActive(this, false); };
    if (AnimationTime <= 0) return hide();
    m_Tween.Destroy();
    m_Tween = Tween::Create(AnimationTime / 1000.0)
                  .SetDependency(this)
                  .TweenScale(this, 0)
                  .Call({this, hide})
                  .Play();
}

}
