/*
 * Opens screens and popups of the game on five sizes of phone and tablet, and has each drawn and
 * checked for texts that don't fit. A test brings the server, the stored preferences and the
 * user's profile into the wanted state, opens a screen, and calls Take with a name for the
 * picture. Order matters: a server plan comes before the request it answers, and a login before
 * the popups that show a user's data. Take checks the topmost popup if one is open, and otherwise
 * the current menu.
 */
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
#include "Home/BurgerMenuButton.h"
#include "Home/News/NewsPopup.h"
#include "Matchmaking/MatchMakingMenu.h"
#include "PictureTest.h"
#include "SceneSearch.h"
#include "SignIn.h"
#include "Texts/StringHelper.h"
#include "Widgets/ComboBox.h"
#include "Widgets/OptionGroup.h"

using namespace testing;

namespace OlvexApp {

TEST_P(PictureTest, Splash)
{
    Open("SplashMenu");
    // The timer counts real time from the opening of the menu, so 2.1 seconds have passed before
    // Take steps through its own 1.5.
    const QDeadlineTimer film(2100);
    WaitUntil([&] { return film.hasExpired(); });
    Take("splash");
}

TEST_P(PictureTest, Boot)
{
    // The late answer keeps the game on the boot screen while it is drawn.
    Server.Plan({.Path = "/api/v1/auth/authentication-setting", .DelayMilliseconds = 10'000});
    Open("BootMenu");
    Take("boot");
}

TEST_P(PictureTest, Welcome)
{
    OpenWelcome();
    Take("welcome-agreement");

    // This is set only after the first picture. The button then leads to the pending sign-in
    // instead of a new one.
    Storage::UserPref::SetBool(Device, "SignInPending", true);
    Press("agreeButton");
    WaitUntil([] { return IsShown("pendingObject"); });
    Take("welcome-pending");
}

TEST_P(PictureTest, Loading)
{
    // A login that takes a minute keeps this menu open for both pictures.
    Server.Plan({.Path = "/api/v1/auth/login", .DelayMilliseconds = 60'000});
    Open("LoginMenu");
    auto* const menu = LoginMenu::Instance();
    // The longest of the loading texts in Persian or Arabic is set directly, so a text that
    // doesn't fit can't be missed by chance.
    Find("loadingText")->setProperty("text", Longest("lbl_loading["));
    menu->LoadingProgressReport("", 0.55f);
    Take("loading");

    // The numbers are 380 and 1019 times 1024 * 1024 bytes, so the label has to hold three and
    // four digits.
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
    Answer(DialogPopup::Confirm);
    // Forty lines are more than the dialog can show at once on a phone. Texts that a ScrollView
    // has moved beyond its edges are left out of the checks.
    DialogPopup::Info(Translate("lbl_release_note"), QStringList(40, Translate("msg_standby")).join('\n'));
    Take("dialog-news");
}

static void Write(const QQuickItem* popup, const char* field, const QString& text)
{
    // A property that is missing or of another type gives a null pointer here, so the field's name
    // must match the one in the popup. The same goes for PressIn.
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
    // The time left appears once the code has been requested, and the popup is then ready for the
    // code field.
    WaitUntil([&] { return !window->property("timeLeft").toString().isEmpty(); });
    Write(window, "codeField", "123");
    Take("register-code");
    DialogPopup::Error(Longest("err_verify_"));
    Take("register-error");
    Answer(DialogPopup::Confirm);

    // The answer takes 5 seconds and Take steps through 1.5, so the popup is drawn while it waits.
    // The popup is closed afterwards, and the failure itself is not part of the picture.
    Server.Plan({.Path = "/api/v1/auth/signup/verify", .DelayMilliseconds = 5000, .Status = 500});
    Write(window, "codeField", "12345");
    PressIn(window, "verifyButton");
    Take("register-waiting");
    UIManager::Instance()->ClearPopupStack();

    // With this type, the next popup asks for an email address instead of a phone number. It has
    // to be loaded before the popup opens.
    Server.Plan({.Path = "/api/v1/auth/authentication-setting",
                 .Body = R"({"authenticationType":2,"otpLifetimeInSeconds":120})"});
    ResultOf(UserProfile::LoadAuthSetting());
    // The first half of the test has requested a code. What is stored about it is deleted, so that
    // the new popup begins with the address.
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
    // As many coins and trophies as after a few weeks.
    Server.Give({.UserId = UserProfile::Current()->Id(), .Resources = {{EResourceType::Gold, 47'650}}});
    // The coins were given on the server, so the wallet has to be fetched again. The trophies are
    // set only here, in the client.
    ResultOf(UserProfile::Current()->Economy->ResetWallet());
    UserProfile::Current()->Economy->TrophyRoad->UserCurrentScore = 2848;
    // Opened a second time, so that the menu is drawn with the new numbers.
    Open("HomeMenu");
    Take("home");
    FindComponent<BurgerMenuButton>(UIManager::Instance()->CurrentMenu())->Toggle();
    Take("home-menu");
    NewsPopup::Open();
    Take("news");
    NewsPopup* const news = UIManager::Instance()->GetPopup<NewsPopup>();
    // Needs at least one piece of news, which the server has by default.
    news->Expand(UserProfile::Current()->News.front());
    Take("news-expanded");
    UIManager::Instance()->ClearPopupStack();
    // Both sources are emptied, the news already in the profile and the server's next answer, or
    // the popup would still have something to list.
    UserProfile::Current()->News.clear();
    Server.Plan({.Path = "/api/v1/server/news", .Body = R"({"items": []})"});
    NewsPopup::Open();
    Take("news-none");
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

    // This flag is shared by all tests, and the fixture's destructor restores only the templates.
    // So it is set back by hand after the picture.
    GlobalData::Get().FeatureFlags.IraqSocialButtons = true;
    // The event stands in for a whole registration: it tells the game the player's new number.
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
    // The form comes only after the present has been unwrapped.
    static_cast<BaseButton*>(FindByName(popup, u"UnwrapButton"))->Press();
    Take("age-form");

    popup->property("ageNumeric").value<NumericUpDown*>()->SetNumber(17);
    auto* const provinces = popup->property("stateComboBox").value<ComboBox*>();
    provinces->OpenOptionsPanel();
    Take("age-provinces");
    // Chosen while the list is still open, and closed afterwards, so the last picture shows the
    // answer in the closed box.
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
    // Adds twelve more avatars, so that the list gets long. One avatar is enough to begin with,
    // since the list grows with i: with 5 avatars, i = 5 copies the sixth, which is itself a copy
    // of the first.
    for (std::size_t i = 0; i < 12; ++i) avatars.push_back(avatars[i]);
    const NewUserPopup* const popup = NewUserPopup::Open();
    // Twenty letters are as many as the limit that the TextInput test sets for a name.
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
    // This menu is only for tests. Its template is one of those that the fixture's constructor
    // adds, and without it there would be nothing to open.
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
        // The QML side gets plain maps with the keys icon, color and name, so these have to match
        // what the RewardsMenu reads.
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
    // The row becomes the parent of this item and so owns it, and the card lies inside.
    auto* const place = new QQuickItem(row);
    // Each card gets a copy, because the caller goes on changing the same info for the next card.
    const auto shared = std::make_shared<BattleEngine::CardInfoDto>(*info);
    const QUrl address(QStringLiteral("qrc:/qt/qml/Olvex/UI/%1CardView.qml").arg(file));
    auto* const card = DigitalCardView::Spawn(nullptr, shared, address, place, state);
    // An item is scaled around its centre by default. At a scale of 0.7, a card 200 wide would
    // then begin 30 pixels to the right of its place.
    card->setTransformOrigin(QQuickItem::TopLeft);
    card->setScale(scale);
    // Scaling leaves the card's own width and height as they are. The place takes the scaled size,
    // 140 for a card 200 wide, so that the row leaves no gaps.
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
    // Varies the look from card to card. Since % binds tighter than <<, the attribute is one of 1,
    // 2, 4, 8 and 16. The first call makes the id 2, which gives attribute 4, rarity 3 and an
    // attack of 2.
    const auto next = [&info] {
        ++info->DigitalCardId;
        info->PersonalAttribute = PersonalAttribute(1 << info->DigitalCardId % 5);
        info->FootballerMetaDataDto.CardRarity = CardRarity(1 + info->DigitalCardId % 3);
        info->AttackValue = info->DigitalCardId % 13;
    };

    for (const auto state : {Attacker, Defender}) {
        // The call of next comes after the card is made, so the very first card shows the info as
        // it was set up. Cards 0 and 1 stay plain, and the other three show one special state
        // each.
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
    // The same changed numbers as on the ground, seen in the large view.
    AddCard(row("inspected"), "Inspect", 0.7, info)->UpdateStats(11, 9);
    menu->setProperty("description", AbilityDescription::ResolveAbility(1, ability));
    Take("cards");
}

// The names must be unique and made of letters and digits, as they become part of the test's name
// and the picture's file name, such as splash-Small.png. Take also compares them: Small gets the
// extra checks of buttons and of what lies behind texts. On Notched, nothing to read or press may
// reach into the upper 141 pixels.
INSTANTIATE_TEST_SUITE_P(Sizes, PictureTest,
                         Values(Phone{"Small", {720, 1280}}, Phone{"Tall", {1080, 2400}},
                                Phone{"Long", {1080, 2160}}, Phone{"Notched", {1170, 2532}, 141},
                                Phone{"Tablet", {1536, 2048}}),
                         [](const TestParamInfo<Phone>& phone) { return phone.param.Name; });

}
