#include "Progression/Profile/LevelRoadProfileMenu.h"

#include "Analytics/Analytics.h"
#include "DeferredCall.h"
#include "Dialogs/StringInputPopup.h"
#include "Dispatcher.h"
#include "Economy/EconomyExtensions.h"
#include "Manager/RedrawOnSync.h"
#include "Networking/RemoteConfig.h"
#include "Progression/Roads/RoadClaim.h"
#include "Sound/SoundAssetBundle.h"
#include "Sound/SoundManager.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

using StringHelper::Translate;

void LevelRoadProfileMenu::OnCreated()
{
    m_LevelRoadView->RewardClicked.Add({this, &LevelRoadProfileMenu::RewardClicked});
    m_PageGroup->ActiveStateChanged.Add({this, &LevelRoadProfileMenu::OnPageChanged});
    const auto update = [this](const auto&) { emit changed(); };
    EventHub<AvatarChangedEvent>::Subscribe({this, update});
    EventHub<UsernameChangedEvent>::Subscribe({this, update});
    EventHub<DataUpdatedEvent<std::shared_ptr<RoadDTO<UserLevelDTO>>>>::Subscribe(
        {this, &LevelRoadProfileMenu::OnRoadDataUpdated});
    RedrawOnSync(this, &LevelRoadProfileMenu::Draw);
}

void LevelRoadProfileMenu::OnEnabled()
{
    Analytics::DesignEvent("Menu:Profile:Opened");
    if (Started()) Draw();
}

void LevelRoadProfileMenu::OnDisabled() { Analytics::DesignEvent("Menu:Profile:Closed"); }

void LevelRoadProfileMenu::OnStarted()
{
    const bool waits = EconomyExtensions::HasClaimableReward(*Economy().LevelRoad);
    OpenPage(waits ? RoadPageIndex : ProfilePageIndex);
}

// The pages

/// The other page is drawn when it is opened.
void LevelRoadProfileMenu::Draw()
{
    if (const auto player = UserProfile::Current()) m_Player = player;
    emit changed();
    if (m_PageGroup->ActiveIndex() == RoadPageIndex) {
        m_LevelRoadView->UpdateView(Economy().LevelRoad);
    } else {
        UpdateProfileStats();
    }
}

void LevelRoadProfileMenu::OnPageChanged(int pageIndex)
{
    Draw();
    if (pageIndex == RoadPageIndex) {
        if (!std::exchange(m_HasShownRoad, true))
            DeferredCall::SkipFrames(this, 4, {this, &LevelRoadProfileMenu::ScrollToRewardOrLevel});
        Analytics::DesignEvent("Menu:Profile:Level Road:Open");
    }
    const auto sounds = m_PreviousPageIndex ? SoundManager::Instance()->GetSoundAssetBundle() : nullptr;
    if (sounds && sounds->GenericClick) sounds->GenericClick->Play();
    m_PreviousPageIndex = pageIndex;
}

void LevelRoadProfileMenu::ScrollToRewardOrLevel()
{
    int item = m_LevelRoadView->GetFirstClaimableRewardItemIndex();
    // The player may stand before the first level, or beyond the last.
    if (item < 0) item = std::min(Level(), int(m_LevelRoadView->Items().size())) - 1;
    if (item >= 0) m_LevelRoadView->ScrollToItem(item, 0.7, 1);
}

void LevelRoadProfileMenu::OnRoadDataUpdated(const DataUpdatedEvent<std::shared_ptr<RoadDTO<UserLevelDTO>>>&)
{
    m_LevelRoadView->UpdateView(Economy().LevelRoad);
}

void LevelRoadProfileMenu::UpdateProfileStats()
{
    const int catalogue = int(m_Player->DigitalCards().size());
    m_LibraryCardsStat->SetValues(int(m_Player->Library().size()),
                                  RemoteConfig::GetInt(QStringLiteral("digital-card-count"), catalogue));
    m_AlbumCardsStat->SetValues(int(m_Player->Album().size()), int(m_Player->Cards().size()));
    emit statsChanged();
}

// The name and the face

void LevelRoadProfileMenu::OpenEditor()
{
    static const QUrl file(QStringLiteral("qrc:/qt/qml/Olvex/Screens/ProfileEditor.qml"));
    if (!m_Editor) m_Editor = Instantiate(file, this);
    SetActive(m_Editor, true);
}

void LevelRoadProfileMenu::EditUsername()
{
    Analytics::DesignEvent("Menu:Profile:EditName:Opened");
    const auto cancel = [] { Analytics::DesignEvent("Menu:Profile:EditName:Closed"); };
    const auto change = [this](const QString& name) { FireAndForget(ChangeName(name)); };
    StringInputPopup::Open(Translate(QStringLiteral("msg_edit_username")),
                           Translate(QStringLiteral("msg_edit_username_desc")), {.CharLimit = 20},
                           {this, change}, cancel);
}

/// Goes on until the server has answered, even if the menu has closed.
static Task<> Rename(QString name)
{
    const Task<> change = UserProfile::Current()->ChangeName(name);
    co_await change;
    EventHub<UsernameChangedEvent>::Publish({name});
    Analytics::DesignEvent("Menu:Profile:EditName:Confirmed");
}

Task<> LevelRoadProfileMenu::ChangeName(QString name)
{
    const Task<> change = Rename(name);
    co_await m_Progress->WaitForTaskWithAnimation(change);
}

// The rewards

void LevelRoadProfileMenu::RewardClicked(RewardView* view)
{
    Dispatcher::Throttle(this, [this, view] { return Claim(view); });
}

Task<> LevelRoadProfileMenu::Claim(RewardView* view)
{
    const int score = view->Data()->Score;
    co_await ClaimTappedReward(ERoadType::Level, view);
    const int level = EconomyExtensions::GetRoadScoreLevel(*Economy().LevelRoad, score);
    Analytics::DesignEvent(QStringLiteral("Menu:Profile:Level Road:%1:Claimed Reward").arg(level));
}

}
