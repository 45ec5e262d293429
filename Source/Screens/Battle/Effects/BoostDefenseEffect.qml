import Olvex.UI

BoostEffect { color: Style.defenseField.top }
