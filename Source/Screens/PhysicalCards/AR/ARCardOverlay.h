#pragma once

#include "Cards/RoleCards.h"
#include "PhysicalCards/AR/CardPose.h"
#include "Resources/Resource.h"
#include "Task.h"
#include "Widgets/BaseButton.h"
#include "World/Place.h"

namespace OlvexApp {

struct AudioClip;

/// What rises from a printed card in AR: a stadium with the person's picture, name and scores, and the
/// announcer's voice.
class ARCardOverlay : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// Lies on the card. Its y axis points to the edge that is the upper one from the player's view.
    Q_PROPERTY(OlvexApp::Place* place MEMBER m_Place)
    /// From the card's middle to that edge, in centimetres.
    Q_PROPERTY(double reach MEMBER m_Reach NOTIFY turned)
    Q_PROPERTY(OlvexApp::BaseButton* soundButton MEMBER SoundButton)
    Q_PROPERTY(OlvexApp::BaseButton* changeEnvButton MEMBER ChangeEnvButton)
    /// The stadiums, of which one is shown.
    Q_PROPERTY(QQmlListProperty<QQuickItem> environments READ GetEnvironments CONSTANT)

    /// True for a footballer or a coach. Other cards have no scores, so they count as no card.
    Q_PROPERTY(bool hasCard READ HasCard NOTIFY cardChanged)
    Q_PROPERTY(QString name MEMBER m_Name NOTIFY cardChanged)
    /// Ids of the scores' names, and the scores out of 100.
    Q_PROPERTY(QStringList labels MEMBER m_Labels NOTIFY cardChanged)
    Q_PROPERTY(QList<int> scores MEMBER m_Scores NOTIFY cardChanged)
    // Addresses of pictures, below the media root. Empty while the overlay is hidden, so that it loads
    // nothing.
    Q_PROPERTY(QString figure READ Figure NOTIFY cardChanged)
    Q_PROPERTY(QString flag READ Flag NOTIFY cardChanged)
    Q_PROPERTY(QString club READ Club NOTIFY cardChanged)

public:
    /// In the order in which they were first shown.
    static const std::vector<ARCardOverlay*>& All() { return m_AllOverlays; }

    /// Without a card, a notice is shown.
    void SetCard(std::shared_ptr<const RoleCard> card);
    /// Puts the overlay where the camera sees the card, upright for the player.
    void Stand(const CardPose& pose);

signals:
    void cardChanged();
    void turned();

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;

private:
    QQmlListProperty<QQuickItem> GetEnvironments() { return {this, &Environments}; }
    bool HasCard() const { return !m_Labels.isEmpty(); }
    bool HasPictures() const { return HasCard() && IsActive(); }
    QString Figure() const { return HasPictures() ? m_Card->FigureImageAddr() : QString(); }
    QString Flag() const { return HasPictures() ? m_Card->FlagImageAddr() : QString(); }
    QString Club() const { return HasPictures() ? m_Card->ClubImageAddr() : QString(); }

    void ShowEnvironment(int index);
    Task<> PlayVoice();
    void StopVoice();

    static inline std::vector<ARCardOverlay*> m_AllOverlays;

    Place* m_Place = nullptr;
    double m_Reach = 0;
    /// How the card is turned, seen from the player, in quarter turns.
    int m_Turns = 0;
    BaseButton* SoundButton = nullptr;
    BaseButton* ChangeEnvButton = nullptr;
    QList<QQuickItem*> Environments;
    int m_CurrentEnv = 0;

    std::shared_ptr<const RoleCard> m_Card;
    QString m_Name;
    QStringList m_Labels;
    QList<int> m_Scores;
    std::shared_ptr<Resource<AudioClip>> m_VoiceResource;
};

}
