import QtQuick
import Olvex.Core
import Olvex.Screens
import Olvex.UI

// The search for players.
FriendsFindUI {
    id: find

    property Panel window

    searchField: field
    searchScroll: results
    found: list

    TextBox {
        id: field
        objectName: "SearchField"
        anchors { left: search.right; leftMargin: Style.gap; right: parent.right }
        TextTranslator { textId: "lbl_search_friends"; property: "placeholder" }
    }
    IconButton {
        id: search
        objectName: "SearchButton"
        interactable: !find.searching
        file: "Search"
        drawing.width: 0.6 * Style.iconSize
        onClicked: find.Refresh()
    }
    ScrollView {
        id: results
        anchors { left: parent.left; right: parent.right; top: field.bottom; topMargin: Style.space; bottom: parent.bottom }
        horizontal: false
        clip: true

        PlayerList {
            id: list
            width: results.width
            height: rows.height
            itemContent: rows
            scrollView: results
            rowTemplate: FriendFindRow {}

            Column { id: rows; width: parent.width }
        }
    }
    ListEdges { list: results; window: find.window }
    Notice {
        objectName: "Hint"
        anchors.fill: results
        visible: find.searching || list.count === 0
        file: "Search"
        TextTranslator { textId: find.searching ? "lbl_searching_friends" : find.hasAsked ? "lbl_friend_asked" : "lbl_no_player_found" }
    }
}
