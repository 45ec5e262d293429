import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// One of an offer's rewards, in front of the poster.
OfferRewardView {
    id: reward

    readonly property PlateColors colors: background === "Card" ? Style.goldPlate : background === "Gem" ? Style.greenPlate : Style.bluePlate

    width: 184
    height: 264
    pushScale: 0.94
    sound: Sounds.click

    Rectangle {
        y: 8
        width: parent.width
        height: parent.height
        radius: 28
        color: Style.shadow
    }
    Rectangle {
        anchors.fill: parent
        radius: 28
        color: reward.colors.top
        Rectangle {
            anchors { fill: parent; margins: 5 }
            radius: 23
            gradient: Gradient {
                GradientStop { position: 0; color: Qt.darker(reward.colors.bottom, 1.7) }
                GradientStop { position: 1; color: Style.well }
            }
        }
    }
    RewardPicture {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 20 }
        width: 112
        face: reward.face
    }
    TitleText {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: name.top; bottomMargin: -8 }
        text: reward.face.amount
        color: Style.text
        font.pixelSize: 44
    }
    TitleLine {
        id: name
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 12 }
        width: parent.width - 2 * Style.gap
        hasShadow: false
        text: reward.face.name
        color: Style.text
        font.pixelSize: 36
    }
}
