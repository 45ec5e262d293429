#pragma once

#include <QQmlEngine>
#include <QQmlParserStatus>

namespace OlvexApp {

/// Stands in a text element and shows its numbers as Persians write them, whoever writes the text: with their
/// own digits, "٫" for the point, and "٪" at the left. No line breaks between a number and the word behind
/// it. Rich-text tags stay as they are, and so do the points of versions, formations and addresses.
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
