import Olvex.UI

OfferTile { colors: Style.bluePlate }
