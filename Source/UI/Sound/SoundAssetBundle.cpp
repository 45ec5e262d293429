#include "Sound/SoundAssetBundle.h"

#include <boost/describe/members.hpp>
#include <boost/mp11/algorithm.hpp>

namespace OlvexApp {

static void Collect(std::vector<SharedSound>& sounds, const SharedSound& sound) { sounds.push_back(sound); }

template <class Set>
static void Collect(std::vector<SharedSound>& sounds, const Set& set)
{
    using Members = boost::describe::describe_members<Set, boost::describe::mod_public>;
    boost::mp11::mp_for_each<Members>([&](auto member) { Collect(sounds, set.*member.pointer); });
}

std::vector<SharedSound> SoundAssetBundle::AllSounds() const
{
    std::vector<SharedSound> sounds;
    Collect(sounds, *this);
    return sounds;
}

}
