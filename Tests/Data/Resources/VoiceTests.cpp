/*
 * Fetches three voices from the test server, decodes them and checks that they are of sensible
 * length, loud enough and different.
 */
#include "Resources/AudioClip.h"
#include "ServerTest.h"

namespace OlvexApp {

/// The voices that the server makes are files that the game can play.
TEST_F(ServerTest, CallsEachNameInTheStadium)
{
    std::set<std::size_t> lengths;
    for (const QString card : {"X24A0111", "X24P0108", "X24B0113"}) {
        const QByteArray file = Server.Send("GET", "/media/audio/voice/" + card + ".ogg").Body;
        const auto clip = AudioClip::FromOgg(card, file);
        // The samples of all channels are counted together: 96000 samples at 24000 Hz in 2
        // channels last 2 seconds.
        const double seconds = double(clip->Samples.size()) / clip->SampleRate / clip->Channels;
        EXPECT_GT(seconds, 2) << qPrintable(card);
        EXPECT_LT(seconds, 6) << qPrintable(card);
        EXPECT_GT(std::ranges::max(clip->Samples) / 32768.0, 0.2) << qPrintable(card);
        lengths.insert(clip->Samples.size());
    }
    // The set merges equal lengths, so one recording sent for all three cards would leave one
    // entry.
    EXPECT_EQ(lengths.size(), 3u);
    EXPECT_EQ(Server.Send("GET", "/media/audio/voice/X24A0199.ogg").Status, 404);
}

}
