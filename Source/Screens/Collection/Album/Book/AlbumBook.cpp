#include "Collection/Album/Book/AlbumBook.h"

#include "DeferredCall.h"
#include "Scene.h"
#include "Sound/SoundManager.h"

#include <cmath>

namespace OlvexApp {

/// Seconds
static constexpr double ControlsFadeDuration = 0.25;
/// In seconds. The controls return a little before the end of the page's animation. They must not return
/// before their content has changed.
static constexpr double AnimDurationAddition = -0.45;
/// Skips the start of the animation: a page that is turned back is already lifted.
static constexpr double PageRightAnimStartOffset = 0.1;

static void StartFade(Tween& tween, AlbumBook* book)
{
    tween.Destroy();
    tween = Tween::Create(ControlsFadeDuration).SetDependency(book);
}

void AlbumBook::Play(SharedSound GalleryMenuSounds::*sound)
{
    const auto sounds = SoundManager::Instance()->GetSoundAssetBundle();
    if (!sounds) return;
    if (const SharedSound& one = sounds->GalleryMenuSounds.*sound) one->Play();
}

void AlbumBook::Open()
{
    SetControls(0, true);
    const auto open = [this] {
        m_BookAnimator->Play(QStringLiteral("Open"));
        Play(&GalleryMenuSounds::BookOpenSound);
        ReturnControls(m_BookAnimator->StateLength(), false);
    };
    DeferredCall::Delayed(this, m_BookOpenDelay, {this, open});
}

void AlbumBook::TurnPages(int count, Handler<> showContent)
{
    SetControls(m_ControlsAlpha, true);
    StartFade(m_Departure, this);
    m_Departure.TweenProperty<double>(this, &AlbumBook::SetControlsAlpha, &AlbumBook::ControlsAlpha, 0)
        .Call(std::move(showContent))
        .Play();

    const bool isSingle = std::abs(count) == 1;
    const QString way = count > 0 ? QStringLiteral("Left") : QStringLiteral("Right");
    m_PageAnimator->Play((isSingle ? QStringLiteral("Single") : QStringLiteral("Multi")) + way,
                         count > 0 ? 0 : PageRightAnimStartOffset);
    Play(isSingle ? &GalleryMenuSounds::PageSound : &GalleryMenuSounds::ManyPageSound);
    ReturnControls(m_PageAnimator->StateLength() + AnimDurationAddition, true);
}

void AlbumBook::ReturnControls(double delay, bool areLockedInFade)
{
    StartFade(m_Return, this);
    m_Return.Wait(delay)
        .Call({this, [=, this] { SetControls(m_ControlsAlpha, areLockedInFade); }})
        .TweenProperty<double>(this, &AlbumBook::SetControlsAlpha, &AlbumBook::ControlsAlpha, 1)
        .Call({this, [this] { SetControls(1, false); }})
        .Play();
}

/// When the player returns, the book is open and no page is being turned.
void AlbumBook::OnDisabled()
{
    m_Departure.Destroy();
    m_Return.Destroy();
    SetActive(m_ClosedBook, false);
    SetControls(1, false);
}

void AlbumBook::SetControls(double alpha, bool locked)
{
    m_ControlsAlpha = alpha;
    m_AreControlsLocked = locked;
    emit controlsChanged();
}

}
