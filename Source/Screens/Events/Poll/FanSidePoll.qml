import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The poll, which covers the hub: two footballers face each other, each with the number of his fans.
FanSidePollScreen {
    id: poll

    // A footballer's name. After the vote, it stands where his button was.
    component Name: Rectangle {
        id: name
        property string who
        property alias ink: title.color
        anchors.fill: parent
        radius: Style.radius
        gradient: Gradient {
            GradientStop { position: 0.7; color: "transparent" }
            GradientStop { position: 0.95; color: Style.well }
        }
        TitleText {
            id: title
            anchors { bottom: parent.bottom; bottomMargin: Style.space }
            width: parent.width
            height: Style.touchHeight
            TextTranslator { textId: "lbl_fan_" + name.who }
        }
    }
    component Side: PageSelector {
        id: side
        property string name
        property PlateColors colors
        signal chosen()

        // Both pages show him, the first one without colour.
        width: (poll.width - 3 * Style.space) / 2
        height: faces.height

        Item {
            width: side.width
            height: side.height
            FanFace { id: other; anchors.fill: parent; opacity: 0.3; name: side.name; colors: Style.greyPlate }
            Animator { AnimatorState { Move { target: other; property: "opacity"; from: 1; to: 0.3; end: 0.35 } } }
            Name { who: side.name; ink: Style.quietText }
        }
        Item {
            id: own
            width: side.width
            height: side.height
            Animator {
                AnimatorState { when: button.visible }
                AnimatorState {
                    when: !button.visible
                    Track {
                        target: own
                        property: "scale"
                        TrackKey { value: 1.0 }
                        TrackKey { at: 0.12; value: 1.05; easing.type: Easing.OutQuad }
                        TrackKey { at: 0.4; value: 1.0; easing.type: Easing.OutBounce }
                    }
                }
            }
            FanFace { anchors.fill: parent; name: side.name; colors: side.colors }
            Name { who: side.name; visible: !button.visible; ink: Style.text }
            TextButton {
                id: button
                objectName: side.name
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.space }
                width: parent.width - 2 * Style.space
                visible: words.currentPage === 0
                colors: side.colors
                onClicked: side.chosen()
                TextTranslator { textId: "lbl_fan_" + side.name }
            }
        }
    }
    component Fans: RtlText {
        width: (poll.width - 3 * Style.space) / 2
        horizontalAlignment: Text.AlignHCenter
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: Style.smallSize
        color: Style.text
        font { family: Style.titleFont; pixelSize: Style.buttonSize }
    }

    hallenqState: hallenq
    zorvikState: zorvik
    bottomState: words
    closeSound: Sounds.close

    WholeScreen {
        height: Style.screen.height - Style.economyBarHeight
        PointerItem { anchors.fill: parent }
        GameBackground { defaultPage: 1 }
    }
    Column {
        anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter; verticalCenterOffset: (Style.economyBarHeight - back.height) / 2 }
        width: parent.width
        spacing: Style.space

        TitleText { width: parent.width; TextTranslator { textId: "title_fan_poll" } }
        Row {
            id: faces
            anchors.horizontalCenter: parent.horizontalCenter
            // Title, numbers and buttons need the other 1000.
            height: Math.min(poll.height - 1000, 980)
            spacing: Style.space
            Side { id: hallenq; name: "hallenq"; colors: Style.redPlate; onChosen: poll.ChooseHallenq() }
            Side { id: zorvik; name: "zorvik"; colors: Style.greenPlate; onChosen: poll.ChooseZorvik() }
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: Style.space
            Fans { text: poll.hallenqFans }
            Fans { text: poll.zorvikFans }
        }
        PageSelector {
            id: words
            x: Style.space
            width: parent.width - 2 * x
            height: 140
            BodyText { width: words.width; horizontalAlignment: Text.AlignHCenter; TextTranslator { textId: "msg_fan_poll" } }
            BodyText { width: words.width; horizontalAlignment: Text.AlignHCenter; TextTranslator { textId: "msg_fan_poll_thanks" } }
        }
        TextButton {
            objectName: "CloseButton"
            anchors.horizontalCenter: parent.horizontalCenter
            opacity: poll.closable ? 1 : 0
            interactable: poll.closable
            colors: Style.goldPlate
            onClicked: poll.Close()
            TextTranslator { textId: "lbl_close" }
        }
    }
    BackButton { id: back; visible: !poll.closable; sky: Style.vipDusk }
}
