#pragma once

#include "Media/Pictures/Look.h"

#include <QRgb>

#include <span>

namespace LocalServer {

/// The face of a club's footballer, by the places of both in `Squads()`.
const Look& FaceOf(int squad, int place);

/// A face that players can choose as their avatar.
struct AvatarFace
{
    const char* Name;
    QRgb Background;
    LocalServer::Look Look;
};

/// A row's place is its id, which players' games keep. Add new ones at the end.
std::span<const AvatarFace> AvatarFaces();

}
