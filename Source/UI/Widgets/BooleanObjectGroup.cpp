/*
 * Keeps one object of a list true and the others false, and tells C++ and template listeners about
 * each change.
 */
#include "Widgets/BooleanObjectGroup.h"

#include "Exceptions.h"

namespace OlvexApp {

void BooleanObjectGroup::OnStarted()
{
    // A choice made before the start is kept; otherwise the template's index is applied.
    if (m_CurrentIndex < 0) SetActiveObject(m_ActiveIndex);
}

void BooleanObjectGroup::SetActiveObject(int index)
{
    if (index < 0 || index >= m_BooleanObjects.size())
        throw ArgumentOutOfRangeException(QStringLiteral("input index (%1) is out of range!").arg(index));
    if (index == m_CurrentIndex) return;

    // Both are set before anyone is told, so a listener that asks for the same index again returns
    // early.
    m_CurrentIndex = m_ActiveIndex = index;
    for (int i = 0; i < m_BooleanObjects.size(); ++i) m_BooleanObjects[i]->SetState(i == index);
    ActiveStateChanged.Raise(index);
    emit activeStateChanged(index);
}

void BooleanObjectGroup::SetActiveObject(const QString& objectName)
{
    // If several names match, the first one wins.
    for (int i = 0; i < m_BooleanObjects.size(); ++i) {
        if (m_BooleanObjects[i]->objectName().compare(objectName, Qt::CaseInsensitive) == 0)
            return SetActiveObject(i);
    }
    throw ArgumentException(QStringLiteral("objectName (%1) not found in the group!").arg(objectName));
}

}
