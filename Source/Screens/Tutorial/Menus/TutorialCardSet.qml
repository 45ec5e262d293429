import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.UI

// The only pack that the tutorial sells. It replaces all others on the home screen.
BaseButton {
    id: gift
    objectName: "TutorialCardSet"

    property Item shelf
    property var pack
    property int price

    anchors { horizontalCenter: shelf?.horizontalCenter; verticalCenter: shelf?.verticalCenter }
    width: 360
    height: 430
    pushScale: 0.95
    sound: Sounds.click

    Rays { anchors.centerIn: pouch; width: 620; opacity: 0.8 }
    CardPack {
        id: pouch
        anchors.horizontalCenter: parent.horizontalCenter
        width: 190
        face: gift.pack
    }
    RtlText {
        anchors { top: pouch.bottom; topMargin: 2; horizontalCenter: parent.horizontalCenter }
        color: Style.text
        style: Text.Outline
        styleColor: Style.night
        text: gift.pack?.name ?? ""
        font { family: Style.titleFont; pixelSize: 50 }
    }
    Rectangle {
        anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
        width: amount.width + 2 * Style.space
        height: 62
        radius: height / 2
        color: Style.well
        Price { id: amount; anchors.centerIn: parent; spacing: 6; file: "Rewards/Gold"; iconWidth: 46; text: gift.price; fontSize: 44 }
    }
    Animator {
        AnimatorState {
            loops: true
            halfRate: true
            Track {
                target: pouch
                property: "rotation"
                TrackKey { at: 0; value: -2.0 }
                TrackKey { at: 1.2; value: 2.0; easing.type: Easing.InOutSine }
                TrackKey { at: 2.4; value: -2.0; easing.type: Easing.InOutSine }
            }
        }
    }
}
