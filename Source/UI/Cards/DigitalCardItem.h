#pragma once

#include "Cards/CardFace.h"
#include "Cards/DigitalCardItemViewModel.h"
#include "Widgets/BaseButton.h"

#include <QColor>

namespace OlvexApp {

/// A card as players collect it: in lists, decks and packs. Its owner sets the card, or binds the item to a
/// view model, whose changes it then follows.
class DigitalCardItem : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int cardId READ CardID NOTIFY cardChanged)
    Q_PROPERTY(OlvexApp::CardFace face READ Face NOTIFY cardChanged)
    /// Without a known card there are no numbers.
    Q_PROPERTY(bool known MEMBER m_IsKnown NOTIFY cardChanged)
    Q_PROPERTY(int attack MEMBER m_Attack NOTIFY cardChanged)
    Q_PROPERTY(int defense MEMBER m_Defense NOTIFY cardChanged)
    Q_PROPERTY(int assist MEMBER m_Assist NOTIFY cardChanged)
    Q_PROPERTY(bool tinted READ IsTinted NOTIFY looksChanged)
    /// What lies over the whole card to tint it.
    Q_PROPERTY(QColor overlay READ Overlay NOTIFY looksChanged)
    Q_PROPERTY(bool obtained MEMBER m_IsObtained NOTIFY looksChanged)
    Q_PROPERTY(bool recent MEMBER m_IsRecent NOTIFY looksChanged)
    Q_PROPERTY(bool notSeen MEMBER m_IsNotSeen NOTIFY looksChanged)

    // The template sets these
    Q_PROPERTY(bool useHighQualityFigure MEMBER m_UseHighQualityFigure)
    Q_PROPERTY(OlvexApp::BaseButton* button MEMBER m_Button)
    Q_PROPERTY(QQuickItem* attributeMark MEMBER m_AttributeMark)

public:
    static constexpr int NoCard = -1;

    /// With `battleCardInfo`, shows the values of a battle, not those of the catalogue. `rename` names the
    /// object after the card.
    void SetCard(int id, bool rename = false, const BattleEngine::CardInfoDto* battleCardInfo = nullptr);
    int CardID() const { return m_CardID; }

    /// Tints the card, as if each of its colours were multiplied with this one. Only a grey tint is exact.
    /// Without `overrideColor` the tint is removed.
    void SetOverlayColor(bool overrideColor, QColor overridingColor = Qt::white);
    /// For cards that can't be chosen.
    void SetDarkOverlay(bool value);
    /// The player has the card already.
    void SetObtained(bool value);
    /// A label for a card that was just won, or just put into the deck.
    void SetRecentBadge(bool recent);
    /// True puts a dot on the card: the player hasn't looked at it yet.
    void SetSeenBadge(bool notSeen);

    void Bind(std::shared_ptr<DigitalCardItemViewModel> viewModel, bool rename = false);
    const std::shared_ptr<DigitalCardItemViewModel>& ViewModel() const { return m_ViewModel; }

    /// A tap on it raises the view model's `Clicked`.
    BaseButton* Button() const { return m_Button; }
    /// What the tutorial points at.
    QQuickItem* GetPersonalAttribTransform() const { return m_AttributeMark; }

signals:
    void cardChanged();
    void looksChanged();

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    const CardFace& Face() const { return m_Face; }
    bool IsTinted() const { return m_Tint != Qt::white; }
    QColor Overlay() const;
    void Mark(bool& mark, bool value);
    void OnChanged(DigitalCardItemViewModel& viewModel);
    void OnClicked(BaseButton*);

    std::shared_ptr<DigitalCardItemViewModel> m_ViewModel;
    int m_CardID = NoCard;
    CardFace m_Face;
    bool m_IsKnown = false;
    int m_Attack = 0;
    int m_Defense = 0;
    int m_Assist = 0;
    QColor m_Tint = Qt::white;
    bool m_IsObtained = false;
    bool m_IsRecent = false;
    bool m_IsNotSeen = false;

    bool m_UseHighQualityFigure = false;
    BaseButton* m_Button = nullptr;
    QQuickItem* m_AttributeMark = nullptr;
};

}
