import QtQuick

// A shadow over a card that can't be played. It leaves 36 % of the card's brightness.
Rectangle {
    anchors.fill: parent
    color: "#a3000000"
}
