/*
 * Walks along Qt's focus chain from the focused item, or from the window's content if there is
 * none, to the first item that may take the focus.
 */
#include "Manager/MoveFocus.h"

#include "Widgets/InputField.h"

#include <QQuickWindow>

#include <set>

namespace OlvexApp {

static bool TakesFocus(const QQuickItem* item)
{
    if (const auto* const button = qobject_cast<const BaseButton*>(item))
        return button->Reacts() && button->IsWithinReach();
    // The item in the chain is a child of the `InputField`, not the field itself.
    const auto* const field = qobject_cast<const InputField*>(item->parentItem());
    return field && field->IsWithinReach();
}

void MoveFocus(const QQuickWindow& window, bool forward)
{
    const auto next = [forward](QQuickItem* item) { return item->nextItemInFocusChain(forward); };
    QQuickItem* const focused = window.activeFocusItem();
    // The chain is a ring, but the first item may lie outside of it.
    std::set<const QQuickItem*> passed;
    // Ends at the first repeated item: in S, A, B, A the second A stops it, while waiting for S
    // would never end.
    for (QQuickItem* item = next(focused ? focused : window.contentItem()); passed.insert(item).second;
         item = next(item)) {
        if (!TakesFocus(item)) continue;
        return item->forceActiveFocus(forward ? Qt::TabFocusReason : Qt::BacktabFocusReason);
    }
}

}
