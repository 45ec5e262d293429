#include "PhysicalCards/AR/CameraSession.h"

#include "Camera/SensorPicture.h"
#include "Frames.h"
#include "InBackground.h"
#include "Resources/ResourceManager.h"
#include "Scanning/CardTracker.h"
#include "Sprite.h"

namespace OlvexApp {

std::shared_ptr<ARSession> ARSession::Current = std::make_shared<CameraSession>();

/// A larger picture would take longer, and show no more of a card.
static constexpr QSize PictureSize(1280, 720);
/// In seconds. A card that isn't found for so long is gone.
static constexpr double Patience = 0.5;
/// In seconds. While the picture of a card's back loads, the card stays hidden, but not longer than this.
/// Otherwise it would first be shown in the wrong place.
static constexpr double LongestLoading = 1;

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

void CameraSession::Learn(const QString& back)
{
    m_LoadingEnd = Frames::RealTime() + LongestLoading;
    Follow(nullptr);
    if (m_BackPicture) m_BackPicture->Unload();
    // Called again if the connection was lost, and the picture is loaded later.
    const auto learn = [this](const Resource<Sprite>& picture) {
        FireAndForget(LearnFrom(picture.Addr(), picture.Object()));
    };
    m_BackPicture = ResourceManager::Instance()->Load<Sprite>(back, {this, learn});
}

Task<> CameraSession::LearnFrom(QString address, std::shared_ptr<const Sprite> picture)
{
    const auto learn = [picture] {
        return picture ? CardTracker::Learn(CardTracker::Grey(SensorPicture(picture->Pixels))) : nullptr;
    };
    const auto back = co_await InBackground(learn);
    if (!m_BackPicture || address != m_BackPicture->Addr()) co_return;
    m_LoadingEnd = 0;
    if (picture) std::exchange(m_BackPicture, nullptr)->Unload();
    if (back) Follow(back);
}

/// Forgets where the card was: its middle may be somewhere else than expected until now.
void CameraSession::Follow(std::shared_ptr<const CardTracker> back)
{
    m_Back = std::move(back);
    m_Sight.reset();
    m_Place.reset();
    m_EarlierPlace.reset();
}

static QPolygonF CornersOf(QSizeF size)
{
    const double x = size.width() / 2;
    const double y = size.height() / 2;
    return {{{-x, -y}, {x, -y}, {x, y}, {-x, y}}};
}

/// Until the back is known, nobody knows where on the card the code lies. So the code takes the place of the
/// card, with a margin. Its size is a guess: a third of a card's width.
static const CardLayout& UnknownCard()
{
    static const CardLayout layout{{3, 3}, CornersOf({2.1, 2.1})};
    return layout;
}

const CardLayout& CameraSession::Layout() const { return m_Back ? m_Back->Layout() : UnknownCard(); }

void CameraSession::Track(const QPolygonF& code)
{
    std::optional<QTransform> byCode;
    // The corners of a badly read code may all be in one place.
    if (QTransform place;
        code.size() == 4 && QTransform::quadToQuad(Layout().Code, code, place) && place.isInvertible())
        byCode = place;
    const bool isLoading = Frames::RealTime() < m_LoadingEnd;
    if (m_Facing != EFacing::World || isLoading || !(byCode || m_Place)) return Show({});
    m_IsFollowing = true;
    FireAndForget(Search(byCode));
}

/// Where the card lies now, the best guess first.
std::vector<QTransform> CameraSession::Guesses(const std::optional<QTransform>& byCode) const
{
    std::vector<QTransform> guesses;
    if (byCode) guesses.push_back(*byCode);
    if (!m_Place) return guesses;

    // Expects the card to move on as before. If its code was read somewhere else, this is the last guess.
    QTransform moved = *m_Place;
    if (m_EarlierPlace) {
        const QPolygonF card = CornersOf(Layout().Size);
        QPolygonF corners;
        for (const QPointF& corner : card) corners << 2 * m_Place->map(corner) - m_EarlierPlace->map(corner);
        QTransform::quadToQuad(card, corners, moved);
    }
    const QPolygonF& code = Layout().Code;
    const bool isThere =
        !byCode || moved.map(code).boundingRect().intersects(byCode->map(code).boundingRect());
    guesses.insert(isThere ? guesses.begin() : guesses.end(), moved);
    return guesses;
}

/// If the card isn't found, but its code was read, it lies around the code. The next pictures are then
/// compared with this one, since the corners of a code are too uncertain to follow a card by them alone.
Task<> CameraSession::Search(std::optional<QTransform> byCode)
{
    using Tracker = std::shared_ptr<const CardTracker>;
    const int run = m_Run;
    const Tracker back = m_Back;
    const auto search = [=, grey = m_Grey, sight = m_Sight, guesses = Guesses(byCode),
                         layout = Layout()]() -> std::pair<std::optional<QTransform>, Tracker> {
        for (const Tracker& tracker : {back, sight})
            for (const QTransform& guess : guesses)
                if (const auto place = tracker ? tracker->Find(grey, guess) : std::nullopt)
                    return {place, sight};
        if (!byCode) return {{}, sight};
        return {byCode, std::make_shared<CardTracker>(grey, *byCode, layout)};
    };
    const auto [place, sight] = co_await InBackground(search);
    if (run != m_Run) co_return;
    m_IsFollowing = false;
    // The card's back has just been learnt.
    if (back != m_Back) co_return;
    m_Sight = sight;
    Show(place);
}

void CameraSession::Show(const std::optional<QTransform>& place)
{
    m_Seen.Picture = m_Picture;
    if (place) {
        m_EarlierPlace = std::exchange(m_Place, place);
        m_FoundTime = Frames::Time();
        m_Seen.Card = CardPose::Of(*place, Layout().Size, m_Picture.size());
        return;
    }
    // The next search begins where the card was last.
    m_EarlierPlace.reset();
    if (Frames::Time() - m_FoundTime < Patience) return;
    m_Place.reset();
    m_Seen.Card.reset();
}

}
