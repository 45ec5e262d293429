#pragma once

#include "Handler.h"
#include "Manager/Popup.h"
#include "Widgets/ComboBox.h"
#include "Widgets/NumericUpDown.h"
#include "Widgets/PageSelector.h"
#include "Widgets/SimpleRewardView.h"

namespace OlvexApp {

/// Asks once for the player's age and province, and gives a reward for the answers.
class AgePopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::BaseButton* confirmButton MEMBER m_ConfirmButton)
    Q_PROPERTY(OlvexApp::NumericUpDown* ageNumeric MEMBER m_AgeNumeric)
    Q_PROPERTY(OlvexApp::ComboBox* stateComboBox MEMBER m_StateComboBox)
    Q_PROPERTY(OlvexApp::PageSelector* state MEMBER m_State)
    Q_PROPERTY(QQmlListProperty<OlvexApp::SimpleRewardView> rewards READ Rewards CONSTANT)

public:
    /// The callback runs when the form has been sent.
    static void Open(Handler<> whenConfirmed);
    Q_INVOKABLE void CloseButton_OnClick();

protected:
    void OnCreated() override;
    void OnStarted() override;

private:
    QQmlListProperty<SimpleRewardView> Rewards() { return {this, &m_Rewards}; }

    void ShowRewards();
    Task<> LoadProvinces();
    void Confirm(BaseButton*);

    BaseButton* m_ConfirmButton = nullptr;
    NumericUpDown* m_AgeNumeric = nullptr;
    ComboBox* m_StateComboBox = nullptr;
    PageSelector* m_State = nullptr;
    /// In this order: gold, `TokenA` and gems.
    QList<SimpleRewardView*> m_Rewards;
    Handler<> m_OnConfirmed;
};

}
