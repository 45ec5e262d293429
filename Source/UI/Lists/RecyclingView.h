#pragma once

#include "Lists/RowPlaces.h"
#include "Widgets/ScrollView.h"

#include <QQmlComponent>
#include <QUrl>

namespace OlvexApp {

/// The part of `RecyclingCollectionView` that doesn't depend on the type of its views. It has objects only
/// for the items in sight, and binds them to others when the list scrolls.
///
/// Every item has a position, also before it is shown. If one turns out to be higher than expected, items out
/// of sight move, not those that the player sees, and a flick goes on.
class RecyclingView : public ScrollView
{
    Q_OBJECT
    QML_ANONYMOUS
    /// Other children of the template lie in front of the items, and don't scroll.
    Q_CLASSINFO("DefaultProperty", "data")
    Q_PROPERTY(QQmlComponent* itemTemplate MEMBER m_ItemTemplate)
    /// The template's file, for items without an `itemTemplate`. Only with a file can items be prewarmed (see
    /// `PrewarmedObjects`).
    Q_PROPERTY(QUrl itemFile MEMBER m_ItemFile)
    /// The height of items that haven't been shown, unless the list knows it.
    Q_PROPERTY(double defaultItemSize MEMBER m_DefaultItemSize)
    /// It has its own signal, so that templates can bind a padding to it: `layoutChanged` would make a loop.
    Q_PROPERTY(double spacing MEMBER m_Spacing NOTIFY spacingChanged)
    Q_PROPERTY(double topPadding MEMBER m_TopPadding NOTIFY layoutChanged)
    Q_PROPERTY(double bottomPadding MEMBER m_BottomPadding NOTIFY layoutChanged)
    Q_PROPERTY(double sidePadding MEMBER m_SidePadding NOTIFY itemSizeChanged)
    /// More than one column makes a grid, which is filled from right to left. `aspectRatio` is an item's
    /// height divided by its width.
    Q_PROPERTY(int columns MEMBER m_Columns NOTIFY itemSizeChanged)
    Q_PROPERTY(double aspectRatio MEMBER m_AspectRatio NOTIFY itemSizeChanged)
    /// How many objects out of sight keep their items, in case these come back. Their pictures stay loaded.
    Q_PROPERTY(int keptItems MEMBER m_KeptItems)

public:
    explicit RecyclingView(QQuickItem* parent = nullptr);

    double DefaultItemSize() const { return m_DefaultItemSize; }
    double Spacing() const { return m_Spacing; }
    double TopPadding() const { return m_TopPadding; }
    void SetTopPadding(double padding);
    double BottomPadding() const { return m_BottomPadding; }

    const QUrl& ItemFile() const { return m_ItemFile; }
    int KeptItems() const { return m_KeptItems; }

    int ItemCount() const { return m_ItemCount; }
    /// Shows another number of items, and binds all of them again; a hidden list does so when it appears. The
    /// content keeps its distance from the top or, with `keepsEnd`, from the bottom. A flick goes on.
    void ResetItems(int count, bool keepsEnd = false);
    /// Binds all items again, since their contents have changed.
    void RebindItems();

    /// How far a point of an item lies above the end of the content: at 0 its upper edge, at 1 its lower one.
    virtual double GetItemToContentEndInset(int itemIndex, double pivot = 0) const;

    /// 1 at the top, 0 at the bottom, and more or less than that when the content is pulled past its ends.
    /// `OnScroll` is raised at each change.
    double GetUnclampedNormalizedScrollPosition() const { return VerticalPosition(); }
    /// Sets the position, and keeps it until the items have their final heights.
    void ForceSetNormalizedPosition(double value);

    // Both bring a point of an item to a point of the view: 0 is the upper edge of either, 1 the lower one.
    // They do nothing while a finger moves the list, and end when one does, or the wheel.

    virtual void SmoothScrollTo(int itemIndex, double seconds, double normalizedOffsetFromViewportStart = 0,
                                double normalizedPositionOfItemPivotToUse = 0);
    /// The speed is in units a second, and decreases at the end. The item comes to lie `offset` units higher.
    virtual void SmoothScrollToBySpeed(int itemIndex, double speed,
                                       double normalizedOffsetFromViewportStart = 0,
                                       double normalizedPositionOfItemPivotToUse = 1, double offset = 0);
    void CancelUserAnimations();
    bool IsUserAnimationRunning() const { return m_ScrollAnimation.IsRunning(); }

signals:
    void spacingChanged();
    void layoutChanged();
    void itemSizeChanged();

protected:
    struct Item
    {
        int Index;
        /// The `IdOf` of the item that the object shows.
        std::int64_t Id;
        QQuickItem* Object;
        QQmlComponent* Template;
        bool IsBound;
    };

    /// In order.
    const std::vector<Item>& ItemsInSight() const { return m_InSight; }

    /// Items of one template share their objects.
    virtual QQmlComponent* TemplateOf(int) const { return m_ItemTemplate; }
    /// The height of an item, if the list knows it. Otherwise 0: the item is as high as its template makes
    /// it.
    virtual double SizeOf(int) const { return 0; }
    /// Identifies an item among all others of its template, wherever it is in the list: a finger that has
    /// pressed one must not tap another that has taken its place. The index is enough if the objects call
    /// `Press::Forget` themselves.
    virtual std::int64_t IdOf(int index) const = 0;
    virtual void Bind(int index, QQuickItem* object) = 0;

    void OnEnabled() override { Arrange(); }
    void geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry) override;
    void wheelEvent(QWheelEvent* event) override;

private:
    struct Pin;

    int RowOf(int index) const { return index / m_Columns; }
    double ItemWidth() const;
    double KnownSize(int index) const;
    void ReserveRows();

    void Arrange();
    Pin WhatStays(double place) const;
    double PointOf(const Pin& pin) const;
    template <class Condition>
    void ReleaseIf(Condition condition);
    void Show(int row);
    void Show(Item& item);
    Item Take(int index);
    /// Puts everything in its place, the content last.
    void Settle(double place);

    double ContentPlace() const { return -Content()->y(); }
    double ScrollLength() const { return std::max(0.0, Content()->height() - height()); }

    void Scroll(Routine scroll);
    bool ScrollBy(double way);
    double WayTo(int index, double viewShare, double itemShare, double offset = 0) const;
    Routine HoldPosition(double value);
    Routine ScrollInTime(int index, double seconds, double viewShare, double itemShare);
    Routine ScrollAtSpeed(int index, double speed, double viewShare, double itemShare, double offset);

    QQmlComponent* m_ItemTemplate = nullptr;
    QUrl m_ItemFile;
    double m_DefaultItemSize = 100;
    double m_Spacing = 0;
    double m_TopPadding = 0;
    double m_BottomPadding = 0;
    double m_SidePadding = 0;
    int m_Columns = 1;
    double m_AspectRatio = 0;
    int m_KeptItems = 0;

    int m_ItemCount = 0;
    RowPlaces m_Rows;
    std::vector<Item> m_InSight;
    /// Out of sight and hidden, the latest last.
    std::vector<Item> m_OutOfSight;
    bool m_IsArranging = false;
    int m_SizeChanges = 0;
    RoutineHandle m_ScrollAnimation;
};

}
