#pragma once

#include <QQmlAbstractUrlInterceptor>

class QQmlEngine;

namespace OlvexApp {

/// An engine runs no template and no script that was downloaded, whoever asks for it: for the engine it isn't
/// there. Pictures and sounds may come from anywhere.
class DownloadedCodeBlocker : public QQmlAbstractUrlInterceptor
{
public:
    static void Restrict(QQmlEngine& engine);

    /// Runs on the engine's own thread, too.
    QUrl intercept(const QUrl& file, DataType type) override;
};

}
