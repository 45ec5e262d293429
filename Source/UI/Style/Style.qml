pragma Singleton
import QtQuick

// The look of the game: a stadium at night, lit by floodlights, with gold for what matters. Every template takes
// its colours, fonts and distances from here. Lengths are in the game's own units, of which a screen is 960 to 1080
// wide.
QtObject {
    id: style

    // The scene sets these. `sharpness` is the size of one of the game's units in Qt's units. Multiply each
    // `sourceSize` and `textureSize` by it: Qt itself then multiplies them by the screen's pixel ratio.
    // `pixelsPerUnit` is the size of one of the game's units in the screen's pixels, for sizes that Qt doesn't
    // multiply. `screen` is the whole screen, with the parts beside the game and under the phone's camera. What covers
    // its width is centred by its `x`: anchors may round, and leave a column of pixels free.
    property real sharpness: 1
    property real pixelsPerUnit: 1
    property size screen: Qt.size(1080, 1920)

    // Rays of light may have soft edges, so one picture serves them at every size. It is 500 pixels wide.
    readonly property int raysWidth: Math.round(500 * sharpness / pixelsPerUnit)

    // What lies behind everything.
    readonly property color night: "#040a1c"
    readonly property color dusk: "#0b2547"
    readonly property color haze: "#14506b"
    readonly property color vipDusk: "#1e0d3f"
    readonly property color vipHaze: "#64308f"
    // Darkens what is behind a popup.
    readonly property color shade: "#b4030816"

    // What things are made of.
    readonly property color panelTop: "#1d4474"
    readonly property color panelBottom: "#0b1f40"
    readonly property PlateColors panel: PlateColors { top: style.panelTop; bottom: style.panelBottom }
    readonly property color panelEdge: "#5a8fc4"
    readonly property color well: "#071630"
    readonly property color gold: "#ffcf4a"
    readonly property color goldLight: "#fff0b8"
    readonly property color bronze: "#d98a4e"
    readonly property color shadow: "#99000814"
    readonly property color danger: "#ff5a5f"
    readonly property color green: "#5be08c"
    readonly property color grass: "#17a35a"
    readonly property color rare: "#a57bff"
    readonly property color ice: "#9fe8ff"
    readonly property color gloss: "#38ffffff"

    // What is written.
    readonly property color text: "#f5f9ff"
    readonly property color quietText: "#a9c4e2"
    readonly property color faintText: "#829fc2"

    // The faces of buttons: gold for the one thing to do next, green for a yes, blue for the other ways, red for
    // what cannot be undone.
    readonly property PlateColors goldPlate: PlateColors { top: "#ffe27a"; bottom: "#f9a825"; lip: "#a85a0a"; text: "#4a2500" }
    readonly property PlateColors greenPlate: PlateColors { top: "#2fb065"; bottom: "#0f8447"; lip: "#0a5c3a"; text: "#ffffff" }
    readonly property PlateColors bluePlate: PlateColors { top: "#4f93e6"; bottom: "#2860b8"; lip: "#143a7a"; text: "#ffffff" }
    readonly property PlateColors redPlate: PlateColors { top: "#fb7364"; bottom: "#d42f40"; lip: "#86172e"; text: "#ffffff" }
    readonly property PlateColors greyPlate: PlateColors { top: "#7c8da6"; bottom: "#56657d"; lip: "#333f54"; text: "#e6ebf2" }

    // For each rarity of a card: the edge of its parts, and the light behind its footballer.
    readonly property var cardEdges: ["#8fa5c6", "#9a6cf5", "#eda52a"]
    readonly property list<PlateColors> cardFields: [
        PlateColors { top: "#5d87b8"; bottom: "#12233f" },
        PlateColors { top: "#8a5cf0"; bottom: "#1d0f45" },
        PlateColors { top: "#f2b32e"; bottom: "#4a1f06" }
    ]
    // Behind a footballer on the pitch: his side has the ball, or wants it.
    readonly property PlateColors attackField: PlateColors { top: "#ff7b5a"; bottom: "#6a1024" }
    readonly property PlateColors defenseField: PlateColors { top: "#4aa3ff"; bottom: "#0c2c6e" }
    // For the contests of the show and of the world cup: those that lie side by side have different colours.
    readonly property list<PlateColors> showFields: [
        PlateColors { top: "#d9468f"; bottom: "#6b1a5e"; lip: "#3d0d3a"; text: "#ffffff" },
        PlateColors { top: "#8f5cf0"; bottom: "#42208f"; lip: "#251052"; text: "#ffffff" },
        PlateColors { top: "#e37046"; bottom: "#96263f"; lip: "#571328"; text: "#ffffff" }
    ]
    readonly property list<PlateColors> worldCupFields: [
        PlateColors { top: "#299eaf"; bottom: "#12597f"; lip: "#0a3450"; text: "#ffffff" },
        PlateColors { top: "#2da375"; bottom: "#0f6a5f"; lip: "#083f3b"; text: "#ffffff" },
        PlateColors { top: "#5a8df2"; bottom: "#2a3fa0"; lip: "#16225e"; text: "#ffffff" }
    ]

    // Fonts: one for titles and buttons, and a plain one for running text.
    readonly property string titleFont: lalezar.name
    readonly property string textFont: vazirmatn.name
    readonly property FontLoader lalezar: FontLoader { source: "qrc:/Assets/Fonts/Lalezar_400Regular.ttf" }
    readonly property FontLoader vazirmatn: FontLoader { source: "qrc:/Assets/Fonts/Vazirmatn-UI-Medium.ttf" }

    readonly property int titleSize: 76
    readonly property int buttonSize: 60
    readonly property int textSize: 44
    readonly property int smallSize: 34
    readonly property real lineHeight: 1.25

    // Distances.
    readonly property int hairline: 3
    readonly property int gap: 16
    readonly property int space: 32
    readonly property int margin: 56
    readonly property int section: 96

    readonly property int radius: 36
    readonly property int largeRadius: 60

    // The height that a thumb needs to hit a button.
    readonly property int touchHeight: 132
    readonly property int iconSize: 104
    readonly property int badgeSize: 190

    // How much of a menu the bars cover at its top and bottom.
    readonly property int economyBarHeight: iconSize + 2 * gap
    readonly property int tabBarHeight: iconSize + 2 * space

    // Durations, in seconds.
    readonly property real quick: 0.18
    readonly property real calm: 0.36
}
