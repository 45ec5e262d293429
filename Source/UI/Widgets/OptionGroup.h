#pragma once

#include "Event.h"
#include "Widgets/BaseButton.h"

#include <QUrl>

#include <QQmlComponent>

namespace OlvexApp {

/// A choice of one or, with `multiSelect`, of several options. The options are the children of `content`, by
/// default of the group itself, or are made from a template for a list given by code. An option that is a
/// button is chosen by a click. The group sets `text`, `icon` (an address) and `selected` of each option that
/// has these properties.
///
///     OptionGroup { content: row; Row { id: row; OptionButton { text: "۱" } … } }
class OptionGroup : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlComponent* optionTemplate MEMBER m_Template)
    Q_PROPERTY(QQuickItem* content MEMBER m_Content)
    Q_PROPERTY(bool multiSelect MEMBER m_MultiSelect)
    Q_PROPERTY(int selected READ Selected NOTIFY selectionChanged)

public:
    struct Option
    {
        QString Text;
        QUrl Icon;
    };

    /// The button that was clicked, none when code chose, and the new selection.
    Event<BaseButton*, int> OnSelectionChanged;
    /// The index of each clicked option, also when that changed nothing.
    Event<int> OnOptionClicked;

    /// The chosen option's index or -1; with `multiSelect` a set of bits, of which bit i stands for option i.
    int Selected() const { return m_Selected; }
    void SetSelected(int selection) { SetSelected(nullptr, selection); }
    void SetSelected(BaseButton* sender, int selection);

    /// Counts only options that were given to `SetOptions`.
    int OptionsCount() const { return int(m_Options.size()); }
    void SetOptions(std::vector<Option> options);
    void DeleteOptions();
    void RefreshVisuals();

signals:
    void selectionChanged();
    void optionClicked(int index);

protected:
    void OnCreated() override;

private:
    QQuickItem* Content() { return m_Content ? m_Content : this; }
    void Take(QQuickItem* item);
    void Click(BaseButton* button);
    bool IsSelected(int index) const;

    QQmlComponent* m_Template = nullptr;
    QQuickItem* m_Content = nullptr;
    bool m_MultiSelect = false;
    std::vector<Option> m_Options;
    std::vector<QQuickItem*> m_OptionItems;
    int m_Selected = -1;
};

}
