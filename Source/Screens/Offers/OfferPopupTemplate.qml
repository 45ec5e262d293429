import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// Posters side by side, before a dark background.
OfferPopup {
    id: popup

    anchors.fill: parent
    openSound: Sounds.open
    closeSound: Sounds.close
    scrollView: pages
    dragEventTrigger: drags
    pageIndicatorRoot: indicators
    pageIndicatorTemplate: PageSelector {
        width: active.visible ? active.width : 22
        height: 22
        defaultPage: 0
        Dot { width: 22; color: Style.panelEdge }
        Dot { id: active; width: 56; color: Style.gold }
    }
    nextButton: next
    prevButton: previous

    component Dot: Rectangle {
        anchors.centerIn: parent
        height: 22
        radius: height / 2
    }
    component Turn: IconButton {
        anchors.verticalCenter: parent.verticalCenter
        file: "Collection/Arrow"
        plate { width: Style.iconSize; height: Style.iconSize; radius: Style.iconSize / 2 }
        drawing.width: 52
    }

    Shade {}
    ScrollView {
        id: pages
        anchors.fill: parent
        vertical: false
        glides: false
        // The posters are added here.
        Item {}
    }
    UIEventTrigger { id: drags; anchors.fill: parent; passesOn: true }
    Turn { id: previous; anchors { left: parent.left; leftMargin: 2 } }
    Turn { id: next; anchors { right: parent.right; rightMargin: 2 } drawing.rotation: 180 }
    Row {
        id: indicators
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.margin }
        spacing: Style.gap
    }
    CloseButton {
        anchors { horizontalCenterOffset: Style.space + Style.iconSize / 2; verticalCenterOffset: Style.margin + Style.iconSize / 2 }
        onClicked: popup.Close()
    }
    PopupEntrance { panel: pages }
}
