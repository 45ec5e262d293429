#pragma once

#include "Json.h"

#include <QUrl>

/// The files that the client brings along, named by their path among the assets: "Localization/fa.csv".
namespace OlvexApp::Assets {

QByteArray Read(const QString& file);

/// For what is shown or played by its address.
QUrl Url(const QString& file);

/// Reads a settings document. What the document leaves out keeps the record's default.
template <class T>
T ReadSettings(const QString& file)
{
    return FromJson<T>(Read(file), JsonOptions());
}

}
