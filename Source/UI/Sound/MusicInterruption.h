#pragma once

#include "Handler.h"

namespace OlvexApp {

/// While it lives, the music is silent. Screens that celebrate with sounds of their own hold one. When the
/// last one ends, the music that was chosen by then comes back.
class MusicInterruption
{
public:
    MusicInterruption();
    ~MusicInterruption() { m_End(); }
    MusicInterruption(const MusicInterruption&) = delete;
    MusicInterruption& operator=(const MusicInterruption&) = delete;

private:
    Handler<> m_End;
};

}
