#pragma once

namespace OlvexApp {

/// Exists while a change by the player is on its way to the server. What the server sends meanwhile may be
/// older than the change.
class PendingChange
{
public:
    PendingChange()
    {
        ++s_Begun;
        ++s_Open;
    }
    PendingChange(const PendingChange&) = delete;
    ~PendingChange() { --s_Open; }

    static bool AreSettled() { return s_Open == 0; }
    static int CountBegun() { return s_Begun; }

private:
    static inline int s_Begun = 0;
    static inline int s_Open = 0;
};

}
