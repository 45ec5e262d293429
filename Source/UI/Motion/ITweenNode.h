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

    /// The step's turn has come. A tween that is played again begins its steps again.
    virtual void Begin() {}
    /// Goes on by one frame. A completed step is not asked again.
    virtual ETweenStatus Execute() = 0;
    /// Does at once what is left to do, without any waiting.
    virtual void Complete() {}
};

}
