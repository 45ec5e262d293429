#pragma once

#include "Events/OlvexShowEventViewModel.h"
#include "Manager/InnerWindow.h"
#include "Widgets/PageSelector.h"

namespace OlvexApp {

/// The player has chosen a side.
struct FanSideUpdatedEvent
{};

/// Asks the player which of two footballers they are a fan of, and shows how many fans each has.
class FanSidePollScreen : public InnerWindow
{
    Q_OBJECT
    QML_ELEMENT
    // One for each footballer. Page 0 is for when the player has chosen the other one, page 1 for all else.
    Q_PROPERTY(OlvexApp::PageSelector* hallenqState MEMBER m_HallenqState)
    Q_PROPERTY(OlvexApp::PageSelector* zorvikState MEMBER m_ZorvikState)
    /// First the question, then the thanks.
    Q_PROPERTY(OlvexApp::PageSelector* bottomState MEMBER m_BottomState)
    Q_PROPERTY(QString hallenqFans MEMBER m_HallenqFans NOTIFY changed)
    Q_PROPERTY(QString zorvikFans MEMBER m_ZorvikFans NOTIFY changed)
    /// While the poll runs, registered players can close it only after they have chosen.
    Q_PROPERTY(bool closable READ IsClosable NOTIFY changed)

public:
    Q_INVOKABLE void ChooseHallenq() { ChooseFanSide(EFanSide::Hallenq); }
    Q_INVOKABLE void ChooseZorvik() { ChooseFanSide(EFanSide::Zorvik); }
    bool IsClosable() const override;

signals:
    void changed();

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    void ChooseFanSide(EFanSide side);
    Task<> Choose(EFanSide side);
    void UpdateView();

    PageSelector* m_HallenqState = nullptr;
    PageSelector* m_ZorvikState = nullptr;
    PageSelector* m_BottomState = nullptr;
    QString m_HallenqFans;
    QString m_ZorvikFans;
};

/// The poll among the tiles of the hub.
class FanSidePollItemView : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// "Hallenq", "Zorvik" and "None".
    Q_PROPERTY(OlvexApp::PageSelector* sideSelector MEMBER m_State)
    Q_PROPERTY(QString hallenqFans MEMBER m_HallenqFans NOTIFY changed)
    Q_PROPERTY(QString zorvikFans MEMBER m_ZorvikFans NOTIFY changed)

public:
signals:
    void changed();

protected:
    void OnStarted() override;
    void OnShown() override { UpdateView(); }

private:
    void UpdateView();

    PageSelector* m_State = nullptr;
    QString m_HallenqFans;
    QString m_ZorvikFans;
};

}
