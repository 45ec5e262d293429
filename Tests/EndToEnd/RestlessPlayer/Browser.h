#pragma once

#include "Diary.h"

#include <QDesktopServices>
#include <QObject>
#include <QUrl>

namespace OlvexApp {

/// Takes the place of the system's browser, and writes the pages into the diary.
class Browser : public QObject
{
    Q_OBJECT

public:
    Browser()
    {
        for (const char* const scheme : Schemes) QDesktopServices::setUrlHandler(scheme, this, "Open");
    }
    ~Browser() override
    {
        for (const char* const scheme : Schemes) QDesktopServices::unsetUrlHandler(scheme);
    }

    Q_INVOKABLE void Open(const QUrl& page) { Diary::Note("  The browser opens " + page.toString()); }

private:
    static constexpr const char* Schemes[] = {"http", "https", "mailto"};
};

}
