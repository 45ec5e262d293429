import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// Tells on a board what an arena or a VIP level pays.
PopupColumn {
    id: board

    property alias battle: battle
    property alias club: club
    // Players who have reached this arena never fall below it.
    property bool checkpoint: false

    hasCloseButton: false
    closesBeside: true

    component Box: BoostBox { width: parent.width; levelName: board.popup.levelName }

    TitleText { width: parent.width; text: board.popup.name }
    Box { id: battle; titleId: "lbl_battle_reward"; textId: "battle_reward_value" }
    Box { id: club; titleId: "lbl_club_fund"; textId: "club_fund_value" }
    Row {
        visible: board.checkpoint
        layoutDirection: Qt.RightToLeft
        spacing: Style.gap
        Drawing { id: flag; width: 70; file: "Battle/Flag" }
        BodyText {
            width: board.column.width - flag.width - parent.spacing
            anchors.verticalCenter: parent.verticalCenter
            color: Style.quietText
            TextTranslator { textId: "lbl_season_checkpoint" }
        }
    }
    TextButton {
        anchors.horizontalCenter: parent.horizontalCenter
        colors: Style.goldPlate
        onClicked: board.popup.Close()
        TextTranslator { textId: "lbl_ok" }
    }
}
