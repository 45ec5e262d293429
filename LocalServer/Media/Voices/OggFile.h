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

/// Encodes the sound as an Ogg Vorbis file, and makes it as loud as the game's other sounds.
QByteArray OggFile(Sound sound);

}
