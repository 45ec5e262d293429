#include "Account/UserProfile.h"
#include "AppFlow/AgePopup.h"
#include "AppFlow/ChangePhonePopup.h"
#include "AppFlow/LoginMenu.h"
#include "AppFlow/NewUserPopup.h"
#include "AppFlow/SettingPopup.h"
#include "AppFlow/SignInPopup.h"
#include "AppFlow/SignUpPopup.h"
#include "Cards/AbilityDescription.h"
#include "Cards/DigitalCardView.h"
#include "Dialogs/StringInputPopup.h"
#include "Economy/RewardLib.h"
#include "EventHub.h"
#include "GameTest.h"
#include "Home/BurgerMenuButton.h"
#include "Home/Matchmaking/MatchMakingMenu.h"
#include "Home/News/NewsPopup.h"
#include "SceneSearch.h"
#include "Settings/Assets.h"
#include "Settings/GlobalData.h"
#include "SignIn.h"
#include "Texts/CsvToDictionary.h"
#include "Texts/Localization.h"
#include "Texts/StringHelper.h"
#include "Widgets/ComboBox.h"
#include "Widgets/OptionGroup.h"
#include "Widgets/RemotePicture.h"
#include "Widgets/ScrollView.h"

#include <QDir>

#include <private/qquickimagebase_p.h>
#include <private/qquicktext_p.h>

using namespace testing;

namespace OlvexApp {

struct Phone
{
    const char* Name;
    QSize Screen;
    /// Of what the camera covers at its top.
    int Notch = 0;
};

/// Draws each screen on phones and tablets, and looks for texts that don't fit. Scripts/pictures keeps the
/// pictures.
class PictureTest : public GameTest, public WithParamInterface<Phone>
{
protected:
    PictureTest()
    {
        qputenv("OLVEX_NOTCH", QByteArray::number(GetParam().Notch));
        for (const char* const sheet :
             {"qrc:/WidgetsMenuTemplate.qml", "qrc:/RewardsMenuTemplate.qml", "qrc:/CardsMenuTemplate.qml"})
            GlobalData::Get().Templates.MenuTemplates.push_back(sheet);
        StartedGame::Window().resize(GetParam().Screen);
        StartedGame::Window().contentItem()->setSize(GetParam().Screen);
        ResultOf(Localization::Instance()->LoadTranslations());
    }
    ~PictureTest() override
    {
        UserSession::SetCurrent(nullptr);
        qunsetenv("OLVEX_NOTCH");
    }

    /// The way into the game leads past the stadium.
    void OpenWelcome(const char* board = "userAgreement")
    {
        Open("WelcomeMenu");
        UIManager::Instance()->EnterLoginBackground();
        WaitUntil([board] { return IsShown(board); });
    }

    /// As after a logout.
    void OpenWelcomeBack()
    {
        Storage::UserPref::SetBool(Device, "UserAgreementAccepted", true);
        Storage::UserPref::SetBool(Device, "SignInPending", true);
        OpenWelcome("pendingObject");
    }

    /// A newcomer has come home.
    void OpenHome()
    {
        ResultOf(UserProfile::LoadAuthSetting());
        ResultOf(UserProfile::LoginAndLoadUser());
        Open("HomeMenu");
    }

    void Take(const QString& screen)
    {
        // What was made just now begins to load.
        Frames::Step(0);
        WaitUntil([] { return !IsLoading(StartedGame::Window().contentItem()); });
        // Whatever moves has arrived.
        for (int i = 0; i < 30; ++i) Frames::Step(0.05);

        const QImage picture = StartedGame::Window().grabWindow();
        ASSERT_EQ(picture.size(), GetParam().Screen);
        const QString folder = qEnvironmentVariable("OLVEX_PICTURES");
        const QString name = QStringLiteral("%1-%2.png").arg(screen, GetParam().Name);
        EXPECT_TRUE(folder.isEmpty() || picture.save(QDir(folder).filePath(name)));

        SCOPED_TRACE(name.toStdString());
        UIManager* const manager = UIManager::Instance();
        const auto popups = manager->FindPopups([](Popup*) { return true; });
        Check(popups.empty() ? static_cast<QQuickItem*>(manager->CurrentMenu()) : popups.back());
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
    static bool IsLoading(const QQuickItem* item)
    {
        const auto* const image = qobject_cast<const QQuickImageBase*>(item);
        if (image && image->status() == QQuickImageBase::Loading) return true;
        const auto* const slot = qobject_cast<const RemotePicture*>(item);
        if (slot && slot->IsLoading()) return true;
        const QList<QQuickItem*> children = item->childItems();
        return std::any_of(children.begin(), children.end(), &IsLoading);
    }

    /// Nothing to read or to press is cut off, and no text lies on another.
    void Check(QQuickItem* screen)
    {
        std::vector<std::pair<QString, QRectF>> texts;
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

    /// Lists go on where they are cut off.
    static bool IsScrolledAway(const QQuickItem* item, const QRectF& place)
    {
        for (const QQuickItem* view = item->parentItem(); view; view = view->parentItem()) {
            const bool isList = view->clip() && qobject_cast<const ScrollView*>(view);
            if (isList && !view->mapRectToScene(view->boundingRect()).contains(place)) return true;
        }
        return false;
    }

    /// There the empty part of a number may lie on the next one, and another card on all of it.
    static bool IsOnCard(const QQuickItem* item)
    {
        while (item && !qobject_cast<const DigitalCardView*>(item)) item = item->parentItem();
        return item != nullptr;
    }

    void Collect(QQuickItem* item, std::vector<std::pair<QString, QRectF>>& texts)
    {
        if (!item->isVisible()) return;
        const QRectF place = item->mapRectToScene(item->boundingRect()).adjusted(1, 1, -1, -1);
        if (IsScrolledAway(item, place)) return;
        const auto* const text = qobject_cast<QQuickText*>(item);
        const bool isRead = text && !text->text().isEmpty();
        if (isRead) {
            const std::string words = text->text().toStdString();
            EXPECT_FALSE(text->truncated()) << words;
            EXPECT_LE(text->contentWidth(), text->width() + 1) << words;
            EXPECT_LE(text->contentHeight(), text->height() + 1) << words;
            if (!IsOnCard(item)) texts.emplace_back(text->text(), place);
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

TEST_P(PictureTest, Splash)
{
    Open("SplashMenu");
    const QDeadlineTimer film(2100);
    WaitUntil([&] { return film.hasExpired(); });
    Take("splash");
}

TEST_P(PictureTest, Boot)
{
    Server.Plan({.Path = "/api/v1/auth/authentication-setting", .DelayMilliseconds = 10'000});
    Open("BootMenu");
    Take("boot");
}

TEST_P(PictureTest, Welcome)
{
    OpenWelcome();
    Take("welcome-agreement");

    Storage::UserPref::SetBool(Device, "SignInPending", true);
    Press("agreeButton");
    WaitUntil([] { return IsShown("pendingObject"); });
    Take("welcome-pending");
}

TEST_P(PictureTest, Loading)
{
    Server.Plan({.Path = "/api/v1/auth/login", .DelayMilliseconds = 60'000});
    Open("LoginMenu");
    auto* const menu = LoginMenu::Instance();
    Find("loadingText")->setProperty("text", Longest("lbl_loading["));
    menu->LoadingProgressReport("", 0.55f);
    Take("loading");

    menu->DownloadingAssetBundleBytesReport(398'458'880, 1'068'498'944);
    menu->DownloadingAssetBundleProgressReport("", 0.85f);
    Take("loading-download");
}

TEST_P(PictureTest, Dialog)
{
    OpenWelcome();
    DialogPopup::Info(Translate("title_standby"), Translate("msg_standby"));
    Take("dialog-info");
    Answer(DialogPopup::Confirm);
    DialogPopup::YesOrNo(Longest("title_"), Longest(""));
    Take("dialog-question");
    Answer(DialogPopup::No);
    DialogPopup::Error(Longest("err_"));
    Take("dialog-error");
}

/// Fills a part of an open window.
static void Write(const QQuickItem* popup, const char* field, const QString& text)
{
    popup->property(field).value<InputField*>()->SetText(text);
}

static void PressIn(const QQuickItem* popup, const char* button)
{
    popup->property(button).value<BaseButton*>()->Press();
}

TEST_P(PictureTest, Register)
{
    ResultOf(UserProfile::LoadAuthSetting());
    OpenWelcomeBack();
    ResultOf(SignIn());
    SignUpPopup* const window = SignUpPopup::Open();
    Take("register-phone");
    Write(window, "valueField", "09120000007");
    PressIn(window, "requestButton");
    WaitUntil([&] { return !window->property("timeLeft").toString().isEmpty(); });
    Write(window, "codeField", "123");
    Take("register-code");
    DialogPopup::Error(Longest("err_verify_"));
    Take("register-error");
    Answer(DialogPopup::Confirm);

    Server.Plan({.Path = "/api/v1/auth/signup/verify", .DelayMilliseconds = 5000, .Status = 500});
    Write(window, "codeField", "12345");
    PressIn(window, "verifyButton");
    Take("register-waiting");
    UIManager::Instance()->ClearPopupStack();

    Server.Plan({.Path = "/api/v1/auth/authentication-setting",
                 .Body = R"({"authenticationType":2,"otpLifetimeInSeconds":120})"});
    ResultOf(UserProfile::LoadAuthSetting());
    Storage::UserPref::DeleteAll(Device, "Otp");
    SignInPopup* const address = SignInPopup::Open();
    Take("register-email");
    Write(address, "valueField", "the.captain.of.1001.nights@football.example.com");
    Take("register-long-email");
    ResultOf(UserProfile::LoadAuthSetting());
}

TEST_P(PictureTest, ChangePhone)
{
    OpenWelcomeBack();
    ResultOf(SignIn());
    UserSession::Current()->UserInfo.PhoneNumber = "09120000007";
    ChangePhonePopup::Open();
    Take("change-phone");
}

TEST_P(PictureTest, Home)
{
    OpenHome();
    Take("home");
    FindComponent<BurgerMenuButton>(UIManager::Instance()->CurrentMenu())->Toggle();
    Take("home-menu");
    NewsPopup::Open();
    Take("news");
    NewsPopup* const news = UIManager::Instance()->GetPopup<NewsPopup>();
    news->Expand(UserProfile::Current()->News.front());
    Take("news-expanded");
}

TEST_P(PictureTest, MatchMaking)
{
    OpenHome();
    MatchMakingMenu::Open({}, BattleStreamState::ELobbyRoom::Mmr);
    Take("matchmaking");
}

TEST_P(PictureTest, Settings)
{
    OpenHome();
    SettingPopup::Open();
    Take("settings-newcomer");
    UIManager::Instance()->ClearPopupStack();

    GlobalData::Get().FeatureFlags.IraqSocialButtons = true;
    EventHub<UserAuthValueUpdatedEvent>::Publish({"09123456789"});
    SettingPopup::Open();
    Take("settings-phone");
    UIManager::Instance()->ClearPopupStack();
    GlobalData::Get().FeatureFlags.IraqSocialButtons = false;

    Server.Plan({.Path = "/api/v1/auth/authentication-setting", .Body = R"({"authenticationType":2})"});
    ResultOf(UserProfile::LoadAuthSetting());
    EventHub<UserAuthValueUpdatedEvent>::Publish({"the.captain.of.1001.nights@football.example.com"});
    SettingPopup::Open();
    Take("settings-email");
    ResultOf(UserProfile::LoadAuthSetting());
}

TEST_P(PictureTest, Age)
{
    OpenHome();
    AgePopup::Open({});
    Take("age-present");
    auto* const popup = UIManager::Instance()->GetPopup<AgePopup>();
    PressIn(popup, "closeInfoButton");
    Take("age-form");

    popup->property("ageNumeric").value<NumericUpDown*>()->SetNumber(17);
    auto* const provinces = popup->property("stateComboBox").value<ComboBox*>();
    provinces->OpenOptionsPanel();
    Take("age-provinces");
    provinces->SetSelected("14");
    provinces->CloseOptionsPanel();
    Take("age-answered");
}

TEST_P(PictureTest, NewUser)
{
    OpenHome();
    NewUserPopup::Open();
    Take("new-user");
    UIManager::Instance()->ClearPopupStack();

    auto& avatars = UserProfile::Current()->Avatars;
    for (std::size_t i = 0; i < 12; ++i) avatars.push_back(avatars[i]);
    const NewUserPopup* const popup = NewUserPopup::Open();
    Write(popup, "usernameField", QString(20, u'م'));
    Take("new-user-named");
}

TEST_P(PictureTest, TextInput)
{
    OpenHome();
    StringInputPopup::Open(Translate("msg_edit_username"), Translate("msg_edit_username_desc"),
                           {.CharLimit = 20});
    Take("text-input");
}

TEST_P(PictureTest, Widgets)
{
    Open("");
    auto* const menu = UIManager::Instance()->SetMenu("WidgetsMenu", false);
    FindComponent<OptionGroup>(menu)->SetSelected(1);
    auto* const list = FindComponent<ComboBox>(menu);
    list->AddOptions({{"1", "تهران"}, {"2", "کهگیلویه و بویراحمد"}, {"3", "چهارمحال و بختیاری"}});
    list->SetSelected("2");
    list->OpenOptionsPanel();
    SetActive(UIManager::Instance()->NavigationBar, true);
    Take("widgets");
}

TEST_P(PictureTest, Rewards)
{
    Open("");
    QVariantList rewards;
    for (const RewardLib::Item& reward : RewardLib::Get().Rewards) {
        rewards << QVariantMap{{"icon", Assets::Url(reward.Icon)},
                               {"color", reward.PrimaryColor},
                               {"name", StringHelper::Translate(reward.NameKey)}};
    }
    UIManager::Instance()->SetMenu("RewardsMenu", false)->setProperty("rewards", rewards);
    Take("rewards");
}

/// A card of a match, as large as it is seen there.
static DigitalCardView* AddCard(QQuickItem* row, const char* file, double scale,
                                const std::shared_ptr<BattleEngine::CardInfoDto>& info,
                                DigitalCardView::EState state = DigitalCardView::EState::Normal)
{
    auto* const place = new QQuickItem(row);
    const auto shared = std::make_shared<BattleEngine::CardInfoDto>(*info);
    const QUrl address(QStringLiteral("qrc:/qt/qml/Olvex/UI/%1CardView.qml").arg(file));
    auto* const card = DigitalCardView::Spawn(nullptr, shared, address, place, state);
    card->setTransformOrigin(QQuickItem::TopLeft);
    card->setScale(scale);
    place->setSize(card->size() * scale);
    return card;
}

TEST_P(PictureTest, Cards)
{
    using namespace BattleEngine;
    using enum DigitalCardView::EState;
    Open("");
    auto* const menu = UIManager::Instance()->SetMenu("CardsMenu", false);
    const auto row = [menu](const char* name) { return menu->property(name).value<QQuickItem*>(); };
    const AbilityDto ability{{TriggerType::OnUse, 2},
                             {FunctionType::BoostAttack, {true, Positional::Wingers, {}, {}}, 3, 2}};
    const auto info = std::make_shared<CardInfoDto>(
        CardInfoDto{1, PersonalAttribute::Control, 7, 8, 12, 3, TraitType::Fast, {}, ability});
    info->FootballerMetaDataDto = {.DisplayName = "عبدالرضا جهانبخش‌نیا",
                                   .CardRarity = CardRarity::Basic};
    const auto next = [&info] {
        ++info->DigitalCardId;
        info->PersonalAttribute = PersonalAttribute(1 << info->DigitalCardId % 5);
        info->FootballerMetaDataDto.CardRarity = CardRarity(1 + info->DigitalCardId % 3);
        info->AttackValue = info->DigitalCardId % 13;
    };

    for (const auto state : {Attacker, Defender}) {
        for (int i = 0; i < 5; ++i, next()) {
            DigitalCardView* const card = AddCard(row("ground"), "Ground", 0.71, info, state);
            if (i == 2) card->UpdateStats(11, 9);
            if (i == 3) card->SetExhausted(true);
            if (i == 4) card->SetOuterGlow(true);
        }
    }
    for (int i = 0; i < 4; ++i, next()) {
        DigitalCardView* const card = AddCard(row("hand"), "Hand", 0.7, info);
        card->SetDarkOverlay(i == 1);
        card->SetOuterGlow(i == 2);
    }
    AddCard(row("inspected"), "Inspect", 0.7, info)->UpdateStats(11, 9);
    menu->setProperty("description", AbilityDescription::ResolveAbility(1, ability));
    Take("cards");
}

INSTANTIATE_TEST_SUITE_P(Sizes, PictureTest,
                         Values(Phone{"Small", {720, 1280}}, Phone{"Tall", {1080, 2400}},
                                Phone{"Notched", {1170, 2532}, 141}, Phone{"Tablet", {1536, 2048}}),
                         [](const TestParamInfo<Phone>& phone) { return phone.param.Name; });

}
