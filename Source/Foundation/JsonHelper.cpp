#include "JsonHelper.h"

#include <QStringList>

namespace OlvexApp::JsonHelper {

QString Prettify(const QString& json, const QString& indent)
{
    QString pretty;
    int level = 0;
    QChar quote;
    bool isEscaped = false;
    const auto breakLine = [&] { pretty += u'\n' + indent.repeated(level); };
    for (const QChar c : json) {
        if (!quote.isNull()) {
            pretty += c;
            if (c == quote && !isEscaped) quote = QChar();
            isEscaped = c == u'\\' && !isEscaped;
        } else if (c == u'"' || c == u'\'') {
            pretty += c;
            quote = c;
        } else if (c == u',') {
            pretty += c;
            breakLine();
        } else if (c == u':') {
            pretty += QStringLiteral(" : ");
        } else if (c == u'{' || c == u'[') {
            breakLine();
            pretty += c;
            ++level;
            breakLine();
        } else if (c == u'}' || c == u']') {
            --level;
            breakLine();
            pretty += c;
        } else if (!c.isSpace()) {
            pretty += c;
        }
    }
    return pretty;
}

QString DiffJsonObjects(const JsonValue& a, const JsonValue& b)
{
    const QStringList linesOfA = Serialize(a, DefaultOptionsIndented).split(u'\n');
    const QStringList linesOfB = Serialize(b, DefaultOptionsIndented).split(u'\n');
    QString difference;
    for (int i = 0; i < std::max(linesOfA.size(), linesOfB.size()); ++i) {
        const QString lineOfA = linesOfA.value(i);
        const QString lineOfB = linesOfB.value(i);
        if (lineOfA != lineOfB)
            difference += QStringLiteral("\n<color=red>%1    <---    %2</color>")
                              .arg(lineOfA.leftJustified(50), lineOfB);
    }
    return difference;
}

}
