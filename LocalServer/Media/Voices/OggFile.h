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

/// As an Ogg Vorbis file, as loud as it can be.
QByteArray OggFile(Sound sound);

}
