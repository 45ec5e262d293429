import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// Tells on a board what an arena or a VIP level pays.
Item {
    id: board

    property var popup
    property alias battle: battle
    property alias club: club
    property alias ok: ok
    // Whoever has come this far stays here when the season ends.
    property bool checkpoint: false

    anchors.fill: parent

    Shade { id: shade; onClicked: board.popup.Close() }
    PopupPanel {
        id: panel
        anchors.centerIn: parent
        width: parent.width - 2 * Style.margin
        height: story.height + 2 * Style.margin

        Column {
            id: story
            anchors.centerIn: parent
            width: parent.width - 2 * Style.margin
            spacing: Style.space

            TitleText { width: parent.width; text: board.popup.levelName }
            BoostBox { id: battle; width: parent.width; titleId: "lbl_battle_reward"; textId: "battle_reward_value" }
            BoostBox { id: club; width: parent.width; titleId: "lbl_club_fund"; textId: "club_fund_value" }
            Row {
                visible: board.checkpoint
                layoutDirection: Qt.RightToLeft
                spacing: Style.gap
                Drawing { id: flag; width: 70; file: "Battle/Flag" }
                BodyText {
                    width: story.width - flag.width - parent.spacing
                    anchors.verticalCenter: parent.verticalCenter
                    color: Style.quietText
                    TextTranslator { textId: "lbl_season_checkpoint" }
                }
            }
            TextButton {
                id: ok
                anchors.horizontalCenter: parent.horizontalCenter
                colors: Style.goldPlate
                TextTranslator { textId: "lbl_ok" }
            }
        }
    }
    PopupEntrance { shade: shade; panel: panel }
}
