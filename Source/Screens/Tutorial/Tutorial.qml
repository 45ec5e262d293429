import Olvex.Screens

// What newcomers learn, in this order.
TutorialManager {
    tutorialUITemplate: Qt.resolvedUrl("TutorialUITemplate.qml")
    scenarios: [Qt.resolvedUrl("FirstMatch.qml"), Qt.resolvedUrl("TeamLesson.qml")]
    postTutorial: Qt.resolvedUrl("HomeLesson.qml")
    showSkipOffers: true
}
