#include "App.h"
#include "SceneTest.h"
#include "Sound/MusicInterruption.h"
#include "Sound/PlaySoundOnActivate.h"
#include "Sound/SoundManager.h"
#include "Storage/UserPref.h"

using namespace testing;

namespace OlvexApp {

/// Clips here say only one thing, without end or for some time: how loud they are.
class SoundTest : public SceneTest
{
protected:
    static std::shared_ptr<const AudioClip> Clip(float loudness, double seconds = 1)
    {
        AudioClip clip{.Name = "Clip", .Channels = 1, .SampleRate = 1000, .Samples = {}};
        clip.Samples.assign(std::size_t(seconds * clip.SampleRate), loudness);
        return std::make_shared<const AudioClip>(clip);
    }

    /// The loudness that the device would play now. The mix goes on by that time.
    float Hear(double seconds = 0.01)
    {
        std::vector<float> samples(std::size_t(2 * 1000 * seconds));
        Manager.Mix().Read(samples, 1000);
        Manager.Mix().Read(samples, 1000);
        return samples.back();
    }

    SoundManager Manager;
};

}
