#include "Lists/RecyclingView.h"

#include "Layout/TransformHelper.h"
#include "Press.h"
#include "Scene.h"

#include <QScopedValueRollback>

namespace OlvexApp {

RecyclingView::RecyclingView(QQuickItem* parent) : ScrollView(parent)
{
    setClip(true);
    auto* const content = new QQuickItem(this);
    content->setObjectName(QStringLiteral("Items"));
    // Connected first, so that the items are arranged before `OnScroll` is raised.
    connect(content, &QQuickItem::yChanged, this, &RecyclingView::Arrange);
    SetContent(content);
    connect(this, &RecyclingView::spacingChanged, this, &RecyclingView::layoutChanged);
    connect(this, &RecyclingView::layoutChanged, this, [this] {
        m_Rows.SetSpacing(m_TopPadding, m_Spacing);
        Arrange();
    });
    connect(this, &RecyclingView::itemSizeChanged, this, [this] {
        ReserveRows();
        Arrange();
    });
}

void RecyclingView::SetTopPadding(double padding)
{
    m_TopPadding = padding;
    emit layoutChanged();
}

void RecyclingView::geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry)
{
    ScrollView::geometryChange(newGeometry, oldGeometry);
    if (newGeometry.width() != oldGeometry.width()) emit itemSizeChanged();
    if (newGeometry.height() != oldGeometry.height()) Arrange();
}

double RecyclingView::ItemWidth() const
{
    return (width() - 2 * m_SidePadding - (m_Columns - 1) * m_Spacing) / m_Columns;
}

double RecyclingView::KnownSize(int index) const
{
    return m_AspectRatio > 0 ? m_AspectRatio * ItemWidth() : SizeOf(index);
}

void RecyclingView::ReserveRows()
{
    m_Rows.Reset((m_ItemCount + m_Columns - 1) / m_Columns, m_DefaultItemSize);
    for (int row = 0; row < m_Rows.Count(); ++row) {
        const double size = KnownSize(row * m_Columns);
        if (size > 0) m_Rows.SetHeight(row, size);
    }
}

void RecyclingView::ResetItems(int count, bool keepsEnd)
{
    CancelUserAnimations();
    // Content that is on its way back from beyond an end would glide far into the list.
    if (ContentPlace() < 0 || ContentPlace() > ScrollLength()) Stop();
    const double fromEnd = Content()->height() - ContentPlace();
    for (Item& item : m_InSight) m_OutOfSight.push_back(item);
    m_InSight.clear();
    for (Item& item : m_OutOfSight) item.IsBound = false;

    m_ItemCount = count;
    ReserveRows();
    const double end = m_Rows.End() + m_BottomPadding;
    Settle(std::clamp(keepsEnd ? end - fromEnd : ContentPlace(), 0.0, std::max(0.0, end - height())));
    Arrange();
}

void RecyclingView::RebindItems()
{
    for (Item& item : m_InSight) item.IsBound = false;
    for (Item& item : m_OutOfSight) item.IsBound = false;
    Arrange();
}

/// A point of an item, and where it lay in the content. The player sees it in the same place afterwards.
struct RecyclingView::Pin
{
    int Index;
    double Share;
    double Point;
};

double RecyclingView::PointOf(const Pin& pin) const
{
    const int row = RowOf(pin.Index);
    return m_Rows.Top(row) + pin.Share * m_Rows.Height(row);
}

RecyclingView::Pin RecyclingView::WhatStays(double place) const
{
    // The objects still stand where their items were.
    for (const Item& item : m_InSight) {
        const double top = item.Object->y();
        if (top >= place && top < place + height()) return {item.Index, 0, top};
    }
    // After a jump, no item is still visible. Near the upper end items grow downwards then, near the lower
    // end upwards.
    const double length = ScrollLength();
    Pin pin{0, length > 0 ? std::clamp(place / length, 0.0, 1.0) : 0, 0};
    pin.Index = m_Rows.At(place + pin.Share * height()) * m_Columns;
    pin.Point = PointOf(pin);
    return pin;
}

template <class Condition>
void RecyclingView::ReleaseIf(Condition condition)
{
    const auto left = std::stable_partition(m_InSight.begin(), m_InSight.end(), std::not_fn(condition));
    m_OutOfSight.insert(m_OutOfSight.end(), left, m_InSight.end());
    m_InSight.erase(left, m_InSight.end());
}

void RecyclingView::Arrange()
{
    if (m_IsArranging || !IsActive() || width() <= 0 || height() <= 0) return;
    const double before = ContentPlace();
    const bool isWithin = before >= 0 && before <= ScrollLength();
    double place = before;
    {
        const QScopedValueRollback isArranging(m_IsArranging, true);
        if (m_ItemCount > 0) {
            const Pin pin = WhatStays(before);
            ReleaseIf([=, this](const Item& item) {
                const double top = item.Object->y();
                return top + item.Object->height() <= before || top >= before + height() ||
                       item.Template != TemplateOf(item.Index);
            });
            const auto follow = [&] { return place = before + (PointOf(pin) - pin.Point); };
            int first = RowOf(pin.Index), end = first;
            while (end < m_Rows.Count() && m_Rows.Top(end) < follow() + height()) Show(end++);
            while (first > 0 && m_Rows.Bottom(first - 1) > follow()) Show(--first);
            follow();
            // Rows that have grown push others out.
            ReleaseIf([=, this](const Item& item) {
                return RowOf(item.Index) < first || RowOf(item.Index) >= end;
            });
        }
        std::sort(m_InSight.begin(), m_InSight.end(),
                  [](const Item& item, const Item& other) { return item.Index < other.Index; });
        // The keyboard's focus follows this order.
        for (std::size_t i = 1; i < m_InSight.size(); ++i)
            m_InSight[i].Object->stackAfter(m_InSight[i - 1].Object);
        for (const Item& item : m_OutOfSight) {
            if (IsActiveSelf(item.Object)) SetActive(item.Object, false);
        }
        Settle(place);
    }
    // Items that are lower than expected may leave a gap at an end.
    if (isWithin && place != std::clamp(place, 0.0, ScrollLength()))
        Content()->setY(-std::clamp(place, 0.0, ScrollLength()));
}

void RecyclingView::Show(int row)
{
    const int first = row * m_Columns;
    for (int index = first; index < std::min(first + m_Columns, m_ItemCount); ++index) {
        const auto isIt = [index](const Item& item) { return item.Index == index; };
        const auto shown = std::find_if(m_InSight.begin(), m_InSight.end(), isIt);
        try {
            Show(shown == m_InSight.end() ? m_InSight.emplace_back(Take(index)) : *shown);
        } catch (...) {
            Log::CurrentException();
        }
    }
}

void RecyclingView::Show(Item& item)
{
    QQuickItem* const object = item.Object;
    object->setWidth(ItemWidth());
    const double size = KnownSize(item.Index);
    if (size > 0) object->setHeight(size);
    if (!item.IsBound) {
        item.IsBound = true;
        const std::int64_t id = IdOf(item.Index);
        if (std::exchange(item.Id, id) != id) Press::Forget(object);
        Bind(item.Index, object);
        // Columns and texts find their heights only before they are drawn.
        if (size <= 0) TransformHelper::ForceRebuildAllLayoutsImmediate(object);
    }
    m_Rows.SetHeight(RowOf(item.Index), object->height());
}

RecyclingView::Item RecyclingView::Take(int index)
{
    QQmlComponent* const itemTemplate = TemplateOf(index);
    const auto fits = [=](const Item& item) { return item.Template == itemTemplate; };
    const auto isIt = [=](const Item& item) { return item.Index == index && fits(item); };
    auto found = std::find_if(m_OutOfSight.begin(), m_OutOfSight.end(), isIt);
    if (found == m_OutOfSight.end() && int(m_OutOfSight.size()) > m_KeptItems)
        found = std::find_if(m_OutOfSight.begin(), m_OutOfSight.end(), fits);
    if (found == m_OutOfSight.end()) {
        QQuickItem* const object =
            itemTemplate ? Instantiate(itemTemplate, Content()) : Instantiate(m_ItemFile, Content());
        connect(object, &QQuickItem::heightChanged, this, &RecyclingView::Arrange);
        return {index, IdOf(index), object, itemTemplate, false};
    }
    Item item = *found;
    m_OutOfSight.erase(found);
    item.IsBound &= item.Index == index;
    item.Index = index;
    SetActive(item.Object, true);
    return item;
}

void RecyclingView::Settle(double place)
{
    for (const Item& item : m_InSight) {
        // From the right to the left.
        const int column = m_Columns - 1 - item.Index % m_Columns;
        item.Object->setPosition(
            {m_SidePadding + column * (ItemWidth() + m_Spacing), m_Rows.Top(RowOf(item.Index))});
    }
    QQuickItem* const content = Content();
    const QSizeF size(width(), m_Rows.End() + m_BottomPadding);
    const bool isResized = size.height() != content->height(), stays = content->y() == -place;
    content->setSize(size);
    m_SizeChanges += isResized;
    content->setY(-place);
    if (isResized && stays) OnScroll.RaiseEach();
}

}
