#include "Cards/IconTags.h"

#include "Cards/CardIcons.h"

#include <QRegularExpression>

namespace OlvexApp {

void IconTags::SetText(const QString& text)
{
    if (text == m_Text) return;
    m_Text = text;
    emit Changed();
}

void IconTags::SetHeight(int height)
{
    if (height == m_Height) return;
    m_Height = height;
    emit Changed();
}

QString IconTags::RichText() const
{
    // Qt turns the brackets around a picture outwards where one reads from the right.
    static const QRegularExpression tag("\\)?<sprite name=([\\w-]+)>\\(?");
    // Qt asks the first letter from where to read, and would take that of a picture's tag.
    QString rich = QString(m_Text.isRightToLeft() || m_Text.startsWith(u')') ? QChar(0x200F) : QChar(0x200E));
    qsizetype end = 0;
    for (auto tags = tag.globalMatch(m_Text); tags.hasNext();) {
        const QRegularExpressionMatch found = tags.next();
        rich += m_Text.mid(end, found.capturedStart() - end).toHtmlEscaped();
        end = found.capturedEnd();
        rich += QStringLiteral("(<img src=\"%1\" width=\"%2\" height=\"%2\" align=\"middle\">)")
                    .arg(CardIcons::OfTag(found.captured(1)).toString())
                    .arg(m_Height);
    }
    return rich + m_Text.mid(end).toHtmlEscaped();
}

}
