#pragma once

#include "Component.h"
#include "Tutorial/Overlay/DialogueSetting.h"
#include "Widgets/PageSelector.h"

#include <QPointer>

namespace OlvexApp {

/// The coach and what he says, in a large box or in a small one.
class TutorialDialogue : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* large MEMBER m_Large)
    Q_PROPERTY(QQuickItem* small MEMBER m_Small)
    /// Each has a page for every pose, which is named after it.
    Q_PROPERTY(QQmlListProperty<OlvexApp::PageSelector> poseStates READ PoseStates CONSTANT)
    /// What stays free below the box.
    Q_PROPERTY(double foot MEMBER m_Foot)
    Q_PROPERTY(QString text MEMBER m_Text NOTIFY said)
    /// The scenario waits for a tap. A jumping ball in the box shows this.
    Q_PROPERTY(bool takesTap READ TakesTap WRITE SetTakesTap NOTIFY takesTapChanged)

public:
    void ShowDialogue(const DialogueSetting& setting);
    void HideDialogue();
    /// Places the box again after the screen has changed its size.
    void Refresh();

    bool TakesTap() const { return m_TakesTap; }
    void SetTakesTap(bool takesTap);

signals:
    void said();
    void takesTapChanged();

protected:
    void OnCreated() override { HideDialogue(); }

private:
    QQmlListProperty<PageSelector> PoseStates() { return {this, &m_PoseStates}; }
    QQuickItem* BoxOf(const DialogueSetting& setting) const { return setting.Large ? m_Large : m_Small; }
    void Place(const DialogueSetting& setting);

    QQuickItem* m_Large = nullptr;
    QQuickItem* m_Small = nullptr;
    QList<PageSelector*> m_PoseStates;
    double m_Foot = 0;
    QString m_Text;
    bool m_TakesTap = false;
    /// What is being shown.
    QPointer<const DialogueSetting> m_Setting;
};

}
