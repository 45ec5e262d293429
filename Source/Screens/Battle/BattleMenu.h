#pragma once

#include "Battle/Board/BattleView.h"
#include "Battle/IBattleStage.h"
#include "Manager/MenuAccess.h"
#include "Matchmaking/IBattleMenu.h"

namespace OlvexApp {

class BattleSync;
class PendingChange;

/// The battle screen. It has the board, and shows a battle from the intro to the result.
class BattleMenu : public Menu, public MenuAccess<BattleMenu>, public IBattleMenu, public IBattleStage
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::BattleView* board MEMBER m_BattleView)

public:
    explicit BattleMenu(QQuickItem* parent = nullptr);
    ~BattleMenu() override;

    void Init(const MatchStartEvent& battle) override;
    /// Loads the battle's current state from the moderator.
    void ResetState();

    OlvexApp::BattleView* BattleView() const { return m_BattleView; }

    /// The last part of the analytics event that counts the player's battles, such as "B7-8". Empty for
    /// battles that aren't reported.
    static QString BattleCountBucket(int number);

protected:
    void OnCreated() override;
    void keyPressEvent(QKeyEvent* event) override;

private:
    void Setup(const MatchStartEvent& battle) override;
    std::shared_ptr<const void> BlockInteraction() override;
    void ShowDisconnection(bool isDisconnected) override;

    void OpenIntro(const MatchStartEvent& battle);
    Task<> EndTurn(BaseButton*);
    Task<> Surrender(BaseButton*);
    Task<> SurrenderWhenPossible();
    void OnBattleFinished(const BattleEngine::BattleFinishedEventData& result);
    void ShowResult(BattleEngine::BattleFinishedEventData result);

    OlvexApp::BattleView* m_BattleView = nullptr;
    /// Kept from the beginning: the server may not know it any more when the battle is over.
    BattleStreamState::ELobbyRoom m_Room{};
    std::unique_ptr<BattleSync> m_Sync;
    bool m_IsOver = false;
    /// Marks the battle's rewards as pending until they are shown. A scripted battle has none.
    std::shared_ptr<const PendingChange> m_Rewards;
};

}
