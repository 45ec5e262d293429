#pragma once

#include "Motion/Tween.h"
#include "Sound/Sound.h"
#include "Widgets/BaseButton.h"

#include <QSizeF>

namespace OlvexApp {

/// A button that makes a panel large and small again:
///
///     UIPanelResizer { target: panel; maxSize: Qt.size(0, 900) }
///
/// Nothing uses it yet.
class UIPanelResizer : public BaseButton
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::Sound* expandSound MEMBER m_ExpandSound)
    Q_PROPERTY(OlvexApp::Sound* collapseSound MEMBER m_CollapseSound)
    Q_PROPERTY(QQuickItem* target MEMBER m_Target)
    Q_PROPERTY(double duration MEMBER m_Duration)
    /// An `ETweenCurve`.
    Q_PROPERTY(int animation MEMBER m_Animation)
    /// A width or a height of 0 stands for the target's initial one.
    Q_PROPERTY(QSizeF minSize MEMBER m_MinSize)
    Q_PROPERTY(QSizeF maxSize MEMBER m_MaxSize)
    Q_PROPERTY(bool maximized READ IsMaximized NOTIFY toggled)

public:
    /// The argument is true if the panel gets large.
    Event<bool> OnToggleBegin;

    bool IsMaximized() const { return m_IsMaximized; }
    void ToggleResize(bool animate);
    void Maximize(bool animate);
    void Minimize(bool animate);

signals:
    void toggled();

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    Sound* m_ExpandSound = nullptr;
    Sound* m_CollapseSound = nullptr;
    QQuickItem* m_Target = nullptr;
    double m_Duration = 0.5;
    int m_Animation = int(ETweenCurve::EaseInOut);
    QSizeF m_MinSize{0, 0};
    QSizeF m_MaxSize{0, 0};
    bool m_IsMaximized = false;
    Tween m_Tween;
};

}
