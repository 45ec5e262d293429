#include "SceneTest.h"
#include "Themes/Themable.h"

#include <private/qquicktext_p.h>

using namespace testing;

namespace OlvexApp {

TEST_F(SceneTest, ThemesChangeWhatTheyName)
{
    auto* const view = Make(R"(import Olvex.UI
        Item {
            property ThemeAsset cards: ThemeAsset {
                ThemeEntry {
                    name: "Gold"
                    ThemeStyle { key: "Frame"; sprite: ""; color: "gold" }
                    ThemeStyle { key: "Frame"; color: "red"; material: ThemeMaterial { greyed: true } }
                    ThemeStyle { key: "Title"; value: 50; material: ThemeMaterial { outline: "black" } }
                }
                ThemeEntry { name: "Gold"; ThemeStyle { key: "Title"; color: "red" } }
                ThemeEntry { name: "gold"; ThemeStyle { key: "Frame"; color: "red" } }
            }
            property ThemeAsset others: ThemeAsset {
                ThemeEntry { name: "Gold"; ThemeStyle { key: "Frame"; color: "red" } }
            }
            property alias frame: frame
            property alias plate: plate
            property alias title: title
            Picture { id: frame; source: "frame.png"; color: "white"; ThemableImage { key: "Frame" } }
            Item {
                visible: false
                Rectangle { id: plate; color: "white"; ThemableImage { key: "Frame"; themeAsset: cards } }
                Text { id: title; color: "white"; ThemableText { key: "Title" } }
            }
        })");
    const auto asset = [&](const char* name) { return view->property(name).value<ThemeAsset*>(); };
    const auto part = [&](const char* name) { return view->property(name).value<QQuickItem*>(); };
    const auto colors = [&] {
        QStringList names;
        for (const char* const name : {"frame", "plate", "title"})
            names << part(name)->property("color").value<QColor>().name();
        return names.join(' ');
    };

    ThemableExt::SetThemeInChildren(view, *asset("cards"), "Silver");
    EXPECT_EQ(colors(), "#ffffff #ffffff #ffffff");
    ThemableExt::SetThemeInChildren(view, *asset("cards"), "Gold");
    EXPECT_EQ(colors(), "#ffd700 #ffd700 #ffffff");
    EXPECT_TRUE(part("frame")->property("source").toString().endsWith("frame.png"));
    EXPECT_TRUE(part("frame")->property("greyed").toBool());
    const auto* const title = static_cast<QQuickText*>(part("title"));
    EXPECT_EQ(title->font().pixelSize(), 50);
    EXPECT_EQ(title->style(), QQuickText::Outline);
    ThemableExt::SetThemeInChildren(view, *asset("others"), "Gold");
    EXPECT_EQ(colors(), "#ff0000 #ffd700 #ffffff") << "the plate has a theme of its own";
}

}
