import Olvex.UI

// Which version of the game this is, for players who ask for help.
ShortText {
    farsi: false
    text: "VERSION  " + Qt.application.version
}
