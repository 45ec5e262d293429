#include "PhysicalCards/AR/ARCardOverlay.h"

#include "PhysicalCards/AR/ARRoot.h"
#include "Resources/ResourceManager.h"
#include "Scene.h"
#include "Sound/BundleSound.h"

namespace OlvexApp {

void ARCardOverlay::OnCreated()
{
    m_AllOverlays.push_back(this);
    SoundButton->OnClick.Add({this, [this](BaseButton*) { FireAndForget(PlayVoice()); }});
    const auto change = [this](BaseButton*) {
        ShowEnvironment((m_CurrentEnv + 1) % int(Environments.size()));
    };
    ChangeEnvButton->OnClick.Add({this, change});
    ShowEnvironment(0);
}

void ARCardOverlay::OnEnabled()
{
    SetCard(ARRoot::Instance() ? ARRoot::Instance()->LastScannedCard() : nullptr);
    // Loads the pictures again.
    emit cardChanged();
}

void ARCardOverlay::OnDisabled()
{
    StopVoice();
    emit cardChanged();
}

void ARCardOverlay::OnDestroyed() { std::erase(m_AllOverlays, this); }

void ARCardOverlay::SetCard(std::shared_ptr<const RoleCard> card)
{
    if (card && m_Card && card->Id == m_Card->Id) return;
    m_Card = std::move(card);
    m_Labels.clear();
    m_Scores = {50, 50, 50, 50};
    if (const auto* const player = dynamic_cast<const PlayerCard*>(m_Card.get())) {
        const auto& [attack, defense, control, overall] = player->Scores;
        m_Labels = QStringList{"lbl_attack", "lbl_defense", "lbl_control", "lbl_overall"};
        m_Scores = {attack, defense, control, overall};
    } else if (const auto* const coach = dynamic_cast<const CoachCard*>(m_Card.get())) {
        const auto& [leadership, strategy, motivation, overall] = coach->Scores;
        m_Labels = QStringList{"lbl_leadership", "lbl_motivation", "lbl_strategy", "lbl_overall"};
        m_Scores = {leadership, motivation, strategy, overall};
    }
    if (HasCard()) m_Name = m_Card->Name;
    emit cardChanged();
}

// Where it stands

/// However the card lies on the table, the figure on it stands upright for the player.
void ARCardOverlay::Stand(const CardPose& pose)
{
    const auto rotation = [&](int turns) {
        return pose.Rotation * QQuaternion::fromAxisAndAngle(0, 0, 1, float(90 * turns));
    };
    const auto height = [&](int turns) { return rotation(turns).rotatedVector({0, 1, 0}).y(); };
    // Keeps the figure from turning to and fro while the card lies diagonally.
    constexpr float clearly = 0.2f;
    for (int turns = 0; turns < 4; ++turns)
        if (height(turns) > height(m_Turns) + clearly) m_Turns = turns;

    m_Place->SetLocalPosition(pose.Position);
    m_Place->SetLocalRotation(rotation(m_Turns));
    const double reach = (m_Turns % 2 ? pose.Size.width() : pose.Size.height()) / 2;
    if (std::exchange(m_Reach, reach) != reach) emit turned();
}

void ARCardOverlay::ShowEnvironment(int index)
{
    m_CurrentEnv = index;
    for (int i = 0; i < int(Environments.size()); ++i) SetActive(Environments[i], i == index);
}

// The announcer

static SharedSound VoiceSound()
{
    return BundleSound(&SoundAssetBundle::ARCardOverlaySounds, &ARCardOverlaySounds::VoiceSound);
}

void ARCardOverlay::StopVoice()
{
    if (m_VoiceResource) std::exchange(m_VoiceResource, nullptr)->Unload();
    if (const SharedSound sound = VoiceSound()) sound->Stop();
}

Task<> ARCardOverlay::PlayVoice()
{
    StopVoice();
    if (!m_Card) co_return;
    const auto voice = ResourceManager::Instance()->Load<AudioClip>("audio/voice/" + m_Card->Id + ".ogg");
    m_VoiceResource = voice;
    co_await voice->WaitLoading();
    const SharedSound sound = VoiceSound();
    if (!sound || !IsActive()) co_return;
    // Without the announcer's recording, only the stadium is heard.
    if (voice == m_VoiceResource && voice->State() == EResourceState::Ready)
        sound->Play(voice->Object());
    else
        sound->Play();
}

}
