#include "PhysicalCards/AR/CameraSession.h"

#include "Cards/PrintedBack.h"
#include "Frames.h"
#include "InBackground.h"
#include "Scanning/CardTracker.h"
#include "Settings/Assets.h"

namespace OlvexApp {

std::shared_ptr<ARSession> ARSession::Current = std::make_shared<CameraSession>();

/// A larger picture would take longer, and show no more of a card.
static constexpr QSize PictureSize(1280, 720);
/// In seconds. A card that isn't found for so long is gone.
static constexpr double Patience = 0.5;

ARSession::EState CameraSession::State() const
{
    return Camera::Devices().empty() ? EState::Unsupported : EState::Ready;
}

/// Some devices have only one.
static QString CameraFacing(ARSession::EFacing facing)
{
    const std::vector<CameraDevice> devices = Camera::Devices();
    if (devices.empty()) return {};
    const auto found =
        std::ranges::find(devices, facing == ARSession::EFacing::User, &CameraDevice::IsFrontFacing);
    return (found == devices.end() ? devices.front() : *found).Name;
}

void CameraSession::Run(EFacing facing)
{
    Stop();
    m_Facing = facing;
    if (!m_Tracker) {
        const QImage commonBack = QImage::fromData(Assets::Read(QStringLiteral("Pictures/Viewer/back.jpg")));
        m_Tracker = std::make_shared<CardTracker>(commonBack);
    }
    if (const QString device = CameraFacing(facing); !device.isEmpty())
        m_Camera = Camera::Open(device, PictureSize);
}

void CameraSession::Stop()
{
    ++m_Run;
    m_Camera.reset();
    m_IsFollowing = false;
    m_Seen = {};
    m_Place.reset();
    m_EarlierPlace.reset();
}

QImage CameraSession::AcquireCameraImage()
{
    if (m_IsFollowing || !m_Camera || !m_Camera->IsNew()) return {};
    m_Picture = m_Camera->Examine();
    m_Grey = CardTracker::Grey(m_Picture);
    return m_Grey;
}

void CameraSession::Track(const QPolygonF& code)
{
    const std::vector<QTransform> guesses =
        m_Facing == EFacing::World ? Guesses(code) : std::vector<QTransform>();
    if (guesses.empty()) return Show({});
    m_IsFollowing = true;
    FireAndForget(Follow(guesses));
}

static QPolygonF CornersOf(const QRectF& area)
{
    return {{area.topLeft(), area.topRight(), area.bottomRight(), area.bottomLeft()}};
}

/// Where the card lies now, the best guess first.
std::vector<QTransform> CameraSession::Guesses(const QPolygonF& code) const
{
    std::vector<QTransform> guesses;
    if (QTransform place;
        code.size() == 4 && QTransform::quadToQuad(CornersOf(PrintedBack::Code), code, place))
        guesses.push_back(place);
    if (!m_Place) return guesses;

    // Expects the card to move on as before. If its code was read somewhere else, this is the last guess.
    QTransform moved = *m_Place;
    if (m_EarlierPlace) {
        const QPolygonF card = CornersOf({{0, 0}, PrintedBack::Size});
        const QPolygonF last = m_Place->map(card);
        const QPolygonF earlier = m_EarlierPlace->map(card);
        QPolygonF corners;
        for (int i = 0; i < 4; ++i) corners << 2 * last[i] - earlier[i];
        QTransform::quadToQuad(card, corners, moved);
    }
    const bool isThere =
        guesses.empty() ||
        moved.map(CornersOf(PrintedBack::Code)).boundingRect().intersects(code.boundingRect());
    guesses.insert(isThere ? guesses.begin() : guesses.end(), moved);
    return guesses;
}

Task<> CameraSession::Follow(std::vector<QTransform> guesses)
{
    const int run = m_Run;
    const auto find = [tracker = m_Tracker, grey = m_Grey, guesses] {
        std::optional<QTransform> place;
        for (std::size_t i = 0; i < guesses.size() && !place; ++i) place = tracker->Find(grey, guesses[i]);
        return place;
    };
    const std::optional<QTransform> place = co_await InBackground(find);
    if (run != m_Run) co_return;
    m_IsFollowing = false;
    Show(place);
}

void CameraSession::Show(const std::optional<QTransform>& place)
{
    m_Seen.Picture = m_Picture;
    if (place) {
        m_EarlierPlace = std::exchange(m_Place, place);
        m_FoundTime = Frames::Time();
        m_Seen.Card = CardPose::Of(*place, m_Picture.size());
        return;
    }
    // The next search begins where the card was last.
    m_EarlierPlace.reset();
    if (Frames::Time() - m_FoundTime < Patience) return;
    m_Place.reset();
    m_Seen.Card.reset();
}

}
