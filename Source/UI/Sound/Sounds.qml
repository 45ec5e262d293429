pragma Singleton
import QtQuick
import Olvex.UI

// What the game's screens sound like: `BaseButton { sound: Sounds.click }`.
QtObject {
    readonly property Sound click: Sound { clips: ["Sounds/Click.ogg"]; volume: 0.6 }
    readonly property Sound swipe: Sound { clips: ["Sounds/Swipe.ogg"]; volume: 0.6 }
    readonly property Sound open: Sound { clips: ["Sounds/Open.ogg"]; volume: 0.6 }
    readonly property Sound close: Sound { clips: ["Sounds/Close.ogg"]; volume: 0.6 }
    readonly property Sound error: Sound { clips: ["Sounds/Error.ogg"]; volume: 0.7 }
    readonly property Sound success: Sound { clips: ["Sounds/Success.ogg"]; volume: 0.7 }
    readonly property Sound deckCard: Sound { clips: ["Sounds/DeckCard.ogg"]; volume: 0.6 }
    readonly property Sound deckComplete: Sound { clips: ["Sounds/DeckComplete.ogg"]; volume: 0.7 }
    readonly property Sound kickOff: Sound { clips: ["Sounds/KickOff.ogg"]; playMode: Sound.Once }
}
