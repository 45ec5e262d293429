import QtQuick
import Olvex.UI

// Centred text of any length, such as the server's. What is higher than `room` scrolls, and never pushes a button off
// the screen:
//
//     LongText { width: parent.width; room: 0.5 * popup.height; window: panel; text: popup.news }
ScrollView {
    id: view

    property real room
    // Where the text goes on, it fades into the colour of this window.
    property Item window
    property alias text: words.text

    height: Math.min(words.height, room)
    clip: words.height > height
    horizontal: false
    data: ListEdges { z: 1; list: view; window: view.window }

    BodyText { id: words; width: view.width; horizontalAlignment: Text.AlignHCenter }
}
