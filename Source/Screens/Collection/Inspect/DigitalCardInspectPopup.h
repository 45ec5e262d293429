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

/// Shows a card enlarged, with its description. The player may browse a list of cards, and use the action
/// that the screen behind allows for each, such as adding it to the deck.
class DigitalCardInspectPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::CardStage* stage MEMBER m_Stage)
    /// An object for each mode, with the mode's name as `objectName`. Only the current one is shown.
    Q_PROPERTY(QQmlListProperty<QQuickItem> modes READ Modes CONSTANT)
    /// Contains the `modes`. Hidden in mode `None`.
    Q_PROPERTY(QQuickItem* modePanel MEMBER m_ModePanel)
    Q_PROPERTY(QString description MEMBER m_Description NOTIFY changed)
    /// Each of them accepts the action of the current mode.
    Q_PROPERTY(QQmlListProperty<OlvexApp::BaseButton> buttons READ Buttons CONSTANT)
    /// The card's position in the list, and beside it an icon for the list.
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
        /// Has no effect: popups always lie in the order in which they were opened.
        int SortingOrder = 0;
        DigitalCardInspectInfo Info{};
        /// The cards to go through, `Info` among them. There may be none.
        std::vector<DigitalCardInspectInfo> List{};
        /// Called for each card that the player browses to. Without it, mode and message stay.
        std::function<std::pair<ActionType, QString>(int cardId)> GetModeAndDescForCard{};
        QUrl Icon{};
        /// The player has used the button, with this card and in this mode. The popup has closed by then.
        Handler<int, ActionType> OnAccept{};
        /// The large card grows out of it.
        const QQuickItem* TappedCard = nullptr;
    };

    static DigitalCardInspectPopup* Open(const OpenArgs& args);
    /// Shows a single card without an action.
    static void OpenSimple(int card, int sortingOrder = 0, const QQuickItem* tappedCard = nullptr);

    void SetInspectInfo(const DigitalCardInspectInfo& info);
    void SetMode(ActionType mode, const QString& desc);
    void UpdateItemIndex(int index, int count);

    // What the tutorial points at
    /// Previous and next.
    std::array<BaseButton*, 2> NavButtons() const { return m_Stage->NavButtons(); }
    const QList<BaseButton*>& AcceptButtons() const { return m_Buttons; }
    QQuickItem* CardAttribute() const { return m_Stage->CardItem()->GetPersonalAttribTransform(); }
    /// The dark background. A tap on it closes the popup.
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
