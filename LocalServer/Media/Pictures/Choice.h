#pragma once

#include <QCryptographicHash>
#include <QRandomGenerator>
#include <QString>
#include <QtEndian>

#include <array>

namespace LocalServer {

/// Makes random choices for one picture. The same name always leads to the same ones.
class Choice
{
public:
    explicit Choice(const QString& name)
        : m_Random(qFromLittleEndian<quint32>(
              QCryptographicHash::hash(name.toUtf8(), QCryptographicHash::Sha1).constData()))
    {}

    /// A number from 0 to `count - 1`.
    int Below(int count) { return m_Random.bounded(count); }

    template <class T, std::size_t Count>
    const T& Of(const std::array<T, Count>& options)
    {
        return options[Below(int(Count))];
    }

private:
    QRandomGenerator m_Random;
};

}
