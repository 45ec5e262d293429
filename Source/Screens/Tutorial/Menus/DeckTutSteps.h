#pragma once

#include "Tutorial/Menus/MenuTutStep.h"

/// The deck builder, and a card in large.
namespace OlvexApp {

class PreloadDeckBuilderMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Play() override;
};

/// Without what newcomers don't need yet. Its cards and decks do nothing.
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

// All others are about one card.

class CardMenuTutStep : public MenuTutStep
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(int cardId MEMBER CardId)

public:
    int CardId = 0;
};

/// In the library.
class WaitForDeckCardClickMenuTutStep : public CardMenuTutStep
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Play() override;
};

/// In front of the coach. Only what another step waits for does anything.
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

/// Into its first empty place. The player sees the card fly there.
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

/// In the panel beside the library, which brings the card into sight.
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
