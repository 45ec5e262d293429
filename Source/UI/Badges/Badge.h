#pragma once

#include "Badges/BadgeManager.h"
#include "Component.h"

namespace OlvexApp {

/// Counts what is new behind a button. The template `BadgeMark` draws the number:
/// `BadgeMark { badgeScope: "album" }`.
class Badge : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString badgeScope MEMBER m_BadgeScope)
    /// If false, an exclamation mark is shown in place of the number.
    Q_PROPERTY(bool showCount MEMBER m_ShowCount)
    /// Shown only while something is new.
    Q_PROPERTY(QQuickItem* visual MEMBER m_Visual)
    Q_PROPERTY(QString text READ Text NOTIFY changed)

public:
    QString Text() const { return m_ShowCount ? QString::number(m_Count) : QStringLiteral("!"); }

signals:
    void changed();

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    void OnBadgeChanged(const BadgeChangedEvent& event);
    void Show(int count);

    QString m_BadgeScope;
    bool m_ShowCount = true;
    QQuickItem* m_Visual = nullptr;
    int m_Count = 0;
};

}
