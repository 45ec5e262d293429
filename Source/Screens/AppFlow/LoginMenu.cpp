#include "AppFlow/LoginMenu.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "Dialogs/DialogPopup.h"
#include "FrameWait.h"
#include "Layout/MiscHelper.h"
#include "Matchmaking/MatchMakingMenu.h"
#include "PrewarmedObjects.h"
#include "Sound/SoundManager.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"
#include "TutorialFlags.h"

namespace OlvexApp {

using Reporter = AssetBundleDownloadProgressReporter;
using StringHelper::Translate;

void LoginMenu::OnStarted()
{
    m_LoadingBar->SetValue(m_MinProgressValue);
    m_RunnerGoal = m_RunnerMinPos->x();
    m_RunnerTransform->setX(m_RunnerGoal);
    m_Announcement = Translate(QStringLiteral("lbl_loading"));
    StartRoutine(ShowAnnouncements());
    UIManager::Instance()->EnterLoginBackground();
    PrewarmedObjects::PrewarmPartsNow({m_Parts.begin(), m_Parts.end()});
    FireAndForget(Load());
}

/// The welcome screen tells the player, and tries again.
static void GiveUp()
{
    Log::CurrentException();
    Storage::UserPref::SetBool(Storage::WHOLE_DEVICE, Storage::LOADING_FAILURE, true);
    if (const auto profile = UserProfile::Current()) {
        profile->Logout(ELogoutFlags::None);
    } else {
        UIManager::Instance()->ReturnToWelcome();
    }
}

Task<> LoginMenu::Load()
{
    try {
        Analytics::DesignEvent("Startup:LoadingStarted");
        const Handler<const QString&, float> report(this, &LoginMenu::LoadingProgressReport);
        co_await UserProfile::LoginAndLoadUser(report);
        Analytics::DesignEvent("Startup:LoadingFinished");
        Analytics::DesignEvent("Startup:DownloadAssetBundlesStarted");
        co_await DownloadAssetBundles({this, &LoginMenu::DownloadingAssetBundleProgressReport},
                                      {this, &LoginMenu::DownloadingAssetBundleBytesReport});
    } catch (const OwnerGone&) {
        throw;
    } catch (...) {
        co_return GiveUp();
    }
    if (!UserProfile::Current()) co_return;
    Analytics::DesignEvent("Startup:DownloadAssetBundlesFinished");
    FireAndForget(HandOver(*UIManager::Instance()));
}

Task<> LoginMenu::DownloadAssetBundles(Reporter::ProgressReporter progressReport,
                                       Reporter::BytesReporter bytesReport)
{
    for (;;) {
        try {
            co_await m_AssetBundleDownloadProgressReporter.HandleDownload(progressReport, bytesReport);
            // Sounds are decoded before they are wanted.
            SoundManager::Instance()->GetSoundAssetBundle();
            co_return SoundManager::Instance()->InitMusicSources();
        } catch (const OwnerGone&) {
            throw;
        } catch (...) {
            if (!UserProfile::Current()) co_return;
            Log::Error("[LoginMenu] Asset bundle download failed: " + Log::CurrentExceptionText());
        }
        co_await DialogPopup::Error(Translate(StringIds::Error::AssetBundleDownloadFailContent));
        if (!UserProfile::Current()) co_return;
    }
}

static const QString DeckBuilder = QStringLiteral("NewDeckBuilderMenu"), Home = QStringLiteral("HomeMenu");

/// Prewarms a menu in small pieces, so that the footballer runs on smoothly.
static auto Prepare(const UIManager& manager, const QString& menu)
{
    const auto isMade = [&manager, menu] {
        // Repeated in each frame: when this screen has opened, it replaces the expected menu by its own next
        // screens.
        manager.Expect(menu);
        return !PrewarmedObjects::IsHurrying();
    };
    return FrameUntil(isMade);
}

/// Opens the battle that still runs, the tutorial or the home screen. False when nothing is left to do here:
/// the login has ended, or the tutorial opens the next screens.
static Task<bool> OpenFirstScreen(UIManager& manager, std::stop_token login)
{
    if (login.stop_requested() || !UserProfile::Current()) co_return false;
    if (co_await MatchMakingMenu::CheckReturnToRunningBattle(manager)) co_return true;
    if (TutorialFlags::TryStartTutorial && !login.stop_requested()) {
        if (co_await TutorialFlags::TryStartTutorial()) co_return false;
    }
    co_await Prepare(manager, Home);
    if (login.stop_requested()) co_return false;
    if (!manager.SetMenu(Home, true)) throw Exception("The home screen can't be made.");
    co_return true;
}

// The next menu opens during this task, and ends this one. So the task belongs to the manager.
Task<> LoginMenu::HandOver(UIManager& manager)
{
    try {
        const std::stop_token login = UserSession::LoginEnd();
        co_await Prepare(manager, DeckBuilder);
        if (login.stop_requested()) co_return;
        manager.PreloadMenu(DeckBuilder);
        co_await NextFrame(2);
        manager.Expect(Home);
        if (!co_await OpenFirstScreen(manager, login)) co_return;
        co_await NextFrame(2);
        if (UserProfile::Current()) manager.ExitLoginBackground();
    } catch (const OwnerGone&) {
        throw;
    } catch (...) {
        GiveUp();
    }
}

// What the player sees meanwhile

void LoginMenu::LoadingProgressReport(const QString& name, float fill)
{
    Fill(m_LoadingBar, m_LoadingTween, fill);
    MoveRunner(fill);
    Announce(name);
}

void LoginMenu::DownloadingAssetBundleProgressReport(const QString& name, float fill)
{
    SetActive(m_DownloadingAssetBundleBar, true);
    Fill(m_DownloadingAssetBundleBar, m_DownloadingTween, fill);
    // He runs only if something is downloaded. What is on the device already takes no time.
    if (IsActiveSelf(m_DownloadingAssetBundleSizeText)) MoveRunner(fill);
    Announce(name);
}

void LoginMenu::DownloadingAssetBundleBytesReport(std::int64_t downloadedBytes, std::int64_t totalBytes)
{
    const auto megabytes = [](std::int64_t bytes) {
        constexpr float BytesPerMb = 1048576;
        return QString::number(int(float(bytes) / BytesPerMb));
    };
    const QString text = StringHelper::TranslateTemplate(
        QStringLiteral("asset_download_progress"),
        {{"{0}", megabytes(downloadedBytes)}, {"{1}", megabytes(totalBytes)}});
    SetActive(m_DownloadingAssetBundleSizeText, totalBytes > 0);
    MiscHelper::SetTextForChildren(m_DownloadingAssetBundleSizeText, text);
}

void LoginMenu::Fill(ProgressBarImageFill* bar, Tween& tween, float fill)
{
    tween.Destroy();
    tween = Tween::Create(0.5, ETweenCurve::EaseOut)
                .TweenProperty<float>(bar, &ProgressBarImageFill::SetValue, &ProgressBarImageFill::Value,
                                      std::max(fill, m_MinProgressValue))
                .Play();
}

void LoginMenu::MoveRunner(float fill)
{
    const QPointF edge(m_LoadingBar->width() * (1 - fill), 0);
    const QPointF ball = m_RunnerTransform->parentItem()->mapFromItem(m_LoadingBar, edge);
    const double goal =
        std::clamp(ball.x() + m_RunnerOffsetWithBall, m_RunnerMaxPos->x(), m_RunnerMinPos->x());
    const double way = goal - std::exchange(m_RunnerGoal, goal);
    // Reports come while he still runs for the last one. Each adds its own distance, so he never stops.
    const auto done = std::make_shared<double>(0);
    const auto advance = [way, done](QQuickItem* runner, double share) {
        runner->setX(runner->x() + way * (share - std::exchange(*done, share)));
    };
    Tween::Create().Wait(0.15).TweenProperty<double>(m_RunnerTransform, advance, 0, 1, {0.75}).Play();
}

void LoginMenu::Announce(const QString& step)
{
    const QString text = Translate(QStringLiteral("lbl_loading[%1]").arg(step));
    if (!text.trimmed().isEmpty()) m_Announcement = text;
}

// Steps may follow one another faster than anybody reads.
Routine LoginMenu::ShowAnnouncements()
{
    constexpr double readingTime = 0.9;
    for (;;) {
        m_LoadingText->setProperty("text", m_Announcement);
        co_await FrameSeconds(readingTime);
        co_await FrameUntil([this, shown = m_Announcement] { return m_Announcement != shown; });
    }
}

}
