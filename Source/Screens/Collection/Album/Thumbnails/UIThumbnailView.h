#pragma once

#include "Collection/Album/Thumbnails/UICardThumbnail.h"
#include "Effects/UIPanelResizer.h"
#include "OrderedMap.h"
#include "Task.h"
#include "Widgets/ComboBox.h"
#include "Widgets/ScrollView.h"

namespace OlvexApp {

/// All printed cards of the player in one grid, the rarest first. The player narrows it to one kind, and
/// selects a card. Nothing uses it yet.
class UIThumbnailView : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::ComboBox* filterDropDown MEMBER m_FilterDropDown)
    Q_PROPERTY(OlvexApp::ScrollView* scrollView MEMBER m_ScrollView)
    Q_PROPERTY(QQuickItem* content MEMBER m_Content)
    Q_PROPERTY(QQmlComponent* thumbnailTemplate MEMBER m_ThumbnailTemplate)
    /// Optional. The panel that it has made large gets small again when a card is selected.
    Q_PROPERTY(OlvexApp::UIPanelResizer* resizer MEMBER m_Resizer)

public:
    /// None when nothing is selected.
    Event<std::shared_ptr<const Card>> OnSelectionChanged;

    UICardThumbnail* Selection() const { return m_Selection; }
    void SelectThumbnail(UICardThumbnail* thumbnail);
    const std::vector<UICardThumbnail*>& Thumbnails() const { return m_Thumbnails; }

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    using Album = OrderedMap<std::shared_ptr<const Card>, int>;

    void FillThumbnailGrid();
    void OnFilterSelectionChanged(int index);

    ComboBox* m_FilterDropDown = nullptr;
    ScrollView* m_ScrollView = nullptr;
    QQuickItem* m_Content = nullptr;
    QQmlComponent* m_ThumbnailTemplate = nullptr;
    UIPanelResizer* m_Resizer = nullptr;

    /// What the grid shows.
    Album m_Album;
    std::vector<UICardThumbnail*> m_Thumbnails;
    UICardThumbnail* m_Selection = nullptr;
};

}
