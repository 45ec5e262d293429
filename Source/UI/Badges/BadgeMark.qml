import QtQuick
import Olvex.UI

// Counts what is new behind a button, and stands at its corner: `BadgeMark { badgeScope: "album" }`.
Badge {
    id: badge

    width: dot.width
    height: dot.height
    visual: dot

    BadgeDot { id: dot; text: badge.text }
}
