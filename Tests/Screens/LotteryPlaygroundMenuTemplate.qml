import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Tests
import Olvex.UI

// A lottery in the making, as it will look on its own screen, in the history and in the list.
AppMenu {
    anchors.fill: parent

    component Board: Panel {
        width: parent.width
        radius: Style.radius
    }

    LotterySetupPlayground {
        objectName: "Playground"
        anchors { fill: parent; margins: Style.space; topMargin: Style.economyBarHeight + Style.space }
        titleText: title
        titleInHistoryText: historyTitle
        titleInListItemText: itemTitle
        summaryText: summary
        descriptionText: description
        bannerImage: banner
        thumbImage: thumb
        states: pages

        Column {
            width: parent.width
            spacing: Style.space

            TitleText { id: title; width: parent.width; text: "قرعه‌کشی پایان هفته" }
            Picture { id: banner; width: parent.width; height: 0.5625 * width; radius: Style.radius; color: Style.panelTop }
            PageSelector {
                id: pages
                width: parent.width
                height: 180
                BodyText { id: summary; objectName: "Active"; width: pages.width; horizontalAlignment: Text.AlignHCenter; text: "بازی کن و شانس جمع کن! اگه ببری، جایزه‌ت خودش می‌رسه." }
                BodyText { objectName: "Finished"; width: pages.width; horizontalAlignment: Text.AlignHCenter; TextTranslator { textId: "lbl_lottery_drawing" } }
            }
            Board {
                height: 190
                Picture { id: thumb; anchors { right: parent.right; top: parent.top; bottom: parent.bottom; margins: Style.gap } width: height; radius: Style.radius; color: Style.panelTop }
                RtlText { id: historyTitle; anchors { right: thumb.left; rightMargin: Style.gap; verticalCenter: parent.verticalCenter } text: title.text; color: Style.text; font { family: Style.titleFont; pixelSize: 52 } }
            }
            Board {
                height: 190
                RtlText { id: itemTitle; anchors { right: parent.right; rightMargin: Style.space; verticalCenter: parent.verticalCenter } text: title.text; color: Style.text; font { family: Style.titleFont; pixelSize: 60 } }
            }
            BodyText { id: description; width: parent.width; text: "هر نیم‌ساعت سه نفر برنده می‌شن." }
        }
    }
}
