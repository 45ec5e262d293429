import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// A place in the album: empty, with the number of a card that is still missing, or with the card in it.
GalleryCardSlot {
    id: place

    // The card flies back from `start` (1), a point in the coordinates of its place, to that place (0).
    property real away: 0
    property point start
    readonly property color ink: "#6b4a1c"

    component Hole: Rectangle {
        anchors.fill: parent
        radius: 0.07 * width
        color: "#2e8a6a3a"
        border { width: Style.hairline; color: "#5c7a5420" }
    }

    Opens.screen: "GalleryCardDetailsPopup"
    pushScale: 0.94
    sound: Sounds.click
    z: away > 0 ? 1 : 0
    stateGroup: states
    animator: motion

    PageSelector {
        id: states
        width: parent.width
        height: 1.4 * width
        skipAnimation: true

        Item { objectName: "None" }
        Item {
            objectName: "EmptySlot"
            anchors.fill: parent
            Hole { opacity: 0.5 }
        }
        Item {
            objectName: "CardUnknown"
            anchors.fill: parent
            Hole {}
            RtlText {
                anchors.centerIn: parent
                opacity: 0.75
                color: place.ink
                text: place.number
                font { family: Style.titleFont; pixelSize: Style.titleSize }
            }
        }
        Item {
            objectName: "CardOwned"
            anchors.fill: parent
            Hole {}
            Item {
                id: card
                x: place.away * (place.start.x - width / 2)
                y: place.away * (place.start.y - height / 2)
                width: parent.width
                height: parent.height
                scale: 1 + 1.9 * place.away

                Rectangle {
                    x: 4 + 30 * place.away
                    y: 6 + 40 * place.away
                    width: parent.width
                    height: parent.height
                    radius: 0.07 * width
                    color: "#3a2408"
                    opacity: 0.45 - 0.25 * place.away
                }
                PictureSlot {
                    id: thumbnail
                    anchors.fill: parent
                    address: place.thumbnail
                    fallbackSource: place.fallbackThumbnail
                }
                Rectangle {
                    anchors.fill: parent
                    radius: 0.07 * width
                    visible: thumbnail.loading
                    color: Style.panelBottom
                    Drawing {
                        id: ball
                        anchors.centerIn: parent
                        width: 0.4 * parent.width
                        file: "Ball"
                        opacity: 0.5
                    }
                }
            }
            RtlText {
                anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.bottom; verticalCenterOffset: 0.5 * (place.height - states.height) }
                color: place.ink
                text: place.number
                font { family: Style.titleFont; pixelSize: 30 }
            }
        }
    }
    BadgeDot {
        anchors { horizontalCenter: states.right; verticalCenter: states.top; horizontalCenterOffset: -16; verticalCenterOffset: 16 }
        visible: place.isNew
        text: "!"
    }

    Animator {
        id: motion
        AnimatorState {}
        AnimatorState {
            name: "Out"
            trigger: "Out"
            Track { target: card; property: "opacity"; TrackKey { at: 0; value: 0.0 } }
        }
        AnimatorState {
            name: "In"
            trigger: "In"
            Track { target: card; property: "opacity"; TrackKey { at: 0; value: 1.0 } }
            Move {
                target: place; property: "away"
                from: 1; to: 0; end: 0.34; easing.type: Easing.InOutCubic
            }
        }
    }
}
