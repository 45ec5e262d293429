import Olvex.UI

BoostEffect { color: Style.attackField.top }
