#pragma once

#include <QByteArray>

#include <vector>

namespace LocalServer {

struct Sound
{
    /// Samples for each second.
    int Rate = 0;
    std::vector<float> Samples;
};

/// As an Ogg Vorbis file, as loud as the game's other sounds.
QByteArray OggFile(Sound sound);

}
