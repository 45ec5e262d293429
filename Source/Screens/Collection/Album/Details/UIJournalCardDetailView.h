#pragma once

#include "Cards/Card.h"
#include "Component.h"

namespace OlvexApp {

/// Shows the texts of a printed card that has only a description: of a journal, a referee or a booster.
class UIJournalCardDetailView : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name MEMBER m_Name NOTIFY cardChanged)
    Q_PROPERTY(QString description MEMBER m_Description NOTIFY cardChanged)

public:
    void InspectCard(const Card& card)
    {
        m_Name = card.Name;
        m_Description = card.Description;
        emit cardChanged();
    }

signals:
    void cardChanged();

private:
    QString m_Name;
    QString m_Description;
};

}
