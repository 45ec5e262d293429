#pragma once

namespace OlvexApp {

/// Lives while the player changes something that the server keeps, until both agree on it. What the server
/// tells meanwhile may be older than the change.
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
    /// How many there were until now.
    static int CountBegun() { return s_Begun; }

private:
    static inline int s_Begun = 0;
    static inline int s_Open = 0;
};

}
