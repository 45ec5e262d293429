import QtQuick
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// For developers, so its texts are in English.
DebugConsole {
    id: console

    anchors.fill: parent
    z: 1

    onLogChanged: view.showNews()

    function send() {
        view.showEnd();
        Run(command.text);
        command.text = "";
    }

    component Line: Text {
        textFormat: Text.StyledText
        wrapMode: Text.Wrap
        color: Style.text
        font { family: Style.textFont; pixelSize: 26 }
    }

    Panel {
        visible: console.open
        width: parent.width
        height: 0.5 * parent.height
        opacity: 0.94

        PointerItem { anchors.fill: parent }
        ScrollView {
            id: view
            anchors { fill: parent; margins: Style.space; bottomMargin: entry.height + Style.space + Style.gap }
            clip: true
            horizontal: false
            onHeightChanged: showEnd()

            function end() {
                return Math.min(0, height - lines.height);
            }
            function showEnd() {
                lines.y = end();
            }
            // New lines wait while somebody reads what lies above the end.
            function showNews() {
                if (lines.y <= end() + 1)
                    lines.text = console.log;
            }

            Line {
                id: lines
                width: view.width
                textFormat: Text.RichText
                onHeightChanged: view.showEnd()
                onYChanged: view.showNews()
            }
        }
        Column {
            id: entry
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Style.space }
            spacing: Style.gap

            ScrollView {
                width: entry.width
                height: Math.min(commands.height, 2 * Style.touchHeight)
                clip: true
                horizontal: false

                Column {
                    id: commands
                    Repeater {
                        model: console.Suggest(command.text)
                        BaseButton {
                            width: entry.width
                            height: Math.max(0.5 * Style.touchHeight, suggestion.height + Style.gap)
                            onClicked: command.text = modelData.name + " "

                            Line {
                                id: suggestion
                                anchors.verticalCenter: parent.verticalCenter
                                width: entry.width
                                text: "<b>" + modelData.name + "</b>  " + modelData.description
                                    + (modelData.hint ? "  <i>(" + modelData.hint + ")</i>" : "")
                            }
                        }
                    }
                }
            }
            Row {
                spacing: Style.gap
                layoutDirection: Qt.LeftToRight
                Rectangle {
                    width: entry.width - run.width - fold.width - 2 * Style.gap
                    height: Style.touchHeight
                    radius: Style.radius
                    color: Style.well
                    TextInput {
                        id: command
                        anchors { fill: parent; margins: Style.space }
                        verticalAlignment: Text.AlignVCenter
                        clip: true
                        color: Style.text
                        font { family: Style.textFont; pixelSize: Style.smallSize }
                        onAccepted: console.send()
                    }
                }
                TextButton { id: run; colors: Style.greenPlate; text: "Run"; onClicked: console.send() }
                TextButton { id: fold; text: "▲"; onClicked: console.open = false }
            }
        }
    }
    TextButton {
        visible: !console.open
        width: Style.touchHeight
        opacity: 0.7
        text: ">_"
        onClicked: console.open = true
    }
}
