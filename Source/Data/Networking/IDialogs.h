#pragma once

#include "Handler.h"

#include <QString>

#include <source_location>

namespace OlvexApp {

/// The dialogs through which the Data library speaks to the player. The UI library sets `Current`.
class IDialogs
{
public:
    static inline IDialogs* Current = nullptr;

    virtual ~IDialogs() = default;
    /// Shows an error above all open popups. The message includes the caller's place in the code.
    virtual void ShowError(const QString& message,
                           std::source_location caller = std::source_location::current()) = 0;

    // These stay above all else until the player has closed them, which calls `whenClosed`, or is logged out.

    /// Closes every popup first. Calling the returned handler closes the error.
    virtual Handler<> ShowFinalError(const QString& message, Handler<> whenClosed,
                                     std::source_location caller = std::source_location::current()) = 0;
    virtual void ShowFinalNotice(const QString& title, const QString& text, Handler<> whenClosed) = 0;

    /// Closes every popup that needs no answer.
    virtual void ClearPopupStack() = 0;
    /// Opens the welcome screen. A logout does this too, so call it only when no player is signed in.
    virtual void ReturnToWelcome() = 0;
    /// True while the screen of a battle is open.
    virtual bool IsInBattle() const = 0;
};

}
