import QtQuick

// The colours of a button: its face from top to bottom, the edge on which it stands, and its letters.
QtObject {
    property color top
    property color bottom
    property color lip
    property color text
}
