#pragma once

#include <QHash>
#include <QString>

namespace OlvexApp {

/// The texts of one language.
class Translation
{
public:
    explicit Translation(QHash<QString, QString> texts) : m_Texts(std::move(texts)) {}

    /// Returns a null text if the id is null or unknown.
    QString GetText(const QString& id) const { return id.isNull() ? QString() : m_Texts.value(id); }

private:
    QHash<QString, QString> m_Texts;
};

}
