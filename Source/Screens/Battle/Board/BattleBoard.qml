import QtQuick
import Olvex.Core
import Olvex.Platform
import Olvex.Screens
import Olvex.UI

// The battle board: the pitch in perspective, both hands, and the displays around them. Vertical positions are
// fractions of the board's height, since the `World` always shows the same height.
BattleView {
    id: board

    ui: displays
    ground: ground
    selfHand: hand
    opponentHand: opponentHand
    cardInspect: inspect
    effects: effects
    recalledCard: Qt.resolvedUrl("RecalledCard.qml")

    WholeScreen {
        Rectangle {
            anchors.fill: parent
            gradient: Gradient {
                GradientStop { position: 0; color: Style.night }
                GradientStop { position: 0.5; color: Style.dusk }
                GradientStop { position: 1; color: "#07243f" }
            }
        }
    }

    component Standing: Drawing {
        id: standing

        readonly property Place spot: Place { within: pitchPlace }
        // How many units of the drawing are as long as one unit of the pitch.
        property real pixelsPerUnit: 8

        smooth: true
        mipmap: true
        transform: Projection { place: standing.spot; pixelsPerUnit: standing.pixelsPerUnit }
    }

    World {
        id: world
        objectName: "World"
        anchors.fill: parent

        Place {
            id: frame
            position: Qt.vector3d(0, 1.3, 0)
            angles: Qt.vector3d(35, 0, 0)
            size: 0.075
        }
        Place { id: pitchPlace; within: frame }
        Place { id: slots; within: pitchPlace }
        Place { id: ownGoal; within: pitchPlace; position: Qt.vector3d(0, -154, 0) }
        Place { id: opponentGoal; within: pitchPlace; position: Qt.vector3d(0, 154, 0) }
        Place { id: kickOff; within: slots }

        BattleGround {
            id: ground

            pitch: pitchPlace
            movableSlots: slots
            playSideLocations: [0, 35, -35, 55, -55].map(y => Qt.vector3d(0, y, 0))
            slotsLocations: [0, -35, 35, -55, 55].map(y => Qt.vector3d(0, y, 0))
            ownGoal: ownGoal
            opponentGoal: opponentGoal
            ball: ball
            cards: cards
            noInteractObject: cover

            Standing {
                file: "Battle/Stand"
                width: 1200
                pixelsPerUnit: 6
                spot { position: Qt.vector3d(0, 190, -24); angles: Qt.vector3d(-42, 0, 0) }
            }
            Standing {
                file: "Battle/Stand"
                width: 1200
                pixelsPerUnit: 6
                spot { position: Qt.vector3d(0, -202, 0) }
            }
            // The stands at both sides: seen only from far away, or on a tablet.
            Repeater {
                model: 4
                Standing {
                    readonly property int side: index % 2 ? 1 : -1
                    visible: frame.position.z > 0 || Style.screen.width > board.width
                    file: "Battle/Stand"
                    width: 1200
                    pixelsPerUnit: 6
                    spot {
                        position: Qt.vector3d(122 * side, index < 2 ? -97 : 97, -24)
                        angles: Qt.vector3d(0, 42 * side, -90 * side)
                    }
                }
            }
            Standing { file: "Battle/Pitch"; width: 1520 }
            Standing {
                file: "Battle/Goal"
                width: 736
                pixelsPerUnit: 16
                spot { position: Qt.vector3d(0, 152, -9); angles: Qt.vector3d(-70, 0, 0) }
            }
            Repeater {
                model: 14
                BattleSlotFace {
                    markLayer: cards
                    selfSide: index < 7
                    slotId: index % 7
                    spot.within: slots
                    spot.position: {
                        const place = index % 7;
                        const row = [18, 47, 76][Math.floor(place / 3)];
                        return Qt.vector3d(place === 6 ? 0 : 31 * (place % 3 - 1), index < 7 ? -row : row, 0);
                    }
                }
            }
            Item { id: cards }
            // The trail of a shot at goal.
            Sparks {
                visible: ball.hasTrail
                spot: ball.spot
                colors: [Style.goldLight, Style.text]
                count: 60
                size: 1.1
                speed: 0.3
                life: 0.4
                flow: 1
            }
            BallFace {
                id: ball
                spot.within: slots
                ballNullPosition: kickOff
            }
            Standing {
                file: "Battle/Goal"
                width: 736
                pixelsPerUnit: 16
                spot { position: Qt.vector3d(0, -152, -9); angles: Qt.vector3d(-70, 0, 0) }
            }
        }
        Item { id: effects }
        GoalCelebration { visible: ground.scoredGoal === goal; goal: opponentGoal; isOwn: true }
        GoalCelebration { visible: ground.scoredGoal === goal; goal: ownGoal }
        BattleOpponentHand {
            id: opponentHand
            // Between the name boards, however many cards it holds.
            spot { position: Qt.vector3d(0, 8.9, -3); angles: Qt.vector3d(0, 0, 180); size: 1.1 }
            fanArc: 16
            fanRadius: 5
            maxSpacing: 4.5
            cardBackTemplate: Qt.resolvedUrl("BattleCardBack.qml")
        }
        BattlePanel {
            id: displays
            objectName: "Displays"
            anchors.fill: parent
            announcer: banner.animator
            failedAbilityAnimator: failure.animator
        }
        BattlePlayerHand {
            id: hand
            spot { position: Qt.vector3d(0, -6.6, -3); size: 1.8 }
            // Up to three cards stand side by side, with all of their names.
            fanArc: 19
            fanRadius: 10
            maxSpacing: 6.3
        }
    }
    PointerItem {
        id: cover
        anchors.fill: parent
        visible: false
    }
    AnnouncerBanner {
        id: banner
        y: 0.4 * parent.height
        width: parent.width
        expectsGoal: displays.isShooting
        celebrates: ground.scoredGoal !== null
        isPlayersGoal: ground.scoredGoal === opponentGoal
    }
    FailureBanner {
        id: failure
        y: displays.noticeY
        width: parent.width
        text: displays.failedAbilityText
        isOwn: displays.isOwnFailure
    }
    BattleInspectPanel {
        id: inspect
        anchors.fill: parent
    }
}
