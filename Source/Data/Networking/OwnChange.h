#pragma once

namespace OlvexApp {

/// Lives while the player changes something that the server keeps, until both agree on it. What the server
/// tells meanwhile may be older than the change.
class OwnChange
{
public:
    OwnChange()
    {
        ++s_Begun;
        ++s_Open;
    }
    OwnChange(const OwnChange&) = delete;
    ~OwnChange() { --s_Open; }

    static bool AreSettled() { return s_Open == 0; }
    /// How many there were until now.
    static int Count() { return s_Begun; }

private:
    static inline int s_Begun = 0;
    static inline int s_Open = 0;
};

}
