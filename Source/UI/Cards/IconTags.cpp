/*
 * Cuts a text at its icon tags into a list of words and icons in their order.
 */
#include "Cards/IconTags.h"

#include "Cards/CardIcons.h"

#include <QRegularExpression>

namespace OlvexApp::IconTags {

std::vector<Piece> Split(const QString& text)
{
    // A ")" joins the tag only if "(" follows it; alone, it stays in the words.
    static const QRegularExpression tag(R"((\))?<sprite name="?([\w-]+)[^<>]*>(?(1)\())");
    std::vector<Piece> pieces;
    qsizetype end = 0;
    for (auto tags = tag.globalMatch(text); tags.hasNext();) {
        const QRegularExpressionMatch found = tags.next();
        pieces.push_back({.Words = text.mid(end, found.capturedStart() - end)});
        pieces.push_back({.Icon = CardIcons::OfTag(found.captured(2))});
        end = found.capturedEnd();
    }
    pieces.push_back({.Words = text.mid(end)});
    return pieces;
}

}
