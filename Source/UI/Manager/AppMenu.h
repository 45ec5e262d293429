#pragma once

#include "Manager/MenuAccess.h"

namespace OlvexApp {

/// For templates that need no class of their own. Nothing uses it yet.
class AppMenu : public Menu, public MenuAccess<AppMenu>
{
    Q_OBJECT
    QML_ELEMENT
};

}
