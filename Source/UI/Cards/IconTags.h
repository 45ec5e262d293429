#pragma once

#include <QQmlEngine>

namespace OlvexApp {

/// Makes pictures of the icon tags in a text about cards, ")<sprite name=fn-Stun>(", for a text element that
/// shows rich text. Everything else stays as it is written.
class IconTags : public QObject
{
    Q_OBJECT
    Q_PROPERTY(QString text READ Text WRITE SetText NOTIFY Changed)
    Q_PROPERTY(int height READ Height WRITE SetHeight NOTIFY Changed)
    Q_PROPERTY(QString richText READ RichText NOTIFY Changed)
    QML_ELEMENT

public:
    using QObject::QObject;

    const QString& Text() const { return m_Text; }
    void SetText(const QString& text);

    /// Of a picture.
    int Height() const { return m_Height; }
    void SetHeight(int height);

    QString RichText() const;

signals:
    void Changed();

private:
    QString m_Text;
    int m_Height = 0;
};

}
