#pragma once

#include "Database.h"
#include "Log.h"

namespace OlvexApp {

/// The client's one database. It opens on first use and closes when the client quits.
///
/// A damaged file is set aside and begun anew. One that cannot be opened otherwise is left alone: the client
/// then remembers things in memory, and moves to the file as soon as that opens.
class StorageDatabase
{
public:
    static const Database& Get();

    /// What the work finds or does in the database; after a failure, which is logged, nothing.
    template <class Work>
    static auto Try(Work work) -> decltype(work(Get()))
    {
        try {
            return work(Get());
        } catch (const Exception& exception) {
            Log::Exception(exception);
            return {};
        }
    }

private:
    static void Open();
    static void TryMoveToFile();
    static void Close();
};

}
