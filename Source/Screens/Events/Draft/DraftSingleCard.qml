import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// One of three cards. What is lifted can be taken.
DraftDeckSingleCardOption {
    id: option

    property int place
    property alias motion: motion

    transform: motion.drift
    width: 300
    height: frame.height + Style.touchHeight + Style.section
    cardView: card

    DraftOptionMotion { id: motion; option: option; place: option.place }
    Drawing {
        anchors.centerIn: frame
        width: 1.7 * frame.width
        visible: option.lifted
        file: "Rays"
        opacity: 0.8
    }
    Item {
        id: frame
        y: option.lifted ? 0 : Style.margin
        z: 1
        scale: option.lifted ? 1.12 : 1
        width: parent.width
        height: 1.4 * width
        CardCell { id: card; transformOrigin: Item.TopLeft; scale: frame.width / width }
    }
    TextButton {
        objectName: "Take"
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
        width: parent.width
        visible: option.lifted
        colors: Style.goldPlate
        onClicked: option.Select()
        TextTranslator { textId: "lbl_draft_take" }
    }
}
