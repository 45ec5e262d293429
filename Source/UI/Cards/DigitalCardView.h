#pragma once

#include "Animator.h"
#include "Cards/CardFace.h"
#include "Motion/Tween.h"

namespace OlvexApp {

/// The attack or the defence of a card, which a battle can change.
struct CardForce
{
    Q_GADGET
    Q_PROPERTY(QString text MEMBER Text)
    Q_PROPERTY(QColor color MEMBER Color)
    Q_PROPERTY(int change READ Change)

public:
    void Set(int value, bool asBase);
    /// Above 0 when it is larger than its base.
    int Change() const { return Value - Base; }

    int Value = 0;
    int Base = 0;
    QString Text;
    QColor Color;
};

/// A battle card on the pitch, in the hand or in the enlarged view: what is printed on it, its current
/// numbers, and the looks that a battle gives it. The template draws it.
class DigitalCardView : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::CardFace face READ Face NOTIFY FaceChanged)
    Q_PROPERTY(OlvexApp::CardForce attack READ Attack NOTIFY StatsChanged)
    Q_PROPERTY(OlvexApp::CardForce defense READ Defense NOTIFY StatsChanged)
    Q_PROPERTY(QString assist READ Assist NOTIFY StatsChanged)
    Q_PROPERTY(EState side READ Side NOTIFY StateChanged)
    Q_PROPERTY(bool darkened READ IsDarkened NOTIFY DarkenedChanged)

    // The template sets these

    /// Otherwise the `objectName` becomes the card's number and name.
    Q_PROPERTY(bool keepsName MEMBER m_KeepsName)
    /// Writes an attacker's attack and a defender's defence with a plus: "+5".
    Q_PROPERTY(bool showsStatAsAssist MEMBER m_ShowsStatAsAssist)
    Q_PROPERTY(OlvexApp::Animator* exhaustedMark MEMBER m_ExhaustedMark)
    Q_PROPERTY(QQuickItem* outerGlow MEMBER m_OuterGlow)
    Q_PROPERTY(QQuickItem* cardFrame MEMBER m_CardFrame)
    Q_PROPERTY(QQuickItem* attackDefenseHighlightArea MEMBER m_AttackDefenseHighlightArea)
    Q_PROPERTY(QQuickItem* energyHighlightArea MEMBER m_EnergyHighlightArea)
    Q_PROPERTY(QQuickItem* attributeMark MEMBER m_AttributeMark)
    Q_PROPERTY(QQuickItem* attackText MEMBER m_AttackText)
    Q_PROPERTY(QQuickItem* defenseText MEMBER m_DefenseText)

public:
    enum class EState
    {
        Normal,
        Attacker,
        Defender
    };
    Q_ENUM(EState)

    /// Makes a view from a template, `GlobalData::Templates::BattleCardInspectView` for instance.
    static DigitalCardView* Spawn(std::shared_ptr<const DigitalCard> card,
                                  BattleEngine::SharedCardInfo cardInfo, const QUrl& viewTemplate,
                                  QQuickItem* parent, EState state = EState::Normal, int sortingOrder = 0);

    /// `card` may be null: the catalogue can lack a card that a battle has. `cardInfo` is never null.
    void SetData(std::shared_ptr<const DigitalCard> card, BattleEngine::SharedCardInfo cardInfo,
                 EState state = EState::Normal);

    EState State() const { return m_State; }
    void SetState(EState state);
    bool Exhausted() const { return m_IsExhausted; }
    void SetExhausted(bool exhausted);

    /// Changes the numbers that are given. With `asBaseStats` they also become the base with which later
    /// numbers are compared.
    void UpdateStats(std::optional<int> attack, std::optional<int> defense, std::optional<int> assist = {},
                     bool asBaseStats = false);
    void UpdateAttackOrDefenseStat(int value, bool isAttack);
    /// For cards that can't be played now.
    void SetDarkOverlay(bool darken);
    /// For cards that can be chosen.
    void SetOuterGlow(bool glows);
    /// For cards that can be played in a fast turn. It does nothing: no template has a flame.
    void SetFlame(bool) {}

    const CardFace& Face() const { return m_Face; }
    int CurrentAttack() const { return m_Attack.Value; }
    int CurrentDefense() const { return m_Defense.Value; }
    const std::shared_ptr<const DigitalCard>& CardModel() const { return m_CardModel; }
    const BattleEngine::SharedCardInfo& CardInfo() const { return m_CardInfo; }

    // Parts of the card, for the tutorial and for animations on the board
    QQuickItem* GetPersonalAttribTransform() const { return m_AttributeMark; }
    QQuickItem* GetAttackStatText() const { return m_AttackText; }
    QQuickItem* GetDefenseStatObj() const { return m_DefenseText; }
    QQuickItem* AttackDefenseHighlightArea() const { return m_AttackDefenseHighlightArea; }
    /// Null for a card on the pitch, which has been paid for.
    QQuickItem* EnergyHighlightArea() const { return m_EnergyHighlightArea; }
    QQuickItem* OuterGlow() const { return m_OuterGlow; }
    QQuickItem* CardFrame() const { return m_CardFrame; }

    /// Releases the card's pictures, and shows the fallbacks.
    void UnloadResources();

protected:
    void OnDisabled() override;

signals:
    void FaceChanged();
    void StatsChanged();
    void StateChanged();
    void DarkenedChanged();

private:
    const CardForce& Attack() const { return m_Attack; }
    const CardForce& Defense() const { return m_Defense; }
    QString Assist() const { return QString::number(m_Assist); }
    EState Side() const { return m_Side; }
    bool IsDarkened() const { return m_IsDarkened; }

    void WriteStats();
    void ShowExhaustedMark();
    void HideExhaustedMark();

    std::shared_ptr<const DigitalCard> m_CardModel;
    BattleEngine::SharedCardInfo m_CardInfo;
    CardFace m_Face;
    CardForce m_Attack;
    CardForce m_Defense;
    int m_Assist = 0;
    EState m_State = EState::Normal;
    /// The last state that wasn't `Normal`. A card that is normal again still looks like an attacker or a
    /// defender.
    EState m_Side = EState::Normal;
    bool m_IsDarkened = false;
    bool m_IsExhausted = false;
    Tween m_Recovery;

    bool m_KeepsName = false;
    bool m_ShowsStatAsAssist = false;
    Animator* m_ExhaustedMark = nullptr;
    QQuickItem* m_OuterGlow = nullptr;
    QQuickItem* m_CardFrame = nullptr;
    QQuickItem* m_AttackDefenseHighlightArea = nullptr;
    QQuickItem* m_EnergyHighlightArea = nullptr;
    QQuickItem* m_AttributeMark = nullptr;
    QQuickItem* m_AttackText = nullptr;
    QQuickItem* m_DefenseText = nullptr;
};

}
