import QtQuick
import Olvex.Core
import Olvex.UI

// Options side by side, and above them what they are about:
//
//     ChoiceRow { titleId: "lbl_energy"; count: 2; ChoiceOption { … } … }
Column {
    id: choice

    property alias titleId: title.textId
    property alias multiSelect: group.multiSelect
    readonly property alias group: group
    property int count
    readonly property real optionWidth: (width - (count - 1) * Style.gap) / count
    default property alias content: options.data

    width: parent.width
    spacing: Style.gap

    ShortText {
        width: parent.width
        color: Style.quietText
        TextTranslator { id: title }
    }
    OptionGroup {
        id: group
        width: parent.width
        height: options.height
        content: options

        Row {
            id: options
            anchors.right: parent.right
            layoutDirection: Qt.RightToLeft
            spacing: Style.gap
        }
    }
}
