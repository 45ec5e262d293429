#include "RichText.h"

#include <QRegularExpression>

namespace OlvexApp::RichText {

static QRegularExpression Tag(const char* pattern)
{
    return QRegularExpression(pattern, QRegularExpression::CaseInsensitiveOption);
}

QString WithoutStyles(QString text)
{
    // Editors also write a line break as "\n".
    static const QRegularExpression lineBreak = Tag(R"(<br ?/?>|\\n)");
    // A name in Latin letters, perhaps with values, or only a colour. "2 < 3" and "<نام>" are words.
    static const QRegularExpression style =
        Tag(R"(</?(?!sprite name=)([a-z][a-z0-9-]*( ?/|[^<>]*=[^<>]*)?|#\w+)>)");
    if (!text.contains(u'<') && !text.contains(u'\\')) return text;
    return text.replace(lineBreak, QStringLiteral("\n")).remove(style);
}

QString ToPlain(const QString& text)
{
    static const QRegularExpression icon = Tag("<sprite name=[^<>]*>");
    QString plain = WithoutStyles(text);
    return plain.contains(u'<') ? plain.remove(icon) : plain;
}

}
