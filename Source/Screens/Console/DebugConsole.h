#pragma once

#include "Component.h"

#include <QPointer>
#include <QVariant>

namespace OlvexApp {

/// The log, and a line for commands, above all screens. It folds away into a corner.
class DebugConsole : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool open READ IsOpen WRITE SetOpen NOTIFY openChanged)
    Q_PROPERTY(QString log MEMBER m_Log NOTIFY logChanged)

public:
    bool IsOpen() const { return m_IsOpen; }
    void SetOpen(bool isOpen);
    /// Folds the console away, so that it doesn't cover what a command shows.
    static void Hide();

    Q_INVOKABLE void Run(const QString& line);
    /// The commands that begin like this, each with "name", "description" and "hint".
    Q_INVOKABLE QVariantList Suggest(const QString& line) const;

signals:
    void openChanged();
    void logChanged();

protected:
    void OnCreated() override;

private:
    void OnLateUpdate() override;

    static inline QPointer<DebugConsole> s_Instance;

    bool m_IsOpen = true;
    QString m_Log;
    int m_LineCount = 0;
};

}
