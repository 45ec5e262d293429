import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// A tile that leads somewhere else than to a contest.
BaseButton {
    id: link

    property PlateColors colors: Style.bluePlate
    property string picture
    property alias textId: words.textId
    default property alias content: face.content

    width: parent ? parent.width : 0
    height: 190
    pushScale: 0.97
    sound: Sounds.click

    TileEntrance {
        Plate {
            id: face
            anchors.fill: parent
            radius: Style.largeRadius
            colors: link.colors
            look: link.look

            Drawing {
                id: icon
                anchors { right: parent.right; rightMargin: Style.margin; verticalCenter: parent.verticalCenter }
                width: 120
                file: link.picture
            }
            RtlText {
                anchors { right: icon.left; left: parent.left; margins: Style.space; verticalCenter: parent.verticalCenter }
                horizontalAlignment: Text.AlignRight
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: Style.smallSize
                color: link.colors.text
                font { family: Style.titleFont; pixelSize: Style.buttonSize }
                TextTranslator { id: words }
            }
        }
    }
}
