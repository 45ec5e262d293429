import Olvex.Core

// A text whose digits are Persian in every language of the game.
RtlText {
    farsi: true
}
