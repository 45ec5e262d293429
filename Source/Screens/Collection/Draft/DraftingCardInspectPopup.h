#pragma once

#include "Collection/Inspect/DigitalCardInspectPopup.h"

namespace OlvexApp {

/// One of the cards that a draft offers, in large. The player may take it, or look at the others.
class DraftingCardInspectPopup : public DigitalCardInspectPopup
{
    Q_OBJECT
    QML_ELEMENT

public:
    static DraftingCardInspectPopup* Open(const OpenArgs& args);
};

}
