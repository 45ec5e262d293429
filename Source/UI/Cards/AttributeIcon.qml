import Olvex.UI

// The icon of a personal attribute, by its index among all attributes.
CardIcon {
    property int attribute

    source: "qrc:/Assets/Pictures/Cards/pa-" + ["Control", "Speed", "Accuracy", "Power", "Leadership"][attribute] + ".svg"
}
