#pragma once

#include "Battle/Duel/DuelSide.h"
#include "Contracts/BoardEvents.h"
#include "Event.h"
#include "Manager/Popup.h"

namespace OlvexApp {

class BattleView;

/// Shows a duel that has been decided: two cards clash, both sides draw cards that help or fall away, and the
/// stronger one wins.
class BattleSkillFlipPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::DuelSide* self MEMBER m_Self)
    Q_PROPERTY(OlvexApp::DuelSide* opponent MEMBER m_Opponent)
    /// The defending side's goalkeeper, in front of everything. The "Shotblocking" states show it.
    Q_PROPERTY(OlvexApp::DigitalCardView* blocker MEMBER m_Blocker)
    /// Plays "SkillFlip_Intro", "SkillFlip_OpponentShotblocking" and the others.
    Q_PROPERTY(OlvexApp::Animator* animator MEMBER m_Animator)
    /// The icon of an attribute that flies from its card on the board into the duel. Needs a property `icon`.
    Q_PROPERTY(QQmlComponent* flyingAttribute MEMBER m_FlyingAttribute)
    /// An effect on the board, at the place that the icon has left. It lasts until the icon arrives.
    Q_PROPERTY(QQmlComponent* attributeCover MEMBER m_AttributeCover)
    Q_PROPERTY(bool isWon MEMBER m_IsWon NOTIFY changed)
    Q_PROPERTY(QString result MEMBER m_Result NOTIFY changed)

public:
    /// At these moments a duel may wait for the coach.
    enum class ESkillFlipPopupState
    {
        None = -1,
        BeforeResultBanner,
        AfterResultBanner,
        AfterPersonalAttributes,
        PlayerCardDrawAssistAdded
    };
    Q_ENUM(ESkillFlipPopupState)

    /// The cards on the pitch, whose attributes count.
    struct GroundInfo
    {
        std::vector<DigitalCardView*> SelfGroundCards;
        std::vector<DigitalCardView*> OpponentGroundCards;
    };

    static BattleSkillFlipPopup* Open(const BattleEngine::DuelCompletedEventData& data,
                                      BattleView* battleView, GroundInfo ground, Handler<> onFinished);

    // For the tutorial

    /// Where the duel waits; None while it goes on.
    ESkillFlipPopupState State() const;
    /// Raised when it begins to wait.
    Event<ESkillFlipPopupState> StateChanged;
    /// The whole presentation. To continue a waiting duel, call `SetPaused(false)`.
    Tween StateTween;

    const DuelSide& Self() const { return *m_Self; }
    const DuelSide& Opponent() const { return *m_Opponent; }

signals:
    void changed();

private:
    void Setup(const BattleEngine::DuelCompletedEventData& data, BattleView* battleView, GroundInfo ground,
               Handler<> onFinished);
    void AppendShotBlocking(const BattleEngine::DeployedCardDto& goalKeeper, bool self);
    void AppendDraw(const BattleEngine::DuelSkillFlipDrawnCard& drawn, bool self);
    static bool WaitsAt(ESkillFlipPopupState state);
    void PauseAt(ESkillFlipPopupState state);
    void FlyAttributes(const std::vector<DigitalCardView*>& cards, DuelSide* side);
    void ShowResult();

    DuelSide* m_Self = nullptr;
    DuelSide* m_Opponent = nullptr;
    DigitalCardView* m_Blocker = nullptr;
    Animator* m_Animator = nullptr;
    QQmlComponent* m_FlyingAttribute = nullptr;
    QQmlComponent* m_AttributeCover = nullptr;
    bool m_IsWon = false;
    QString m_Result;
    ESkillFlipPopupState m_State = ESkillFlipPopupState::None;
    QPointer<BattleView> m_BattleView;
};

}
