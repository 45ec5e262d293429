import QtQuick
import Olvex.Core
import Olvex.UI

// A column with the footballer's club, his personal attribute and his assist.
Column {
    id: marks

    // The card's `CardFace`.
    property var face
    property string assist
    readonly property alias attribute: attribute

    width: 130
    spacing: 16

    RemotePicture {
        width: parent.width
        height: width
        visible: marks.face.club !== ""
        address: marks.face.club
        fallbackSource: marks.face.unknownClub
        fillMode: Image.PreserveAspectFit
    }
    CardIcon { id: attribute; width: parent.width; source: marks.face.attributeIcon }
    RtlText {
        anchors.horizontalCenter: parent.horizontalCenter
        text: "+" + marks.assist
        color: Style.text
        style: Text.Outline
        styleColor: Style.night
        font { family: Style.titleFont; pixelSize: Style.titleSize }
    }
}
