#pragma once

#include "Manager/Popup.h"
#include "Motion/UIEventTrigger.h"
#include "Networking/RemoteFile.h"
#include "Scenery/VideoPlayer.h"

#include <optional>

namespace OlvexApp {

/// Plays a video from the internet while the music is off. The player can seek on the time bar. On a phone
/// the video is turned by 90°, so that it is as large as possible.
class VideoPlayerPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::VideoPlayer* videoPlayer MEMBER m_VideoPlayer)
    Q_PROPERTY(OlvexApp::UIEventTrigger* timeBar MEMBER TimeBarEventTrigger)
    Q_PROPERTY(bool landscape MEMBER m_IsLandscape NOTIFY changed)
    Q_PROPERTY(bool loading MEMBER m_IsLoading NOTIFY changed)
    Q_PROPERTY(bool prepared MEMBER m_IsPrepared NOTIFY changed)
    Q_PROPERTY(bool paused READ IsPaused NOTIFY changed)
    Q_PROPERTY(bool looping READ IsLooping NOTIFY changed)
    /// From 0 to 1.
    Q_PROPERTY(double progress READ Progress NOTIFY timeChanged)
    Q_PROPERTY(QString time READ TimeText NOTIFY timeChanged)

public:
    explicit VideoPlayerPopup(QQuickItem* parent = nullptr);

    static void Open(const QString& url);
    void Setup(const QString& url);

    Q_INVOKABLE void PlayButton_OnClick();
    Q_INVOKABLE void LoopButton_OnClick();

signals:
    void changed();
    void timeChanged();

protected:
    void OnCreated() override;
    void OnStarted() override;
    void OnDestroyed() override;

private:
    bool IsPaused() const { return m_VideoPlayer && m_VideoPlayer->IsPaused(); }
    bool IsLooping() const { return m_VideoPlayer && m_VideoPlayer->IsLooping(); }
    double Progress() const { return m_VideoLength > 0 ? m_ShownTime / m_VideoLength : 0; }
    QString TimeText() const;

    void VideoPlayer_prepareCompleted();
    void VideoPlayer_seekCompleted();
    void VideoPlayer_errorReceived(const QString& message);

    void SetLoading(bool loading);
    void FollowFinger(const Finger& finger);
    void LiftFinger(const Finger& finger);
    double PointerToTime(const Finger& finger) const;
    void SeekToTime(double time);
    Routine UpdateUI();

    UIEventTrigger* TimeBarEventTrigger = nullptr;
    VideoPlayer* m_VideoPlayer = nullptr;
    std::unique_ptr<RemoteFile> m_File;
    bool m_IsLandscape;
    bool m_IsLoading = true;
    bool m_IsPrepared = false;
    bool m_HasFailed = false;
    /// In seconds, 0 while it isn't known.
    double m_VideoLength = 0;
    double m_ShownTime = 0;
    /// In seconds, while a finger is on the time bar.
    std::optional<double> m_DraggedTime;
};

}
