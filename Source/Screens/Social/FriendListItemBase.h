#pragma once

#include "Account/FriendItem.h"
#include "Animator.h"
#include "Realtime/AppHubRecords.h"
#include "Realtime/MatchMakingRecords.h"
#include "Widgets/BaseButton.h"

#include <QQmlComponent>

namespace OlvexApp {

/// A row with another player: who it is, and whether they are online. The row itself is a button.
class FriendListItemBase : public BaseButton
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("A template makes a row of its own kind.")
    Q_PROPERTY(QString name READ Name NOTIFY changed)
    Q_PROPERTY(QString friendCode READ FriendCode NOTIFY changed)
    Q_PROPERTY(QString avatar READ AvatarAddress NOTIFY changed)
    Q_PROPERTY(bool isOnline MEMBER m_IsOnline NOTIFY statusChanged)
    /// The visible part of the row.
    Q_PROPERTY(QQuickItem* face MEMBER m_Face)
    /// An `Animator` that moves the face, with the state "Enter" and those that `AnimateExit` plays.
    Q_PROPERTY(QQmlComponent* motion MEMBER m_Motion)
    /// Asks the other player for a friendly match. Optional.
    Q_PROPERTY(OlvexApp::BaseButton* battleButton MEMBER m_BattleButton WRITE SetBattleButton)

public:
    virtual void Init(std::shared_ptr<FriendItem> item);
    const std::shared_ptr<FriendItem>& Friend() const { return m_Friend; }

    void AnimateEnter();
    /// Plays that state of `motion`, then shrinks the row's height to 0 and calls `onComplete`. From the
    /// start the row can't be pressed any more.
    void AnimateExit(const QString& state, Handler<> onComplete);

    /// Hides the face while the row is scrolled out of sight, so that it isn't drawn.
    void SetInSight(bool isInSight);

    QString Name() const { return m_Friend ? m_Friend->Name : QString(); }
    /// The code with its label, in the player's language.
    QString FriendCode() const;
    QString AvatarAddress() const;

signals:
    void changed();
    void statusChanged();

protected:
    void OnCreated() override;

private:
    void OnlineStatusChanged(const OnlineStatusChangedEvent& event);
    void SetStatus(bool isOnline);
    void SetBattleButton(BaseButton* button);
    Task<> Challenge(BaseButton*);
    Animator* GetAnimator();

    std::shared_ptr<FriendItem> m_Friend;
    bool m_IsOnline = false;
    bool m_IsLeaving = false;
    QQuickItem* m_Face = nullptr;
    QQmlComponent* m_Motion = nullptr;
    Animator* m_Animator = nullptr;
    BaseButton* m_BattleButton = nullptr;
};

}
