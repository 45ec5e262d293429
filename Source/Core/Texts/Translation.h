#pragma once

#include <QHash>
#include <QString>

namespace OlvexApp {

/// The texts of one language.
class Translation
{
public:
    explicit Translation(QHash<QString, QString> texts) : m_Texts(std::move(texts)) {}

    /// Takes over all texts of another table, also in place of its own.
    void Add(const Translation& newer) { m_Texts.insert(newer.m_Texts); }

    /// Returns a null text if the id is null or unknown.
    QString GetText(const QString& id) const { return id.isNull() ? QString() : m_Texts.value(id); }

private:
    QHash<QString, QString> m_Texts;
};

}
