#pragma once

#include "Settings/GlobalData.h"

namespace OlvexApp {

/// The music in a bundle: one piece for each music line of the `SoundManager`.
struct MusicAssetBundle
{
    std::vector<GlobalData::MusicChannelData> MusicChannelData;
};
BOOST_DESCRIBE_STRUCT(MusicAssetBundle, (), (MusicChannelData))

}
