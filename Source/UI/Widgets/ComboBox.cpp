/*
 * Fills a panel with one button per option and keeps the id of the chosen one. A click on an
 * option reaches Choose(), which selects by the button's object name and closes the panel. The
 * selection is either null or a key of the option map, and SetSelected() and RemoveOptions()
 * maintain this.
 */
#include "Widgets/ComboBox.h"

#include "Log.h"
#include "Scene.h"

namespace OlvexApp {

void ComboBox::OnCreated()
{
    SetActive(m_OptionsPanel, false);
    m_ExpandButton->OnClick.Add({this, &ComboBox::Toggle});
}

void ComboBox::OnDestroyed() { RemoveOptions(); }

void ComboBox::AddOptions(const OrderedMap<QString, QString>& texts)
{
    for (const auto& [id, text] : texts) {
        if (m_Options.contains(id)) {
            Log::Warning(QStringLiteral("This Combobox already has an option with id ->%1").arg(id));
            // The existing option keeps its text and its button.
            continue;
        }
        BaseButton* const option = Instantiate<BaseButton>(m_OptionItemTemplate, m_OptionsContent);
        // Choose() reads the id back from here.
        option->setObjectName(id);
        option->setProperty("text", text);
        option->OnClick.Add({this, &ComboBox::Choose});
        m_Options[id] = option;
    }
}

void ComboBox::RemoveOptions()
{
    // The map is emptied before the buttons are destroyed, so it never holds a destroyed one.
    for (const auto& [id, option] : std::exchange(m_Options, {})) Destroy(option);
    m_Selected = QString();
    emit selectionChanged();
}

void ComboBox::SetSelected(const QString& id)
{
    // An unknown id clears the selection.
    const QString selected = m_Options.contains(id) ? id : QString();
    // Null and empty strings compare equal, so the second test tells no selection from an option
    // with an empty id.
    if (selected == m_Selected && selected.isNull() == m_Selected.isNull()) return;
    m_Selected = selected;
    emit selectionChanged();
    OnSelectionChanged.Raise(this);
}

QString ComboBox::SelectionText() const
{
    return HasSelection() ? (*m_Options.Find(m_Selected))->property("text").toString() : m_PlaceholderText;
}

void ComboBox::OpenOptionsPanel() { SetActive(m_OptionsPanel, true); }

void ComboBox::CloseOptionsPanel() { SetActive(m_OptionsPanel, false); }

void ComboBox::Toggle(BaseButton*) { SetActive(m_OptionsPanel, !IsActiveSelf(m_OptionsPanel)); }

void ComboBox::Choose(BaseButton* option)
{
    SetSelected(option->objectName());
    CloseOptionsPanel();
}

}
