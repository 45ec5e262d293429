import Olvex.Screens

// A reward on the board of its level.
RewardBoard {
    width: parent?.width ?? 0
    greyed: parent?.isLocked ?? false
}
