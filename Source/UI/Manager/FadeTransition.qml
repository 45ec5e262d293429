// Lets one menu show through the other.
MenuTransition {}
