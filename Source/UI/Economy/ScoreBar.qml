import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.UI

// The player's levels and resources over the main screens, from right to left.
EconomyBar {
    id: bar

    // Golden on the VIP screens, like their background.
    readonly property color sky: vipMode ? Style.vipDusk : Style.night
    readonly property color rim: vipMode ? Style.gold : Style.panelEdge
    // If the other tokens aren't unlocked yet, the remaining numbers use their space.
    readonly property bool hasOneToken: tokenB.scale === 0 && tokenC.scale === 0

    // Lets an icon jump when its number changes.
    component Jump: Animator {
        id: jump

        property Item target

        AnimatorState {}
        AnimatorState {
            name: "ValueChanged"
            Track {
                target: jump.target
                property: "scale"
                TrackKey { value: 1.0 }
                TrackKey { at: 0.08; value: 1.3 }
                TrackKey { at: 0.3; value: 1.0; easing.type: Easing.OutBack }
            }
        }
    }

    // A plus sign.
    component PlusSign: Rectangle {
        width: 40
        height: width
        radius: width / 2
        gradient: Gradient {
            GradientStop { position: 0; color: Style.greenPlate.top }
            GradientStop { position: 1; color: Style.greenPlate.bottom }
        }
        Rectangle { anchors.centerIn: parent; width: parent.width / 2; height: width / 3.5; radius: height / 2; color: Style.text }
        Rectangle { anchors.centerIn: parent; width: height / 3.5; height: parent.height / 2; radius: width / 2; color: Style.text }
    }

    // The background of a number.
    component Pill: Rectangle {
        anchors { left: parent.left; right: parent.right; rightMargin: Style.iconSize / 3; verticalCenter: parent.verticalCenter }
        height: 68
        radius: height / 2
        color: Style.well
        border { width: Style.hairline; color: bar.rim }
    }

    // How much the player owns. Large numbers get smaller letters.
    component Amount: RtlText {
        horizontalAlignment: Text.AlignHCenter
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 20
        color: Style.text
        font { family: Style.titleFont; pixelSize: 42 }
    }

    // What the player owns: an icon in front of a number.
    component Purse: ScoreElement {
        id: purse

        property string picture
        property real room: 176
        property bool opensShop: false

        width: room
        height: parent.height
        value: amount
        icon: coin
        valueChangeAnimator: jump

        Pill {}
        Amount {
            id: amount
            anchors {
                left: parent.left
                leftMargin: Style.gap
                right: coin.left
                rightMargin: 2
                verticalCenter: parent.verticalCenter
            }
        }
        Drawing {
            id: coin
            file: purse.picture
            width: 76
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        }
        Jump { id: jump; target: coin }
        BaseButton {
            visible: purse.opensShop
            anchors.fill: parent
            sound: Sounds.click
            onClicked: bar.OpenShop()
            PlusSign { anchors { right: parent.right; bottom: parent.bottom; bottomMargin: Style.gap } }
        }
    }

    // A token. If there are several, each number is at the bottom of its icon, so that three fit.
    component Token: ScoreElement {
        id: token

        property string picture

        // One that isn't unlocked leaves no gap.
        width: scale === 0 ? 0 : bar.hasOneToken ? gem.room : 92
        height: parent.height
        value: amount
        icon: coin
        valueChangeAnimator: jump

        Pill { visible: bar.hasOneToken }
        Drawing {
            id: coin
            file: token.picture
            width: 78
            x: bar.hasOneToken ? parent.width - width : (parent.width - width) / 2
            y: bar.hasOneToken ? (parent.height - height) / 2 : 10
        }
        Amount {
            id: amount
            x: bar.hasOneToken ? Style.gap : 0
            anchors { verticalCenter: parent.verticalCenter; verticalCenterOffset: bar.hasOneToken ? 0 : (parent.height - height) / 2 - 6 }
            width: bar.hasOneToken ? coin.x - Style.gap : parent.width
            style: Text.Outline
            styleColor: Style.well
        }
        Jump { id: jump; target: coin }
    }

    // A level on its badge, above the progress towards the next one.
    component Rank: ScoreElement {
        id: rank

        property string picture
        // How far below the middle of the badge the level is written.
        property real sink

        width: 116
        height: parent.height
        value: level
        icon: badge
        progress: way
        valueChangeAnimator: jump

        Drawing {
            id: badge
            file: rank.picture
            width: 92
            anchors.horizontalCenter: parent.horizontalCenter
            y: 6
        }
        RtlText {
            id: level
            anchors { horizontalCenter: badge.horizontalCenter; verticalCenter: badge.verticalCenter; verticalCenterOffset: rank.sink }
            color: Style.text
            style: Text.Outline
            styleColor: Style.well
            font { family: Style.titleFont; pixelSize: 44 }
        }
        ProgressBarImageFill {
            id: way
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 12 }
            width: 100
            height: 16
            Rectangle {
                anchors.fill: parent
                radius: height / 2
                color: Style.well
                border { width: 2; color: bar.rim }
            }
            Rectangle {
                visible: way.fillAmount > 0
                anchors { right: parent.right; top: parent.top; bottom: parent.bottom; margins: 3 }
                width: Math.max(height, way.fillAmount * (parent.width - 6))
                radius: height / 2
                color: Style.gold
            }
        }
        Jump { id: jump; target: badge }
    }

    anchors { left: parent.left; right: parent.right; top: parent.top }
    height: Style.economyBarHeight
    elements: [level, vip, gold, gem, tokenA, tokenB, tokenC]
    scoreParticleTemplate: ScoreParticleObject { anchors.fill: parent }
    lossTemplate: TitleText {
        id: loss

        property real fall: 0

        color: Style.danger
        font.pixelSize: Style.textSize
        transform: Translate { y: loss.fall }
        Animator {
            AnimatorState {
                Move { target: loss; property: "fall"; to: 64; end: 1; easing.type: Easing.OutCirc }
                Move {
                    target: loss; property: "opacity"
                    from: 1; to: 0; end: 2; easing.type: Easing.InOutQuad
                }
                Move {
                    target: loss; property: "scale"
                    from: 1; to: 1.2; end: 1; easing.type: Easing.OutElastic
                }
            }
        }
    }
    wonPointsTemplate: WonPoints { visible: bar.visible }

    Rectangle {
        x: (bar.width - width) / 2
        // Up to the edge of the screen, also under the phone's camera.
        y: bar.parent ? bar.parent.height - Style.screen.height : 0
        width: Style.screen.width
        height: bar.height - y
        gradient: Gradient {
            GradientStop { position: 0; color: bar.sky }
            GradientStop { position: 0.8; color: Qt.alpha(bar.sky, 0.75) }
            GradientStop { position: 1; color: "transparent" }
        }
    }
    Row {
        anchors { fill: parent; leftMargin: Style.gap; rightMargin: Style.gap }
        layoutDirection: Qt.RightToLeft
        spacing: 8

        Rank { id: level; type: "Level"; picture: "Economy/Level" }
        Rank {
            id: vip
            type: "Vip"
            picture: "Economy/Vip"
            sink: 5
            // Opens the VIP road or, on the VIP screens, the page on which printed cards are redeemed.
            BaseButton {
                anchors.fill: parent
                sound: Sounds.click
                onClicked: bar.vipMode ? bar.OpenRedeemScreen() : bar.OpenVipRoad()
                PlusSign { visible: bar.vipMode; anchors { left: parent.left; top: parent.top; topMargin: Style.gap } }
            }
        }
        Purse { id: gold; type: "Gold"; picture: "Rewards/Gold"; room: Math.min(236, 0.22 * bar.width) + (bar.hasOneToken ? 30 : 0); opensShop: bar.hasShop }
        Purse { id: gem; type: "Gem"; picture: "Rewards/Gem"; room: Math.min(172, 0.16 * bar.width) + (bar.hasOneToken ? 30 : 0) }
        Token { id: tokenA; type: "TokenA"; picture: "Rewards/TokenA" }
        Token { id: tokenB; type: "TokenB"; picture: "Rewards/TokenB" }
        Token { id: tokenC; type: "TokenC"; picture: "Rewards/TokenC" }
    }
}
