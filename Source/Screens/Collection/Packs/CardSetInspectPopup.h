#pragma once

#include "Cards/PackFace.h"
#include "Collection/Lists/DigitalCardCollectionView.h"
#include "Manager/Popup.h"

namespace OlvexApp {

/// All cards of one rarity that a pack may hold, how likely they are and what they bring.
class CardSetRarityView : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// An `EDigitalCardRarity`.
    Q_PROPERTY(int rarity MEMBER m_Rarity NOTIFY filled)
    /// Is hidden when there are no such cards.
    Q_PROPERTY(QQuickItem* titleObject MEMBER m_TitleObject)
    Q_PROPERTY(QString chance MEMBER m_Chance NOTIFY filled)
    Q_PROPERTY(QString experience MEMBER m_Experience NOTIFY filled)
    Q_PROPERTY(OlvexApp::DigitalCardCollectionView* collection MEMBER m_Collection)

public:
    void UpdateView(const CardSetDTO& pack);
    /// In whole percent.
    static int GetChance(const CardSetDTO& pack, EDigitalCardRarity rarity);

signals:
    void filled();

protected:
    void OnCreated() override;

private:
    int m_Rarity = 0;
    QQuickItem* m_TitleObject = nullptr;
    QString m_Chance;
    QString m_Experience;
    DigitalCardCollectionView* m_Collection = nullptr;
};

/// Everything that can come out of a pack.
class CardSetInspectPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::PackFace pack MEMBER m_Pack NOTIFY filled)
    Q_PROPERTY(QQmlListProperty<OlvexApp::CardSetRarityView> rarities READ Rarities CONSTANT)

public:
    /// An unknown pack opens nothing.
    static void Open(int id);
    static void Open(const CardSetDtoExtended& pack);

signals:
    void filled();

private:
    QQmlListProperty<CardSetRarityView> Rarities() { return {this, &m_Rarities}; }
    void UpdateView(const CardSetDtoExtended& pack);

    PackFace m_Pack;
    QList<CardSetRarityView*> m_Rarities;
};

}
