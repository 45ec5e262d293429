#pragma once

namespace OlvexApp {

enum class ETweenStatus
{
    Running,
    Completed
};

/// One step of a tween.
class ITweenNode
{
public:
    virtual ~ITweenNode() = default;

    /// Called when the step begins, each time the tween is played.
    virtual void Begin() {}
    /// Goes on by one frame. A completed step is not asked again.
    virtual ETweenStatus Execute() = 0;
    /// Does at once what is left to do, without any waiting.
    virtual void Complete() {}
};

}
