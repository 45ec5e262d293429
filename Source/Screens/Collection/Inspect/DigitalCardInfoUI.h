#pragma once

#include "Cards/CardFace.h"
#include "Widgets/BaseButton.h"
#include "Widgets/BooleanObjectGroup.h"

namespace OlvexApp {

/// Tells in words what a card can do. There is a tab for its ability, its trait, its personal attribute
/// ("pa") and its numbers. Tabs without a text are hidden.
class DigitalCardInfoUI : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::BooleanObjectGroup* tabGroup MEMBER m_TabGroup)
    /// The buttons of the tabs, in the order of `ETab`.
    Q_PROPERTY(QQmlListProperty<OlvexApp::BaseButton> tabItems READ TabItems CONSTANT)
    /// For the icons.
    Q_PROPERTY(OlvexApp::CardFace face READ Face NOTIFY changed)
    /// The text of the current tab. Empty for `TabIndex_Hint`, whose texts are in the template.
    Q_PROPERTY(QString contentText READ ContentText NOTIFY changed)
    Q_PROPERTY(int attack MEMBER m_Attack NOTIFY changed)
    Q_PROPERTY(int defense MEMBER m_Defense NOTIFY changed)
    Q_PROPERTY(int assist MEMBER m_Assist NOTIFY changed)
    // Short names, empty for what the card lacks.
    Q_PROPERTY(QString functionName MEMBER m_FunctionName NOTIFY changed)
    Q_PROPERTY(QString triggerName MEMBER m_TriggerName NOTIFY changed)
    Q_PROPERTY(QString formationName MEMBER m_FormationName NOTIFY changed)
    Q_PROPERTY(QString traitName MEMBER m_TraitName NOTIFY changed)
    Q_PROPERTY(QString paName MEMBER m_PaName NOTIFY changed)
    /// How many rounds the ability lasts. Hidden if 0.
    Q_PROPERTY(int duration MEMBER m_Duration NOTIFY changed)

public:
    enum ETab
    {
        TabIndex_Function,
        TabIndex_Trait,
        TabIndex_Pa,
        TabIndex_Hint
    };
    Q_ENUM(ETab)

    void Init(const DigitalCard& card);
    void Init(const BattleEngine::CardInfoDto& card);

signals:
    void changed();

protected:
    void OnCreated() override;

private:
    QQmlListProperty<BaseButton> TabItems() { return {this, &m_TabItems}; }
    const CardFace& Face() const { return m_Face; }
    QString ContentText() const;
    void OnTabChanged(int tab);

    BooleanObjectGroup* m_TabGroup = nullptr;
    QList<BaseButton*> m_TabItems;
    CardFace m_Face;
    std::array<QString, TabIndex_Hint + 1> m_TabTexts;
    int m_Attack = 0;
    int m_Defense = 0;
    int m_Assist = 0;
    QString m_FunctionName;
    QString m_TriggerName;
    QString m_FormationName;
    QString m_TraitName;
    QString m_PaName;
    int m_Duration = 0;
    /// The current tab. Empty until a new card shows its first one, which happens without a click sound.
    std::optional<int> m_CurrentTab;
};

}
