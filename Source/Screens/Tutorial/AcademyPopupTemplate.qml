import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

AcademyPopup {
    id: popup

    anchors.fill: parent
    container: rows
    itemTemplate: AcademyTutorialItem {
        id: lesson

        width: rows.width
        height: 1.2 * Style.touchHeight
        pushScale: 0.97
        sound: Sounds.click

        Plate {
            anchors.fill: parent
            look: lesson.look

            Drawing {
                id: ball
                anchors { right: parent.right; rightMargin: Style.space; verticalCenter: parent.verticalCenter }
                width: 0.8 * Style.iconSize
                file: "Ball"
            }
            ShortText {
                anchors { left: parent.left; right: ball.left; margins: Style.space; verticalCenter: parent.verticalCenter }
                wrapMode: Text.Wrap
                text: lesson.title
                font { family: Style.titleFont; pixelSize: 52 }
            }
        }
    }
    scenarios: [
        TutorialScenario { name: "tutorial_scenario_first_match" },
        TutorialScenario { name: "tutorial_scenario_deck" }
    ]

    PopupColumn {
        closesBeside: true

        TitleText {
            width: parent.width
            TextTranslator { textId: "lbl_academy" }
        }
        BodyText {
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            color: Style.quietText
            TextTranslator { textId: "msg_academy" }
        }
        Column {
            id: rows
            width: parent.width
            spacing: Style.gap
        }
    }
}
