import QtQuick
import Olvex.Screens
import Olvex.UI

// A card in the player's hand.
BattleCard {
    id: card

    width: 300
    height: 420
    z: isLifted ? 1 : 0
    view: face
    transform: Projection { place: card.spot; pixelsPerUnit: 300 }

    LiftedCard {
        isLifted: card.isLifted
        liftedScale: 0.72
        HandCardView { id: face }
    }
}
