import Olvex.Screens

// The premium cards of the first year: thick, with a golden edge, and all colours of the light on their foil.
PhysicalCard {
    thickness: 0.3
    paper: "#f0bd45"
    gloss: ["#90fff3c4", "#5affa0e0", "#0060e0ff"]
}
