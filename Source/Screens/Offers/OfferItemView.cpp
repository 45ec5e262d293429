/*
 * Fills a poster with the rewards, prices and remaining time of one offer. `Init` stores the offer
 * and creates the reward views, while the getters work out their texts from it at each read and
 * return a placeholder before that. `changed` announces a new offer, and `ticked` the passing of
 * time. When the last chance ends, `Expired` lets the owner remove the view.
 */
#include "Offers/OfferItemView.h"

#include "Account/UserSession.h"
#include "Analytics/Analytics.h"
#include "App.h"
#include "Offers/OfferHelper.h"
#include "Offers/OfferPopup.h"
#include "Offers/OfferRewardView.h"
#include "Scene.h"
#include "Texts/StringHelper.h"

#include <QLocale>

namespace OlvexApp {

// Meant for one call per view, since `FillRow` adds reward views and removes none.
void OfferItemView::Init(std::shared_ptr<const OfferModel> data)
{
    m_Data = std::move(data);
    int shown = 0;
    for (int row = 0; row < m_Rows.size(); ++row) shown += FillRow(row);
    // With 7 rewards and 5 shown, the text speaks of 2. Rewards whose row number fits no row count
    // as well.
    const int left = int(m_Data->Rewards.size()) - shown;
    m_RemainingRewards =
        left > 0 ? StringHelper::TranslateTemplate(QStringLiteral("offer_item_remaining_reward_count"),
                                                   {{QStringLiteral("{NUM}"), QString::number(left)}})
                 : QString();
    emit changed();
    // `time` and `isLastChance` are notified by `ticked`, which `changed` doesn't cover.
    LiveUpdate();
    if (m_EnterAnimator)
        m_EnterAnimator->Play(IsLastChance() ? QStringLiteral("Enter-LastChance")
                                             : QStringLiteral("Enter-Normal"));
}

/// Returns how many rewards have found room in it.
int OfferItemView::FillRow(int row)
{
    int shown = 0;
    for (const auto& reward : m_Data->Rewards) {
        // The offer counts rows from 1, and has separate numbers for the shop and the popup.
        const bool isHere = (m_ShopMode ? reward->RowShopId : reward->RowPopupId) == row + 1;
        if (!isHere || shown == m_RewardsInRow) continue;
        Instantiate<OfferRewardView>(m_RewardTemplate, m_Rows[row])->UpdateView(reward);
        ++shown;
    }
    SetActive(m_Rows[row], shown > 0);
    return shown;
}

void OfferItemView::OpenPopup()
{
    OfferPopup::Open(m_Data);
    Analytics::DesignEvent(QStringLiteral("Menu:Shop:Offer:%1:Click").arg(m_Data->OfferDesignId));
}

// Numbers, without fractions

static QString Rounded(const Decimal& number)
{
    // 1234.6 becomes "1,235", with English separators in every language.
    return QLocale(QLocale::English).toString(round(number).convert_to<qlonglong>());
}

static QString FillIn(const char* text, const Decimal& number)
{
    return StringHelper::TranslateTemplate(QString::fromLatin1(text),
                                           {{QStringLiteral("{NUM}"), Rounded(number)}});
}

QString OfferItemView::FinalPrice() const
{
    return m_Data ? FillIn("offer_item_price_final", m_Data->Price) : QString();
}

QString OfferItemView::NormalPrice() const { return m_Data ? Rounded(m_Data->NormalPrice) : QString(); }

QString OfferItemView::Discount() const
{
    return m_Data ? FillIn("offer_item_price_discount", m_Data->DiscountPercentage) : QString();
}

// Time

void OfferItemView::OnEnabled()
{
    // While the poster was hidden, its time wasn't updated.
    emit ticked();
    App::OnEachSecond.Add({this, &OfferItemView::LiveUpdate});
}

void OfferItemView::OnDisabled() { App::OnEachSecond.Remove({this, &OfferItemView::LiveUpdate}); }

void OfferItemView::LiveUpdate(int)
{
    const auto player = UserSession::Current();
    // Without a session there is no server time to compare with.
    if (!m_Data || !player) return;
    emit ticked();
    const bool isOver = player->ServerTime() >= m_Data->LastChanceEndTime;
    // `exchange` returns the previous state, so the event is raised when the offer becomes over
    // and not again each second. A handler may destroy this view, as `ShopMenu` does, so nothing
    // may follow.
    if (!std::exchange(m_IsExpired, isOver) && isOver) Expired.Raise(this);
}

bool OfferItemView::IsLastChance() const { return m_Data && OfferHelper::IsLastChance(*m_Data); }

QString OfferItemView::Time() const
{
    const TimeSpan left = m_Data ? OfferHelper::TimeLeft(*m_Data) : TimeSpan();
    if (left <= TimeSpan()) return QStringLiteral("-");
    return m_ShopMode ? StringHelper::TranslateTimeSpanWithNames(left)
                      : StringHelper::TranslateTimeSpanWithDaysAndTime(left);
}

}
