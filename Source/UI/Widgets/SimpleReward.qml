import QtQuick
import Olvex.Core
import Olvex.UI

// An amount of one resource on a small card. The colour of its edge shows how valuable it is.
SimpleRewardView {
    id: reward

    // False hides the resource's name, which long rows have no space for.
    property bool named: true
    // The font size of the amount.
    property int letterSize: Style.textSize

    component Frame: Rectangle {
        anchors.fill: parent
        radius: Style.radius
        color: Style.well
        border.width: 2 * Style.hairline
    }

    implicitWidth: 2 * Style.iconSize + Style.gap
    implicitHeight: content.height + 2 * Style.gap
    width: implicitWidth
    height: implicitHeight
    rewardBackgroundFramePageSelector: frames

    PageSelector {
        id: frames
        anchors.fill: parent
        Frame { border.color: Style.panelEdge }
        Frame { border.color: Style.rare }
        Frame { border.color: Style.gold }
    }
    Column {
        id: content
        anchors.centerIn: parent
        width: parent.width - 2 * Style.gap
        spacing: 2 * Style.hairline

        Image {
            anchors.horizontalCenter: parent.horizontalCenter
            width: Style.iconSize
            height: Style.iconSize
            source: reward.icon
            sourceSize.width: Math.ceil(width * Style.sharpness)
        }
        TitleText {
            width: parent.width
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: Style.smallSize / 2
            wrapMode: Text.NoWrap
            text: reward.amount
            color: Style.text
            font.pixelSize: reward.letterSize
        }
        ShortText {
            width: parent.width
            visible: reward.named
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
            text: reward.name
            color: Style.quietText
            font.pixelSize: Style.smallSize
        }
    }
}
