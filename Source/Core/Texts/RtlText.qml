import QtQuick
import Olvex.Core

// A text as a player reads it: with Persian digits, unless `farsi` is off.
Text {
    property alias farsi: digits.enabled
    readonly property alias originalText: digits.originalText

    PersianDigits {
        id: digits
    }
}
