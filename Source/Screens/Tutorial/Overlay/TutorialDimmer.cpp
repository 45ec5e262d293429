/*
 * Covers the screen with a dark colour that leaves holes open, and decides which touches it
 * catches. `updatePaintNode` draws the rectangles from `DarkAreas` and four corner pictures for
 * each active hole, reusing its nodes from frame to frame. The holes are moved from outside
 * through `Holes()`, and whoever does so must call `update()`. Touches go by the resting place of
 * the hit target, the drawing by where each hole is now.
 */
#include "Tutorial/Overlay/TutorialDimmer.h"

#include <QPainter>
#include <QPainterPath>
#include <QQuickWindow>
#include <QSGImageNode>
#include <QSGRectangleNode>

#include <set>

namespace OlvexApp {

TutorialDimmer::TutorialDimmer(QQuickItem* parent) : PointerItem(parent) { setFlag(ItemHasContents); }

// Each hole has its own allocation, so pointers to holes, such as `m_HitTarget`, stay valid while
// the list grows.
void TutorialDimmer::GrowTo(std::size_t count)
{
    while (m_Holes.size() < count) m_Holes.push_back(std::make_unique<Hole>());
}

bool TutorialDimmer::HasActiveHoles() const
{
    return std::ranges::any_of(m_Holes, [](const auto& hole) { return hole->IsActive; });
}

// `Area` would let all touches through at first: a new hole begins as large as the screen.
bool TutorialDimmer::contains(const QPointF& place) const
{
    return PointerItem::contains(place) && !(m_HitTarget && m_HitTarget->Goal.contains(place));
}

// The drawing: plain rectangles between the holes, and a picture for each corner of a hole. The graphics card
// can move them, while a picture of the whole screen would have to be painted for each frame.

std::vector<QRectF> TutorialDimmer::DarkAreas() const
{
    // The upper and lower edges of the holes cut the screen into bands. Within a band a hole
    // either spans the full height or isn't there at all.
    std::set<double> edges{0, height()};
    for (const auto& hole : m_Holes) {
        if (!hole->IsActive) continue;
        for (const double edge : {hole->Area.top(), hole->Area.bottom()})
            if (edge > 0 && edge < height()) edges.insert(edge);
    }
    std::vector<QRectF> areas;
    for (auto top = edges.begin(), bottom = std::next(top); bottom != edges.end(); ++top, ++bottom) {
        std::vector<std::pair<double, double>> gaps;
        for (const auto& hole : m_Holes) {
            const bool isHere = hole->IsActive && hole->Area.top() <= *top && hole->Area.bottom() >= *bottom;
            if (isHere) gaps.emplace_back(hole->Area.left(), hole->Area.right());
        }
        std::ranges::sort(gaps);
        // A last gap at the right edge closes the row. For a width of 100 and a hole from 20 to
        // 50, the areas are 0 to 20 and 50 to 100.
        gaps.emplace_back(width(), width());
        double left = 0;
        for (const auto& [begin, end] : gaps) {
            if (begin > left) areas.emplace_back(left, *top, std::min(begin, width()) - left, *bottom - *top);
            // `max`, since a hole may lie inside a wider one that began before it.
            left = std::max(left, end);
        }
    }
    return areas;
}

/// What is left of a square when a quarter of a circle around its lower right corner is cut out.
static QImage PictureOfCorner(const QColor& color)
{
    constexpr int size = 64;
    QImage picture(size, size, QImage::Format_ARGB32_Premultiplied);
    picture.fill(Qt::transparent);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    QPainterPath rest, circle;
    rest.addRect(picture.rect());
    circle.addEllipse(QPointF(size, size), size, size);
    painter.fillPath(rest - circle, color);
    return picture;
}

namespace {

struct DimmerNode : QSGTransformNode
{
    DimmerNode()
    {
        appendChildNode(&Areas);
        appendChildNode(&Corners);
    }
    // The two groups are members, which the base class would otherwise delete as its children.
    ~DimmerNode() override { removeAllChildNodes(); }

    QSGTransformNode Areas;
    QSGTransformNode Corners;
    std::unique_ptr<QSGTexture> Corner;
};

}

/// As many children as there are areas. Those that are left over show nothing.
template <class Node, class Make>
static void Show(QSGNode& parent, const std::vector<QRectF>& areas, Make make)
{
    while (parent.childCount() < int(areas.size())) parent.appendChildNode(make(parent.childCount()));
    QSGNode* child = parent.firstChild();
    for (std::size_t i = 0; child; ++i, child = child->nextSibling())
        static_cast<Node*>(child)->setRect(i < areas.size() ? areas[i] : QRectF());
}

QSGNode* TutorialDimmer::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    auto* node = static_cast<DimmerNode*>(old);
    if (!node) {
        node = new DimmerNode;
        node->Corner.reset(window()->createTextureFromImage(PictureOfCorner(m_Color)));
    }
    const auto makeArea = [this](int) {
        QSGRectangleNode* const area = window()->createRectangleNode();
        area->setColor(m_Color);
        return area;
    };
    Show<QSGRectangleNode>(node->Areas, DarkAreas(), makeArea);

    std::vector<QRectF> corners;
    for (const auto& hole : m_Holes) {
        const QRectF& area = hole->Area;
        if (!hole->IsActive) continue;
        // At most half a side, so that corners don't overlap: a hole of 50 by 200 with radius 36
        // gets 25.
        const double r = std::min({m_Radius, area.width() / 2, area.height() / 2});
        for (const double x : {area.left(), area.right() - r}) {
            for (const double y : {area.top(), area.bottom() - r}) {
                const QRectF corner(x, y, r, r);
                const auto isOpen = [&](const auto& other) {
                    return other != hole && other->IsActive && other->Area.contains(corner);
                };
                // A corner inside another hole would darken it. It is kept as an empty rectangle,
                // for each active hole must fill four places in the list.
                corners.push_back(std::ranges::any_of(m_Holes, isOpen) ? QRectF() : corner);
            }
        }
    }
    const auto makeCorner = [&](int index) {
        QSGImageNode* const corner = window()->createImageNode();
        corner->setTexture(node->Corner.get());
        corner->setFiltering(QSGTexture::Linear);
        QSGImageNode::TextureCoordinatesTransformMode mirrored;
        // The order above is upper left, lower left, upper right, lower right, so 2 and 3 are
        // mirrored sideways, 1 and 3 upside down. A node keeps this for good, whichever hole it
        // serves.
        if (index % 4 >= 2) mirrored |= QSGImageNode::MirrorHorizontally;
        if (index % 2 == 1) mirrored |= QSGImageNode::MirrorVertically;
        corner->setTextureCoordinatesTransform(mirrored);
        return corner;
    };
    Show<QSGImageNode>(node->Corners, corners, makeCorner);
    return node;
}

}
