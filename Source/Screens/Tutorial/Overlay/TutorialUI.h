#pragma once

#include "Battle/MatchStart.h"
#include "Tutorial/Overlay/TutorialDialogue.h"
#include "Tutorial/Overlay/TutorialHighlighter.h"
#include "Tutorial/Overlay/TutorialInteractionGuide.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

class BattleView;

/// What lies over the game while a scenario runs: the coach, what he points with, and his questions. It also
/// shows the board of a battle piece by piece.
class TutorialUI : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::TutorialHighlighter* highlighter MEMBER Highlighter)
    Q_PROPERTY(OlvexApp::TutorialDialogue* dialogue MEMBER Dialogue)
    Q_PROPERTY(OlvexApp::TutorialInteractionGuide* interactionGuide MEMBER InteractionGuide)
    Q_PROPERTY(OlvexApp::BaseButton* skipButton MEMBER SkipButton)
    Q_PROPERTY(QQuickItem* skipButtonDialogue MEMBER SkipButtonDialogue)
    Q_PROPERTY(QQuickItem* skipOfferDialogue MEMBER SkipOfferDialogue)
    /// The text of the offer is written into its children.
    Q_PROPERTY(QQuickItem* skipOfferMessageText MEMBER m_SkipOfferMessageText)
    /// Catches all input, though not that of the questions.
    Q_PROPERTY(QQuickItem* interactionBlock MEMBER InteractionBlock)

    // For the board
    /// How far back the pitch stands when the whole stadium is seen.
    Q_PROPERTY(float zoomOutGroundZ MEMBER ZoomOutGroundZ)
    // Both stand on the pitch.
    /// Has an animator with the states "GroundSections_Intro", "GroundSections_Outro" and "GroundMove_Enter".
    Q_PROPERTY(QQmlComponent* groundSectionsAnimationTemplate MEMBER m_GroundSectionsAnimationTemplate)
    Q_PROPERTY(QQmlComponent* slotLabelsTemplate MEMBER m_SlotLabelsTemplate)

public:
    /// Opens the overlay above the popups, for the coach also points at what they show.
    static TutorialUI* Open(const QUrl& overlay);
    void HideAll();

    void ShowSkipButton(bool show);
    Q_INVOKABLE void ShowSkipButtonDialogue(bool show);
    Q_INVOKABLE void OnSkipButtonResult(bool skip);
    /// Callbacks are kept: each is called with every answer of this overlay.
    void ShowSkipOfferDialogue(const QString& messageStringId, Handler<bool> onComplete);
    Q_INVOKABLE void OnSkipOfferResult(bool skip);

    // On the board. The current menu must be the `BattleMenu`. If nothing has to be animated, `onComplete` is
    // called at once.

    /// Shows the names of the pitch's parts, or fades them out.
    void PlayAnimationGroundSections(bool play, Handler<> onComplete = {});
    /// Shows arrows between these parts. With `play` false, it only waits until the arrows are gone.
    void PlayAnimationGroundMovement(bool play, Handler<> onComplete = {});
    /// Plays the turn's banner, all of it or a half, in front of the overlay. Returns how long that takes, in
    /// seconds.
    double ControlledAnimationAnnouncer(bool isMyTurn, EMatchRoundPhase phase, bool firstHalf, bool full);
    void ShowHideSlotLabels(bool show);
    static void IntroBattleBall();
    static void IntroBattleEndTurnButton();
    static void IntroBattleEnergy(bool self);
    static void IntroBattleDrawPile(bool self);
    /// All slots of that side, or just these. Those that are shown already stay as they are.
    static void IntroBattleSlots(bool self, const std::vector<int>& justThese = {});

    // On the menus

    /// Undoes what the tutorial has changed on the navigation bar.
    static void RestoreNavigationBar();
    static void AlphaHideUI(QQuickItem* object, bool hide);
    static void ScaleHideUI(QQuickItem* object, bool hide);

    TutorialHighlighter* Highlighter = nullptr;
    TutorialDialogue* Dialogue = nullptr;
    TutorialInteractionGuide* InteractionGuide = nullptr;
    BaseButton* SkipButton = nullptr;
    QQuickItem* SkipButtonDialogue = nullptr;
    QQuickItem* SkipOfferDialogue = nullptr;
    QQuickItem* InteractionBlock = nullptr;
    float ZoomOutGroundZ = 25;

protected:
    void OnCreated() override;
    void OnDestroyed() override;
    void geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry) override;

private:
    static BattleView& Board();
    void PlayGroundAnimation(const QString& state, Handler<> onComplete);
    void PutBannerBack();

    QQuickItem* m_SkipOfferMessageText = nullptr;
    Event<bool> OnTutorialSkipOfferResult;

    QQmlComponent* m_GroundSectionsAnimationTemplate = nullptr;
    QQmlComponent* m_SlotLabelsTemplate = nullptr;
    QPointer<QQuickItem> m_GroundSections;
    QPointer<QQuickItem> m_SlotLabels;
    /// The banner while it lies in front of the overlay, and the parent to which it returns.
    QPointer<QQuickItem> m_Banner;
    QPointer<QQuickItem> m_BannerPlace;
    RoutineHandle m_BannerReturn;
};

}
