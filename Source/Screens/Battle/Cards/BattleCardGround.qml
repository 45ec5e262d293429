import QtQuick
import Olvex.Screens
import Olvex.UI

// A card on the pitch. Under the finger it is smaller than the slots, or it would hide where it may go.
BattleCard {
    id: card

    width: 240
    height: 280
    z: isLifted ? 1 : 0
    view: face
    transform: Projection { place: card.spot; pixelsPerUnit: 240 }

    LiftedCard {
        isLifted: card.isLifted
        GroundCardView { id: face }
    }
}
