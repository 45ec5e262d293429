import Olvex.UI

OfferPage { colors: Style.greenPlate }
