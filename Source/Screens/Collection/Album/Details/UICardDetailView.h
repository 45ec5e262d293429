#pragma once

#include "Cards/RoleCards.h"
#include "Component.h"

namespace OlvexApp {

/// Tells about the printed card of a person or a place.
class UICardDetailView : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name READ Name NOTIFY cardChanged)
    Q_PROPERTY(QString description READ Description NOTIFY cardChanged)
    // Addresses of pictures, below the media root
    Q_PROPERTY(QString flag READ Flag NOTIFY cardChanged)
    Q_PROPERTY(QString club READ Club NOTIFY cardChanged)

    // Of footballers and coaches. Others have none.
    Q_PROPERTY(int overall MEMBER m_Overall NOTIFY cardChanged)
    /// Ids of the scores' names, and the scores out of 100.
    Q_PROPERTY(QStringList attributes MEMBER m_Attributes NOTIFY cardChanged)
    Q_PROPERTY(QList<int> scores MEMBER m_Scores NOTIFY cardChanged)
    /// A footballer's position on the pitch.
    Q_PROPERTY(QString post MEMBER m_Post NOTIFY cardChanged)
    Q_PROPERTY(QString tactic MEMBER m_Tactic NOTIFY cardChanged)
    Q_PROPERTY(QString ability MEMBER m_Ability NOTIFY cardChanged)
    Q_PROPERTY(QString formation MEMBER m_Formation NOTIFY cardChanged)

public:
    void InspectCard(std::shared_ptr<const RoleCard> card);
    bool HasScores() const { return !m_Scores.isEmpty(); }

    /// "4.3.3" for "433".
    static QString FormationText(const QString& text);

signals:
    void cardChanged();

private:
    QString Name() const { return m_Card ? m_Card->Name : QString(); }
    QString Description() const { return m_Card ? m_Card->Description : QString(); }
    QString Flag() const { return m_Card ? m_Card->FlagImageAddr() : QString(); }
    QString Club() const { return m_Card ? m_Card->ClubImageAddr() : QString(); }

    std::shared_ptr<const RoleCard> m_Card;
    int m_Overall = 0;
    QStringList m_Attributes;
    QList<int> m_Scores;
    QString m_Post;
    QString m_Tactic;
    QString m_Ability;
    QString m_Formation;
};

}
