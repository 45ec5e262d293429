#pragma once

#include "Bundles/AssetBundleDownloadProgressReporter.h"
#include "Manager/MenuAccess.h"
#include "Motion/Tween.h"
#include "Widgets/ProgressBarImageFill.h"

namespace OlvexApp {

/// Loads the player's account and the downloaded assets, and then opens the first screen of the game.
/// Meanwhile a footballer runs along the progress bar, and drives the ball at the end of its filled part.
class LoginMenu : public Menu, public MenuAccess<LoginMenu>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* loadingText MEMBER m_LoadingText)
    Q_PROPERTY(OlvexApp::ProgressBarImageFill* loadingBar MEMBER m_LoadingBar)
    Q_PROPERTY(OlvexApp::ProgressBarImageFill* downloadingAssetBundleBar MEMBER m_DownloadingAssetBundleBar)
    Q_PROPERTY(QQuickItem* downloadingAssetBundleSizeText MEMBER m_DownloadingAssetBundleSizeText)
    Q_PROPERTY(float minProgressValue MEMBER m_MinProgressValue)
    Q_PROPERTY(QQuickItem* runnerTransform MEMBER m_RunnerTransform)
    Q_PROPERTY(QQuickItem* runnerMinPos MEMBER m_RunnerMinPos)
    Q_PROPERTY(QQuickItem* runnerMaxPos MEMBER m_RunnerMaxPos)
    Q_PROPERTY(double runnerOffsetWithBall MEMBER m_RunnerOffsetWithBall)
    /// Templates of parts of the first screens. They are prewarmed while the server loads the player.
    Q_PROPERTY(QList<QUrl> parts MEMBER m_Parts)

public:
    /// A step of the load is done; `fill` is the share of all steps.
    void LoadingProgressReport(const QString& name, float fill);
    void DownloadingAssetBundleProgressReport(const QString& name, float fill);
    void DownloadingAssetBundleBytesReport(std::int64_t downloadedBytes, std::int64_t totalBytes);

protected:
    void OnStarted() override;

private:
    Task<> Load();
    /// Asks the player for another try until everything is there, or the login has ended.
    Task<> DownloadAssetBundles(AssetBundleDownloadProgressReporter::ProgressReporter progressReport,
                                AssetBundleDownloadProgressReporter::BytesReporter bytesReport);
    static Task<> HandOver(UIManager& manager);

    void Fill(ProgressBarImageFill* bar, Tween& tween, float fill);
    void MoveRunner(float fill);
    void Announce(const QString& step);
    Routine ShowAnnouncements();

    QQuickItem* m_LoadingText = nullptr;
    ProgressBarImageFill* m_LoadingBar = nullptr;
    ProgressBarImageFill* m_DownloadingAssetBundleBar = nullptr;
    QQuickItem* m_DownloadingAssetBundleSizeText = nullptr;
    /// An empty bar looks as if nothing happened.
    float m_MinProgressValue = 0.15f;

    QQuickItem* m_RunnerTransform = nullptr;
    /// The footballer runs from the first to the second.
    QQuickItem* m_RunnerMinPos = nullptr;
    QQuickItem* m_RunnerMaxPos = nullptr;
    /// How far he is behind the ball, which rolls at the end of the bar's filled part.
    double m_RunnerOffsetWithBall = 10;
    /// Where he will be when all his animations have ended.
    double m_RunnerGoal = 0;
    QList<QUrl> m_Parts;

    Tween m_LoadingTween;
    Tween m_DownloadingTween;
    QString m_Announcement;
    AssetBundleDownloadProgressReporter m_AssetBundleDownloadProgressReporter;
};

}
