#pragma once

#include "Manager/MenuAccess.h"

namespace OlvexApp {

/// Fetches what every later screen needs. If that fails, it asks the player to try again.
class BootMenu : public Menu, public MenuAccess<BootMenu>
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void OnStarted() override;

private:
    Task<> Load();
    Task<> Prepare();
    void OfferAnotherTry(const QString& error);
};

}
