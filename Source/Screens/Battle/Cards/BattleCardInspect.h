#pragma once

#include "Battle/BattleVocabulary.h"
#include "Cards/DigitalCardView.h"
#include "Manager/InnerWindow.h"
#include "Motion/Tween.h"
#include "Rules/IPlayerPossibleActions.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

class BattleCard;
class BattleView;

/// Shows a card of the board enlarged, with a description of its ability and the button that uses it.
class BattleCardInspect : public InnerWindow
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* placeHolder MEMBER m_PlaceHolder)
    Q_PROPERTY(OlvexApp::BaseButton* useButton MEMBER m_UseButton)
    Q_PROPERTY(bool isInHand READ IsInHand NOTIFY changed)
    Q_PROPERTY(QString description MEMBER m_Description NOTIFY changed)
    Q_PROPERTY(bool hasCoachBelow MEMBER m_HasCoachBelow NOTIFY changed)
    Q_PROPERTY(QString energyCost MEMBER m_EnergyCost NOTIFY changed)
    Q_PROPERTY(OlvexApp::BattleCardInspect::EUseState useState MEMBER m_UseState NOTIFY changed)

public:
    /// What the use button shows.
    enum EUseState
    {
        NoUse,
        NoEnergy,
        Cooldown,
        Active
    };
    Q_ENUM(EUseState)

    void Inspect(BattleCard* card);
    void Close() override;

    BattleCard* CurrentCard() const { return m_CurrentCard; }
    DigitalCardView* InspectCard() const { return m_InspectCard; }

    // For the tutorial
    /// Makes the view smaller, so that the coach fits below it.
    void MakeRoomForCoach();
    bool IgnoreGroundCards = false;
    bool PreventClose = false;

signals:
    void changed();

protected:
    void OnCreated() override;

private:
    bool IsInHand() const;
    void UpdateUseButton();
    void Use(BaseButton*);
    void DestroyCopy();

    QQuickItem* m_PlaceHolder = nullptr;
    BaseButton* m_UseButton = nullptr;
    QString m_Description;
    QString m_EnergyCost;
    bool m_HasCoachBelow = false;
    EUseState m_UseState = NoUse;
    QPointer<BattleView> m_BattleView;
    QPointer<BattleCard> m_CurrentCard;
    QPointer<DigitalCardView> m_InspectCard;
    Tween m_InspectTween;
    /// The slot of the card whose ability the button uses.
    std::optional<EMatchSlot> m_UseSlot;
};

}
