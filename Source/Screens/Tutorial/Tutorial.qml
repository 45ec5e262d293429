import Olvex.Screens

// What newcomers learn, in this order.
TutorialManager {
    tutorialUITemplate: Qt.resolvedUrl("TutorialUITemplate.qml")
    scenarios: Qt.resolvedUrl("FirstMatch.qml")
    postTutorial: Qt.resolvedUrl("HomeLesson.qml")
}
