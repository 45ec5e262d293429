import Olvex.UI

OfferTile { colors: Style.greenPlate }
