#pragma once

#include "Animator.h"
#include "Cards/DigitalCardItem.h"
#include "Contracts/CardDto.h"
#include "IdleDetector.h"
#include "Manager/Popup.h"
#include "Realtime/MatchMakingRecords.h"

namespace OlvexApp {

/// The tunnel before a battle: two players face each other, each turns over a card, and the higher assist
/// kicks off. The battle begins when this animation is over.
class BattleIntroPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    /// With the triggers "Self" and "Opponent". Until one comes it is in its state "Dark".
    Q_PROPERTY(OlvexApp::Animator* animator MEMBER m_Animator)
    /// What flashes between the players. The tutorial can hide it.
    Q_PROPERTY(QQmlListProperty<QQuickItem> lightningFxObjects READ LightningList CONSTANT)
    Q_PROPERTY(OlvexApp::DigitalCardItem* selfCard MEMBER m_SelfCard)
    Q_PROPERTY(OlvexApp::DigitalCardItem* opponentCard MEMBER m_OpponentCard)
    /// Null until a login has loaded the bundles.
    Q_PROPERTY(OlvexApp::Sound* meetingSound READ MeetingSound CONSTANT)
    Q_PROPERTY(OlvexApp::Sound* comparisonSound READ ComparisonSound CONSTANT)
    Q_PROPERTY(OlvexApp::Sound* kickOffSound READ KickOffSound CONSTANT)
    Q_PROPERTY(bool isOwnKickOff MEMBER m_IsOwnKickOff NOTIFY filled)
    Q_PROPERTY(bool isDraft MEMBER m_IsDraft NOTIFY filled)
    /// Each with "name", "avatar", "trophy" and "hasCard": the local player first.
    Q_PROPERTY(QVariantList players MEMBER m_Players NOTIFY filled)

public:
    struct Contestant
    {
        QString Name;
        QString Avatar;
        int Trophy = 0;
        /// The card that is turned over for the kick-off.
        BattleEngine::CardDto Card = {};
    };
    struct OpenArgs
    {
        Contestant Self = {};
        Contestant Opponent = {};
        BattleStreamState::ELobbyRoom RoomType{};
        Handler<> OnFinished = {};
    };

    static BattleIntroPopup* Open(const OpenArgs& args);
    /// Plays the rest three times as fast.
    void Hurry();

    /// Called by the animation at its end.
    Q_INVOKABLE void AnimationEnd();
    /// The animation calls it when nothing will move for the next `seconds`: slow work may be done then.
    Q_INVOKABLE void ReportStillness(double seconds) { IdleDetector::ReportStillness(seconds); }
    Q_INVOKABLE void PlaySound(OlvexApp::Sound* sound)
    {
        if (sound) sound->Play();
    }

    // For the tutorial

    void HideLightning();
    /// How much of the animation has been shown, from 0 to 1.
    double Progress() const;
    void SetPaused(bool paused) { m_Animator->SetSpeed(paused ? 0 : 1); }

signals:
    void filled();

private:
    void Setup(const OpenArgs& args);
    static Sound* MeetingSound();
    static Sound* ComparisonSound();
    static Sound* KickOffSound();
    QQmlListProperty<QQuickItem> LightningList() { return {this, &m_LightningFxObjects}; }

    Animator* m_Animator = nullptr;
    DigitalCardItem* m_SelfCard = nullptr;
    DigitalCardItem* m_OpponentCard = nullptr;
    bool m_IsOwnKickOff = false;
    bool m_IsDraft = false;
    QVariantList m_Players;
    Handler<> m_OnFinished;
    QList<QQuickItem*> m_LightningFxObjects;
};

}
