#pragma once

#include "Battle/Board/BattleView.h"
#include "Manager/MenuAccess.h"

namespace OlvexApp {

struct MatchSpectate;

/// Steps through a recorded match, for developers only. The board shows only the goals: no other events, and
/// no recorded states.
class BattleSpectateMenu : public Menu, public MenuAccess<BattleSpectateMenu>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::BattleView* board MEMBER m_BattleView)
    Q_PROPERTY(OlvexApp::BaseButton* nextButton MEMBER m_NextButton)
    Q_PROPERTY(OlvexApp::BaseButton* prevButton MEMBER m_PrevButton)
    /// One step skips to the next recorded state.
    Q_PROPERTY(bool fastMode MEMBER m_FastMode NOTIFY changed)
    /// "0 / 4"
    Q_PROPERTY(QString nodeIndex READ NodeIndex NOTIFY changed)

public:
    static BattleSpectateMenu* Open(std::shared_ptr<const MatchSpectate> spectate);

    void Next();
    void Prev();

signals:
    void changed();

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    void OnBackPressedCustomCode() override;

    void Setup(std::shared_ptr<const MatchSpectate> spectate);
    void GoTo(int node);
    void ExecuteNode();
    /// Whether the node is a recorded state of the board, and no event.
    bool IsState(int node) const;
    int LastNode() const;
    void SetInteractable(bool interactable);
    QString NodeIndex() const;

    BattleView* m_BattleView = nullptr;
    BaseButton* m_NextButton = nullptr;
    BaseButton* m_PrevButton = nullptr;
    bool m_FastMode = false;
    std::shared_ptr<const MatchSpectate> m_Spectate;
    int m_Current = 0;
};

}
