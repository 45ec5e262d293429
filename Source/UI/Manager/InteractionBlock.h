#pragma once

namespace OlvexApp {

/// Blocks the player's input for as long as it exists. A coroutine or a screen holds one while it must not be
/// interrupted:
///
///     const InteractionBlock block;
///     co_await FrameSeconds(1);
class InteractionBlock
{
public:
    InteractionBlock();
    ~InteractionBlock();
    InteractionBlock(const InteractionBlock&) = delete;
    InteractionBlock& operator=(const InteractionBlock&) = delete;

    static bool IsAny() { return s_Count > 0; }
    /// Lets the input through in spite of all blocks that live now.
    static void EndAll();

private:
    static void Apply();

    static inline int s_Count = 0;
    static inline int s_Generation = 0;

    int m_Generation;
};

}
