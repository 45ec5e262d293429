import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The stadium of the player's arena, and below it a bar with the progress to the next reward.
TrophyRoadPreview {
    id: preview

    // The width that the screen needs to the left of the progress bar.
    property real leftRoom: 0
    // What the buttons take at each side of the stadium.
    property real sideRoom: 0
    // The size of the reward's mark, from 0, small, to 1.
    property real markSize: 1
    readonly property string picture: "Arenas/" + String(preview.stadium).padStart(2, "0")

    scoreElement: trophies
    indicatorAnimator: markMotion

    // A new arena's stadium fades in over the old one.
    onPictureChanged: {
        oldStadium.file = newStadium.status === Image.Ready && visible ? newStadium.file : "";
        newStadium.file = picture;
        if (oldStadium.file) arrival.Play("Arrival");
    }

    Drawing {
        id: oldStadium
        anchors.horizontalCenter: newStadium.horizontalCenter
        y: newStadium.y
        width: newStadium.width
        opacity: 0
    }
    Drawing {
        id: newStadium

        readonly property real room: arenaName.y - height

        anchors.horizontalCenter: parent.horizontalCenter
        y: Math.max(room / 2, Math.min(room, 150))
        // A tenth of each drawing is the air around it, which may lie under the buttons.
        width: Math.min((parent.width - 2 * preview.sideRoom) / 0.9, 1.4 * arenaName.y)
    }
    TitleLine {
        id: arenaName
        anchors { horizontalCenter: parent.horizontalCenter; bottom: way.top; bottomMargin: 166 }
        width: Math.min(implicitWidth, parent.width - 2 * preview.sideRoom)
        text: preview.arenaName
        font.pixelSize: 58
    }
    ScoreElement {
        id: trophies
        type: "Trophy"
        anchors { right: parent.right; rightMargin: Style.gap; verticalCenter: way.verticalCenter }
        width: Math.max(200, cup.width + Style.gap / 2 + count.implicitWidth)
        height: Style.iconSize
        icon: cup
        value: count

        Drawing { id: cup; file: "Economy/Trophy"; width: Style.iconSize; anchors { right: parent.right; verticalCenter: parent.verticalCenter } }
        RtlText {
            id: count
            anchors { right: cup.left; rightMargin: Style.gap / 2; verticalCenter: parent.verticalCenter }
            color: Style.text
            style: Text.Outline
            styleColor: Style.night
            text: preview.trophies
            font { family: Style.titleFont; pixelSize: 56 }
        }
    }
    Rectangle {
        id: way
        objectName: "ProgressGroup"
        anchors { left: parent.left; right: trophies.left; leftMargin: Style.space + 40 + preview.leftRoom; rightMargin: Style.space; bottom: parent.bottom; bottomMargin: Style.space }
        height: 44
        radius: height / 2
        color: Style.well
        border { width: Style.hairline; color: Style.panelEdge }

        // The player's highest score so far, behind the current one.
        Repeater {
            model: [{ share: preview.maxProgress, light: 0.35 }, { share: preview.currentProgress, light: 1 }]
            Rectangle {
                visible: modelData.share > 0
                x: way.width - 6 - width
                y: 6
                width: Math.max(height, modelData.share * (way.width - 12))
                height: way.height - 12
                radius: height / 2
                opacity: modelData.light
                gradient: Gradient {
                    GradientStop { position: 0; color: Style.goldPlate.top }
                    GradientStop { position: 1; color: Style.goldPlate.bottom }
                }
            }
        }
        Item {
            id: mark
            visible: preview.rewardIcon !== ""
            x: (1 - preview.rewardPlace) * way.width - width / 2
            y: -height - 4
            width: 124
            height: 164
            transformOrigin: Item.Bottom
            scale: 0.55 + 0.45 * preview.markSize

            Rectangle {
                width: 36
                height: width
                rotation: 45
                color: bubble.border.color
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 8 }
            }
            Rectangle {
                id: bubble
                width: parent.width
                height: parent.height - 18
                radius: 26
                color: preview.isClaimable ? Style.gold : Style.panelTop
                border { width: Style.hairline; color: preview.isClaimable ? Style.goldLight : Style.panelEdge }
                Image {
                    anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 10 }
                    width: 88
                    height: width
                    source: preview.rewardIcon ? "qrc:/Assets/" + preview.rewardIcon : ""
                    sourceSize.width: Math.ceil(width * Style.sharpness)
                    fillMode: Image.PreserveAspectFit
                }
                RtlText {
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 4 }
                    width: parent.width - Style.gap
                    horizontalAlignment: Text.AlignHCenter
                    fontSizeMode: Text.HorizontalFit
                    minimumPixelSize: 20
                    text: preview.rewardText
                    color: preview.isClaimable ? Style.goldPlate.text : Style.text
                    font { family: Style.titleFont; pixelSize: Style.smallSize }
                }
            }
        }
    }
    Animator {
        id: arrival
        // The old stadium stays until the new one is drawn.
        speed: newStadium.status === Image.Loading ? 0 : 1
        AnimatorState {}
        AnimatorState {
            name: "Arrival"
            Move { target: newStadium; property: "opacity"; end: 0.4 }
            Move { target: oldStadium; property: "opacity"; from: 1; to: 0; start: 0.2; end: 0.6 }
            ClipEvent { at: 0.6; onReached: oldStadium.file = "" }
        }
    }
    Animator {
        id: markMotion
        AnimatorState { name: "Large" }
        AnimatorState {
            name: "Min"
            trigger: "Min"
            Move {
                target: preview; property: "markSize"
                from: 1; to: 0; end: 0.25; easing.type: Easing.InOutCubic
            }
        }
        AnimatorState {
            name: "Max"
            trigger: "Max"
            Move { target: preview; property: "markSize"; end: 0.3; easing.type: Easing.OutBack }
        }
    }
}
