#pragma once

#include "Event.h"
#include "OrderedMap.h"
#include "Widgets/BaseButton.h"

#include <QQmlComponent>

namespace OlvexApp {

/// A drop-down list, whose options are known by their ids. `optionItemTemplate` is a button with the property
/// `text`.
class ComboBox : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::BaseButton* expandButton MEMBER m_ExpandButton)
    Q_PROPERTY(QQuickItem* optionsPanel MEMBER m_OptionsPanel)
    Q_PROPERTY(QQuickItem* optionsContent MEMBER m_OptionsContent)
    Q_PROPERTY(QQmlComponent* optionItemTemplate MEMBER m_OptionItemTemplate)
    Q_PROPERTY(QString placeholderText MEMBER m_PlaceholderText NOTIFY selectionChanged)
    Q_PROPERTY(bool hasSelection READ HasSelection NOTIFY selectionChanged)
    Q_PROPERTY(QString selectionText READ SelectionText NOTIFY selectionChanged)

public:
    Event<ComboBox*> OnSelectionChanged;

    /// Adds options by their ids. One that is there already is logged and left as it is.
    void AddOptions(const OrderedMap<QString, QString>& texts);
    void RemoveOptions();

    /// The chosen option's id; null for none.
    const QString& Selected() const { return m_Selected; }
    void SetSelected(const QString& id);
    bool HasSelection() const { return !m_Selected.isNull(); }
    /// The text of the closed box: the chosen option's, or the placeholder.
    QString SelectionText() const;

    void OpenOptionsPanel();
    void CloseOptionsPanel();

signals:
    void selectionChanged();

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    void Toggle(BaseButton*);
    void Choose(BaseButton* option);

    BaseButton* m_ExpandButton = nullptr;
    QQuickItem* m_OptionsPanel = nullptr;
    QQuickItem* m_OptionsContent = nullptr;
    QQmlComponent* m_OptionItemTemplate = nullptr;
    QString m_PlaceholderText;
    OrderedMap<QString, BaseButton*> m_Options;
    QString m_Selected;
};

}
