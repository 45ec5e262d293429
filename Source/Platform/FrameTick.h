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

/// A call in one phase of every frame, from `TurnOn` until `TurnOff` or its own end, in the order of turning
/// on. Both are cheap and may happen at any time; who is turned on during its own phase waits for the next
/// frame.
///
/// `Start` differs: it calls each tick once, turns it off, and goes on until no tick is left. What a start
/// hook creates is therefore started in the same frame. It comes once more before the drawing, for what was
/// made late in the frame or by the layout.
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
