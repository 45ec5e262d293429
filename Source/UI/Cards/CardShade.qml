import QtQuick

// Leaves a card that can't be played 36 % of its light.
Rectangle {
    anchors.fill: parent
    color: "#a3000000"
}
