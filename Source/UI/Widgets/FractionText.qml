import QtQuick
import Olvex.UI

// The text of a fraction, "۳/۲۰", or of a single number.
FractionUI {
    id: fraction

    property alias font: text.font
    property alias color: text.color
    property alias lineHeight: text.lineHeight

    implicitWidth: text.implicitWidth
    implicitHeight: text.implicitHeight

    TitleText {
        id: text
        text: fraction.numerator + (fraction.isFraction ? "/" + fraction.denominator : "")
    }
}
