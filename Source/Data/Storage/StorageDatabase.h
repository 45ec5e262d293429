#pragma once

#include "Database.h"
#include "Log.h"

namespace OlvexApp {

/// The client's one database. It opens on first use and closes when the client quits.
///
/// A damaged file is renamed, and a new one begun. A file that can't be opened for another reason is left
/// alone: the client then keeps everything in memory, and moves it to the file as soon as that opens.
class StorageDatabase
{
public:
    static const Database& Get();

    /// Runs `work` with the database and returns its result. A failure is logged, and returns an empty value.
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
