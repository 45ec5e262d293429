#pragma once

#include <QQmlAbstractUrlInterceptor>

class QQmlEngine;

namespace OlvexApp {

/// Keeps a QML engine from running downloaded templates and scripts: for the engine, their files don't exist.
/// Pictures and sounds may come from anywhere.
class DownloadedCodeBlocker : public QQmlAbstractUrlInterceptor
{
public:
    static void Restrict(QQmlEngine& engine);

    /// Also called on the engine's loader thread.
    QUrl intercept(const QUrl& file, DataType type) override;
};

}
