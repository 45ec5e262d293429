#pragma once

#include "Component.h"

namespace OlvexApp {

/// How full a bar is. The template draws it: `fillAmount` is the share of the picture to show, `text` the
/// percentage. `fillAmount` goes from `emptyFillValue`, at a value of 0, to `fullFillValue`, at 1.
class ProgressBarImageFill : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(float value READ Value WRITE SetValue NOTIFY changed)
    Q_PROPERTY(float emptyFillValue MEMBER m_EmptyFillValue NOTIFY changed)
    Q_PROPERTY(float fullFillValue MEMBER m_FullFillValue NOTIFY changed)
    Q_PROPERTY(float fillAmount READ FillAmount NOTIFY changed)
    Q_PROPERTY(QString text READ Text NOTIFY changed)

public:
    /// From 0 to 1.
    float Value() const { return m_Value; }
    void SetValue(float value);

    float FillAmount() const;
    QString Text() const;

signals:
    void changed();

private:
    float m_EmptyFillValue = 0;
    float m_FullFillValue = 1;
    float m_Value = 0.5;
};

}
