import QtQuick
import Olvex.UI

// A drawing among the assets, as sharp as the screen is: `Drawing { file: "Ball"; width: 80 }`. Large ones appear
// when they are ready; nobody waits for them. What grows and shrinks changes its `scale`: each width is drawn anew.
Image {
    id: drawing

    property string file

    source: file ? "qrc:/Assets/Pictures/" + file + ".svg" : ""
    sourceSize.width: Math.ceil(width * Style.sharpness)
    height: implicitWidth > 0 ? width * implicitHeight / implicitWidth : 0
    asynchronous: true
}
