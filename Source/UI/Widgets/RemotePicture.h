#pragma once

#include "Mortal.h"
#include "Picture.h"
#include "Resources/Resource.h"
#include "Task.h"

namespace OlvexApp {

/// Shows the picture at `address` on the media server. Until it is loaded, any small copy of it that is on
/// the screen is shown, or else the fallback.
///
/// With a `maximumWidth`, in the picture's own pixels, a larger picture is shrunk to it in the background,
/// and only the small one stays in memory.
class RemotePicture : public Picture, public Mortal
{
    Q_OBJECT
    Q_PROPERTY(QString address READ Address WRITE SetAddress NOTIFY AddressChanged)
    Q_PROPERTY(QUrl fallbackSource READ FallbackSource WRITE SetFallbackSource NOTIFY FallbackSourceChanged)
    Q_PROPERTY(int maximumWidth READ MaximumWidth WRITE SetMaximumWidth NOTIFY MaximumWidthChanged)
    Q_PROPERTY(bool loading READ IsLoading NOTIFY LoadingChanged)
    Q_PROPERTY(bool isThere READ IsThere NOTIFY LoadingChanged)
    QML_ELEMENT

public:
    explicit RemotePicture(QQuickItem* parent = nullptr);
    ~RemotePicture() override;

    /// Without an address the fallback stays.
    const QString& Address() const { return m_Address; }
    void SetAddress(const QString& address);

    const QUrl& FallbackSource() const { return m_FallbackSource; }
    void SetFallbackSource(const QUrl& source);

    int MaximumWidth() const { return m_MaximumWidth; }
    void SetMaximumWidth(int width);

    /// False once the picture or a small copy of it can be seen, or loading has failed.
    bool IsLoading() const;
    bool IsComing() const override;
    /// True while the picture or a small copy of it can be seen. If neither could be loaded, both this and
    /// `IsLoading` are false.
    bool IsThere() const { return m_Picture && IsPrepared(); }

signals:
    void AddressChanged();
    void FallbackSourceChanged();
    void MaximumWidthChanged();
    void LoadingChanged();

private:
    void OnLoaded(Resource<Sprite>&) { Show(); }
    void Load();
    void Show();
    bool IsTooLarge() const;
    Task<> Shrink();

    QString m_Address;
    QUrl m_FallbackSource;
    int m_MaximumWidth = 0;
    /// Null while the fallback is shown.
    std::shared_ptr<const Texture2D> m_Picture;
    std::shared_ptr<Resource<Sprite>> m_Resource;
};

}
