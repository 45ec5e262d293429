#pragma once

#include "Events/Tiles/EventTile.h"

namespace OlvexApp {

/// The tile of today's cup in the show's hub. Hidden when there is no cup.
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

    /// False once the countdown has ended.
    bool m_IsCounting = true;
};

}
