import Olvex.UI

// Across the whole screen: what everybody has to read now.
Ribbon {
    tint: "#e60b2547"
    fade: 0.12
    lineFade: 0.5
    lineWidth: 2 * Style.hairline
}
