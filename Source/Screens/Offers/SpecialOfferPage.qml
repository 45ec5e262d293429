import Olvex.UI

OfferPage { colors: Style.goldPlate }
