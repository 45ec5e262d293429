#pragma once

#include <QQmlEngine>
#include <QQmlParserStatus>

namespace OlvexApp {

/// Stands in a text element and shows its digits as Persian ones, whoever writes the text. Rich-text tags
/// keep theirs.
class PersianDigits : public QObject, public QQmlParserStatus
{
    Q_OBJECT
    Q_INTERFACES(QQmlParserStatus)
    Q_PROPERTY(bool enabled READ IsEnabled WRITE SetEnabled NOTIFY Changed)
    Q_PROPERTY(QString originalText READ OriginalText NOTIFY Changed)
    QML_ELEMENT

public:
    static QString Replace(const QString& text);

    bool IsEnabled() const { return m_IsEnabled; }
    void SetEnabled(bool enabled);

    /// The text as it was written.
    const QString& OriginalText() const { return m_OriginalText; }

signals:
    void Changed();

private:
    void classBegin() override {}
    void componentComplete() override;

    Q_SLOT void ReadText();
    void ShowText();

    bool m_IsEnabled = true;
    bool m_IsShowing = false;
    QString m_OriginalText;
};

}
