#pragma once

#include <QByteArray>
#include <QStringList>

#include <functional>

/// The voice of the stadium, which calls the names on the printed cards. It speaks when somebody wants to
/// hear it.
namespace LocalServer::Announcer {

/// Speaks what lies at an address such as "audio/voice/X24A0111.ogg". Empty when no role has that card. For
/// any thread.
std::function<QByteArray()> Find(const QString& address);

/// Of each card with a role.
QStringList Addresses();

/// Changes with the voice, or clients go on playing what they have.
inline constexpr char Edition[] = "spoken-3";

}
