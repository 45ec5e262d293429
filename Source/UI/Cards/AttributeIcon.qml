import Olvex.UI

// The sign of a personal attribute, by its place among all of them.
CardIcon {
    property int attribute

    source: "qrc:/Assets/Pictures/Cards/pa-" + ["Control", "Speed", "Accuracy", "Power", "Leadership"][attribute] + ".svg"
}
