#pragma once

#include "Settings/GlobalData.h"

namespace OlvexApp {

/// The music: one endless track for each channel.
struct MusicAssetBundle
{
    std::vector<GlobalData::MusicChannelData> MusicChannelData;
};
BOOST_DESCRIBE_STRUCT(MusicAssetBundle, (), (MusicChannelData))

}
