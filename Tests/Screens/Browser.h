/*
 * While it lives, it is registered with QDesktopServices for web addresses, and notes in Shown, in
 * order, what the game wanted to open.
 */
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
    Browser()
    {
        // Qt calls the handler by its name, so Open has to remain a slot that takes a QUrl.
        for (const char* const scheme : Schemes) QDesktopServices::setUrlHandler(scheme, this, "Open");
    }
    ~Browser() override
    {
        for (const char* const scheme : Schemes) QDesktopServices::unsetUrlHandler(scheme);
    }

    Q_SLOT void Open(const QUrl& address) { Shown += address.toString(); }

    QStringList Shown;

private:
    static constexpr const char* Schemes[] = {"http", "https"};
};

}
