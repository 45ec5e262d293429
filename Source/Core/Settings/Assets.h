#pragma once

#include "Json.h"

#include <QUrl>

/// The client's built-in files. Each is named by its path in the assets folder: "Localization/fa.csv".
namespace OlvexApp::Assets {

QByteArray Read(const QString& file);

/// The file's URL, for QML types that load it themselves, such as `Image`.
QUrl Url(const QString& file);

/// Reads a settings document. What the document leaves out keeps the record's default.
template <class T>
T ReadSettings(const QString& file)
{
    return FromJson<T>(Read(file), JsonOptions());
}

}
