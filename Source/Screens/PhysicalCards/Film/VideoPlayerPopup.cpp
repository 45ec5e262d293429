/*
 * Plays a video from an address and turns the reports of the video player into the state that the
 * interface shows. Setup opens the file and gives its reader to the player, which later reports
 * that it is prepared, has finished a seek, has ended or has failed. Any of these reports ends the
 * loading state that Setup or a seek began. The time bar works beside this: a finger sets a
 * dragged time, which is shown instead of the playing time until it lifts and a seek starts.
 */
#include "PhysicalCards/Film/VideoPlayerPopup.h"

#include "Analytics/Analytics.h"
#include "Device.h"
#include "Dialogs/DialogPopup.h"
#include "FrameWait.h"
#include "Log.h"
#include "Manager/UIManager.h"
#include "Networking/RemoteAddress.h"
#include "Sound/SoundManager.h"
#include "Texts/StringHelper.h"

#include <QUrl>

namespace OlvexApp {

VideoPlayerPopup::VideoPlayerPopup(QQuickItem* parent)
    : Popup(parent),
      m_IsLandscape(Device::Platform() != EPlatform::Desktop)
{}

void VideoPlayerPopup::Open(const QString& url)
{
    auto* const popup = UIManager::Instance()->OpenPopup<VideoPlayerPopup>();
    if (popup) popup->Setup(url);
}

void VideoPlayerPopup::Setup(const QString& url)
{
    Analytics::DesignEvent("Menu:Album:Video:Opened");
    // An empty address takes the same way as a broken download: a dialog appears, and the popup
    // closes once it is answered.
    if (url.trimmed().isEmpty()) return VideoPlayer_errorReceived({});
    // An address without a host is a path on the game's media server.
    const bool isWhole = !QUrl(url).host().isEmpty();
    m_File = std::make_unique<RemoteFile>(isWhole ? url : RemoteAddress::Media() + url);
    connect(m_File.get(), &RemoteFile::failed, this, &VideoPlayerPopup::VideoPlayer_errorReceived);
    m_VideoPlayer->Prepare(m_File->Reader());
    SetLoading(true);
}

void VideoPlayerPopup::OnCreated()
{
    SoundManager::Instance()->PlayMusicSolo(SoundManager::NoMusic);
    m_VideoPlayer->OnPrepared.Add({this, &VideoPlayerPopup::VideoPlayer_prepareCompleted});
    m_VideoPlayer->OnSeekCompleted.Add({this, &VideoPlayerPopup::VideoPlayer_seekCompleted});
    m_VideoPlayer->OnError.Add({this, &VideoPlayerPopup::VideoPlayer_errorReceived});
    m_VideoPlayer->OnEnded.Add({this, [this] { SetLoading(false); }});

    // Only a press begins a drag. Moves and lifts without one find m_DraggedTime empty and do
    // nothing.
    const auto press = [this](const Finger& finger) { m_DraggedTime = PointerToTime(finger); };
    TimeBarEventTrigger->OnPointerDown.Add({this, press});
    TimeBarEventTrigger->OnPointerMove.Add({this, &VideoPlayerPopup::FollowFinger});
    TimeBarEventTrigger->OnPointerUp.Add({this, &VideoPlayerPopup::LiftFinger});
}

void VideoPlayerPopup::OnStarted()
{
    Popup::OnStarted();
    StartRoutine(UpdateUI());
}

void VideoPlayerPopup::OnDestroyed()
{
    Popup::OnDestroyed();
    // The video player's thread may be waiting for data of this file.
    m_File.reset();
    // Brings back the music that OnCreated silenced.
    SoundManager::Instance()->PlayMusicSolo(SoundManager::GeneralMusic);
}

void VideoPlayerPopup::SetLoading(bool loading)
{
    m_IsLoading = loading;
    emit changed();
}

void VideoPlayerPopup::VideoPlayer_prepareCompleted()
{
    m_IsPrepared = true;
    m_VideoLength = m_VideoPlayer->Length();
    // Playing begins before SetLoading, whose signal then tells the interface of the prepared,
    // paused and loading states together.
    m_VideoPlayer->Play();
    SetLoading(false);
}

void VideoPlayerPopup::VideoPlayer_seekCompleted()
{
    // SeekToTime has paused the video, so it has to be started again here. This also happens if
    // the player had paused it before the seek.
    m_VideoPlayer->Play();
    SetLoading(false);
}

void VideoPlayerPopup::VideoPlayer_errorReceived(const QString& message)
{
    // When a video breaks off, both the file and the video player may report it.
    if (std::exchange(m_HasFailed, true)) return;
    m_VideoPlayer->Stop();
    SetLoading(false);
    // The message is empty when Setup got no address. Trimming then removes the line break that is
    // left over.
    const QString text = StringHelper::Translate(QStringLiteral("err_video_stream")) + u'\n' + message;
    DialogPopup::Error(text.trimmed(), {this, [this](DialogPopup::EButtons) { Close(); }});
}

void VideoPlayerPopup::PlayButton_OnClick()
{
    if (!m_IsPrepared) return;
    m_VideoPlayer->IsPaused() ? m_VideoPlayer->Play() : m_VideoPlayer->Pause();
    emit changed();
}

void VideoPlayerPopup::LoopButton_OnClick()
{
    m_VideoPlayer->SetLooping(!m_VideoPlayer->IsLooping());
    emit changed();
}

// The time bar

void VideoPlayerPopup::FollowFinger(const Finger& finger)
{
    if (m_DraggedTime) m_DraggedTime = PointerToTime(finger);
}

void VideoPlayerPopup::LiftFinger(const Finger& finger)
{
    // Seeks to where the finger lifts, not to the last move. With m_DraggedTime empty again, the
    // bar follows the video player.
    if (m_DraggedTime) SeekToTime(PointerToTime(finger));
    m_DraggedTime.reset();
}

double VideoPlayerPopup::PointerToTime(const Finger& finger) const
{
    // On a bar 400 wide, a finger at 100 gives 0.25, which is second 15 of a video of 60 seconds.
    // A finger beyond the ends, say at -20 or 500, gives 0 or 60. While the length is unknown, the
    // result is 0.
    const double place = finger.PositionIn(TimeBarEventTrigger).x() / TimeBarEventTrigger->width();
    return m_VideoLength * std::clamp(place, 0.0, 1.0);
}

void VideoPlayerPopup::SeekToTime(double time)
{
    if (!m_VideoPlayer->CanSetTime()) return Log::Warning(QStringLiteral("Can not set time on this video."));
    // The video rests until VideoPlayer_seekCompleted plays it and ends the loading state.
    m_VideoPlayer->Pause();
    m_VideoPlayer->SetTime(time);
    SetLoading(true);
}

Routine VideoPlayerPopup::UpdateUI()
{
    for (;;) {
        // A dragged time goes before the real one, so the bar doesn't jump back under the finger.
        m_ShownTime = m_DraggedTime.value_or(m_VideoPlayer->Time());
        emit timeChanged();
        co_await FrameSeconds(0.1);
    }
}

QString VideoPlayerPopup::TimeText() const
{
    // Fractions are cut off. 75.9 becomes "01:15", and 3725 becomes "02:05" with "01:" before it,
    // so "01:02:05".
    const int seconds = int(m_ShownTime);
    const QString text = QStringLiteral("%1:%2")
                             .arg(seconds / 60 % 60, 2, 10, QLatin1Char('0'))
                             .arg(seconds % 60, 2, 10, QLatin1Char('0'));
    return seconds < 3600 ? text : QStringLiteral("%1:").arg(seconds / 3600, 2, 10, QLatin1Char('0')) + text;
}

}
