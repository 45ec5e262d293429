import Olvex.UI

OfferTile { colors: Style.goldPlate }
