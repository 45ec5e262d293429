#pragma once

#include <QByteArray>
#include <QStringList>

#include <functional>

/// The stadium's announcer, who calls the names on the printed cards. The sounds are made on request.
namespace LocalServer::Announcer {

/// The function that makes the sound at an address such as "audio/voice/X24A0111.ogg", or an empty one if no
/// `RoleCard` has this code. It may run in any thread.
std::function<QByteArray()> Find(const QString& address);

/// The addresses for all cards that are a `RoleCard`.
QStringList Addresses();

/// Change it whenever the voice changes, or clients keep the old sounds.
inline constexpr char Edition[] = "spoken-3";

}
