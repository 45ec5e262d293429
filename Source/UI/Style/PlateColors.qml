import QtQuick

// The colours of a button: its face from top to bottom, the edge on which it stands, and its letters.
QtObject {
    id: colors

    property color top
    property color bottom
    property color lip
    property color text
    // All faces of these colours share it.
    readonly property Gradient face: Gradient {
        GradientStop { position: 0; color: colors.top }
        GradientStop { position: 1; color: colors.bottom }
    }
}
