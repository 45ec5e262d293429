#pragma once

#include "Database.h"

namespace OlvexApp {

/// The client's one database. It opens on first use and closes when the client quits.
///
/// A damaged file is set aside and begun anew. One that cannot be opened otherwise is left alone: the client
/// then remembers things in memory, and moves to the file as soon as that opens.
class StorageDatabase
{
public:
    static const Database& Get();

private:
    static void Open();
    static void LeaveMemory();
    static void Close();
};

}
