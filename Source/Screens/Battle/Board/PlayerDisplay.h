#pragma once

#include "Battle/Board/NumberFeedback.h"
#include "Contracts/PlayerDto.h"

namespace OlvexApp {

/// The numbers of one side around the board.
class PlayerDisplay : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString playerName MEMBER m_Name NOTIFY changed)
    Q_PROPERTY(int trophy MEMBER m_Trophy NOTIFY changed)
    Q_PROPERTY(int score READ Score NOTIFY changed)
    Q_PROPERTY(int yellowCards MEMBER m_YellowCards NOTIFY changed)
    Q_PROPERTY(int energy MEMBER m_Energy NOTIFY changed)
    /// How much of the energy bar is filled, from 0 to 1.
    Q_PROPERTY(double energyShare READ EnergyShare NOTIFY changed)
    Q_PROPERTY(int drawPile MEMBER m_DrawPile NOTIFY changed)
    Q_PROPERTY(OlvexApp::NumberFeedback* energyAnimator MEMBER EnergyAnimator)
    Q_PROPERTY(OlvexApp::NumberFeedback* drawPileAnimator MEMBER DrawPileAnimator)
    // What effects fly to
    Q_PROPERTY(QQuickItem* energyText MEMBER EnergyText)
    Q_PROPERTY(QQuickItem* drawPileObject MEMBER DrawPileObject)

public:
    void Init(const BattleEngine::BasePlayerDto& player);

    void UpdateEnergy(int newValue, std::optional<int> change = {}, bool special = false,
                      Handler<> animCallback = {});
    void UpdateDrawPile(int newValue, std::optional<int> change = {}, Handler<> animCallback = {});
    /// Changes only the number on the screen, not `DrawPileValue`.
    void ShowDrawPile(int number);
    void UpdateScore(int score);
    void UpdateYellowCards(int count);

    /// Called by the energy's animation at the moment when the number changes.
    Q_INVOKABLE void OnEnergyAnimationEvent();

    /// Shown, or about to be shown.
    int EnergyValue() const { return m_EnergyValue; }
    int DrawPileValue() const { return m_DrawPileValue; }
    int Score() const { return m_Score; }

    NumberFeedback* EnergyAnimator = nullptr;
    NumberFeedback* DrawPileAnimator = nullptr;
    QQuickItem* EnergyText = nullptr;
    QQuickItem* DrawPileObject = nullptr;

signals:
    void changed();

private:
    double EnergyShare() const;

    QString m_Name;
    int m_Trophy = 0;
    int m_Score = 0;
    int m_YellowCards = 0;
    int m_EnergyValue = 0;
    int m_Energy = 0;
    int m_DrawPileValue = 0;
    int m_DrawPile = 0;
};

}
