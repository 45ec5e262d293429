import QtQuick

// As wide as its parent, up to a limit: `LimitedWidthStretch { maxWidth: 900; height: 200 }`. A limit of 0 is none. Nothing
// uses it yet.
Item {
    enum FixedSide { Right, Left, Center }

    property real maxWidth: 0
    // The side of the parent at which it stays when the parent is wider, and the distance from that side.
    property int fixedSide: LimitedWidthStretch.Right
    property real fixedSideOffset: 0

    readonly property real room: parent ? parent.width - fixedSideOffset : 0

    width: maxWidth > 0 ? Math.min(maxWidth, room) : parent?.width ?? 0
    x: {
        if (maxWidth <= 0) return 0;
        if (fixedSide === LimitedWidthStretch.Left) return fixedSideOffset;
        if (fixedSide === LimitedWidthStretch.Right) return room - width;
        return (room + fixedSideOffset - width) / 2;
    }
}
