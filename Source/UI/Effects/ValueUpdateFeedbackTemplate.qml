import QtQuick
import Olvex.UI

ValueUpdateFeedback {
    id: feedback

    width: words.width
    height: words.height

    Column {
        id: words
        Image {
            anchors.horizontalCenter: parent.horizontalCenter
            visible: source.toString() !== ""
            source: feedback.icon
            sourceSize.width: Style.iconSize * Style.sharpness
            width: Style.iconSize
            height: width
        }
        TitleText {
            visible: text !== ""
            wrapMode: Text.NoWrap
            text: feedback.text
            color: Style.text
            font.pixelSize: feedback.fontSize > 0 ? feedback.fontSize : Style.textSize
        }
    }
}
