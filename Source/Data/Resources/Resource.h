#pragma once

#include "Event.h"
#include "FrameWait.h"

#include <QString>

namespace OlvexApp {

enum class EResourceState
{
    /// Everybody has unloaded it. Another `Load` makes a new resource.
    Invalid = 0,
    Ready = 1,
    Loading = 2,
    Failed = 3
};

/// A file of the media server, shared by all who load it until the last of them has unloaded it.
class IResource : public std::enable_shared_from_this<IResource>
{
public:
    explicit IResource(QString addr) : m_Addr(std::move(addr)) {}
    virtual ~IResource() = default;

    /// Below the media root.
    const QString& Addr() const { return m_Addr; }
    EResourceState State() const { return m_State; }
    int RefCount() const { return m_RefCount; }
    /// True while it is loading, but needs no download.
    bool IsComing() const { return m_State == EResourceState::Loading && m_IsInCache; }

    /// Await it to wait for the end of the loading. It never throws: `State` tells whether the resource is
    /// ready.
    auto WaitLoading() const
    {
        return FrameUntil([self = shared_from_this()] { return self->m_State != EResourceState::Loading; });
    }

    /// Takes back one `Load`.
    void Unload();

protected:
    /// Null unless the resource is ready.
    const std::shared_ptr<const void>& Object() const;

private:
    friend class ResourceManager;
    virtual void InvokeCompletion() = 0;

    QString m_Addr;
    EResourceState m_State = EResourceState::Invalid;
    int m_RefCount = 0;
    /// Known once the loading has begun: other downloads may come first.
    bool m_IsInCache = false;
    std::shared_ptr<const void> m_Object;
};

/// A `T` from the media server: a `Sprite`, a `Texture2D`, an `AudioClip` or a `Translation`.
template <class T>
class Resource : public IResource
{
public:
    using Handler = typename Event<Resource&>::Handler;

    using IResource::IResource;

    /// The object stays valid as long as its pointer is kept, also after `Unload`.
    std::shared_ptr<const T> Object() const { return std::static_pointer_cast<const T>(IResource::Object()); }

    /// Raised each time loading ends, with success or not.
    Event<Resource&> OnComplete;

private:
    void InvokeCompletion() override { OnComplete.RaiseEach(*this); }
};

}
