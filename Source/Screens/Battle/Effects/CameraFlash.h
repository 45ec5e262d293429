#pragma once

#include "Component.h"

#include <QColor>
#include <QEasingCurve>

namespace OlvexApp {

/// Shows camera flashes in a crowd, one after the other, at random places in this item. It moves the same
/// `flash` each time, and animates that item's property `color` from `color2` to `color1`:
///
///     CameraFlash { flash: star; color1: "transparent"; color2: "white"; curve.type: Easing.OutQuad }
class CameraFlash : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool autoPlay MEMBER m_AutoPlay)
    Q_PROPERTY(QQuickItem* flash MEMBER m_Flash)
    Q_PROPERTY(QEasingCurve curve MEMBER m_Curve)
    Q_PROPERTY(QColor color1 MEMBER m_Color1)
    Q_PROPERTY(QColor color2 MEMBER m_Color2)
    /// In seconds: how long a flash lasts at least and at most, and the pause after it.
    Q_PROPERTY(double timeMin MEMBER m_TimeMin)
    Q_PROPERTY(double timeMax MEMBER m_TimeMax)
    Q_PROPERTY(double restTime MEMBER m_RestTime)
    /// After so many flashes it ends.
    Q_PROPERTY(int count MEMBER m_Count)

public:
    /// Starts again with the first flash.
    Q_INVOKABLE void Play();

protected:
    void OnEnabled() override;

private:
    Routine FlashAll();
    void PlaceAtRandom();
    void ShowFlash(double progress);

    bool m_AutoPlay = true;
    QQuickItem* m_Flash = nullptr;
    QEasingCurve m_Curve;
    QColor m_Color1 = Qt::white;
    QColor m_Color2 = Qt::transparent;
    double m_TimeMin = 0.5;
    double m_TimeMax = 1;
    double m_RestTime = 0.5;
    int m_Count = 20;
    RoutineHandle m_FlashRoutine;
};

}
