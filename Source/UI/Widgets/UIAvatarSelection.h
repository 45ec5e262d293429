#pragma once

#include "Account/Avatar.h"
#include "Task.h"
#include "Widgets/AvatarSelectionItem.h"
#include "Widgets/ScrollView.h"

#include <QQmlComponent>

namespace OlvexApp {

/// The pictures from which players choose their own. The choice counts once it is saved: by its own button,
/// or by whoever shows the selection.
class UIAvatarSelection : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::BaseButton* saveButton MEMBER m_SaveButton)
    Q_PROPERTY(OlvexApp::ScrollView* scrollView MEMBER m_ScrollView)
    Q_PROPERTY(QQuickItem* content MEMBER m_Content)
    Q_PROPERTY(QQmlComponent* avatarTemplate MEMBER m_AvatarTemplate)
    Q_PROPERTY(QQuickItem* upArrow MEMBER m_UpArrow)
    Q_PROPERTY(QQuickItem* downArrow MEMBER m_DownArrow)
    Q_PROPERTY(QString selectedImage READ SelectedImage NOTIFY selectionChanged)

public:
    /// False when the server has refused the chosen avatar. The player's own one is chosen again then.
    Task<bool> UpdateSelected();

    /// The address of the chosen picture, if there is one.
    QString SelectedImage() const { return m_Selected ? m_Selected->Avatar->ImageAddr() : QString(); }

signals:
    void selectionChanged();

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnStarted() override;
    void OnDisabled() override;

private:
    struct Entry
    {
        std::shared_ptr<OlvexApp::Avatar> Avatar;
        AvatarSelectionItem* Cell;
    };

    Task<> Save(BaseButton*);
    void UpdateView();
    void MakeEntries();
    void SetSelection(const Entry* entry);
    void SelectActive();
    void ShowArrows();

    BaseButton* m_SaveButton = nullptr;
    ScrollView* m_ScrollView = nullptr;
    QQuickItem* m_Content = nullptr;
    QQmlComponent* m_AvatarTemplate = nullptr;
    QQuickItem* m_UpArrow = nullptr;
    QQuickItem* m_DownArrow = nullptr;
    /// Made once.
    std::vector<Entry> m_Entries;
    const Entry* m_Selected = nullptr;
};

}
