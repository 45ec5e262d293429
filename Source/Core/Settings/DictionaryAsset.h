/*
 * Looks up texts by name with a fallback for absent keys; a stored empty text is returned as it
 * is.
 */
#pragma once

#include "OrderedMap.h"

#include <QString>

namespace OlvexApp {

/// A table of texts by name.
class DictionaryAsset : public OrderedMap<QString, QString>
{
public:
    QString GetValueOrDefault(const QString& key, const QString& fallback = {}) const
    {
        const QString* const value = Find(key);
        return value ? *value : fallback;
    }
};

}
