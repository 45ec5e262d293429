#pragma once

#include "Cards/TaggedText.h"
#include "Lists/RecyclingView.h"
#include "Widgets/RemotePicture.h"

#include <QRegularExpression>

#include <private/qquickimage_p.h>
#include <private/qquicktext_p.h>

namespace OlvexApp {

/// What can be read on a part of the screen: a line for each visible text and picture, with the names of all
/// that surrounds it. What has one of the names in `leftOut` isn't read, nor is a text that counts down.
class ScreenTexts
{
public:
    explicit ScreenTexts(QStringList leftOut) : m_LeftOut(std::move(leftOut)) {}

    QStringList Of(const QQuickItem* screen) const
    {
        QStringList lines;
        Read(screen, {}, lines);
        return lines;
    }

private:
    /// The item's own name, or that of its class.
    static QString NameOf(const QQuickItem* item)
    {
        static const QRegularExpression decoration(QStringLiteral("^OlvexApp::|(_QML(TYPE)?_\\d+)+$"));
        const QString& name = item->objectName();
        return name.isEmpty() ? QString(item->metaObject()->className()).remove(decoration) : name;
    }

    static QString ContentOf(const QQuickItem* item)
    {
        if (const auto* const text = qobject_cast<const QQuickText*>(item)) return text->text();
        if (qobject_cast<const TaggedText*>(item)) return item->property("text").toString();
        const auto* const picture = qobject_cast<const RemotePicture*>(item);
        if (picture && !picture->Address().isEmpty()) return picture->Address();
        const auto* const image = qobject_cast<const QQuickImage*>(item);
        return image ? image->source().fileName() : QString();
    }

    void Read(const QQuickItem* item, const QString& around, QStringList& lines) const
    {
        const QString name = NameOf(item);
        if (!item->isVisible() || item->opacity() == 0 || m_LeftOut.contains(name)) return;
        const QString path = around.isEmpty() ? name : around + '/' + name;
        const QString content = ContentOf(item);
        // "12:05:09", "5 days and 3 hours"
        static const QRegularExpression timeLeft(QStringLiteral(":\\d\\d:|(روز|ساعت) و\\s"),
                                                 QRegularExpression::UseUnicodePropertiesOption);
        if (!content.isEmpty() && !content.contains(timeLeft)) lines += path + ": " + content;
        QList<QQuickItem*> children = item->childItems();
        // The objects of a `RecyclingView` have no certain order, so they are sorted by their place.
        if (qobject_cast<const RecyclingView*>(item->parentItem()))
            std::ranges::stable_sort(children, {}, [](const QQuickItem* child) {
                return std::pair(std::lround(child->y()), -std::lround(child->x()));
            });
        for (const QQuickItem* const child : children) Read(child, path, lines);
    }

    const QStringList m_LeftOut;
};

}
