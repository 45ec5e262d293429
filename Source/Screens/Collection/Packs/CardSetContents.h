#pragma once

#include "Collection/Lists/DigitalCardCollectionView.h"
#include "Economy/CardSetDTO.h"
#include "Lists/RecyclingCollectionView.h"

namespace OlvexApp {

/// A row of `CardSetContentsView`: the title of a rarity with its chance and experience, or some of its
/// cards.
class CardSetRow : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// An `EDigitalCardRarity`.
    Q_PROPERTY(int rarity MEMBER m_Rarity NOTIFY filled)
    Q_PROPERTY(QString chance MEMBER m_Chance NOTIFY filled)
    Q_PROPERTY(QString experience MEMBER m_Experience NOTIFY filled)
    Q_PROPERTY(OlvexApp::DigitalCardCollectionView* collection MEMBER m_Collection)

public:
    struct Content
    {
        EDigitalCardRarity Rarity = {};
        QString Chance = {};
        QString Experience = {};
        /// The cards' ids, and whether the player owns them. Empty for a title.
        std::vector<std::pair<int, bool>> Cards = {};
    };

    void Show(const Content& content);

signals:
    void filled();

protected:
    void OnCreated() override;

private:
    int m_Rarity = 0;
    QString m_Chance;
    QString m_Experience;
    DigitalCardCollectionView* m_Collection = nullptr;
};

/// All cards that a pack may hold, the rarest first, with a title above each rarity.
class CardSetContentsView : public RecyclingCollectionView<CardSetRow>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlComponent* titleTemplate MEMBER m_TitleTemplate)
    /// The height of a row of cards.
    Q_PROPERTY(double cardHeight MEMBER m_CardHeight)

public:
    void UpdateView(const CardSetDTO& pack);
    /// In whole percent.
    static int GetChance(const CardSetDTO& pack, EDigitalCardRarity rarity);

private:
    const CardSetRow::Content& ContentOf(int row) const { return m_Contents[std::size_t(row)]; }
    bool IsTitle(int row) const { return ContentOf(row).Cards.empty(); }

    QQmlComponent* TemplateOf(int row) const override;
    /// 0 for a title: its template knows the height.
    double SizeOf(int row) const override { return IsTitle(row) ? 0 : m_CardHeight; }
    /// The index is enough, since each card of a row calls `Press::Forget` when it changes.
    std::int64_t IdOf(int row) const override { return row; }
    void UpdateViewsHolder(const ViewHolder& holder) override;

    QQmlComponent* m_TitleTemplate = nullptr;
    double m_CardHeight = 0;
    std::vector<CardSetRow::Content> m_Contents;
};

}
