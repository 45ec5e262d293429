import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.UI

// Draws a `RewardFace`: a resource, a card pack, or a footballer on his card.
//
//     RewardPicture { width: 146; face: reward.face }
Item {
    id: picture

    property var face
    property bool greyed: false

    width: 150
    height: width

    Picture {
        anchors.fill: parent
        visible: !picture.face.isPack && !picture.face.isCard
        source: visible ? picture.face.icon : ""
        sourceSize.width: Math.ceil(width * Style.sharpness)
        fillMode: Image.PreserveAspectFit
        asynchronous: true
        greyed: picture.greyed
    }
    LazyLoader {
        anchors.centerIn: parent
        shown: picture.face.isPack
        sourceComponent: CardPack {
            width: 0.72 * picture.width
            face: picture.face.isPack ? picture.face.pack : null
            greyed: picture.greyed
            asynchronous: true
        }
    }
    LazyLoader {
        anchors.centerIn: parent
        shown: picture.face.isCard
        sourceComponent: Rectangle {
            id: card

            readonly property var face: picture.face.card

            width: 0.8 * picture.width
            height: 1.1 * picture.height
            radius: 0.1 * width
            color: Style.cardEdges[face.rarity]
            Rectangle {
                anchors { fill: parent; margins: 7 }
                radius: card.radius - 4
                clip: true
                gradient: Style.cardFields[card.face.rarity].face
                RemotePicture {
                    anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 8 }
                    width: 1.06 * parent.width
                    // Not `1.4 * width`: until `width` is set, Qt computes it from the height, which is a loop.
                    height: 1.4 * 1.06 * parent.width
                    fillMode: Image.PreserveAspectFit
                    verticalAlignment: Image.AlignBottom
                    maximumWidth: Math.ceil(width * Style.pixelsPerUnit)
                    address: picture.face.isCard ? card.face.figure : ""
                    fallbackSource: picture.face.isCard ? card.face.unknownFigure : ""
                    greyed: picture.greyed
                }
            }
            CardIcon {
                anchors { horizontalCenter: parent.right; verticalCenter: parent.top; horizontalCenterOffset: -6; verticalCenterOffset: 12 }
                width: 54
                source: picture.face.isCard ? card.face.attributeIcon : ""
            }
        }
    }
}
