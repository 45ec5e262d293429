import Olvex.UI

OfferPage { colors: Style.bluePlate }
