/*
 * Holds the client's settings as one tree of plain records. The first call of `Get` fills a single
 * instance from the document, and later calls return that same instance by mutable reference, so a
 * change made through it is seen by everyone who reads it afterwards. If reading throws, the
 * instance stays unmade and the next call tries again. Files and templates are kept as text, which
 * leaves loading them to the code that uses them. The descriptions at the end list the fields for
 * reflection and must be kept in step with the records.
 */
#pragma once

#include "Settings/AnimationCurve.h"
#include "Settings/DictionaryAsset.h"
#include "Settings/Region.h"

#include <QString>

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <cstdint>
#include <vector>

namespace OlvexApp {

// Value-initialising this enum gives `Production`, the first name. The `Server` setting below
// therefore states its own default.
enum class EServerEnvironment
{
    Production,
    Beta,
    Development,
    Garage,
    Alpha,
    K8S,
    LocalHost,
    Custom,
    Iraq,
    Arab,
    Kurd
};
// Reflection sees just the names listed here, so a new environment has to be added to this list as
// well as to the enum.
BOOST_DESCRIBE_ENUM(EServerEnvironment, Production, Beta, Development, Garage, Alpha, K8S, LocalHost, Custom,
                    Iraq, Arab, Kurd)

/// The settings that designers make: GlobalData.json among the assets. The values here are the defaults for
/// settings that the document leaves out.
struct GlobalData
{
    // Files are named by their path among the assets, templates by the address of their QML file.
    using Sprite = QString;
    using TextAsset = QString;
    using SettingsAsset = QString;
    using Template = QString;

    // The addresses have no defaults of their own: each is a null string until the document gives
    // one.
    struct CustomServerAdresses
    {
        QString Server;
        QString Media;
        QString AppStream;
        QString BattleStream;
        /// The service to which the client reports failed calls to the server.
        QString ErrorReports;
    };

    struct FeatureFlagConfig
    {
        // The only feature flag that starts on.
        bool FilimoLogoInLoadingScreen = true;
        bool DisableAgeProvinceButton = false;
        bool IraqSocialButtons = false;
        bool DisableRateUs = false;
    };

    /// Switches for developers. Those for HTTP requests, stream messages, the tutorial, menu changes and the
    /// event hub have an effect, the others have none.
    struct DebugData
    {
        bool OnScreenConsole = false;
        bool StorageSharedConnection = false;
        bool LogHttpRequests = false;
        bool LogStreamMessages = false;
        bool LogResourceLoading = false;
        bool LogTutorial = false;
        bool RecordMatch = false;
        bool LogAnalytics = false;
        bool LogMenuChanges = false;
        bool LogEventHub = false;
        bool DisableWalletSyncCheck = false;
        // Starts on, unlike the other switches in this record.
        bool BypassAssetBundlesInEditor = true;
        // A number rather than a switch; 0 unless the document sets it.
        int StreamLogLevel = 0;
    };

    struct TweenData
    {
        /// Indexed by `ETweenCurve`.
        std::vector<AnimationCurve> Curves;
    };

    // Pictures are held as paths, so copying this record copies text and loads no image.
    struct SpritesData
    {
        struct CardTierSprites
        {
            Sprite CardSetPack;
            std::vector<Sprite> CardSetIcons;
            Sprite AnimationPackMaterial;
        };

        /// By the names of the functions, triggers, traits, formations and personal attributes.
        struct DigitalCardAbilitySpriteData
        {
            OrderedMap<QString, Sprite> FunctionIcons;
            OrderedMap<QString, Sprite> TriggerIcons;
            OrderedMap<QString, Sprite> TraitIcons;
            // Team and enemy formations, positional and relative, have four separate tables, so
            // the same name can have a different icon in each.
            OrderedMap<QString, Sprite> TeamPositionalFormationIcons;
            OrderedMap<QString, Sprite> EnemyPositionalFormationIcons;
            OrderedMap<QString, Sprite> TeamRelativeFormationIcons;
            OrderedMap<QString, Sprite> EnemyRelativeFormationIcons;
            // Holds colour codes as text, not paths of sprites as the tables above do.
            OrderedMap<QString, QString> PaColorCodes;
        };

        /// The icon of the lowest attribute in the set.
        const Sprite& GetPersonalAttributesIcon(std::uint32_t attributes) const;

        Sprite Info;
        Sprite Warning;
        Sprite Error;
        // Icons, figures, thumbnails and avatars each have a fallback of their own. Each is null
        // until the document names a file.
        Sprite FallbackIcon;
        Sprite FallbackFigure;
        Sprite FallbackThumbnail;
        Sprite FallbackAvatar;
        // Indexed by bit number: for the attributes 12, bits 2 and 3, the lowest set bit picks the
        // third icon. A set of 0 gives the first icon, and bits beyond the list give the last. The
        // list must not be empty, or `GetPersonalAttributesIcon` throws.
        std::vector<Sprite> PersonalAttributes;
        std::vector<CardTierSprites> TierCardSets;
        Sprite TutorialCardPackIcon;
        std::vector<Sprite> RewardPageBackgrounds;
        DigitalCardAbilitySpriteData DigitalCardAbilitySprites;
    };

    // Addresses of QML files. The single templates have a field each, while menus, overlays and
    // popups are lists that can grow in the document without a new field here.
    struct TemplatesData
    {
        Template PhysicalCard;
        Template PhysicalCardPremiumLegecy;
        Template BattleTransition;
        Template BattleCardHand;
        Template BattleCardGround;
        Template BattleCardInspectView;
        Template DigitalCardInstance;
        Template ValueUpdateFeedback;
        Template DebugConsole;
        std::vector<Template> MenuTemplates;
        std::vector<Template> OverlayTemplates;
        std::vector<Template> PopupTemplates;
    };

    struct AudioData
    {
        /// The volumes that players mute, in decibels.
        struct AudioMixer
        {
            // 0 decibels leaves the level of the sound unchanged.
            float MusicVolume = 0;
            float EffectVolume = 0;
        };

        struct AudioMixerGroup
        {
            /// The mixer's volume that the group follows.
            QString Follows;
            // Stays 1 for the three groups below, since their initialisers give only the volume to
            // follow.
            float Volume = 1;
        };

        AudioMixer Mixer;
        // The texts must match the names of fields in `AudioMixer`, so renaming one there means
        // changing it here too. Effects and voices share one volume, so they are muted together;
        // music has its own.
        AudioMixerGroup EffectGroup{QStringLiteral("EffectVolume")};
        AudioMixerGroup VoiceGroup{QStringLiteral("EffectVolume")};
        AudioMixerGroup MusicGroup{QStringLiteral("MusicVolume")};
    };

    struct MusicChannelData
    {
        QString Clip;
        float VolumeScale = 1;
    };

    struct iOSData
    {
        QString ATT_Description;
    };

    struct Tutorial
    {
        float LargeDialogueDismissDelay = 2;
        float PlayAfterCheckpointDelay = 2;
    };

    /// The document is read on first use.
    static GlobalData& Get();

    // Fixed when the program is compiled. It is static and not in the description below, so it is
    // no part of the settings that are described for the document.
    static constexpr ERegion Region = ERegion::Iran;

    // Applies when the document names no server.
    EServerEnvironment Server = EServerEnvironment::Development;
    CustomServerAdresses CustomAddresses;
    FeatureFlagConfig FeatureFlags;
    /// Pages outside the game, for links that the server's configuration lacks.
    OrderedMap<QString, QString> Links;
    DebugData Debug;
    TweenData Tween;
    SpritesData Sprites;
    // Names another settings document by its path; its contents are not part of this record.
    SettingsAsset RewardLib;
    TemplatesData Templates;
    AudioData Audio;
    iOSData iOS;
    SettingsAsset ResourceAnimationSettings;
    // The table itself is embedded here, unlike the neighbouring settings, which hold just a path.
    DictionaryAsset PrimeCards;
    SettingsAsset OfferSettings;
    // This and the next two settings name fallback files by path; the texts in them are read
    // elsewhere.
    TextAsset ServerChecksumFallback;
    TextAsset RemoteConfigFallback;
    /// Persian, Arabic.
    std::vector<TextAsset> LocalizationFallback;
    bool ForceUseFallbackLocalization = false;
    Tutorial TutorialSetting;
    int TipsCount = 0;
    /// On a screen that is more than twice as high as wide, makes the canvas higher instead of narrower.
    bool HackyResponsiveCanvas = true;
    SettingsAsset BattleViewSetting;
};

// The empty parentheses say that a record has no described base class. The names after them must
// be exact field names, so renaming a field without its entry here does not compile. A field that
// is added but not listed compiles, yet reflection passes over it.
BOOST_DESCRIBE_STRUCT(GlobalData::CustomServerAdresses, (),
                      (Server, Media, AppStream, BattleStream, ErrorReports))
BOOST_DESCRIBE_STRUCT(GlobalData::FeatureFlagConfig, (),
                      (FilimoLogoInLoadingScreen, DisableAgeProvinceButton, IraqSocialButtons, DisableRateUs))
BOOST_DESCRIBE_STRUCT(GlobalData::DebugData, (),
                      (OnScreenConsole, StorageSharedConnection, LogHttpRequests, LogStreamMessages,
                       LogResourceLoading, LogTutorial, RecordMatch, LogAnalytics, LogMenuChanges,
                       LogEventHub, DisableWalletSyncCheck, BypassAssetBundlesInEditor, StreamLogLevel))
BOOST_DESCRIBE_STRUCT(GlobalData::TweenData, (), (Curves))
BOOST_DESCRIBE_STRUCT(GlobalData::SpritesData::CardTierSprites, (),
                      (CardSetPack, CardSetIcons, AnimationPackMaterial))
BOOST_DESCRIBE_STRUCT(GlobalData::SpritesData::DigitalCardAbilitySpriteData, (),
                      (FunctionIcons, TriggerIcons, TraitIcons, TeamPositionalFormationIcons,
                       EnemyPositionalFormationIcons, TeamRelativeFormationIcons, EnemyRelativeFormationIcons,
                       PaColorCodes))
BOOST_DESCRIBE_STRUCT(GlobalData::SpritesData, (),
                      (Info, Warning, Error, FallbackIcon, FallbackFigure, FallbackThumbnail, FallbackAvatar,
                       PersonalAttributes, TierCardSets, TutorialCardPackIcon, RewardPageBackgrounds,
                       DigitalCardAbilitySprites))
BOOST_DESCRIBE_STRUCT(GlobalData::TemplatesData, (),
                      (PhysicalCard, PhysicalCardPremiumLegecy, BattleTransition, BattleCardHand,
                       BattleCardGround, BattleCardInspectView, DigitalCardInstance, ValueUpdateFeedback,
                       DebugConsole, MenuTemplates, OverlayTemplates, PopupTemplates))
BOOST_DESCRIBE_STRUCT(GlobalData::AudioData::AudioMixer, (), (MusicVolume, EffectVolume))
BOOST_DESCRIBE_STRUCT(GlobalData::AudioData::AudioMixerGroup, (), (Follows, Volume))
BOOST_DESCRIBE_STRUCT(GlobalData::AudioData, (), (Mixer, EffectGroup, VoiceGroup, MusicGroup))
BOOST_DESCRIBE_STRUCT(GlobalData::MusicChannelData, (), (Clip, VolumeScale))
BOOST_DESCRIBE_STRUCT(GlobalData::iOSData, (), (ATT_Description))
BOOST_DESCRIBE_STRUCT(GlobalData::Tutorial, (), (LargeDialogueDismissDelay, PlayAfterCheckpointDelay))
BOOST_DESCRIBE_STRUCT(GlobalData, (),
                      (Server, CustomAddresses, FeatureFlags, Links, Debug, Tween, Sprites, RewardLib,
                       Templates, Audio, iOS, ResourceAnimationSettings, PrimeCards, OfferSettings,
                       ServerChecksumFallback, RemoteConfigFallback, LocalizationFallback,
                       ForceUseFallbackLocalization, TutorialSetting, TipsCount, HackyResponsiveCanvas,
                       BattleViewSetting))

}
