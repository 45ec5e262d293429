import QtQuick
import Olvex.UI

// Stands in the world and faces the viewer. Its children lie around their place; 100 of their units are one of the world's.
Item {
    id: billboard

    property Place place

    transform: Projection { place: billboard.place; pixelsPerUnit: 100 * (billboard.place ? billboard.place.size : 1) }
}
