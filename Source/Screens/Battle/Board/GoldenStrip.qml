import Olvex.UI

// The background of a message across the whole screen.
Ribbon {
    tint: Qt.alpha(Style.dusk, 0.9)
    fade: 0.12
    lineFade: 0.5
    lineWidth: 2 * Style.hairline
}
