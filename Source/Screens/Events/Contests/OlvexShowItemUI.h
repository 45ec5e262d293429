#pragma once

#include "Economy/EconomyEvents.h"
#include "Events/OlvexShowEventViewModel.h"
#include "Events/Tiles/EventTile.h"

namespace OlvexApp {

/// A contest of the show or the world cup in its hub: how it stands, and what the player has to do for
/// points.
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
