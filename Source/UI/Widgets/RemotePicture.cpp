/*
 * Fetches a picture by address and chooses what to show meanwhile. A new address first takes any
 * live shrunk copy, then `Load` looks for a copy of the exact width and otherwise requests the
 * full resource. `Show` runs after each of these steps and picks picture or fallback. If the
 * resource is too wide, it starts `Shrink`, which swaps the resource for a small copy and calls
 * `Show` again.
 */
#include "Widgets/RemotePicture.h"

#include "Resources/ResourceManager.h"
#include "Widgets/ShrunkPictures.h"

namespace OlvexApp {

RemotePicture::RemotePicture(QQuickItem* parent) : Picture(parent)
{
    connect(this, &Picture::PreparedChanged, this, &RemotePicture::LoadingChanged);
}

RemotePicture::~RemotePicture()
{
    // At the end of the program, the manager may be destroyed first.
    if (m_Resource && ResourceManager::Instance()) m_Resource->Unload();
}

void RemotePicture::SetAddress(const QString& address)
{
    if (address == m_Address) return;
    m_Address = address;
    // Null if no copy is alive, which also drops the previous address's picture, so that the
    // fallback appears instead.
    m_Picture = ShrunkPictures::FindAny(m_Address);
    Load();
    emit AddressChanged();
}

void RemotePicture::SetFallbackSource(const QUrl& source)
{
    if (source == m_FallbackSource) return;
    m_FallbackSource = source;
    Show();
    emit FallbackSourceChanged();
}

void RemotePicture::SetMaximumWidth(int width)
{
    if (width == m_MaximumWidth) return;
    m_MaximumWidth = width;
    // While the window is resized, this would ask for a missing picture again and again.
    const bool isMissing = m_Resource && m_Resource->State() == EResourceState::Failed;
    // `m_Picture` is kept, so the old size stays visible until the new one is ready.
    if (!m_Address.isEmpty() && !isMissing) Load();
    emit MaximumWidthChanged();
}

void RemotePicture::Load()
{
    // Unload the last resource only after loading this one, so that what both use stays loaded.
    const auto last = std::exchange(m_Resource, nullptr);
    if (const auto copy = ShrunkPictures::Find(m_Address, m_MaximumWidth)) {
        m_Picture = copy;
    } else if (!m_Address.isEmpty()) {
        m_Resource = ResourceManager::Instance()->Load<Sprite>(m_Address);
        m_Resource->OnComplete.AddOnce({this, &RemotePicture::OnLoaded});
    }
    if (last) last->Unload();
    Show();
}

bool RemotePicture::IsLoading() const
{
    // A loaded picture that is too wide still counts as coming: with a maximum of 200, one of 800
    // pixels isn't shown before it is shrunk.
    const bool isComing = (m_Resource && m_Resource->State() == EResourceState::Loading) || IsTooLarge();
    return (isComing && !m_Picture) || !IsPrepared();
}

bool RemotePicture::IsComing() const
{
    const bool isAtHand = m_Resource && (m_Resource->IsComing() || IsTooLarge());
    return Picture::IsComing() || (isAtHand && !m_Picture);
}

bool RemotePicture::IsTooLarge() const
{
    return m_MaximumWidth > 0 && m_Resource && m_Resource->State() == EResourceState::Ready &&
           m_Resource->Object()->Pixels.width() > m_MaximumWidth;
}

// An older resource may have loaded. Only the current one is shown.
void RemotePicture::Show()
{
    if (IsTooLarge())
        FireAndForget(Shrink());
    else if (m_Resource && m_Resource->State() == EResourceState::Ready)
        m_Picture = m_Resource->Object();
    if (m_Picture || m_FallbackSource.isEmpty())
        SetTexture(m_Picture);
    else
        setSource(m_FallbackSource);
    emit LoadingChanged();
}

Task<> RemotePicture::Shrink()
{
    const auto resource = m_Resource;
    const int width = m_MaximumWidth;
    const auto shrunk = co_await ShrunkPictures::Make(m_Address, resource->Object(), width);
    // The address or width may have changed during the wait. If two calls ran for the same
    // resource, the first has cleared `m_Resource`, so the second stops here and doesn't unload it
    // again.
    if (resource != m_Resource || width != m_MaximumWidth) co_return;
    m_Picture = shrunk;
    // Cleared before `Show`, which would otherwise find the picture too large and start shrinking
    // again.
    m_Resource = nullptr;
    resource->Unload();
    Show();
}

}
