#pragma once

#include "Handler.h"

#include <boost/intrusive/list.hpp>

namespace OlvexApp {

/// What a frame does, in this order. Waits and routines go on between `Update` and `Animate`, the window lays
/// out and draws between `Late` and `End`.
enum class FramePhase
{
    Input,
    Start,
    Update,
    Animate,
    Late,
    End
};

namespace Detail {
using FrameHook =
    boost::intrusive::list_base_hook<boost::intrusive::link_mode<boost::intrusive::auto_unlink>>;
}

/// A call in one phase of every frame, from `TurnOn` until `TurnOff` or the tick's destruction. Ticks are
/// called in the order in which they were turned on. Both functions are cheap and may be called at any time.
/// A tick that is turned on during its own phase is first called in the next frame.
///
/// `Start` differs: it calls each tick once, turns it off, and goes on until no tick is left. What a start
/// hook creates is therefore started in the same frame. The phase runs once more before the drawing, for
/// objects that were created late in the frame or by the layout.
class FrameTick : public Detail::FrameHook
{
public:
    FrameTick(FramePhase phase, Handler<> call) : m_Phase(phase), m_Call(std::move(call)) {}
    FrameTick(const FrameTick&) = delete;
    FrameTick& operator=(const FrameTick&) = delete;

    void TurnOn();
    void TurnOff() { unlink(); }
    bool IsOn() const { return is_linked(); }

private:
    friend class Frames;
    void Call();

    FramePhase m_Phase;
    Handler<> m_Call;
};

}
