#include "FrameTick.h"
#include "Frames.h"
#include "PlayedGame.h"
#include "Scene.h"
#include "Tutorial/Overlay/TutorialUI.h"

#include <QPainter>
#include <QPainterPath>
#include <QQmlComponent>
#include <QQuickPaintedItem>

using namespace OlvexApp;

namespace {

/// The coach's things over home. A hole, an outline and an arrow go from one button to another all the time.
class Lesson
{
public:
    Lesson() : m_Overlay(TutorialUI::Open(OverlayFile))
    {
        QQmlComponent layout(qmlEngine(m_Overlay));
        layout.setData(R"(
            import QtQuick
            import Olvex.Screens
            Item {
                id: layout
                component Place: HighlightSetting {
                    id: place
                    property Item target
                    property Item other
                    unmasks: [place.target]
                    outlineItems: OutlineItem { target: place.target }
                    arrowItems: ArrowItem { start: place.other; end: place.target }
                }
                property list<HighlightSetting> places: [
                    Place { target: battle; other: chest },
                    Place { target: chest; other: battle }
                ]
                Item { id: battle; x: 200; y: 1450; width: 680; height: 216 }
                Item { id: chest; x: 40; y: 900; width: 180; height: 200 }
            }
        )",
                       {});
        m_Places = QQmlListReference(Instantiate(&layout, m_Overlay), "places");
        m_Mover.TurnOn();
    }
    ~Lesson() { Destroy(m_Overlay); }

    TutorialDimmer* Dimmer() const
    {
        return m_Overlay->Highlighter->property("dimmer").value<TutorialDimmer*>();
    }

private:
    static inline const QUrl OverlayFile{"qrc:/qt/qml/Olvex/Screens/TutorialUITemplate.qml"};

    void Move()
    {
        constexpr double morph = 0.25;
        if (Frames::Time() < m_Next) return;
        m_Next = Frames::Time() + morph;
        m_Overlay->Highlighter->UpdateHighlight(*static_cast<HighlightSetting*>(m_Places.at(++m_Turn % 2)));
    }

    TutorialUI* m_Overlay;
    QQmlListReference m_Places;
    double m_Next = 0;
    int m_Turn = 0;
    FrameTick m_Mover{FramePhase::Update, [this] { Move(); }};
};

/// The same darkness as one picture, painted anew for each frame.
class PaintedDimmer : public QQuickPaintedItem
{
public:
    explicit PaintedDimmer(TutorialDimmer* dimmer) : QQuickPaintedItem(dimmer->parentItem()), m_Dimmer(dimmer)
    {
        setSize(dimmer->size());
        m_Dimmer->setVisible(false);
        m_Painter.TurnOn();
    }

    void paint(QPainter* painter) override
    {
        QPainterPath dark;
        dark.addRect(boundingRect());
        for (const auto& hole : m_Dimmer->Holes()) {
            QPainterPath area;
            area.addRoundedRect(hole->Area, 36, 36);
            dark -= area;
        }
        painter->setRenderHint(QPainter::Antialiasing);
        painter->fillPath(dark, QColor(3, 8, 22, 180));
    }

private:
    TutorialDimmer* m_Dimmer;
    FrameTick m_Painter{FramePhase::Late, [this] {
                            m_Dimmer->setVisible(false);
                            update();
                        }};
};

}

static void LessonFrame(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    OpenHome(game);
    const Lesson lesson;
    MeasureFrames(state, game);
}
BENCHMARK(LessonFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(300);

static void PaintedLessonFrame(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    OpenHome(game);
    const Lesson lesson;
    const PaintedDimmer dimmer(lesson.Dimmer());
    MeasureFrames(state, game);
}
BENCHMARK(PaintedLessonFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(300);
