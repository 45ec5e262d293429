import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

LoginMenu {
    id: login

    // From 0 to 1: how far the footballer has come to his place, how far he has left it, and how visible
    // everything else is.
    property real arrival: 0
    property real departure: 0
    property real presence: 1

    anchors.fill: parent
    persistInMemory: false
    aboveLoginBackground: true
    showsBackground: false
    showsEconomyBar: false
    showsNavigationBar: false
    // Created while the player waits: as many cards and deck strips as the deck builder shows at first.
    parts: [
        ...Array(15).fill(Qt.resolvedUrl("LibraryCard.qml")),
        ...Array(20).fill(Qt.resolvedUrl("DeckStrip.qml"))
    ]
    loadingText: words
    loadingBar: loading
    downloadingAssetBundleBar: downloading
    downloadingAssetBundleSizeText: size
    runnerTransform: runner
    runnerMinPos: start
    runnerMaxPos: goal
    runnerOffsetWithBall: dribble.reach

    component Leave: AnimatorState {
        Move { target: login; property: "departure"; end: 0.7; easing.type: Easing.InQuad }
        Move { target: login; property: "presence"; from: 1; to: 0; end: Style.calm }
    }
    transitionAnimator: Animator {
        AnimatorState {
            Move { target: login; property: "arrival"; end: 0.9; easing.type: Easing.OutQuad }
        }
        Leave { trigger: "Exit" }
        Leave { trigger: "Exit_Left" }
        Leave { trigger: "Exit_Right" }
    }

    // A picture with a text below.
    component Sign: Item {
        id: sign
        property string picture
        property string textId
        anchors.fill: parent
        Drawing { id: cup; anchors { horizontalCenter: parent.horizontalCenter; top: parent.top } width: 150; file: sign.picture }
        RtlText {
            anchors { horizontalCenter: parent.horizontalCenter; top: cup.bottom; topMargin: Style.gap }
            color: Style.text
            style: Text.Outline
            styleColor: Style.night
            font { family: Style.titleFont; pixelSize: Style.textSize }
            TextTranslator { textId: sign.textId }
        }
    }
    OlvexShowLoadingLogo {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 0.41 * parent.height }
        width: parent.width
        height: 250
        opacity: login.arrival * login.presence
        olvexShowContent: showSign
        normalContent: cupSign
        Sign { id: showSign; picture: "Rewards/OlvexShowSeasonalScore"; textId: "lbl_loading_show" }
        Sign { id: cupSign; picture: "Economy/Trophy"; textId: "lbl_loading_cup" }
    }

    // The footballer waits at the right end of the bar until its edge comes by, and goes with it to the other
    // end.
    Item { id: start; x: parent.width - 170 }
    Item { id: goal; x: loading.x + dribble.reach }
    Item { id: runner }

    ProgressBar {
        id: loading
        anchors { bottom: words.top; bottomMargin: Style.space; horizontalCenter: parent.horizontalCenter }
        width: parent.width - 2 * Style.margin
        visible: opacity > 0
        opacity: login.arrival * login.presence * (1 - downloading.presence)
    }
    // Takes the place of the full loading bar.
    ProgressBar {
        id: downloading

        property real presence: 0

        anchors.fill: loading
        colors: Style.greenPlate
        visible: false
        opacity: presence * login.presence

        Animator {
            AnimatorState {
                Move { target: downloading; property: "presence"; end: Style.calm }
            }
        }
    }
    TitleText {
        id: words
        anchors { bottom: parent.bottom; bottomMargin: Style.section; horizontalCenter: parent.horizontalCenter }
        width: parent.width - 2 * Style.gap
        opacity: login.presence
        color: Style.text
        font.pixelSize: Style.textSize
    }
    ShortText {
        id: size
        anchors { top: words.bottom; topMargin: 2 * Style.hairline; horizontalCenter: parent.horizontalCenter }
        visible: false
        opacity: login.presence
        color: Style.quietText
        font.pixelSize: Style.smallSize
    }

    WholeScreen {
        Dribble {
            id: dribble

            // Screens are wider than the game, and he comes and goes past their edges.
            readonly property real edge: (parent.width - login.width) / 2
            readonly property real outside: 260

            function between(there, here, share) { return there + (here - there) * share }

            width: parent.width
            y: parent.height - login.height + loading.y - Style.space
            place: between(between(width + outside, edge + runner.x, login.arrival), -outside, login.departure)
            kickOff: Qt.point(parent.width / 2, words.y - loading.y)
            turf: login.presence
            arrival: Math.max(login.arrival, login.departure)
        }
    }
}
