import QtQuick
import Olvex.UI

// Most widgets of Olvex.UI, so that `PictureTest` can draw them.
AppMenu {
    anchors.fill: parent
    showsEconomyBar: false

    Column {
        x: Style.margin
        y: Style.margin
        width: parent.width - 2 * Style.margin
        spacing: Style.space

        TitleText { width: parent.width; text: "ترکیب رؤیایی" }
        BodyText { width: parent.width; horizontalAlignment: Text.AlignHCenter; text: "۷ بازیکن، ۲ دروازه و یک توپ" }
        OptionGroup {
            width: parent.width
            height: posts.height
            content: posts
            Row {
                id: posts
                anchors.horizontalCenter: parent.horizontalCenter
                layoutDirection: Qt.RightToLeft
                spacing: Style.gap
                OptionButton { text: "مهاجم" }
                OptionButton { text: "مدافع" }
                OptionButton { text: "دروازه‌بان" }
            }
        }
        TextBox { width: parent.width; placeholder: "اسم بازیکن" }
        TextBox { width: parent.width; text: "کاپیتان آینده" }
        ProgressBar { width: parent.width; value: 0.57 }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            layoutDirection: Qt.RightToLeft
            spacing: Style.space
            TextButton { colors: Style.greenPlate; text: "بازی" }
            TextButton { colors: Style.redPlate; text: "انصراف" }
            TextButton { interactable: false; text: "بسته" }
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            layoutDirection: Qt.RightToLeft
            spacing: Style.space
            PictureSlot { width: 120; height: 120; radius: 60; address: "avatars/captain.png" }
            PictureSlot { width: 180; height: 120; radius: Style.gap; address: "clubs/simorgh.png" }
            PictureSlot { width: 120; height: 120; radius: 60; fallback: "Ball" }
            FractionText { anchors.verticalCenter: parent.verticalCenter; numerator: 3; denominator: 20 }
        }
        DropDown { width: parent.width; placeholderText: "استان" }
    }
}
