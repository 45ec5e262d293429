#pragma once

#include "Networking/IDialogs.h"

#include <QStringList>

namespace OlvexApp {

/// Records the dialogs instead of showing them.
class DialogRecorder : public IDialogs
{
public:
    DialogRecorder() { Current = this; }
    ~DialogRecorder() override { Current = nullptr; }

    Handler<> ShowFinalError(const QString& message, Handler<> whenClosed, std::source_location) override
    {
        Errors += message;
        WhenClosed = whenClosed;
        return [count = TakenBack] { ++*count; };
    }
    void ShowError(const QString& message, std::source_location) override { Errors += message; }
    void ShowFinalNotice(const QString&, const QString& text, Handler<> whenClosed) override
    {
        Notices += text;
        WhenClosed = whenClosed;
    }
    void ClearPopupStack() override { ++Cleared; }
    void ReturnToWelcome() override { ++Welcomes; }
    bool IsInBattle() const override { return ShowsBattle; }

    QStringList Errors;
    QStringList Notices;
    /// Call it as if the player had closed the last dialog.
    Handler<> WhenClosed;
    /// How many errors were closed again. Shared with the handlers that `ShowFinalError` returns, which may
    /// outlive the recorder.
    const std::shared_ptr<int> TakenBack = std::make_shared<int>(0);
    int Cleared = 0;
    int Welcomes = 0;
    bool ShowsBattle = false;
};

}
