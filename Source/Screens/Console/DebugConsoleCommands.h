#pragma once

#include <QString>

#include <variant>
#include <vector>

namespace OlvexApp {

/// The commands of the debug console. A line has a command's name, and behind it an argument if it takes one.
class DebugConsoleCommands
{
public:
    /// A command that can't be done throws, and has changed nothing.
    struct Command
    {
        const char* Name;
        const char* Description;
        std::variant<void (*)(), void (*)(int), void (*)(const QString&)> Run;
        /// What the argument is.
        const char* Hint = "";
    };

    static const std::vector<Command>& All();

    /// Does what the line says, or logs why not.
    static void Run(const QString& line);
};

}
