import QtQuick

// The colours of a button: its face from top to bottom, the edge on which it stands, and its letters.
QtObject {
    id: colors

    property color top
    property color bottom
    property color lip
    property color text
    // All faces of these colours share them.
    readonly property Gradient face: Gradient {
        GradientStop { position: 0; color: colors.top }
        GradientStop { position: 1; color: colors.bottom }
    }
    // Under the mouse.
    readonly property Gradient litFace: Gradient {
        GradientStop { position: 0; color: Qt.lighter(colors.top, 1.12) }
        GradientStop { position: 1; color: Qt.lighter(colors.bottom, 1.12) }
    }
}
