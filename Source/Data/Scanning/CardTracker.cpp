#include "Scanning/CardTracker.h"

#include "Scanning/QRCode.h"

#include <opencv2/imgproc.hpp>
#include <opencv2/video/tracking.hpp>

#include <cmath>

namespace OlvexApp {

using Points = std::vector<cv::Point2f>;

/// The width and height of the window in which a point of the card is looked for, in pixels.
static constexpr int Reach = 15;

struct CardTracker::Look
{
    /// Maps the card to this picture.
    QTransform Scale;
    cv::Mat Pixels;
    /// The points that can be recognised in other pictures.
    Points Marks;
};

/// OpenCV's coordinates begin in the middle of the first pixel, Qt's in its corner.
static const QTransform Middles = QTransform::fromTranslate(0.5, 0.5);

static cv::Matx33d ToMatrix(const QTransform& transform)
{
    const QTransform t = Middles * transform * Middles.inverted();
    return {t.m11(), t.m21(), t.m31(), t.m12(), t.m22(), t.m32(), t.m13(), t.m23(), t.m33()};
}

static QTransform FromMatrix(const cv::Matx33d& m)
{
    return Middles.inverted() *
           QTransform(m(0, 0), m(1, 0), m(2, 0), m(0, 1), m(1, 1), m(2, 1), m(0, 2), m(1, 2), m(2, 2)) *
           Middles;
}

/// Evens out brightness and contrast, which depend on the light that falls on the card.
static cv::Mat Even(const cv::Mat& grey)
{
    const cv::Size surroundings(grey.cols / 4, grey.cols / 4);
    cv::Mat light, contrast, even;
    grey.convertTo(even, CV_32F);
    cv::blur(even, light, surroundings, {-1, -1}, cv::BORDER_REPLICATE);
    even -= light;
    cv::blur(even.mul(even), contrast, surroundings, {-1, -1}, cv::BORDER_REPLICATE);
    cv::sqrt(contrast, contrast);
    cv::divide(even, contrast + 4, even);
    even.convertTo(even, CV_8U, 48, 128);
    return even;
}

/// Uses the picture's pixels without copying them, so it is valid only as long as the picture.
static cv::Mat PixelsOf(const QImage& picture, int type = CV_8U)
{
    return {picture.height(), picture.width(), type, const_cast<uchar*>(picture.constBits()),
            std::size_t(picture.bytesPerLine())};
}

QImage CardTracker::Grey(const QImage& picture)
{
    const QImage coloured = picture.convertToFormat(QImage::Format_RGBX8888);
    QImage grey(coloured.size(), QImage::Format_Grayscale8);
    if (grey.isNull()) return grey;
    cv::Mat pixels(grey.height(), grey.width(), CV_8U, grey.bits(), std::size_t(grey.bytesPerLine()));
    cv::cvtColor(PixelsOf(coloured, CV_8UC4), pixels, cv::COLOR_RGBA2GRAY);
    return grey;
}

/// Removes the perspective: the card as seen from straight above, if `fromFlat` is right.
static cv::Mat LayFlat(const cv::Mat& picture, const QTransform& fromFlat, cv::Size size)
{
    // If the card is larger in the picture than in the result, no pixels may be skipped: it is first made
    // several times as large, and then reduced.
    const QPointF corner = fromFlat.map(QPointF(0, 0));
    const QPointF other = fromFlat.map(QPointF(size.width, 0));
    // A side that ends at the horizon is endless, but the picture shows no more of it than its diagonal.
    const double length = std::min(std::hypot(picture.cols, picture.rows), QLineF(corner, other).length());
    const int detail = std::max(1, qRound(length / size.width));
    cv::Mat flat;
    cv::warpPerspective(picture, flat, ToMatrix(QTransform::fromScale(1. / detail, 1. / detail) * fromFlat),
                        size * detail, cv::INTER_LINEAR | cv::WARP_INVERSE_MAP, cv::BORDER_REPLICATE);
    if (detail > 1) cv::resize(flat, flat, size, 0, 0, cv::INTER_AREA);
    return Even(flat);
}

CardTracker::CardTracker(const QImage& grey, const QTransform& place, CardLayout layout)
    : m_Layout(std::move(layout))
{
    // Such small pictures take less time than other threads need to start.
    cv::setNumThreads(1);
    const QSizeF card = m_Layout.Size;
    for (const int width : {80, 200}) {
        Look look;
        const double scale = width / std::min(card.width(), card.height());
        look.Scale = QTransform::fromTranslate(card.width() / 2, card.height() / 2) *
                     QTransform::fromScale(scale, scale);
        look.Pixels = LayFlat(PixelsOf(grey), look.Scale.inverted() * place,
                              {qRound(card.width() * scale), qRound(card.height() * scale)});
        cv::goodFeaturesToTrack(look.Pixels, look.Marks, 100, 0.01, width / 24.);
        m_Looks.push_back(std::move(look));
    }
}

std::shared_ptr<const CardTracker> CardTracker::Learn(const QImage& back)
{
    // Of the shorter side, in centimetres.
    constexpr double width = 6.3;
    const std::optional<QRCode> code = QRCode::Read(back);
    if (!code) return nullptr;
    // The picture is transposed.
    const double scale = std::min(back.width(), back.height()) / width;
    const QTransform place(0, scale, scale, 0, back.width() / 2., back.height() / 2.);
    return std::make_shared<CardTracker>(
        back, place,
        CardLayout{QSizeF(back.size().transposed()) / scale, place.inverted().map(code->Corners)});
}

CardTracker::~CardTracker() = default;

static cv::Point2f Map(const cv::Matx33d& m, cv::Point2f point)
{
    const cv::Vec3d p = m * cv::Vec3d(point.x, point.y, 1);
    return {float(p[0] / p[2]), float(p[1] / p[2])};
}

/// Points of the learnt picture, and where the camera has seen them.
struct Sight
{
    Points Marks;
    Points Seen;

    std::size_t Size() const { return Marks.size(); }
    void Add(cv::Point2f mark, cv::Point2f seen)
    {
        Marks.push_back(mark);
        Seen.push_back(seen);
    }
};

/// The perspective transform from `Marks` to `Seen` that fits all points best, by the least squares.
static cv::Matx33d Fit(const Sight& sight)
{
    const int count = int(sight.Size());
    cv::Mat left(2 * count, 8, CV_64F), right(2 * count, 1, CV_64F);
    for (int i = 0; i < count; ++i) {
        const auto [x, y] = std::pair<double, double>(sight.Marks[i].x, sight.Marks[i].y);
        const auto [u, v] = std::pair<double, double>(sight.Seen[i].x, sight.Seen[i].y);
        const double rows[][8]{{x, y, 1, 0, 0, 0, -u * x, -u * y}, {0, 0, 0, x, y, 1, -v * x, -v * y}};
        std::copy_n(rows[0], 16, left.ptr<double>(2 * i));
        right.at<double>(2 * i) = u;
        right.at<double>(2 * i + 1) = v;
    }
    cv::Matx<double, 8, 1> m;
    cv::solve(left, right, m, cv::DECOMP_QR);
    return {m(0), m(1), m(2), m(3), m(4), m(5), m(6), m(7), 1};
}

/// The points that `move` carries to where they were seen.
static Sight Agreeing(const Sight& sight, const cv::Matx33d& move)
{
    constexpr double tolerance = 1;
    Sight agreeing;
    for (std::size_t i = 0; i < sight.Size(); ++i)
        if (cv::norm(Map(move, sight.Marks[i]) - sight.Seen[i]) <= tolerance)
            agreeing.Add(sight.Marks[i], sight.Seen[i]);
    return agreeing;
}

/// Some points are seen in a wrong place, such as those under a finger. So many transforms are tried, each
/// from four random points, and the one with which most points agree wins. None when too few agree.
static std::optional<cv::Matx33d> FindMove(const Sight& sight)
{
    constexpr std::size_t enough = 12;
    constexpr int tries = 60;
    if (sight.Size() < enough) return {};
    cv::RNG random;
    Sight best;
    for (int i = 0; i < tries; ++i) {
        std::array<cv::Point2f, 4> marks, seen;
        for (int corner = 0; corner < 4; ++corner) {
            const int any = random.uniform(0, int(sight.Size()));
            marks[corner] = sight.Marks[any];
            seen[corner] = sight.Seen[any];
        }
        Sight agreeing = Agreeing(sight, cv::getPerspectiveTransform(marks.data(), seen.data()));
        if (agreeing.Size() > best.Size()) best = std::move(agreeing);
    }
    if (best.Size() >= enough) best = Agreeing(sight, Fit(best));
    if (best.Size() < enough) return {};
    return Fit(best);
}

std::optional<QTransform> CardTracker::Find(const QImage& grey, const QTransform& guess) const
{
    const cv::Mat picture = PixelsOf(grey);
    QTransform place = guess;
    for (const Look& look : m_Looks) {
        if (look.Marks.empty()) return {};
        const QTransform fromFlat = look.Scale.inverted() * place;
        const cv::Mat flat = LayFlat(picture, fromFlat, look.Pixels.size());
        Points seen;
        std::vector<uchar> isSeen;
        cv::calcOpticalFlowPyrLK(look.Pixels, flat, look.Marks, seen, isSeen, cv::noArray(), {Reach, Reach},
                                 1);
        Sight sight;
        for (std::size_t i = 0; i < seen.size(); ++i)
            if (isSeen[i]) sight.Add(look.Marks[i], seen[i]);
        const auto move = FindMove(sight);
        if (!move) return {};
        place = look.Scale * FromMatrix(*move) * fromFlat;
    }
    return place;
}

}
