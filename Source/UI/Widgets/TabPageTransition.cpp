/*
 * Slides between the pages of a tabbed screen with a coroutine that spans several frames. GoToPage
 * either selects a page at once or starts ChangePage, which puts both pages on show, fires their
 * animator triggers and waits out the duration before Select makes the new index the active one.
 * Until then the page group's active index is still the page being left, and an interrupting call
 * starts from there.
 */
#include "Widgets/TabPageTransition.h"

#include "FrameWait.h"
#include "Frames.h"
#include "GameWindow.h"
#include "Log.h"
#include "Scene.h"

namespace OlvexApp {

void TabPageTransition::OnEnabled()
{
    m_FirstFrame = Frames::Count();
    Block(false);
    if (!m_PageAnimators.isEmpty()) ShowAlone(m_PageGroup->ActiveIndex());
}

void TabPageTransition::GoToPage(int index)
{
    Log::Trace(QStringLiteral("[TabPageTransition] GoToPage(%1)").arg(index));
    if (index < 0 || index >= m_PageAnimators.size()) return;
    const int current = m_PageGroup->ActiveIndex();
    // A stopped routine never got to Select or to the last Block(false). So even a call for the
    // current page goes on here: ChangePage then skips the slide, puts that page at rest and
    // unblocks input.
    if (m_TransitionRoutine.IsRunning()) {
        m_TransitionRoutine.Stop();
        // Resets the page's animator, which was playing the exit.
        SetActive(Page(current), false);
    } else if (index == current) {
        return;
    }
    if (Frames::Count() == m_FirstFrame) return Select(index);
    m_TransitionRoutine = StartRoutine(ChangePage(index));
}

Routine TabPageTransition::ChangePage(int index)
{
    Block(true);
    const int current = m_PageGroup->ActiveIndex();
    ShowAlone(current);

    if (index != current) {
        co_await NextFrame();
        QQuickItem* const incoming = Page(index);
        // Invisible until "Init" has had a frame to take effect; otherwise the page would flash up
        // at its resting place.
        incoming->setOpacity(0);
        SetActive(incoming, true);
        GameWindow::AwaitPictures(incoming);
        QQuickItem* const topmost = incoming->parentItem()->childItems().constLast();
        if (topmost != incoming) incoming->stackAfter(topmost);
        m_PageAnimators[index]->Play(QStringLiteral("Init"));
        co_await NextFrame();

        incoming->setOpacity(1);
        // From page 0 to 2, page 0 leaves to the left while page 2 comes in from the right.
        const bool isToTheRight = index > current;
        Page(current)->setEnabled(false);
        m_PageAnimators[current]->SetTrigger(isToTheRight ? QStringLiteral("Exit_Left")
                                                          : QStringLiteral("Exit_Right"));
        m_PageAnimators[index]->SetTrigger(isToTheRight ? QStringLiteral("Enter_Right")
                                                        : QStringLiteral("Enter_Left"));
        co_await FrameSeconds(m_TransitionDuration);

        Select(index);
    }
    Block(false);
}

void TabPageTransition::Select(int index)
{
    SettleAtRest(index);
    if (m_NavGroup) m_NavGroup->SetActiveObject(index);
    m_PageGroup->SetActiveObject(index);
}

void TabPageTransition::ShowAlone(int index)
{
    for (int i = 0; i < m_PageAnimators.size(); ++i) SetActive(Page(i), i == index);
    SettleAtRest(index);
}

void TabPageTransition::SettleAtRest(int index)
{
    QQuickItem* const page = Page(index);
    page->setOpacity(1);
    page->setEnabled(true);
    page->setX(0);
}

void TabPageTransition::Block(bool block)
{
    if (m_BlockRaycast) SetActive(m_BlockRaycast, block);
}

}
