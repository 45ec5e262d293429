#include "Widgets/RemotePicture.h"

#include "Resources/ResourceManager.h"

namespace OlvexApp {

RemotePicture::~RemotePicture()
{
    if (m_Resource) m_Resource->Unload();
}

void RemotePicture::SetAddress(const QString& address)
{
    if (address == m_Address) return;
    m_Address = address;
    // What both addresses have in common stays loaded.
    const auto last = std::exchange(m_Resource, nullptr);
    if (!address.isEmpty()) {
        m_Resource = ResourceManager::Instance()->Load<Sprite>(address);
        m_Resource->OnComplete.AddOnce({this, &RemotePicture::OnLoaded});
    }
    if (last) last->Unload();
    Show();
    emit AddressChanged();
}

void RemotePicture::SetFallbackSource(const QUrl& source)
{
    if (source == m_FallbackSource) return;
    m_FallbackSource = source;
    Show();
    emit FallbackSourceChanged();
}

// Whatever has been loaded: only the last resource counts.
void RemotePicture::Show()
{
    const bool isReady = m_Resource && m_Resource->State() == EResourceState::Ready;
    SetTexture(isReady ? m_Resource->Object() : nullptr);
    if (!isReady) setSource(m_FallbackSource);
    emit LoadingChanged();
}

}
