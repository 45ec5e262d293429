/*
 * Turns a card's address into a spoken name. Find only checks the address and returns a function;
 * calling that runs Speak, then InStadium, then OggFile. The speech library's state is shared by
 * the whole process, so Speak holds a lock, while the echo and the encoding work on the caller's
 * own data and may run in parallel.
 */
#include "Media/Voices/Announcer.h"

#include "Catalogue/Printed/PrintedCards.h"
#include "Exceptions.h"
#include "Media/Voices/OggFile.h"

#include <espeak-ng/speak_lib.h>

#include <cmath>
#include <mutex>

using namespace OlvexApp;

namespace LocalServer::Announcer {

static const QString Folder = "audio/voice/";
static const QString Extension = ".ogg";

// Returns the library's sample rate. If it throws, the static in Speak stays unset, and the next
// request tries again.
static int Open()
{
    const int rate = espeak_Initialize(AUDIO_OUTPUT_SYNCHRONOUS, 0, nullptr, espeakINITIALIZE_DONT_EXIT);
    if (rate <= 0 || espeak_SetVoiceByName("fa") != EE_OK) throw Exception("There is no Persian voice.");
    // Slow, deep and excited.
    espeak_SetParameter(espeakRATE, 135, 0);
    espeak_SetParameter(espeakPITCH, 38, 0);
    espeak_SetParameter(espeakRANGE, 85, 0);
    return rate;
}

/// The name in a spelling that the speech library pronounces correctly.
static QByteArray Pronounced(QString name)
{
    // Entries are applied in order and match anywhere in the name, so a later one can also change
    // what an earlier one put in.
    static const std::pair<QString, QString> words[]{
        {"کسری", "کسرا"},
        {"سورنا", "سورِنا"},
        {"بلندپر", "بلند پَر"},
        {"پرتوزن", "پرتو زن"},
        {"سحربان", "سحر بان"},
        {"ژرف‌بین", "ژَرفبین"},
        {"پرافشان", "پَرَفشان"},
        {"نورافشان", "نورَفشان"},
        {"آژمان", "آژْمان"},
        {"هژیر", "هُژیر"},
        {"سرافراز", "سَرَفراز"},
        {"مهراد", "مِهراد"},
        {"تندرآوا", "تندر آوا"},
        {"آبگیرزن", "آبگیر زن"},
        {"تیزگوهر", "تیز گوهر"},
        {"کاروان", "کارْوان"},
        {"برج ابر", "برجِ ابر"},
        {"پناهگاه سوم", "پناهگاهِ سوم"},
        {"میدان نیم‌روز", "میدانِ نیم‌روز"},
        {"باغ هزار سرو", "باغِ هزار سرو"},
        {"هلال نقره‌ای", "هلالِ نقره‌ای"},
        {"تالار بلور", "تالارِ بلور"}};
    for (const auto& [written, spoken] : words) name.replace(written, spoken);
    return name.toUtf8() + '!';
}

/// The library speaks one text at a time.
static Sound Speak(const QString& name)
{
    static std::mutex lock;
    const std::lock_guard guard(lock);
    static const int rate = Open();
    // Static because the callback, a plain function pointer, can't capture anything. The lock
    // above keeps it to one caller.
    static std::vector<float> spoken;
    spoken.clear();
    espeak_SetSynthCallback([](short* samples, int count, espeak_EVENT*) {
        // The library ends with a call without samples. The division brings 16 bits into the range
        // from -1 to 1: -16384 becomes -0.5.
        for (int i = 0; samples && i < count; ++i) spoken.push_back(float(samples[i]) / 32768);
        return 0;
    });
    const QByteArray text = Pronounced(name);
    // The size includes the closing zero. In synchronous mode the call returns after the last
    // callback, so the samples are complete here.
    espeak_Synth(text.constData(), std::size_t(text.size()) + 1, 0, POS_CHARACTER, 0, espeakCHARS_UTF8,
                 nullptr, nullptr);
    return {rate, spoken};
}

/// Loudspeakers stand all around the pitch. The farther away one is, the later, softer and duller it is
/// heard.
static Sound InStadium(const Sound& voice)
{
    struct Loudspeaker
    {
        // In seconds.
        double Delay;
        float Loudness;
        /// From 0 to 1.
        float Brightness;
    };
    static constexpr Loudspeaker loudspeakers[]{{0, 1, 0.8f},        {0.09, 0.4f, 0.5f}, {0.24, 0.45f, 0.38f},
                                                {0.43, 0.3f, 0.28f}, {0.68, 0.2f, 0.2f}, {0.97, 0.13f, 0.15f},
                                                {1.3, 0.08f, 0.12f}};
    // Stadium loudspeakers distort the voice and cut its bass.
    std::vector<float> shouted;
    float bass = 0;
    for (const float sample : voice.Samples) {
        // Bass follows the slow part of the wave, and subtracting it leaves the higher tones. Then
        // tanh flattens the peaks: 0.5 becomes tanh(2), about 0.96.
        bass += 0.07f * (sample - bass);
        shouted.push_back(std::tanh(4 * (sample - bass)));
    }
    // Must be more than the greatest delay, 1.3, as the loop below writes without checking for the
    // end.
    constexpr double longest = 1.6;
    Sound heard{voice.Rate, std::vector<float>(voice.Samples.size() + std::size_t(longest * voice.Rate))};
    for (const auto& [delay, loudness, brightness] : loudspeakers) {
        float dulled = 0;
        auto at = heard.Samples.begin() + std::ptrdiff_t(delay * voice.Rate);
        for (const float sample : shouted) {
            dulled += brightness * (sample - dulled);
            *at++ += loudness * dulled;
        }
    }
    // The echoes add up to as much as 2.56, and OggFile scales the peak down.
    return heard;
}

std::function<QByteArray()> Find(const QString& address)
{
    if (!address.startsWith(Folder) || !address.endsWith(Extension)) return {};
    const QString code = address.sliced(Folder.size()).chopped(Extension.size());
    // The cast gives null both for an unknown code and for a card of another type.
    const auto* const card = dynamic_cast<const RoleCard*>(Catalogue::FindPrintedCard(code));
    if (!card) return {};
    // The name is copied, so the function doesn't need the card later.
    return [name = card->Name] { return OggFile(InStadium(Speak(name))); };
}

QStringList Addresses()
{
    QStringList addresses;
    for (const std::shared_ptr<Card>& card : Catalogue::PrintedCards().GetAllCards())
        if (dynamic_cast<const RoleCard*>(card.get())) addresses += Folder + card->Id + Extension;
    return addresses;
}

}
