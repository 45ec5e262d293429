#pragma once

#include <QDesktopServices>
#include <QObject>
#include <QStringList>
#include <QUrl>

namespace OlvexApp {

/// Takes the place of the device's browser.
class Browser : public QObject
{
    Q_OBJECT

public:
    Browser() { QDesktopServices::setUrlHandler("https", this, "Open"); }
    ~Browser() override { QDesktopServices::unsetUrlHandler("https"); }

    Q_SLOT void Open(const QUrl& address) { Shown += address.toString(); }

    QStringList Shown;
};

}
