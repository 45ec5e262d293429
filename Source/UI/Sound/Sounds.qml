pragma Singleton
import QtQuick
import Olvex.UI

// What the game's screens sound like: `BaseButton { sound: Sounds.click }`.
QtObject {
    readonly property Sound click: Sound { clips: ["Sounds/Click.ogg"] }
    readonly property Sound swipe: Sound { clips: ["Sounds/Swipe.ogg"] }
    readonly property Sound open: Sound { clips: ["Sounds/Open.ogg"] }
    readonly property Sound close: Sound { clips: ["Sounds/Close.ogg"] }
    readonly property Sound error: Sound { clips: ["Sounds/Error.ogg"] }
    readonly property Sound success: Sound { clips: ["Sounds/Success.ogg"] }
    readonly property Sound deckCard: Sound { clips: ["Sounds/DeckCard.ogg"] }
    readonly property Sound deckComplete: Sound { clips: ["Sounds/DeckComplete.ogg"] }
    readonly property Sound clash: Sound { clips: ["Sounds/Clash.ogg"] }
    // `Once`, since several of the player's turns can begin in the same frame, when the tutorial's first match is
    // continued. Their sounds would add up.
    readonly property Sound turn: Sound { clips: ["Sounds/Turn.ogg"]; playMode: Sound.Once }
    readonly property Sound clock: Sound { clips: ["Sounds/Clock.ogg"] }
    readonly property Sound kickOff: Sound { clips: ["Sounds/KickOff.ogg"]; playMode: Sound.Once }
}
