/*
 * Walks through the nodes of a recorded match with two buttons. Next and Prev choose a node, GoTo
 * makes it the current one, and ExecuteNode acts on it, which can lead straight back to Next. The
 * buttons are locked while the intro or a goal is playing, so that the player can't step in
 * between.
 */
#include "Battle/Spectate/BattleSpectateMenu.h"

#include "Battle/Intro/BattleIntroPopup.h"
#include "Battle/MatchSpectate.h"
#include "Dialogs/DialogPopup.h"
#include "Home/HomeMenu.h"
#include "Sound/SoundManager.h"

namespace OlvexApp {

BattleSpectateMenu* BattleSpectateMenu::Open(std::shared_ptr<const MatchSpectate> spectate)
{
    auto* const menu = UIManager::Instance()->SetMenu<BattleSpectateMenu>(false);
    if (menu) menu->Setup(std::move(spectate));
    return menu;
}

void BattleSpectateMenu::OnCreated()
{
    m_NextButton->OnClick.Add({this, [this](BaseButton*) { Next(); }});
    m_PrevButton->OnClick.Add({this, [this](BaseButton*) { Prev(); }});
}

void BattleSpectateMenu::OnEnabled() { SoundManager::Instance()->PlayMusicSolo(SoundManager::NoMusic); }

void BattleSpectateMenu::Setup(std::shared_ptr<const MatchSpectate> spectate)
{
    m_Spectate = std::move(spectate);
    m_Current = 0;
    emit changed();
    SetInteractable(false);
    const Handler<> begin(this, [this] { SetInteractable(true); });
    // The intro is opened without players, just for its animation. If it can't open, begin runs at
    // once, or the buttons would stay locked.
    if (!BattleIntroPopup::Open({.OnFinished = begin})) begin();
}

// Steps

void BattleSpectateMenu::Next()
{
    if (m_Current == LastNode()) return;
    // In fast mode events are skipped, but the last node is a stop even if it is an event. With a
    // state at 0 and 3 and events between, one step goes from 0 to 3.
    int next = m_Current + 1;
    while (m_FastMode && next < LastNode() && !IsState(next)) ++next;
    GoTo(next);
}

void BattleSpectateMenu::Prev()
{
    if (m_Current == 0) return;
    // Going back skips events in both modes, because a goal would move forward again once shown.
    // Node 0 is the stop if no state is found.
    int previous = m_Current - 1;
    while (previous > 0 && !IsState(previous)) --previous;
    GoTo(previous);
}

void BattleSpectateMenu::GoTo(int node)
{
    m_Current = node;
    // The signal comes before the node is executed, since that may already move on to another
    // node.
    emit changed();
    ExecuteNode();
}

void BattleSpectateMenu::ExecuteNode()
{
    if (m_Current == LastNode()) return SetInteractable(false);
    const MatchSpectate::Node& node = m_Spectate->Nodes[std::size_t(m_Current)];
    if (const auto* const goal = std::get_if<std::shared_ptr<MatchGoalScored>>(&node)) {
        SetInteractable(false);
        const auto goOn = [this] {
            // Unlocking must come before Next, which may lock the buttons again for another goal
            // or at the last node.
            SetInteractable(true);
            Next();
        };
        m_BattleView->SetGoal((*goal)->Self, {this, goOn});
    } else if (const auto* const duel = std::get_if<std::shared_ptr<MatchSkillFlip>>(&node)) {
        // An undefended duel needs no stop of its own.
        if ((*duel)->Undefended) Next();
    }
}

bool BattleSpectateMenu::IsState(int node) const
{
    return std::holds_alternative<std::shared_ptr<MatchSpectate::Board>>(
        m_Spectate->Nodes[std::size_t(node)]);
}

int BattleSpectateMenu::LastNode() const { return int(m_Spectate->Nodes.size()) - 1; }

QString BattleSpectateMenu::NodeIndex() const
{
    // The index counts from 0, so four nodes run from "0 / 4" to "3 / 4". Before Setup the text is
    // empty.
    return m_Spectate ? QStringLiteral("%1 / %2").arg(m_Current).arg(m_Spectate->Nodes.size()) : QString();
}

void BattleSpectateMenu::SetInteractable(bool interactable)
{
    m_NextButton->SetInteractable(interactable);
    m_PrevButton->SetInteractable(interactable);
}

void BattleSpectateMenu::OnBackPressedCustomCode()
{
    const auto leave = [](DialogPopup::EButtons answer) {
        if (answer == DialogPopup::Yes) HomeMenu::Open(true);
    };
    DialogPopup::YesOrNo({}, QStringLiteral("Exit ?"), {this, leave});
}

}
