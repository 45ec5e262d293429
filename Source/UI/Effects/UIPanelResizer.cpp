/*
 * A click or a method call flips one flag and brings the target to the size that goes with it.
 * Creation completes both sizes first and then sets the small one, without tween, sound or signal.
 */
#include "Effects/UIPanelResizer.h"

namespace OlvexApp {

void UIPanelResizer::OnCreated()
{
    OnClick.Add({this, [this](BaseButton*) { ToggleResize(true); }});
    // Reads the target's own size, so it has to come before the target is resized below. With a
    // target of 300 x 200, a maximum of (0, 900) becomes 300 x 900.
    for (QSizeF* const size : {&m_MinSize, &m_MaxSize}) {
        if (qFuzzyIsNull(size->width())) size->setWidth(m_Target->width());
        if (qFuzzyIsNull(size->height())) size->setHeight(m_Target->height());
    }
    m_Target->setSize(m_MinSize);
}

void UIPanelResizer::OnDestroyed()
{
    m_Tween.Destroy();
    BaseButton::OnDestroyed();
}

void UIPanelResizer::ToggleResize(bool animate)
{
    m_IsMaximized = !m_IsMaximized;
    const QSizeF size = m_IsMaximized ? m_MaxSize : m_MinSize;
    // Ends the tween of an earlier toggle, so that two don't write the size at once.
    m_Tween.Destroy();
    if (animate) {
        m_Tween = Tween::Create(m_Duration, ETweenCurve(m_Animation))
                      .SetDependency(m_Target)
                      .TweenSizeDelta(m_Target, size)
                      .Play();
    } else {
        m_Target->setSize(size);
    }
    if (Sound* const sound = m_IsMaximized ? m_ExpandSound : m_CollapseSound) sound->Play();
    OnToggleBegin.RaiseEach(m_IsMaximized);
    emit toggled();
}

void UIPanelResizer::Maximize(bool animate)
{
    if (!m_IsMaximized) ToggleResize(animate);
}

void UIPanelResizer::Minimize(bool animate)
{
    if (m_IsMaximized) ToggleResize(animate);
}

}
