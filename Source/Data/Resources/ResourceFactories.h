#pragma once

#include "Resources/AudioClip.h"
#include "Resources/ResourceManager.h"
#include "Sprite.h"
#include "Texts/ITranslationStore.h"

namespace OlvexApp {

/// Base of the services that make the resources of one type.
template <class T>
class ResourceFactory : public IAutoload, public IResourceFactory
{
public:
    void Init() override { ResourceManager::Instance()->Register<T>(*this); }
};

/// Sounds, from Ogg Vorbis files.
class AudioClipResourceFactory : public ResourceFactory<AudioClip>
{
public:
    std::shared_ptr<const void> CreateObject(const QString& name, const QByteArray& bytes) const override;
};

/// Pictures of the UI, from PNG and JPEG files.
class SpriteResourceFactory : public ResourceFactory<Sprite>
{
public:
    std::shared_ptr<const void> CreateObject(const QString& name, const QByteArray& bytes) const override;
};

/// Other pictures, from the same files.
class Texture2DResourceFactory : public ResourceFactory<Texture2D>
{
public:
    std::shared_ptr<const void> CreateObject(const QString& name, const QByteArray& bytes) const override;
};

/// The language tables. `Localization` has them from here.
class TranslationResourceFactory : public ResourceFactory<Translation>, public ITranslationStore
{
public:
    ~TranslationResourceFactory() override;

    void Init() override;
    std::shared_ptr<const void> CreateObject(const QString& name, const QByteArray& bytes) const override;

    Task<std::shared_ptr<const Translation>> Load(QString address) override;
    void SaveLanguage(ELanguage language) override;
};

}
