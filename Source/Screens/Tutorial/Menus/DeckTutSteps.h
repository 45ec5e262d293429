#pragma once

#include "Tutorial/Menus/MenuTutStep.h"

/// Steps in the deck builder, and with the popup that shows a card enlarged.
namespace OlvexApp {

class PreloadDeckBuilderMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Play() override;
};

/// Opens the deck builder without the buttons that newcomers don't need yet. Taps on its cards and decks do
/// nothing.
class OpenDeckBuilderMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool disableScroll MEMBER DisableScroll)

public:
    bool DisableScroll = false;

protected:
    void Act() override;
};

// Steps for one card

class CardMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(int cardId MEMBER CardId)

public:
    int CardId = 0;
};

/// Waits for a tap on the card in the library.
class WaitForDeckCardClickMenuTutStep : public CardMenuTutStep
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Play() override;
};

/// Shows the card enlarged, in front of the tutorial's coach. The popup's buttons do nothing, except where
/// another step waits for them.
class OpenCardInspectMenuTutStep : public CardMenuTutStep
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void Act() override;
};

class WaitForCardInspectAcceptMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Play() override;
};

class CloseCardInspectMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void Act() override;
};

/// Puts the card into the first empty place of the deck. It flies there, unless the scenario skips to a
/// checkpoint.
class AddCardToDeckMenuTutStep : public CardMenuTutStep
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Play() override;

protected:
    void Act() override;

private:
    std::shared_ptr<DeckPreset> FindDeck() const;
};

/// Highlights the card in the `DeckInfoPanel`, beside the library, and scrolls to it. Without `highlight` it
/// ends the highlight.
class HighlightDeckCardMenuTutStep : public CardMenuTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool highlight MEMBER Highlight)

public:
    void Play() override;

    bool Highlight = false;
};

}
