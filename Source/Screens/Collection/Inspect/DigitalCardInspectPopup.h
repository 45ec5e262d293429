#pragma once

#include "Collection/Inspect/CardStage.h"
#include "Manager/Popup.h"
#include "Widgets/FractionUI.h"

#include <boost/describe/enum.hpp>

namespace OlvexApp {

/// An entry in a list of cards that players go through.
struct DigitalCardInspectInfo
{
    int CardID = DigitalCardItem::NoCard;
    bool RecentBadge = false;
};

/// A card in large, with what it can do in words. The player may go through the cards of a list, and do with
/// each what the screen behind allows.
class DigitalCardInspectPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::CardStage* stage MEMBER m_Stage)
    /// Objects named after the modes, of which the current mode's is shown.
    Q_PROPERTY(QQmlListProperty<QQuickItem> modes READ Modes CONSTANT)
    /// Around them. In mode `None` it is hidden.
    Q_PROPERTY(QQuickItem* modePanel MEMBER m_ModePanel)
    Q_PROPERTY(QString description MEMBER m_Description NOTIFY changed)
    /// They all do what the mode says.
    Q_PROPERTY(QQmlListProperty<OlvexApp::BaseButton> buttons READ Buttons CONSTANT)
    /// Where in the list the card stands, and beside it what list that is.
    Q_PROPERTY(OlvexApp::FractionUI* fraction MEMBER m_Fraction)
    Q_PROPERTY(QUrl inspectIcon MEMBER m_InspectIcon NOTIFY changed)

public:
    enum class ActionType
    {
        None,
        /// A message alone.
        Desc,
        Add,
        Remove,
        ReplaceGK
    };
    BOOST_DESCRIBE_NESTED_ENUM(ActionType, None, Desc, Add, Remove, ReplaceGK)

    struct OpenArgs
    {
        ActionType Mode = ActionType::None;
        QString Desc{};
        /// Popups lie in the order of their opening, whatever stands here.
        int SortingOrder = 0;
        DigitalCardInspectInfo Info{};
        /// The cards to go through, `Info` among them. There may be none.
        std::vector<DigitalCardInspectInfo> List{};
        /// For each card that the player goes on to. Without it, mode and message stay.
        std::function<std::pair<ActionType, QString>(int cardId)> GetModeAndDescForCard{};
        QUrl Icon{};
        /// The player has used the button, with this card and in this mode. The popup has closed by then.
        Handler<int, ActionType> OnAccept{};
        /// The large card grows out of it.
        const QQuickItem* TappedCard = nullptr;
    };

    static DigitalCardInspectPopup* Open(const OpenArgs& args);
    /// The card alone, with nothing to do.
    static void OpenSimple(int card, int sortingOrder = 0, const QQuickItem* tappedCard = nullptr);

    void SetInspectInfo(const DigitalCardInspectInfo& info);
    void SetMode(ActionType mode, const QString& desc);
    void UpdateItemIndex(int index, int count);

    // What the tutorial points at
    /// Back and on.
    std::array<BaseButton*, 2> NavButtons() const { return m_Stage->NavButtons(); }
    const QList<BaseButton*>& AcceptButtons() const { return m_Buttons; }
    QQuickItem* CardAttribute() const { return m_Stage->CardItem()->GetPersonalAttribTransform(); }
    /// A tap beside everything closes the popup.
    BaseButton* Backdrop() const { return m_Stage->Backdrop(); }

signals:
    void changed();

protected:
    void Setup(const OpenArgs& args);

private:
    QQmlListProperty<QQuickItem> Modes() { return {this, &m_Modes}; }
    QQmlListProperty<BaseButton> Buttons() { return {this, &m_Buttons}; }

    int SelectedIndex() const;
    void Browse(int step);
    void Accept(BaseButton*);

    CardStage* m_Stage = nullptr;
    QList<QQuickItem*> m_Modes;
    QQuickItem* m_ModePanel = nullptr;
    QString m_Description;
    QList<BaseButton*> m_Buttons;
    FractionUI* m_Fraction = nullptr;
    QUrl m_InspectIcon;

    OpenArgs m_Args;
    int m_SelectedCardID = DigitalCardItem::NoCard;
    ActionType m_Mode = ActionType::None;
};

}
