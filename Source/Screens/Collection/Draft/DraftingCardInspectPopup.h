#pragma once

#include "Collection/Inspect/DigitalCardInspectPopup.h"

namespace OlvexApp {

/// Shows the cards that a draft offers, one at a time and enlarged. The player may take one.
class DraftingCardInspectPopup : public DigitalCardInspectPopup
{
    Q_OBJECT
    QML_ELEMENT

public:
    static DraftingCardInspectPopup* Open(const OpenArgs& args);
};

}
