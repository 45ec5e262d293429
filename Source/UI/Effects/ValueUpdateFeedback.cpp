/*
 * Makes an item from a template under the overlay root, fills and places it, and starts a tween
 * that destroys it at the end. The pointer that the caller gets is therefore good only for as long
 * as the tween runs.
 */
#include "Effects/ValueUpdateFeedback.h"

#include "Layout/TransformHelper.h"
#include "Manager/UIManager.h"
#include "Motion/Tween.h"
#include "Scene.h"
#include "Settings/GlobalData.h"

namespace OlvexApp {

ValueUpdateFeedback* ValueUpdateFeedback::Create(const CreateArgs& args)
{
    auto* const feedback = Instantiate<ValueUpdateFeedback>(
        QUrl(GlobalData::Get().Templates.ValueUpdateFeedback), UIManager::Instance()->OverlayRoot);
    feedback->Init(args);
    return feedback;
}

void ValueUpdateFeedback::Init(const CreateArgs& args)
{
    m_Text = args.Text;
    m_Icon = args.Icon;
    m_FontSize = args.FontSize;
    emit changed();
    TransformHelper::SetWorldPosition(this, args.Position);
    const auto end = [this] { Destroy(this); };
    // Fading and drifting share the duration, and the destruction waits for both because it stands
    // after the parallel block. `TargetPos` is an offset: from (300, 500), the default leads to
    // (300, 380).
    Tween::Create(args.Duration)
        .SetDependency(this)
        .BeginParallel()
        .TweenProperty<double>(this, &QQuickItem::setOpacity, 1, 0)
        .TweenPosition(this, args.Position + args.TargetPos)
        .EndParallel()
        .Call({this, end})
        .Play();
}

}
