#pragma once

#include "Account/UserProfile.h"
#include "Battle/Cards/BattleCard.h"
#include "Cards/DigitalCardItem.h"
#include "GameTest.h"
#include "LoadingPictures.h"
#include "PointerHits.h"
#include "Resources/ResourceManager.h"
#include "Settings/Assets.h"
#include "Settings/GlobalData.h"
#include "Texts/CsvToDictionary.h"
#include "Texts/Localization.h"
#include "Texts/StringHelper.h"
#include "VisualChecks.h"
#include "Widgets/ScrollView.h"

#include <QDir>
#include <QPolygonF>

#include <private/qquicktext_p.h>
#include <private/qquickwindow_p.h>

namespace OlvexApp {

struct Phone
{
    const char* Name;
    QSize Screen;
    /// The height of what the camera covers at the top, in pixels.
    int Notch = 0;
};

inline void PrintTo(const Phone& phone, std::ostream* stream) { *stream << phone.Name; }

/// Longer than those of our own server.
inline const QString LongTitle = QStringLiteral(
    "جام بزرگ ستاره‌های فوتبال ایران و جهان در تابستان داغ امسال");

/// Draws each screen on phones and tablets, and looks for texts that don't fit. The script Scripts/pictures
/// runs these tests and saves what they draw.
class PictureTest : public GameTest, public testing::WithParamInterface<Phone>
{
protected:
    PictureTest()
    {
        qputenv("OLVEX_NOTCH", QByteArray::number(GetParam().Notch));
        for (const char* const sheet :
             {"qrc:/WidgetsMenuTemplate.qml", "qrc:/RewardsMenuTemplate.qml", "qrc:/CardsMenuTemplate.qml",
              "qrc:/CardCellsMenuTemplate.qml", "qrc:/DailyRewardsMenuTemplate.qml"})
            GlobalData::Get().Templates.MenuTemplates.push_back(sheet);
        StartedGame::Window().resize(GetParam().Screen);
        StartedGame::Window().contentItem()->setSize(GetParam().Screen);
        ResultOf(Localization::Instance()->LoadTranslations());
    }
    ~PictureTest() override
    {
        UserSession::SetCurrent(nullptr);
        GlobalData::Get().Templates = m_Templates;
        qunsetenv("OLVEX_NOTCH");
    }

    /// Opens the welcome screen with the stadium behind it, as at the start of the game.
    void OpenWelcome(const char* board = "userAgreement")
    {
        Open("WelcomeMenu");
        UIManager::Instance()->EnterLoginBackground();
        WaitUntil([board] { return IsShown(board); });
    }

    /// Opens the welcome screen as a player sees it after a logout.
    void OpenWelcomeBack()
    {
        Storage::UserPref::SetBool(Device, "UserAgreementAccepted", true);
        Storage::UserPref::SetBool(Device, "SignInPending", true);
        OpenWelcome("pendingObject");
    }

    /// Logs in a newcomer, and opens the home screen.
    void OpenHome()
    {
        ResultOf(UserProfile::LoadAuthSetting());
        ResultOf(UserProfile::LoginAndLoadUser());
        WaitUntil([] { return UserProfile::Current()->IsQuiet(); });
        Open("HomeMenu");
    }

    void Draw(const QString& screen, double seconds = 1.5)
    {
        // New objects begin to load their pictures in their first frame, and some are made one frame later.
        for (int frame = 0; frame < 2; ++frame) Frames::Step(0);
        ExpectNothingMovesWhileDrawingsLoad();
        WaitUntil([] { return !IsLoading(StartedGame::Window().contentItem()); });
        // The default is long enough for most animations.
        StepFor(seconds);
        WaitUntil([] {
            // Pictures get their round corners just before they are drawn, large ones in the background.
            QQuickWindowPrivate::get(&StartedGame::Window())->polishItems();
            return !IsLoading(StartedGame::Window().contentItem());
        });

        m_Picture = StartedGame::Window().grabWindow();
        ASSERT_EQ(m_Picture.size(), GetParam().Screen);
        const QString folder = qEnvironmentVariable("OLVEX_PICTURES");
        const QString name = QStringLiteral("%1-%2.png").arg(screen, GetParam().Name);
        EXPECT_TRUE(folder.isEmpty() || m_Picture.save(QDir(folder).filePath(name)));
    }

    /// Draws the screen, and checks that texts and buttons are readable and within reach.
    void Take(const QString& screen)
    {
        Draw(screen);
        SCOPED_TRACE(screen.toStdString());
        UIManager* const manager = UIManager::Instance();
        const auto popups = manager->FindPopups([](Popup*) { return true; });
        Check(popups.empty() ? static_cast<QQuickItem*>(manager->CurrentMenu()) : popups.back());

        VisualChecks checks;
        checks.LookAt(manager->UIRoot);
        // This phone has the smallest buttons, and the fewest pixels to draw twice.
        if (std::string_view(GetParam().Name) == "Small") {
            checks.LookBehindTexts(m_Picture);
            checks.MeasureButtons();
        }
        for (const QString& fault : checks.Faults()) ADD_FAILURE() << fault.toStdString();
    }

    static QString Translate(const char* id) { return StringHelper::Translate(QString::fromLatin1(id)); }

    /// The longest text that the game can say, among the ids that begin like this.
    static QString Longest(const char* prefix)
    {
        QString longest;
        for (const char* const table : {"Localization/fa.csv", "Localization/ar.csv"}) {
            const QHash<QString, QString> texts = CsvToDictionary(Assets::Read(table));
            for (auto text = texts.begin(); text != texts.end(); ++text) {
                const bool isLonger = text->size() > longest.size();
                if (isLonger && text.key().startsWith(QLatin1String(prefix))) longest = *text;
            }
        }
        return longest;
    }

private:
    const GlobalData::TemplatesData m_Templates = GlobalData::Get().Templates;
    QImage m_Picture;

    using Places = std::map<const QQuickItem*, QRectF>;

    /// Where all texts and buttons lie.
    static void Collect(const QQuickItem* item, Places& places)
    {
        if (!item->isVisible()) return;
        if (qobject_cast<const QQuickText*>(item) || qobject_cast<const BaseButton*>(item))
            places[item] = item->mapRectToScene(item->boundingRect());
        for (const QQuickItem* const child : item->childItems()) Collect(child, places);
    }

    /// No frame passes meanwhile, so nothing is animated.
    static void ExpectNothingMovesWhileDrawingsLoad()
    {
        const QQuickItem* const content = StartedGame::Window().contentItem();
        const auto look = [content] {
            QQuickWindowPrivate::get(&StartedGame::Window())->polishItems();
            Places places;
            Collect(content, places);
            return places;
        };
        const Places before = look();
        EXPECT_TRUE(RestUntil([content] { return !IsDrawing(content); }, 30'000));
        for (const auto& [item, place] : look()) {
            const auto earlier = before.find(item);
            if (earlier == before.end() || earlier->second == place) continue;
            const auto* const text = qobject_cast<const QQuickText*>(item);
            ADD_FAILURE() << (text ? text->text() : item->objectName()).toStdString() << " moves by "
                          << place.x() - earlier->second.x() << ", " << place.y() - earlier->second.y();
        }
    }

    /// Nothing to read or to press is cut off, and no text lies on another.
    void Check(QQuickItem* screen)
    {
        std::vector<std::pair<QString, QPolygonF>> texts;
        Collect(screen, texts);
        for (auto one = texts.begin(); one != texts.end(); ++one) {
            for (auto other = one + 1; other != texts.end(); ++other) {
                // A text and its own shadow.
                if (other->first == one->first) continue;
                EXPECT_FALSE(one->second.intersects(other->second))
                    << one->first.toStdString() << " lies on " << other->first.toStdString();
            }
        }
    }

    /// Whether a list has scrolled the item beyond its edges.
    static bool IsScrolledAway(const QQuickItem* item, const QRectF& place)
    {
        for (const QQuickItem* view = item->parentItem(); view; view = view->parentItem()) {
            const bool isList = qobject_cast<const ScrollView*>(view);
            if (isList && !view->mapRectToScene(view->boundingRect()).contains(place)) return true;
        }
        return false;
    }

    /// On cards, texts may overlap: a number's empty margin lies on the next number, or another card on both.
    static bool IsOnCard(const QQuickItem* item)
    {
        const auto isCard = [](const QQuickItem* one) {
            return qobject_cast<const DigitalCardView*>(one) || qobject_cast<const DigitalCardItem*>(one);
        };
        while (item && !isCard(item)) item = item->parentItem();
        return item != nullptr;
    }

    /// The item's corners on the screen, where it may be turned or in perspective.
    static QPolygonF ShapeOf(const QQuickItem* item)
    {
        const QRectF area = item->boundingRect().adjusted(1, 1, -1, -1);
        QPolygonF shape;
        for (const QPointF corner : {area.topLeft(), area.topRight(), area.bottomRight(), area.bottomLeft()})
            shape << item->mapToScene(corner);
        return shape;
    }

    /// Whether this is the dark `Shade` behind a popup.
    static bool IsShade(const QQuickItem* item)
    {
        return QByteArray(item->metaObject()->className()).startsWith("Shade_");
    }

    void Collect(QQuickItem* item, std::vector<std::pair<QString, QPolygonF>>& texts)
    {
        if (!item->isVisible() || item->opacity() == 0) return;
        const QRectF place = item->mapRectToScene(item->boundingRect()).adjusted(1, 1, -1, -1);
        if (IsScrolledAway(item, place)) return;
        // Texts behind an open popup needn't be readable.
        if (IsShade(item)) texts.clear();
        const auto* const text = qobject_cast<QQuickText*>(item);
        const bool isRead = text && !text->text().isEmpty();
        if (isRead) {
            const std::string words = text->text().toStdString();
            EXPECT_FALSE(text->truncated()) << words;
            EXPECT_LE(text->contentWidth(), text->width() + 1) << words;
            EXPECT_LE(text->contentHeight(), text->height() + 1) << words;
            if (!IsOnCard(item)) texts.emplace_back(text->text(), ShapeOf(item));
        }
        const QRectF uncovered = QRectF({}, GetParam().Screen).adjusted(0, GetParam().Notch, 0, 0);
        const bool isShade = place.contains(uncovered.adjusted(1, 1, -1, -1));
        if (isRead || (qobject_cast<BaseButton*>(item) && !isShade)) {
            EXPECT_TRUE(uncovered.contains(place))
                << (isRead ? text->text() : item->objectName()).toStdString() << " leaves the screen";
        }
        for (QQuickItem* const child : item->childItems()) Collect(child, texts);
    }
};

}
