#pragma once

#include "Mortal.h"
#include "Picture.h"
#include "Resources/Resource.h"

namespace OlvexApp {

/// Shows the picture at an address of the media server, always the one that it was last asked for. While that
/// is on its way, and when it can't be had, the fallback is shown.
class RemotePicture : public Picture, public Mortal
{
    Q_OBJECT
    Q_PROPERTY(QString address READ Address WRITE SetAddress NOTIFY AddressChanged)
    Q_PROPERTY(QUrl fallbackSource READ FallbackSource WRITE SetFallbackSource NOTIFY FallbackSourceChanged)
    Q_PROPERTY(bool loading READ IsLoading NOTIFY LoadingChanged)
    QML_ELEMENT

public:
    using Picture::Picture;
    ~RemotePicture() override;

    /// Without an address the fallback stays.
    const QString& Address() const { return m_Address; }
    void SetAddress(const QString& address);

    const QUrl& FallbackSource() const { return m_FallbackSource; }
    void SetFallbackSource(const QUrl& source);

    /// The picture is on its way.
    bool IsLoading() const { return m_Resource && m_Resource->State() == EResourceState::Loading; }

signals:
    void AddressChanged();
    void FallbackSourceChanged();
    void LoadingChanged();

private:
    void OnLoaded(Resource<Sprite>&) { Show(); }
    void Show();

    QString m_Address;
    QUrl m_FallbackSource;
    std::shared_ptr<Resource<Sprite>> m_Resource;
};

}
