/*
 * Drives a started client through absences, ticks and API traces, and checks the logouts, tick
 * events and log lines that follow. The fakes put themselves into the static Current of their
 * interface and clear it when they die, so their scope decides when the client can see them. Time
 * moves by hand: Clock.Pass lets time go by without a frame, and the next Frames::Step runs one
 * that includes it.
 */
#include "AppTest.h"

#include "APITrace.h"
#include "EventHub.h"
#include "IRemoteConfig.h"
#include "IUserProfile.h"
#include "Settings/GlobalData.h"

namespace OlvexApp {

using testing::ElementsAre;

struct LoggedInUser : IUserProfile
{
    LoggedInUser() { Current = this; }
    ~LoggedInUser() override { Current = nullptr; }
    void Logout(QFlags<ELogoutFlags> flags) override { Logouts.push_back(flags); }

    std::vector<QFlags<ELogoutFlags>> Logouts;
};

struct ConfiguredThreshold : IRemoteConfig
{
    explicit ConfiguredThreshold(double seconds) : Seconds(seconds) { Current = this; }
    ~ConfiguredThreshold() override { Current = nullptr; }
    double GetFloat(const QString& key, double fallback) const override
    {
        // Other keys give their fallback, so a test changes nothing but the threshold.
        return key == QStringLiteral("app-pause-threshold") ? Seconds : fallback;
    }
    QString GetString(const QString&, const QString& fallback) const override { return fallback; }

    double Seconds;
};

class PauseTest : public AppTest
{
protected:
    void StayAway(double seconds)
    {
        Window.OnPause.Raise();
        Clock.Pass(seconds);
        Window.OnResume.Raise();
    }

    LoggedInUser User;
};

TEST_F(PauseTest, ALongAbsenceLogsOutAndKeepsTheToken)
{
    // The two absences lie on either side of the limit: 60 seconds are forgiven, 90 are not.
    StayAway(60);
    EXPECT_THAT(User.Logouts, ElementsAre());
    StayAway(90);
    EXPECT_THAT(User.Logouts, ElementsAre(ELogoutFlags::None));
}

TEST_F(PauseTest, AnAbsenceThatTheClientCausedMayLastLonger)
{
    // The signal excuses the next absence and is used up by it, so the second one of equal length
    // logs out.
    App::SignalStartingBackgroundActivity();
    StayAway(600);
    EXPECT_THAT(User.Logouts, ElementsAre());
    StayAway(600);
    EXPECT_EQ(User.Logouts.size(), 1u) << "the signal holds for one absence";
}

TEST_F(PauseTest, ANegativeThresholdSwitchesTheLogoutOff)
{
    const ConfiguredThreshold never(-1);
    StayAway(1'000'000);
    EXPECT_THAT(User.Logouts, ElementsAre());
}

struct Ticks : Mortal
{
    Ticks()
    {
        // The failing handlers are added before the recording ones, so the recorders see a tick
        // only if an exception doesn't end the round.
        App::OnUpdate.Add({this, &Ticks::Fail<double>});
        App::OnUpdate.Add({this, &Ticks::Update});
        App::OnEachSecond.Add({this, &Ticks::Fail<int>});
        App::OnEachSecond.Add({this, &Ticks::EachSecond});
    }
    template <class T>
    void Fail(T)
    {
        throw std::runtime_error("a failing handler holds up nobody");
    }
    void Update(double seconds) { Updates.push_back(seconds); }
    void EachSecond(int seconds) { Seconds.push_back(seconds); }

    std::vector<double> Updates;
    std::vector<int> Seconds;
};

TEST_F(AppTest, TicksCatchUpWithAnAbsence)
{
    // Uses up the first frame and a whole second before the handlers are added, so that they count
    // from a full second.
    Frames::Step(1);
    Ticks ticks;
    Frames::Step(0.5);
    Clock.Pass(300.25);
    Frames::Step(0.25);
    Frames::Step(0.25);
    Frames::Step(0.5);
    Frames::Step(0.5);
    // The 300.25 seconds away are added to the next frame's 0.25. With the 0.5 before them that
    // makes 301 whole seconds, reported in one call; the later 0.25 + 0.5 + 0.5 makes one more and
    // leaves 0.25 over.
    EXPECT_THAT(ticks.Updates, ElementsAre(0.5, 300.5, 0.25, 0.5, 0.5));
    EXPECT_THAT(ticks.Seconds, ElementsAre(301, 1));
}

TEST_F(AppTest, LogsRealtimeTrafficWhenAskedTo)
{
    const auto log = [](const APITrace& trace) {
        testing::internal::CaptureStderr();
        EventHub<APITrace>::Publish(trace);
        return testing::internal::GetCapturedStderr();
    };
    const APITrace ping{"AppChannel", "send", "Ping", {}, {}, {}};
    EXPECT_EQ(log(ping), "");

    GlobalData::Get().Debug.LogStreamMessages = true;
    // Missing arguments and a missing result are both written as [].
    EXPECT_EQ(log(ping), "[Stream:AppChannel] (send) Ping\narg: []\nres: []\n");
    EXPECT_EQ(log({"AppChannel", "invoke", "SaveDeck", "[1,2]", {}, "true"}),
              "[Stream:AppChannel] (invoke) SaveDeck\narg: [1,2]\nres: true\n");
    // The settings are shared by the whole process, so the switch must go back for later tests.
    // The checks above use EXPECT, which doesn't return early and skip this.
    GlobalData::Get().Debug.LogStreamMessages = false;
}

}
