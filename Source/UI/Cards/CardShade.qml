import QtQuick

// Darkens a card that can't be played to 36 % of its brightness.
Rectangle {
    anchors.fill: parent
    color: "#a3000000"
}
