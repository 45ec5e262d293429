#pragma once

#include "Task.h"
#include "Texts/Translation.h"

namespace OlvexApp {

enum class ELanguage;

/// Where the texts come from and where the player's language is kept. The Data library sets `Current`.
class ITranslationStore
{
public:
    static inline ITranslationStore* Current = nullptr;

    virtual ~ITranslationStore() = default;
    /// Loads the table at this address on the media server. Fails if it can't be loaded.
    virtual Task<std::shared_ptr<const Translation>> Load(QString address) = 0;
    virtual void SaveLanguage(ELanguage language) = 0;
};

}
