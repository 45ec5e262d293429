#pragma once

#include <QString>
#include <QUrl>

#include <vector>

/// The icon tags in texts about cards: ")<sprite name=fn-Stun>(". The texts have the brackets the wrong way
/// round, or none; players see the icon between "(" and ")".
namespace OlvexApp::IconTags {

/// Words, or an icon.
struct Piece
{
    QString Words{};
    QUrl Icon{};
    bool operator==(const Piece&) const = default;
};

/// The brackets around an icon are a part of its tag. Other tags are words.
std::vector<Piece> Split(const QString& text);

}
