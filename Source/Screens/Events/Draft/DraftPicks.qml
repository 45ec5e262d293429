import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The current choice of a draft, and a summary of the deck so far.
DraftingArea {
    id: area

    readonly property real optionWidth: (width - 2 * Style.gap) / 3

    anchors.fill: parent
    deckDraftState: pages
    singleCardOptions: [firstCard, secondCard, thirdCard]
    bucketOptions: [firstBucket, secondBucket, thirdBucket]
    inProgressAnimationHandler: cover.progress

    function placeOf(index) { return (2 - index) * (optionWidth + Style.gap); }
    function options() { return [firstCard, secondCard, thirdCard, firstBucket, secondBucket, thirdBucket]; }

    onTaken: option => {
        for (const other of options()) {
            if (!other.visible) continue;
            const way = summary.mapToItem(other, summary.width / 2, summary.height / 2);
            other.motion.target = Qt.point(way.x - other.width / 2, way.y - other.height / 2);
            other.motion.leave(other === option);
        }
    }
    onDealt: { for (const option of options()) option.motion.deal(); }

    TitleText {
        id: title
        width: parent.width
        visible: !area.loading
        text: area.header
        font.pixelSize: 58
    }
    // The progress of the draft.
    Row {
        id: progress
        anchors { horizontalCenter: parent.horizontalCenter; top: title.bottom }
        visible: !area.loading
        height: 56
        layoutDirection: Qt.RightToLeft
        spacing: Style.gap
        ShortText {
            anchors.verticalCenter: parent.verticalCenter
            rightPadding: Style.gap
            text: area.title
            color: Style.quietText
            font.pixelSize: Style.smallSize
        }
        Repeater {
            model: 10
            Rectangle {
                required property int index
                y: (progress.height - height) / 2
                width: index + 1 === area.step ? 56 : 24
                height: 24
                radius: 12
                color: index < area.step ? Style.gold : Style.well
                border { width: Style.hairline; color: index < area.step ? Style.goldLight : Style.panelEdge }
            }
        }
    }
    PageSelector {
        id: pages
        anchors { top: progress.bottom; topMargin: Style.gap; bottom: summary.top; bottomMargin: Style.gap }
        width: parent.width

        Item {
            objectName: "Loading"
            width: pages.width
            height: pages.height
            WaitingBall { visible: area.loading; anchors { bottom: parent.verticalCenter; bottomMargin: -height / 2 } }
        }
        // One card above two.
        Item {
            id: singles
            objectName: "SingleCard"
            width: pages.width
            height: pages.height
            readonly property real availableHeight: take.y - Style.space
            readonly property real cardWidth: Math.min((width - Style.margin) / 2, (availableHeight - Style.margin) / 2.8)
            readonly property real upper: (availableHeight - 2.8 * cardWidth - Style.margin) / 2
            readonly property real lower: upper + 1.4 * cardWidth + Style.margin
            readonly property real shift: (cardWidth + Style.margin) / 2
            readonly property Item lifted: [firstCard, secondCard, thirdCard].find(card => card.lifted && !card.motion.leaves) || null
            Rays {
                x: singles.lifted ? singles.lifted.x + (singles.cardWidth - width) / 2 : 0
                y: singles.lifted ? singles.lifted.y + (singles.lifted.height - height) / 2 : 0
                width: 2 * singles.cardWidth
                visible: singles.lifted !== null
            }
            DraftSingleCard { id: firstCard; place: 0; width: singles.cardWidth; x: (singles.width - width) / 2; y: singles.upper }
            DraftSingleCard { id: secondCard; place: 1; width: singles.cardWidth; x: firstCard.x + singles.shift; y: singles.lower }
            DraftSingleCard { id: thirdCard; place: 2; width: singles.cardWidth; x: firstCard.x - singles.shift; y: singles.lower }
            TextButton {
                id: take
                objectName: "Take"
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                visible: singles.lifted !== null
                colors: Style.goldPlate
                onClicked: singles.lifted.Select()
                TextTranslator { textId: "lbl_draft_take" }
            }
        }
        Item {
            objectName: "CardBucket"
            width: pages.width
            height: pages.height
            DraftBucket { id: firstBucket; place: 0; availableHeight: pages.height; x: area.placeOf(0); width: area.optionWidth; anchors.verticalCenter: parent.verticalCenter }
            DraftBucket { id: secondBucket; place: 1; availableHeight: pages.height; x: area.placeOf(1); width: area.optionWidth; anchors.verticalCenter: parent.verticalCenter }
            DraftBucket { id: thirdBucket; place: 2; availableHeight: pages.height; x: area.placeOf(2); width: area.optionWidth; anchors.verticalCenter: parent.verticalCenter }
        }
    }
    DraftDeckSummary {
        id: summary
        anchors.bottom: parent.bottom
        width: parent.width
        visible: !area.loading
        drafting: area
        onClicked: area.OpenDeck()
    }
    WaitingCover { id: cover; anchors.fill: parent }
}
