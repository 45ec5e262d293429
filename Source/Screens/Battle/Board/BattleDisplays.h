#pragma once

#include "Battle/Board/Announcer.h"
#include "Battle/Board/PlayerDisplay.h"
#include "Scene.h"
#include "Widgets/BaseButton.h"
#include "Widgets/FractionUI.h"

namespace OlvexApp {

/// The displays and buttons around the board and above it.
class BattleDisplays : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::PlayerDisplay* self MEMBER Self)
    Q_PROPERTY(OlvexApp::PlayerDisplay* opponent MEMBER Opponent)
    Q_PROPERTY(OlvexApp::BaseButton* surrenderButton MEMBER SurrenderButton)
    Q_PROPERTY(OlvexApp::BaseButton* endTurnButton MEMBER EndTurnButton)
    /// Hidden until `SetCaptureFunc` gives it something to do.
    Q_PROPERTY(OlvexApp::BaseButton* captureButton MEMBER CaptureButton)
    Q_PROPERTY(QQuickItem* endTurnText MEMBER EndTurnText)
    /// Hidden from spectators: the buttons, and the time that is left.
    Q_PROPERTY(QQuickItem* controls MEMBER Controls)
    Q_PROPERTY(OlvexApp::FractionUI* round MEMBER Round)
    /// The background of `round`.
    Q_PROPERTY(QQuickItem* roundChip MEMBER RoundChip)
    Q_PROPERTY(OlvexApp::Announcer* announcer MEMBER Announcer)
    Q_PROPERTY(QQuickItem* timer MEMBER Timer)
    Q_PROPERTY(QQuickItem* disconnection MEMBER Disconnection)
    Q_PROPERTY(QQuickItem* cameraFlash MEMBER CameraFlashVFX)
    /// With the trigger "Show".
    Q_PROPERTY(OlvexApp::Animator* failedAbilityAnimator MEMBER FailedAbilityAnimator)
    // Where the hands are seen, and where drawn cards come from
    Q_PROPERTY(QQuickItem* playerHandPosReference MEMBER PlayerHandPosReference)
    Q_PROPERTY(QQuickItem* opponentHandPosReference MEMBER OpponentHandPosReference)
    Q_PROPERTY(QQuickItem* playerDrawCardStartPos MEMBER PlayerDrawCardStartPos)

    Q_PROPERTY(OlvexApp::BattleDisplays::ETurn turn MEMBER m_Turn NOTIFY changed)
    /// What is left of the turn's time, from 0 to 1.
    Q_PROPERTY(double timeShare MEMBER m_TimeShare NOTIFY timePassed)
    Q_PROPERTY(QString failedAbilityText MEMBER m_FailedAbilityText NOTIFY changed)
    /// `failedAbilityText` is about the player, not about the opponent.
    Q_PROPERTY(bool isOwnFailure MEMBER m_IsOwnFailure NOTIFY changed)
    /// The player has surrendered, and the battle isn't over yet.
    Q_PROPERTY(bool isSurrendering READ IsSurrendering NOTIFY changed)
    /// The match belongs to a draft cup.
    Q_PROPERTY(bool isDraft MEMBER m_IsDraft NOTIFY changed)

public:
    enum ETurn
    {
        /// The intro is over. The battle begins when the opponent is there, too.
        BeforeFirstTurn,
        NoTurn,
        OwnTurn,
        OpponentTurn
    };
    Q_ENUM(ETurn)

    PlayerDisplay& Of(bool self) const { return self ? *Self : *Opponent; }

    /// Shows the capture button, and sets what it does.
    template <class T, class C>
    void SetCaptureFunc(T* owner, Task<> (C::*work)(BaseButton*))
    {
        SetActive(CaptureButton, true);
        CaptureButton->OnClickThrottle.Add(owner, work);
    }
    void ShowTurn(ETurn turn);
    void ShowTime(double share);
    void ShowFailure(const QString& text, bool self);
    void SetSurrendering(bool isSurrendering);
    bool IsSurrendering() const { return m_IsSurrendering; }
    /// False while something else is being shown: the player can press no button, and the timer is hidden.
    void SetTouchable(bool touchable);
    void Announce(const QString& message, Handler<> animCallback)
    {
        Announcer->Announce(message, animCallback);
    }
    /// Ends all animations at once. For when a new state is loaded.
    void EndAnimations();

    PlayerDisplay* Self = nullptr;
    PlayerDisplay* Opponent = nullptr;
    BaseButton* SurrenderButton = nullptr;
    BaseButton* EndTurnButton = nullptr;
    BaseButton* CaptureButton = nullptr;
    QQuickItem* EndTurnText = nullptr;
    QQuickItem* Controls = nullptr;
    FractionUI* Round = nullptr;
    QQuickItem* RoundChip = nullptr;
    QQuickItem* Timer = nullptr;
    OlvexApp::Announcer* Announcer = nullptr;
    QQuickItem* Disconnection = nullptr;
    QQuickItem* CameraFlashVFX = nullptr;
    Animator* FailedAbilityAnimator = nullptr;
    QQuickItem* PlayerHandPosReference = nullptr;
    QQuickItem* OpponentHandPosReference = nullptr;
    QQuickItem* PlayerDrawCardStartPos = nullptr;

signals:
    void changed();
    void timePassed();

protected:
    void OnCreated() override;

private:
    void UpdateTurnParts();

    ETurn m_Turn = NoTurn;
    bool m_IsTouchable = true;
    bool m_IsSurrendering = false;
    bool m_IsDraft = false;
    double m_TimeShare = 0;
    QString m_FailedAbilityText;
    bool m_IsOwnFailure = false;
};

}
