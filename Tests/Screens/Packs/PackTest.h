#pragma once

#include "Animator.h"
#include "Collection/Lists/DigitalCardCollectionView.h"
#include "Collection/Packs/CardSetOpeningPopup.h"
#include "Layout/TransformHelper.h"
#include "Networking/RemoteConfig.h"
#include "PlayerTest.h"
#include "Sound/SoundManager.h"
#include "Texts/Localization.h"
#include "Touches.h"

namespace OlvexApp {

/// A new player before the shelf of card packs, who only taps. Music plays.
class PackTest : public PlayerTest
{
protected:
    PackTest()
    {
        StartedGame::Window().contentItem()->setSize({1080, 1920});
        ResultOf(Localization::Instance()->LoadTranslations());
        ResultOf(RemoteConfig::Load());
        ResultOf(m_Player->Economy->FetchCardSets());
        const auto clip = std::make_shared<const AudioClip>(AudioClip{
            .Name = "Music", .Channels = 1, .SampleRate = 1000, .Samples = std::vector<std::int16_t>(1000)});
        SoundManager::Instance()->InitMusicSources({{clip}});
        SoundManager::Instance()->PlayMusicSolo(0);
        StepFor(1);
    }
    ~PackTest() override
    {
        // Rewards that fly into the economy bar keep the `UserProfile` alive until they arrive.
        for (int i = 0; i < 20; ++i) {
            Frames::Step(0.25);
            QCoreApplication::processEvents();
        }
        SoundManager::Instance()->InitMusicSources({});
    }

    /// The music takes up to a second to fade out.
    static bool IsMusicPlaying() { return SoundManager::Instance()->MusicLines()[0].Source->IsPlaying(); }

    void Tap(const QQuickItem* item)
    {
        UIManager* const manager = UIManager::Instance();
        TransformHelper::ForceRebuildAllLayoutsImmediate(manager->UIRoot);
        ASSERT_TRUE(item && item->isVisible());
        m_Fingers.Tap(0, item->mapToScene(item->boundingRect().center()));
        Frames::Step(0);
    }
    static BaseButton* Button(const QQuickItem* popup, const char* name)
    {
        return popup->property(name).value<BaseButton*>();
    }

    const CardSetDtoExtended& Pack(int id = 1) const
    {
        return *m_Player->Economy->CardSets[std::size_t(id - 1)];
    }

    /// Taps until all cards are turned over. Returns a digit for each card: how spectacular its entrance was,
    /// from 0 to 2. A "|" stands before each further pack.
    std::string TurnOver(CardSetOpeningPopup* popup, std::size_t count = 1000)
    {
        const auto* const motion = popup->property("packAnimator").value<Animator*>();
        const auto* const collection = popup->property("collectionViewRoot").value<QQuickItem*>();
        std::string moments;
        QString state;
        PlayUntil([&] {
            const QString before = std::exchange(state, motion->CurrentState());
            if (state == "EnterNext" && before != state) moments += '|';
            if (Button(popup, "nextCardButton")->IsInteractable()) {
                moments += std::to_string(motion->property("states").toInt());
                Tap(Button(popup, "nextCardButton"));
            }
            return collection->isVisible() || moments.size() >= count;
        });
        return moments;
    }
    static DigitalCardCollectionView* Collection(const CardSetOpeningPopup* popup)
    {
        return popup->property("collectionView").value<DigitalCardCollectionView*>();
    }

    Touches m_Fingers{StartedGame::Window()};
};

}
