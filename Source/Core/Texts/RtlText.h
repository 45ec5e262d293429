#pragma once

#include "Texts/EvenText.h"

namespace OlvexApp {

/// A text as a player reads it: with Persian digits, unless `farsi` is off. By default it is plain text,
/// because a player's name may contain tags. A template that needs tags sets another `textFormat`.
class RtlText : public EvenText
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString text READ text WRITE SetText NOTIFY changed)
    Q_PROPERTY(bool farsi READ IsFarsi WRITE SetFarsi NOTIFY changed)
    /// The text as it was written.
    Q_PROPERTY(QString originalText READ OriginalText NOTIFY changed)

public:
    explicit RtlText(QQuickItem* parent = nullptr);

    void SetText(const QString& text);

    bool IsFarsi() const { return m_IsFarsi; }
    void SetFarsi(bool farsi);

    const QString& OriginalText() const { return m_OriginalText; }

signals:
    void changed();

private:
    void Show();

    bool m_IsFarsi = true;
    QString m_OriginalText;
};

}
