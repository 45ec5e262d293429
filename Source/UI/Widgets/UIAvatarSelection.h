#pragma once

#include "Account/Avatar.h"
#include "Task.h"
#include "Widgets/AvatarSelectionItem.h"
#include "Widgets/ScrollView.h"

#include <QQmlComponent>

namespace OlvexApp {

/// Lets players choose their avatar. The choice counts once it is saved: by `saveButton`, or by the screen
/// that calls `UpdateSelected`.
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
    /// Saves the choice. False if the server has refused it. Then the player's current avatar is selected
    /// again, unless another one has been chosen since.
    Task<bool> UpdateSelected();

    /// The address of the chosen picture, if there is one.
    QString SelectedImage() const { return m_Selected ? m_Selected->Avatar->ImageAddr() : QString(); }

signals:
    void selectionChanged();

protected:
    void OnCreated() override;
    void OnShown() override;
    void OnDisabled() override;

private:
    struct Entry
    {
        std::shared_ptr<OlvexApp::Avatar> Avatar;
        AvatarSelectionItem* Cell;
    };

    Task<> Save(BaseButton*);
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
    /// Filled once, since `m_Selected` points into it.
    std::vector<Entry> m_Entries;
    const Entry* m_Selected = nullptr;
};

}
