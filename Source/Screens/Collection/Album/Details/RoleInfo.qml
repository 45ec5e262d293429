import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The name, the club, and three scores as bars and as a chart. A card without scores shows its description instead.
UICardDetailView {
    id: info

    readonly property bool hasScores: scores.length > 0
    readonly property var tints: [Style.danger, Style.ice, Style.gold]
    // The height for the scores, between the name and the `facts` about a coach.
    readonly property real room: height - crest.height - Style.gap - (facts.visible ? facts.height : 0)

    function scoreAt(index) { return hasScores ? scores[index] : 0 }

    component Fact: Column {
        id: fact
        property string textId
        property alias text: value.text
        width: facts.width / 3
        visible: text
        ShortText {
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            color: Style.quietText
            font.pixelSize: 30
            TextTranslator { textId: fact.textId }
        }
        RtlText {
            id: value
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 24
            color: Style.text
            font { family: Style.titleFont; pixelSize: 42 }
        }
    }

    PictureSlot {
        id: crest
        anchors { right: parent.right; top: parent.top }
        width: 130
        height: 130
        fillMode: Image.PreserveAspectFit
        address: info.club
        fallback: "Cards/gn-PA"
    }
    PictureSlot {
        id: flag
        anchors { right: crest.left; rightMargin: Style.gap; verticalCenter: crest.verticalCenter }
        width: 84
        height: 0.66 * width
        radius: 8
        fillMode: Image.PreserveAspectFit
        address: info.flag
        fallback: "Cards/gn-PA"
    }
    TitleText {
        id: title
        anchors { left: score.visible ? score.right : parent.left; right: flag.left; margins: Style.gap; verticalCenter: crest.verticalCenter; verticalCenterOffset: info.post ? -24 : 0 }
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: Style.smallSize
        wrapMode: Text.NoWrap
        text: info.name
        font.pixelSize: 56
        ThemableText { key: "Title" }
    }
    RtlText {
        anchors { horizontalCenter: title.horizontalCenter; top: title.bottom; topMargin: 4 }
        visible: text
        text: info.post
        color: Style.quietText
        font { family: Style.titleFont; pixelSize: 34 }
    }
    // The overall score
    Rectangle {
        id: score
        anchors { left: parent.left; leftMargin: Style.section; verticalCenter: crest.verticalCenter }
        width: 112
        height: 112
        radius: 56
        visible: info.hasScores
        color: Style.well
        border { width: 6; color: Style.gold }
        RtlText {
            anchors.centerIn: parent
            text: info.overall
            color: Style.text
            font { family: Style.titleFont; pixelSize: 62 }
        }
    }

    Item {
        id: chart

        readonly property real reach: 0.56 * info.room
        readonly property point middle: Qt.point(width / 2, reach + Style.gap)

        anchors { top: crest.bottom; topMargin: Style.gap }
        width: 1.8 * reach
        height: info.room
        visible: info.hasScores

        Picture {
            id: web
            x: chart.middle.x - width / 2
            y: chart.middle.y - height / 2
            width: 2 * chart.reach
            height: width
            sourceSize.width: 360 * Style.sharpness
            asynchronous: true
            source: "qrc:/Assets/Pictures/Album/Web.svg"
            color: Style.panelEdge
        }
        RadarChart {
            anchors.fill: web
            textureSize: Qt.size(width * Style.sharpness, height * Style.sharpness)
            startAngle: 90
            values: info.scores.map(score => score / 100)
            color: Style.gold
            fillAreaAlpha: 0.45
            lineThickness: 4
        }
        Repeater {
            model: info.tints
            Rectangle {
                readonly property real angle: (90 + 120 * index) * Math.PI / 180
                readonly property real way: chart.reach * Math.min(1, info.scoreAt(index) / 100)
                x: chart.middle.x + way * Math.cos(angle) - width / 2
                y: chart.middle.y - way * Math.sin(angle) - height / 2
                width: 20
                height: 20
                radius: 10
                color: modelData
                border { width: 3; color: Style.night }
            }
        }
    }
    Repeater {
        model: info.tints
        Item {
            readonly property int score: info.scoreAt(index)
            anchors { left: chart.right; leftMargin: Style.space; right: info.right }
            y: chart.y + index * height
            height: info.room / 3
            visible: info.hasScores

            RtlText {
                id: name
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                width: 170
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: 24
                color: modelData
                font { family: Style.titleFont; pixelSize: 40 }
                TextTranslator { textId: info.hasScores ? info.attributes[index] : "" }
            }
            SlimBar {
                anchors { left: number.right; right: name.left; margins: Style.gap; verticalCenter: parent.verticalCenter }
                value: score / 100
                tint: modelData
            }
            RtlText {
                id: number
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                width: 70
                horizontalAlignment: Text.AlignHCenter
                verticalAlignment: Text.AlignTop
                text: score
                color: Style.text
                font { family: Style.titleFont; pixelSize: 40 }
            }
        }
    }
    Row {
        id: facts
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; bottomMargin: -Style.gap }
        layoutDirection: Qt.RightToLeft
        visible: info.tactic
        Fact { textId: "lbl_tactic"; text: info.tactic }
        Fact { textId: "lbl_ability"; text: info.ability }
        Fact { textId: "lbl_formation"; text: info.formation }
    }
    LongText {
        y: crest.height + (room - height) / 2
        width: parent.width
        room: parent.height - crest.height
        visible: !info.hasScores
        window: info
        text: info.description
    }
}
