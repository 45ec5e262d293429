import QtQuick
import Olvex.UI

// The coach down to his belt, in one of his poses: `CoachPicture { pose: "Happy01"; width: 300 }`.
Item {
    id: coach

    property string pose: "Normal"

    height: width * 760 / 720

    Repeater {
        model: ["Body", "Head" + coach.pose, "Arms" + coach.pose]
        Drawing { width: coach.width; file: "Coach/" + modelData }
    }
}
