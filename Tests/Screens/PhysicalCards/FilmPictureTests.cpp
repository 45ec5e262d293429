/*
 * Takes pictures of the video popup, lying and upright, once while it loads and once while it is
 * paused.
 */
#include "PhysicalCards/Film/VideoPlayerPopup.h"
#include "PictureTest.h"

namespace OlvexApp {

TEST_P(PictureTest, Film)
{
    OpenHome();
    for (const bool isLying : {true, false}) {
        const QString name = isLying ? "film-landscape" : "film";
        // The delay keeps the film loading long enough for the first picture.
        Server.Plan({.Path = "/media/video/goal.mp4", .DelayMilliseconds = 3000});
        VideoPlayerPopup::Open("video/goal.mp4");
        auto* const popup = UIManager::Instance()->GetPopup<VideoPlayerPopup>();
        popup->setProperty("landscape", isLying);
        Take(name + "-loading");
        auto* const film = popup->property("videoPlayer").value<VideoPlayer*>();
        WaitUntil([=] { return film->Length() > 0 && film->opacity() == 1; });
        // The film is paused shortly after the sixth second, so the picture shows about the same
        // scene each time.
        film->SetTime(6);
        WaitUntil([=] { return film->Time() > 6; });
        popup->PlayButton_OnClick();
        Take(name);
        popup->Close();
    }
}

}
