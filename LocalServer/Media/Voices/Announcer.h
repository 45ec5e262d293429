#pragma once

#include <QByteArray>
#include <QStringList>

#include <functional>

/// The stadium's announcer, who calls the names of the people and places on printed cards. The sounds are
/// made on request.
namespace LocalServer::Announcer {

/// The function that makes the sound at an address such as "audio/voice/X24A0111.ogg", or an empty one if the
/// code isn't that of a person's or a place's card. It may run in any thread.
std::function<QByteArray()> Find(const QString& address);

/// The addresses of all sounds.
QStringList Addresses();

/// Change it whenever the voice changes, or clients keep the old sounds.
inline constexpr char Edition[] = "spoken-3";

}
