/*
 * Manages a list of option items and one integer that tells which of them are selected. Clicks and
 * calls from code meet in `SetSelected`, which updates the items before it informs the listeners;
 * a selection that stays the same is not reported.
 */
#include "Widgets/OptionGroup.h"

#include "Scene.h"
#include "SceneSearch.h"
#include "Widgets/ChildObjects.h"

namespace OlvexApp {

void OptionGroup::OnCreated()
{
    // Options that were set before creation take the place of the template's children.
    if (!m_OptionItems.empty()) return;
    // As a set of bits, -1 would mean that everything is selected, so the empty value depends on
    // the mode.
    m_Selected = m_MultiSelect ? 0 : -1;
    for (QQuickItem* const child : ChildObjects(Content())) Take(child);
    RefreshVisuals();
}

void OptionGroup::SetOptions(std::vector<Option> options)
{
    DeleteOptions();
    m_Options = std::move(options);
    for (const Option& option : m_Options) {
        QQuickItem* const item = Instantiate(m_Template, Content());
        if (!option.Text.trimmed().isEmpty()) item->setProperty("text", option.Text);
        if (!option.Icon.isEmpty()) item->setProperty("icon", option.Icon);
        Take(item);
    }
}

void OptionGroup::DeleteOptions()
{
    m_Selected = m_MultiSelect ? 0 : -1;
    m_Options.clear();
    for (QQuickItem* const item : std::exchange(m_OptionItems, {})) Destroy(item);
}

void OptionGroup::Take(QQuickItem* item)
{
    m_OptionItems.push_back(item);
    if (BaseButton* const button = ComponentOf<BaseButton>(item))
        button->OnClick.Add({this, &OptionGroup::Click});
}

void OptionGroup::Click(BaseButton* button)
{
    const auto item = std::find(m_OptionItems.begin(), m_OptionItems.end(), button->Host());
    const int index = int(item - m_OptionItems.begin());
    // Flips the option's bit: if options 0 and 2 are selected, the value is 5, and a click on
    // option 2 makes it 1. In a single choice, clicking the selected option again doesn't deselect
    // it.
    SetSelected(button, m_MultiSelect ? int(unsigned(m_Selected) ^ (1u << (index % 32))) : index);
    OnOptionClicked.Raise(index);
    emit optionClicked(index);
}

void OptionGroup::SetSelected(BaseButton* sender, int selection)
{
    if (selection == m_Selected) return;
    m_Selected = selection;
    RefreshVisuals();
    OnSelectionChanged.Raise(sender, selection);
    emit selectionChanged();
}

void OptionGroup::RefreshVisuals()
{
    for (int i = 0; i < int(m_OptionItems.size()); ++i)
        m_OptionItems[std::size_t(i)]->setProperty("selected", IsSelected(i));
}

bool OptionGroup::IsSelected(int index) const
{
    return m_MultiSelect ? unsigned(m_Selected) >> (index % 32) & 1 : index == m_Selected;
}

}
