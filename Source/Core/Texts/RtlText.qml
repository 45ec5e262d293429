import QtQuick
import Olvex.Core

// A text as a player reads it: with Persian digits, unless `farsi` is off. Tags show as they are written, since players
// choose their names; a template whose text has tags of our own sets another `textFormat`.
EvenText {
    property alias farsi: digits.enabled
    readonly property alias originalText: digits.originalText

    textFormat: Text.PlainText

    PersianDigits {
        id: digits
    }
}
