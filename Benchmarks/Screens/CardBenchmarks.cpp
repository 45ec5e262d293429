/*
 * Measures how cards are found in camera pictures, and what that costs a frame. FindCard and
 * FindCardByCorrelation run two methods over the same synthetic shots through FindCards, which
 * also works out how far each result is from the known place. ViewerFrame and CameraFrame play
 * such shots through a CameraRoll, with and without the AR viewer, so their difference is the cost
 * of the viewer.
 */
#include "Camera/SensorPicture.h"
#include "CameraRoll.h"
#include "CardShot.h"
#include "PhysicalCards/AR/ARRoot.h"
#include "PlayedGame.h"
#include "Scanning/CardTracker.h"
#include "Scene.h"
#include "SceneSearch.h"

#include <QQmlComponent>

#include <opencv2/video/tracking.hpp>

using namespace OlvexApp;

/// A card in a calm hand, 30 pictures a second.
static CardShot ShotAt(int picture)
{
    // Picture 15 is half a second in: the middle is at about (0.75, 1, 23.4), and the second angle
    // is about 3.8.
    const float time = float(picture) / 30;
    return {.Middle = {std::sin(1.7f * time), 1, 20 + 4 * std::sin(2 * time)},
            .Angles = {-20, 8 * std::sin(time), 5}};
}

// Fetches the back of the first player card that the user has. The image is null if there is none.
static QImage CardBack(PlayedGame& game)
{
    for (const auto& [code, card] : UserProfile::Current()->Cards())
        if (const auto* const player = dynamic_cast<const PlayerCard*>(card.get()))
            return QImage::fromData(
                game.Server.Send("GET", "/media/" + player->PhysicalBackImageAddr()).Body);
    return {};
}

/// In centimetres.
static constexpr QRectF Whole(-3.15, -4.41, 6.3, 8.82);
// A polygon made from a rectangle repeats its first point at the end. quadToQuad takes exactly
// four, so the fifth is dropped.
static QPolygonF CardCorners() { return QPolygonF(Whole).first(4); }

/// Maps the card's coordinates into the camera's picture, which is transposed.
static QTransform PlaceIn(const CardShot& shot)
{
    QTransform place;
    QTransform::quadToQuad(CardCorners(), shot.Corners(), place);
    // Qt applies the left factor first. The second swaps x and y, so a corner at (3, 7) of the
    // shot comes to (7, 3).
    return place * QTransform(0, 1, 1, 0, 0, 0);
}

/// Measures the function that `learn` makes from the card's back, on pictures of the moving card. It gets the
/// card's place in the previous picture as a guess.
template <class Learn>
static void FindCards(benchmark::State& state, Learn learn)
{
    // All pictures are taken and turned grey before the loop, so the measured time holds the
    // search alone.
    PlayedGame& game = PlayedGame::Get();
    OpenHome(game);
    const QImage back = CardBack(game);
    const auto find = learn(back);
    constexpr int count = 30;
    std::vector<QImage> pictures;
    for (int i = 0; i < count; ++i) {
        const QImage seen = ShotAt(i).Take(back);
        // The same transposition as in PlaceIn. Both must agree, or the results couldn't be
        // compared with the real places.
        pictures.push_back(CardTracker::Grey(seen.transformed(QTransform(0, 1, 1, 0, 0, 0))));
    }
    // Starts at 1 because each search takes the place in the picture before as its guess.
    int next = 1;
    double off = 0;
    for (auto _ : state) {
        const QTransform found = find(pictures[next], PlaceIn(ShotAt(next - 1)));
        // The check of the result isn't part of the search, so the clock stands still for it.
        state.PauseTiming();
        const QTransform real = PlaceIn(ShotAt(next));
        // Adds the mean distance of the four corners, in pixels of the camera's picture.
        for (const QPointF corner : CardCorners())
            off += QLineF(found.map(corner), real.map(corner)).length() / 4;
        // Goes from 1 to 29 and back to 1, never to 0: 28 is followed by 29, and 29 % 29 + 1 is 1.
        next = next % (count - 1) + 1;
        state.ResumeTiming();
    }
    state.counters["pixels off"] = off / double(state.iterations());
}

static void FindCard(benchmark::State& state)
{
    FindCards(state, [](const QImage& back) {
        return [tracker = CardTracker::Learn(CardTracker::Grey(SensorPicture(back)))](
                   const QImage& picture, const QTransform& guess) {
            // A card that isn't found counts as the identity, whose corners lie near the picture's
            // origin. So a miss shows as a large error, and doesn't stop the run.
            return tracker->Find(picture, guess).value_or(QTransform());
        };
    });
}
// 290 searches are ten rounds of the 29 pictures that have a predecessor.
BENCHMARK(FindCard)->Unit(benchmark::kMillisecond)->Iterations(290);

// Copies no pixels, so the image must outlive the matrix. The length of a line is passed because
// QImage may pad its lines.
static cv::Mat PixelsOf(const QImage& grey)
{
    return {grey.height(), grey.width(), CV_8U, const_cast<uchar*>(grey.constBits()),
            std::size_t(grey.bytesPerLine())};
}

/// OpenCV's own way to align one picture with another.
static void FindCardByCorrelation(benchmark::State& state)
{
    constexpr int width = 200;
    // From centimetres to pixels of the reduced back: x from -3.15 to 3.15 becomes 0 to 200, and
    // the height of 8.82 becomes 280.
    const QTransform scale = QTransform::fromTranslate(-Whole.x(), -Whole.y()) *
                             QTransform::fromScale(width / Whole.width(), width / Whole.width());
    const auto align = [=](const QImage& back, const QImage& picture, const QTransform& guess) {
        // Leads from the reduced back to centimetres, and on to the camera's picture, as
        // findTransformECC expects its start.
        const QTransform t = scale.inverted() * guess;
        // Qt multiplies row vectors and OpenCV column vectors, so the matrix is transposed on the
        // way in and again on the way out.
        cv::Mat warp = (cv::Mat_<float>(3, 3) << t.m11(), t.m21(), t.m31(), t.m12(), t.m22(), t.m32(),
                        t.m13(), t.m23(), t.m33());
        // A homography is fixed up to a factor. This makes its last element 1.
        warp /= warp.at<float>(2, 2);
        // Stops after 50 steps, or sooner when a step improves the correlation by less than 0.001.
        const cv::TermCriteria enough(cv::TermCriteria::COUNT | cv::TermCriteria::EPS, 50, 0.001);
        try {
            cv::findTransformECC(PixelsOf(back), PixelsOf(picture), warp, cv::MOTION_HOMOGRAPHY, enough,
                                 cv::noArray(), 5);
        } catch (const cv::Exception&) {
            // OpenCV throws when the alignment doesn't converge. Then the guess stands as the
            // result, and its error counts.
            return guess;
        }
        const auto m = [&](int row, int column) { return double(warp.at<float>(row, column)); };
        // With the scale in front, the result takes centimetres again, as FindCards needs to
        // compare corners.
        return scale *
               QTransform(m(0, 0), m(1, 0), m(2, 0), m(0, 1), m(1, 1), m(2, 1), m(0, 2), m(1, 2), m(2, 2));
    };
    FindCards(state, [align](const QImage& back) {
        const QImage small = CardTracker::Grey(back.scaledToWidth(width, Qt::SmoothTransformation));
        // The bound function keeps its own handle on the reduced picture, so it stays valid after
        // this returns.
        return std::bind_front(align, small);
    });
}
BENCHMARK(FindCardByCorrelation)->Unit(benchmark::kMillisecond)->Iterations(58);

static void HoldCard(PlayedGame& game, CameraRoll& camera)
{
    const QImage back = CardBack(game);
    for (int i = 0; i < 30; ++i) camera.Add(ShotAt(i).Take(back));
}

/// What the main thread does for a frame while a card is alive in the viewer.
static void ViewerFrame(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    OpenHome(game);
    CameraRoll camera;
    HoldCard(game, camera);
    ARRoot::Open();
    // The instance may not exist yet in the first frames, so it is tested before the card.
    game.DrawUntil([] { return ARRoot::Instance() && ARRoot::Instance()->LastScannedCard(); });
    for (int i = 0; i < 120; ++i) game.DrawFrame();
    MeasureFrames(state, game);
    ARRoot::Instance()->CloseAR();
    // The viewer has to be gone before the camera roll is destroyed and another benchmark starts.
    game.DrawUntil([] { return !ARRoot::Instance()->IsActive(); });
}
BENCHMARK(ViewerFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(300);

/// For comparison: shows the same pictures, but doesn't look for cards in them.
static void CameraFrame(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    OpenHome(game);
    CameraRoll roll;
    HoldCard(game, roll);
    const std::shared_ptr<Camera> camera = Camera::Open(Camera::Devices().front().Name, {1280, 720});
    QQuickItem* const viewer = FindByName(game.Manager, u"Viewer");
    QQmlComponent view(qmlEngine(game.Manager));
    view.setData("import Olvex.UI\nCameraView { width: parent ? parent.width : 0; height: implicitHeight }",
                 {});
    CameraView* const shown = Instantiate<CameraView>(&view, viewer);
    shown->Show(camera);
    // Stands in for the viewer, which isn't open here: each new picture is examined once a frame
    // is shown. The connection shares ownership of the camera, and gives it up when it is cut.
    const auto playing = QObject::connect(shown->window(), &QQuickWindow::frameSwapped, [camera] {
        if (camera->IsNew()) camera->Examine();
    });
    for (int i = 0; i < 60; ++i) game.DrawFrame();
    MeasureFrames(state, game);
    QObject::disconnect(playing);
    Destroy(shown);
}
BENCHMARK(CameraFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(300);
