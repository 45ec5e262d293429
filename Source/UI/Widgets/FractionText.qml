import QtQuick
import Olvex.UI

// "۳/۲۰", or a number alone.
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
