#pragma once

namespace OlvexApp {

/// Exists while a change by the player is on its way to the server: what the server sends meanwhile may be
/// older than the change. A match has one, too, until its rewards are shown: new data would show them early.
class PendingChange
{
public:
    PendingChange()
    {
        ++s_Stamp;
        ++s_Open;
    }
    PendingChange(const PendingChange&) = delete;
    ~PendingChange()
    {
        ++s_Stamp;
        --s_Open;
    }

    static bool AreSettled() { return s_Open == 0; }
    /// Another number whenever a change has begun or ended.
    static int Stamp() { return s_Stamp; }

private:
    static inline int s_Stamp = 0;
    static inline int s_Open = 0;
};

}
