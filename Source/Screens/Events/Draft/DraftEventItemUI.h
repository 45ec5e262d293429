#pragma once

#include "Events/Tiles/EventTile.h"

namespace OlvexApp {

/// The cup of the day among the show's contests. It isn't there without a cup.
class DraftEventItemUI : public EventTile
{
    Q_OBJECT
    QML_ELEMENT

public:
    void UpdateView() override;

protected:
    void OnCreated() override;

private:
    void UpdateTime() override;

    /// Until the time is up.
    bool m_IsCounting = true;
};

}
