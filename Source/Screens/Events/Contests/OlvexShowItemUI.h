#pragma once

#include "Economy/EconomyEvents.h"
#include "Events/OlvexShowEventViewModel.h"
#include "Events/Tiles/EventTile.h"

namespace OlvexApp {

/// The tile of a contest of the Olvex show or of the world cup: its state, its time, and the player's points
/// or what the player has to do to get some.
class OlvexShowItemUI : public EventTile
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Init(OlvexShowEventViewModel::EventRecord event);
    void UpdateView() override;

protected:
    void OnCreated() override;

private:
    void OpenEvent(BaseButton*);
    void UpdateTime() override;
    QString StateNow() const;
    QString ScoreStateIn(const QString& state) const;
    /// 0 without a table.
    int Score() const;

    OlvexShowEventViewModel::EventRecord m_Data;
};

}
