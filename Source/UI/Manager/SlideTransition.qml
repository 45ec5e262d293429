// Moves menus like pictures on one long strip.
MenuTransition {
    distance: 1
}
