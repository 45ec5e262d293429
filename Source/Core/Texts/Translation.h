#pragma once

#include <QHash>
#include <QString>

namespace OlvexApp {

/// The texts of one language.
class Translation
{
public:
    explicit Translation(QHash<QString, QString> texts) : m_Texts(std::move(texts)) {}

    /// A null text for an unknown id.
    QString GetText(const QString& id) const { return m_Texts.value(id); }

private:
    QHash<QString, QString> m_Texts;
};

}
