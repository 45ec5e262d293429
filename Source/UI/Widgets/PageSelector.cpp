/*
 * Shows one page out of several, chosen by index or by name. `SetPage` changes `CurrentPage` and
 * informs the listeners first; then `RefreshVisuals` leaves only the current page active, either
 * at once or when the tween has ended. The pages are those in `m_Pages` or, if it is empty, the
 * child objects. They are looked up anew each time, so an index holds only as long as the list
 * stays the same.
 */
#include "Widgets/PageSelector.h"

#include "Log.h"
#include "Scene.h"
#include "Widgets/ChildObjects.h"

namespace OlvexApp {

void PageSelector::OnCreated()
{
    if (m_DefaultPage >= 0) CurrentPage = m_DefaultPage;
    if (PageCount() > 0) RefreshVisuals();
}

void PageSelector::OnDisabled()
{
    // Goes back to the default page while hidden, so that the selector reappears there. Listeners
    // are told if this changes the page.
    if (m_DefaultPage >= 0) SetPage(m_DefaultPage, false);
}

void PageSelector::SetPage(int index, bool animate)
{
    QQuickItem* const next = GetPageTransform(index);
    if (!next) return Log::Warning(QStringLiteral("Requested page at index '%1' does not exist").arg(index));
    if (index == CurrentPage) return;

    // A tween that is cut short doesn't reach its final `RefreshVisuals`, and would leave two
    // pages active and partly scaled. This must happen before `CurrentPage` changes, so that the
    // page it was heading for is settled first.
    if (m_Tween) {
        m_Tween.Destroy();
        RefreshVisuals();
    }
    QQuickItem* const prev = GetCurrentPageTransform();
    const int prevIndex = prev ? CurrentPage : -1;
    CurrentPage = index;
    OnPageChanged.Raise(prev, next, prevIndex, index);
    emit pageChanged();
    // A handler may have gone on to yet another page.
    if (CurrentPage != index) return;

    if (animate && !SkipAnimation) return Animate(prev, next);
    RefreshVisuals();
}

void PageSelector::SetPage(const QString& name, bool animate)
{
    const int index = IndexOfChild(name);
    if (index >= 0) return SetPage(index, animate);
    Log::Warning(QStringLiteral("Requested page '%1' does not exist").arg(name));
}

void PageSelector::Animate(QQuickItem* prev, QQuickItem* next)
{
    constexpr double duration = 0.25, smallest = 0.01;
    m_HadAnimation = true;
    // Both pages have to be active during the tween; `RefreshVisuals` hides the previous one at
    // its end.
    SetActive(next, true);
    m_Tween = Tween::Create()
                  .SetDependency(this)
                  .BeginParallel({duration})
                  .TweenScale(next, {smallest, 1})
                  .TweenScale(prev, {1, smallest})
                  .EndParallel()
                  .Call({this, &PageSelector::RefreshVisuals})
                  .Play();
}

void PageSelector::RefreshVisuals()
{
    QQuickItem* const current = GetCurrentPageTransform();
    for (QQuickItem* const page : Pages()) {
        SetActive(page, page == current);
        // The tween leaves the previous page at a scale of 0.01, which would still apply when it
        // is next shown. Until the first animation, the pages keep the scale they came with.
        if (m_HadAnimation) page->setScale(1);
    }
}

std::vector<QQuickItem*> PageSelector::Pages() const
{
    return m_Pages.isEmpty() ? ChildObjects(this) : std::vector(m_Pages.begin(), m_Pages.end());
}

QQuickItem* PageSelector::GetPageTransform(int index) const
{
    const std::vector<QQuickItem*> pages = Pages();
    return index >= 0 && index < int(pages.size()) ? pages[std::size_t(index)] : nullptr;
}

QString PageSelector::CurrentPageName() const
{
    const QQuickItem* const page = GetCurrentPageTransform();
    return page ? page->objectName() : QString();
}

int PageSelector::IndexOfChild(const QString& name) const
{
    const std::vector<QQuickItem*> pages = Pages();
    const auto found = std::find_if(pages.begin(), pages.end(),
                                    [&](const QQuickItem* page) { return page->objectName() == name; });
    // If several pages share a name, the first one is found.
    return found == pages.end() ? -1 : int(found - pages.begin());
}

// -1 stands for no default page, and an index that is too high becomes the last page.
void PageSelector::SetDefaultPage(int index) { m_DefaultPage = std::clamp(index, -1, MaxChildIndex()); }

}
