#pragma once

#include "Events/Lottery/LotteryItemUI.h"
#include "Manager/Popup.h"
#include "Widgets/ScrollView.h"

namespace OlvexApp {

class LotteryLooks;

/// All lotteries: those that run, those that are over, with their winners, and those to come.
class LotteryListPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    /// The looks that a tile may have.
    Q_PROPERTY(QQmlListProperty<QQmlComponent> itemTemplates READ ItemTemplates CONSTANT)
    Q_PROPERTY(OlvexApp::ScrollView* itemsScroll MEMBER m_ItemsScroll)
    Q_PROPERTY(QQuickItem* itemsRoot MEMBER m_ItemsRoot)
    Q_PROPERTY(QQuickItem* activeItemsHeader MEMBER m_ActiveItemsHeader)
    Q_PROPERTY(QQuickItem* finishedItemsHeader MEMBER m_FinishedItemsHeader)
    Q_PROPERTY(QQuickItem* upcomingItemsHeader MEMBER m_UpcomingItemsHeader)
    Q_PROPERTY(QQuickItem* noContentGroup MEMBER m_NoContentGroup)
    Q_PROPERTY(double spacing MEMBER m_Spacing)

public:
    /// The setting that remembers the look of each lottery's tile.
    static const inline QString TEMPLATE_ID_KEY = QStringLiteral("lottery.list.prefab-id");

    static LotteryListPopup* Open();

    void OnItemClicked(int lotteryId);
    Q_INVOKABLE void OpenHistory();

    /// What the list shows, headers included, from the top.
    const std::vector<QQuickItem*>& Rows() const { return m_Rows; }

protected:
    void OnStarted() override;

private:
    using Ids = std::vector<int>;

    void OnUpdate() override;
    void UpdateView();
    void AddSection(QQuickItem* header, const Ids& lotteries, LotteryLooks& looks);
    LotteryItemUI* TileOf(int lotteryId, LotteryLooks& looks);
    void Arrange();

    QQmlListProperty<QQmlComponent> ItemTemplates() { return {this, &m_ItemTemplates}; }

    QList<QQmlComponent*> m_ItemTemplates;
    ScrollView* m_ItemsScroll = nullptr;
    QQuickItem* m_ItemsRoot = nullptr;
    QQuickItem* m_ActiveItemsHeader = nullptr;
    QQuickItem* m_FinishedItemsHeader = nullptr;
    QQuickItem* m_UpcomingItemsHeader = nullptr;
    QQuickItem* m_NoContentGroup = nullptr;
    double m_Spacing = 0;

    /// Something has changed since the list was built.
    bool m_IsStale = false;
    std::map<int, QPointer<LotteryItemUI>> m_Tiles;
    std::vector<QQuickItem*> m_Rows;
};

}
