// Fades from one menu to the next.
MenuTransition {}
