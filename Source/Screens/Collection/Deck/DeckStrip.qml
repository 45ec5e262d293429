import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.UI

// A card of the deck as a row of the `DeckPanel`: picture, energy and name.
DigitalCardItem {
    id: card

    implicitWidth: 260
    implicitHeight: 100
    width: parent?.width ?? implicitWidth
    height: implicitHeight
    button: strip

    BaseButton {
        id: strip
        anchors.fill: parent
        pushScale: 0.95
        sound: Sounds.click

        Rectangle {
            anchors.fill: parent
            radius: 16
            color: card.recent ? Style.gold : Style.cardEdges[card.face.rarity]
        }
        Rectangle {
            anchors { fill: parent; margins: Style.hairline }
            radius: 16 - Style.hairline
            gradient: Gradient {
                orientation: Gradient.Horizontal
                GradientStop { position: 0; color: Style.well }
                GradientStop { position: 0.6; color: Style.well }
                GradientStop { position: 1; color: Style.cardFields[card.face.rarity].top }
            }
        }
        Item {
            anchors { right: parent.right; rightMargin: 4; top: parent.top; bottom: parent.bottom; bottomMargin: Style.hairline }
            width: 78
            clip: true
            RemotePicture {
                anchors.horizontalCenter: parent.horizontalCenter
                width: 104
                height: 1.4 * width
                fillMode: Image.PreserveAspectFit
                maximumWidth: Math.ceil(width * Style.pixelsPerUnit)
                address: card.face.figure
                fallbackSource: card.face.unknownFigure
            }
        }
        RtlText {
            anchors { left: parent.left; leftMargin: 58; right: parent.right; rightMargin: 84; verticalCenter: parent.verticalCenter }
            height: parent.height - 8
            horizontalAlignment: Text.AlignRight
            wrapMode: Text.WordWrap
            maximumLineCount: 2
            lineHeight: 0.82
            fontSizeMode: Text.Fit
            minimumPixelSize: 14
            color: Style.text
            text: card.face.name
            font { family: Style.titleFont; pixelSize: 32 }
        }
        CardNumber {
            x: 4
            anchors.verticalCenter: parent.verticalCenter
            width: 54
            size: 46
            kind: "Energy"
            text: card.face.energy
            color: Style.goldPlate.text
        }
        Rectangle { id: flash; anchors.fill: parent; radius: 16; color: Style.goldLight; opacity: 0 }
        Animator {
            AnimatorState {}
            AnimatorState {
                name: "Arrive"
                Move {
                    target: flash; property: "opacity"
                    from: 0.9; to: 0; end: 0.6; easing.type: Easing.OutQuad
                }
                Move { target: card; property: "scale"; from: 1.3; end: 0.5; easing.type: Easing.OutBack }
            }
        }
        // Shown by the tutorial.
        Rectangle {
            objectName: "@Highlight"
            anchors { fill: parent; margins: -Style.hairline }
            visible: false
            radius: 16 + Style.hairline
            color: Style.gloss
            border { width: 2 * Style.hairline; color: Style.goldLight }
        }
    }
}
