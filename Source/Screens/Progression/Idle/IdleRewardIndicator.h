#pragma once

#include "Animator.h"
#include "Economy/IdleRewardDTO.h"
#include "EventHub.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// The chest on the home screen. It fills while the idle income comes in, and a tap opens it.
class IdleRewardIndicator : public BaseButton
{
    Q_OBJECT
    QML_ELEMENT
    /// The chest's picture, from 0, empty, to 3, full.
    Q_PROPERTY(int stage MEMBER m_Stage NOTIFY updated)
    /// From 0 to 1.
    Q_PROPERTY(float fill MEMBER m_Fill NOTIFY updated)
    /// For how long the chest has been filling.
    Q_PROPERTY(QString time MEMBER m_Time NOTIFY updated)
    /// Has the trigger "Feedback", for each minute's income.
    Q_PROPERTY(OlvexApp::Animator* animator MEMBER m_Animator)

public:
    void UpdateView();

signals:
    void updated();

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnShown() override { UpdateView(); }
    void OnDisabled() override;

private:
    void OnIdleRewardUpdated(const DataUpdatedEvent<std::shared_ptr<IdleRewardDTO>>& event);
    void Open(BaseButton*);

    int m_Stage = 0;
    float m_Fill = 0;
    QString m_Time;
    Animator* m_Animator = nullptr;
};

}
