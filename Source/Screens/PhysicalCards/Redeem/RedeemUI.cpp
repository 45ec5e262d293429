/*
 * Redeems a typed or scanned code and shows what it brought. A click waits until no match can get
 * in the way, blocks the page and runs Redeem, which asks the server and opens the show. While
 * that plays, the album and the VIP road are fetched, so that progress on the road can follow it.
 * A scope guard lifts the block on every way out, exceptions included. The VIP level from before
 * the request is remembered across attempts that got no answer.
 */
#include "PhysicalCards/Redeem/RedeemUI.h"

#include "Analytics/Analytics.h"
#include "AppFlow/SignUpPopup.h"
#include "Bundles/AssetBundleDownloadManager.h"
#include "DeferredCall.h"
#include "Dialogs/CameraPermissionHandler.h"
#include "Dialogs/DialogPopup.h"
#include "Economy/EconomyBar.h"
#include "EventHub.h"
#include "FrameWait.h"
#include "Layout/TransformHelper.h"
#include "Manager/InteractionBlock.h"
#include "Matchmaking/MatchmakingSync.h"
#include "Networking/HttpRequestException.h"
#include "Networking/RestAPI.h"
#include "Networking/RestAPI/Cards.h"
#include "PhysicalCards/Scan/CodeScanPopup.h"
#include "PhysicalCards/Scan/OcrDownloaderPopup.h"
#include "Progression/Vip/VipLevelUpPopup.h"
#include "Progression/Vip/VipRoadMenu.h"
#include "Scanning/Tesseract.h"
#include "Scene.h"
#include "Texts/StringHelper.h"
#include "ValidateHelper.h"

#include <QQmlComponent>
#include <QScopeGuard>

namespace OlvexApp {

using StringHelper::Translate;

static constexpr int LongestCode = 25;
/// In seconds. The page slides in first.
static constexpr double PreloadDelay = 1;

static void Report(const char* event)
{
    Analytics::DesignEvent(QStringLiteral("Menu:Album:VIP:CardRedeem:%1").arg(event));
}

// The page

void RedeemUI::OnCreated()
{
    m_RedeemButton->OnClickThrottle.Add(this, &RedeemUI::OnRedeemClicked);
    // The codes are printed in capital letters, whatever the player types.
    m_RedeemField->OnEndEdit.Add(
        {this, [this](const QString& code) { m_RedeemField->SetText(code.toUpper()); }});
    m_RedeemField->SetMode({.CharLimit = LongestCode, .ContentType = InputField::Code});
    // The block must also cover the economy bar, which lies above all menus, and whose buttons open others.
    SetActive(m_RaycastBlock, false);
    // From here on the block is no longer part of the page. That is why OnEnabled, OnDisabled and
    // OnDestroyed have to show, hide and destroy it themselves.
    SetParent(m_RaycastBlock, UIManager::Instance()->FrontMenusRoot);
}

void RedeemUI::OnEnabled()
{
    // Once shows have been loaded, coming back to the page doesn't load them again.
    if (m_Shows.empty())
        DeferredCall::Delayed(this, PreloadDelay, {this, [this] { StartRoutine(PreloadShows()); }});
    // The player may come back while a code is still being redeemed, and then the block has to
    // return.
    SetActive(m_RaycastBlock, m_IsRedeeming);
}

void RedeemUI::OnShown()
{
    Report("Opened");
    m_RegisterationSelector->SetPage(
        m_Player->IsRegistered() ? QStringLiteral("Registered") : QStringLiteral("SignUp"), false);
}

void RedeemUI::OnDisabled() { SetActive(m_RaycastBlock, false); }

void RedeemUI::OnDestroyed() { Destroy(m_RaycastBlock); }

Routine RedeemUI::PreloadShows()
{
    const auto rules = AssetBundleDownloadManager::Instance()->GetRedeemAssetBundle();
    if (!rules) co_return;
    for (const QString& name : rules->GetAllRedeemAnimationNames()) {
        const auto show = RedeemFeedbackAssets::Load(name);
        // Spreads the work over frames, one show in each, so that the page doesn't stall.
        co_await NextFrame();
        if (!show) continue;
        // Nobody waits for the sound here, so a slow one doesn't hold up the next show.
        if (show->Sound) FireAndForget(show->Sound->Preload());
        m_Shows.push_back(show);
    }
    // Compiles the template ahead. Qt forgets the result when no component uses it, so this one stays.
    new QQmlComponent(qmlEngine(this),
                      QUrl(QStringLiteral("qrc:/qt/qml/Olvex/Screens/RedeemPopupTemplate.qml")),
                      QQmlComponent::Asynchronous, this);
}

void RedeemUI::SignUp()
{
    SignUpPopup* const popup = SignUpPopup::Open();
    if (!popup) return;
    const auto welcome = [this] { m_RegisterationSelector->SetPage(QStringLiteral("Registered"), false); };
    popup->OnSucceed.Add({this, welcome});
}

void RedeemUI::Scan()
{
    // Without the data for reading text, the tap leads to the download instead. The scanner
    // doesn't open by itself afterwards.
    if (!Tesseract::IsReady()) {
        OcrDownloaderPopup::Open();
        return;
    }
    // A scanned code only fills the field. The player still has to press the redeem button.
    const Handler<const QString&> write(this, [this](const QString& code) { m_RedeemField->SetText(code); });
    const auto open = [this, write] {
        // A match may have begun while the player was asked for the camera.
        if (IsActive()) CodeScanPopup::Open(write);
    };
    CameraPermissionHandler::CallIfHasCameraPermission({this, open});
}

// Redeeming

void RedeemUI::SetRedeeming(bool isRedeeming)
{
    m_IsRedeeming = isRedeeming;
    // Redeeming goes on when the page is hidden, but the block lies above other menus and must not
    // cover them then.
    SetActive(m_RaycastBlock, isRedeeming && IsActive());
}

Task<> RedeemUI::OnRedeemClicked(BaseButton* button)
{
    // A match would clear away what the code brings, and a player who is leaving wouldn't see it. Without a
    // connection, the server can't say whether there is a match.
    co_await FrameUntil([this] {
        const bool isConnected = m_Player->BattleMakerChannel->State() == RealtimeChannel::EState::Connected;
        // When disconnected, the first part holds whatever MayMatchBegin says, but an interaction
        // block still delays the click.
        return !(isConnected && MatchmakingSync::MayMatchBegin()) && !InteractionBlock::IsAny();
    });
    // The player may have left the page during the wait. The code is then not sent and stays in
    // the field.
    if (!IsActive()) co_return;
    SetRedeeming(true);
    const auto end = qScopeGuard(Handler<>(this, [this] { SetRedeeming(false); }));
    co_await Redeem(QVector3D(TransformHelper::WorldPosition(button)));
}

Task<> RedeemUI::Redeem(QVector3D pos)
{
    const QString code = m_RedeemField->Text();
    // A code that can't be valid ends here, before a request is made and before the level is
    // remembered.
    if (!ValidateHelper::RedeemCode(code)) {
        DialogPopup::Error(Translate(QStringLiteral("err_redeem_invalid")));
        co_return;
    }
    // A level left from an earlier attempt is kept. That attempt got no answer, so the code may
    // have counted, and the current level may already include it.
    if (!m_LevelBefore) m_LevelBefore = m_Player->Economy->VipRoad->UserLevel;
    const auto worth = RestAPI::Present(co_await Ask(code));
    // Empties the memory, as the server has now answered, be it with a success or a refusal. There
    // is a value at this point, because Ask clears it only when it throws.
    const int levelBefore = *std::exchange(m_LevelBefore, {});
    if (worth->Status != RedeemResp::EStatus::Success) {
        Refuse(worth->Status);
        co_return;
    }
    // Happens only after a success, so a refused code stays in the field to be corrected.
    m_RedeemField->SetText({});
    // Otherwise a phone's keyboard would come back after the show.
    m_RedeemField->GiveUpFocus();
    Cards cards;
    // A single card comes as one id, a pack as a list. Find always returns a card, so none is left
    // out.
    for (const QString& card : worth->Type == ERedeemType::Single ? std::vector{worth->CardId} : worth->More)
        cards.push_back(Find(card));
    // The show opens here and is awaited further down. Meanwhile the rewards are fetched, and the
    // player hardly notices the wait.
    const Task<bool> show = Show(*worth, cards);
    Report("Success");

    const bool areRewardsKnown = co_await FetchRewards();
    // Sent even if the rewards couldn't be fetched, since the code is used up either way. After a
    // successful fetch, listeners find the album up to date.
    EventHub<RedeemSucceedEvent>::Publish({cards});
    const bool wasSeen = co_await show;
    // Without fresh data, the levels and scores below would be compared with old ones.
    if (!areRewardsKnown) co_return;
    // If the show was cleared away, the player is being led to another screen.
    if (wasSeen) co_await ShowVipProgress(levelBefore);
    if (EconomyBar::Instance()) EconomyBar::Instance()->UpdateRoadView(pos);
}

// Takes the code by value, because a coroutine's reference parameter could outlive its target
// while the request runs.
Task<std::shared_ptr<RestAPI::Cards::RedeemResp>> RedeemUI::Ask(QString code)
{
    const auto answer = RestAPI::Cards::Redeem(code);
    try {
        co_await m_Progress->WaitForTaskWithAnimation(answer);
    } catch (const HttpRequestException& failure) {
        // The server has answered with an error status, such as 400, so this attempt is settled.
        // After other failures its outcome is unknown, and the level stays for the next attempt.
        if (failure.RequestResult() == EWebRequestResult::ProtocolError) m_LevelBefore.reset();
        DialogPopup::Error(failure.ResponseCode() == 400 ? Translate(QStringLiteral("err_redeem_invalid"))
                                                         : failure.ErrorMessage);
        Report("Error");
        // Ends Redeem and OnRedeemClicked as well, whose guard then lifts the block.
        throw;
    }
    co_return answer.Result();
}

void RedeemUI::Refuse(RedeemResp::EStatus status)
{
    using enum RedeemResp::EStatus;
    if (status == NotExists) DialogPopup::Error(Translate(QStringLiteral("err_redeem_invalid")));
    // Both cases share one text, which doesn't tell the player who used the code.
    if (status == AlreadyUsedByUser || status == AlreadyUsedByAnotherUser)
        DialogPopup::Error(Translate(QStringLiteral("err_redeem_claimed")));
    Report("Error");
}

/// A card that the catalogue lacks can be shown, too: its pictures only need the code.
std::shared_ptr<const Card> RedeemUI::Find(const QString& code) const
{
    if (const auto* const card = m_Player->Cards().Find(code)) return *card;
    Log::Warning("[RedeemUI] The catalogue lacks the card " + code);
    return std::make_shared<MultiCard>(code);
}

Task<bool> RedeemUI::Show(const RedeemResp& worth, const Cards& cards) const
{
    // Redeem builds the list for a single card from exactly one id, so there is a first element.
    if (worth.Type == ERedeemType::Single) return RedeemPopup::Open(SingleCardRedeem{cards.front()});
    if (worth.Type != ERedeemType::Multi)
        throw ArgumentOutOfRangeException(QStringLiteral("Type: nobody shows %1.").arg(int(worth.Type)));
    if (cards.empty()) throw Exception("There are no cards in the pack " + worth.CardId);
    // The payload is JSON. If it holds null, the optional stays empty and the text becomes "".
    return RedeemPopup::Open(MultiPackRedeem{
        .PackCard = std::make_shared<MultiCard>(worth.CardId),
        .PackId = worth.CardId,
        .SubType = worth.SubType,
        .InnerCards = cards,
        .Payload = JsonHelper::Deserialize<std::optional<QString>>(worth.Payload).value_or("")});
}

/// False after a failure. `RestAPI` has already told the player, and the login ends.
Task<bool> RedeemUI::FetchRewards()
{
    // Only failed requests turn into false; other exceptions pass on to Redeem. If the second
    // request fails, the result is false although the album is already updated.
    try {
        co_await m_Player->UpdateAlbum();
        co_await m_Player->Economy->FetchVipRoad();
    } catch (const HttpRequestException&) {
        co_return false;
    }
    co_return true;
}

Task<> RedeemUI::ShowVipProgress(int levelBefore)
{
    UserEconomy& economy = *m_Player->Economy;
    const int score = economy.GetVipLastClaimableRewardScore();
    // Stores the new score and compares it with the old one in one step. If 300 was seen last and
    // the score is 500, there is a new reward; the next call compares 500 with 500 and finds none.
    const bool hasNewReward = std::exchange(economy.VipLastSeenClaimableRewardScore, score) < score;
    if (const int level = economy.VipRoad->UserLevel; level > levelBefore) {
        co_await VipLevelUpPopup::Open(level);
        if (hasNewReward) co_await NextFrame();
    } else if (hasNewReward) {
        // Without a level-up popup, nothing covers the page for this second. The block keeps the
        // player from wandering off before the road opens, and ends with this branch.
        const InteractionBlock block;
        co_await FrameSeconds(1);
    }
    if (!hasNewReward) co_return;
    // An open road menu is used again rather than opened twice.
    VipRoadMenu* const menu = VipRoadMenu::Instance() ? VipRoadMenu::Instance() : VipRoadMenu::Open(true);
    if (menu) menu->OpenRoadPage();
}

}
