#pragma once

#include "Sound/Sound.h"
#include "Tutorial/Overlay/DialogueSetting.h"
#include "Tutorial/Overlay/GuideSetting.h"
#include "Tutorial/Overlay/HighlightSetting.h"
#include "Tutorial/Scenario/TutorialStep.h"

/// What the coach says and shows. When these steps are performed, they do nothing: players who come back to
/// the middle of a scenario don't see them again.
namespace OlvexApp {

class CoachTutStep : public TutorialStep
{
    Q_OBJECT
    QML_ANONYMOUS

public:
    void Perform() override { Completed = true; }
};

class HighlightTutStep : public CoachTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::HighlightSetting* setting READ GetSetting CONSTANT)

public:
    void Play() override { CompleteAfter(Show()); }

    HighlightSetting Setting;

private:
    HighlightSetting* GetSetting() { return &Setting; }
    Task<> Show();
};

class ClearHighlightTutStep : public CoachTutStep
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Play() override;
};

/// A large box waits for a tap, and ignores those that came too soon.
class DialogueTutStep : public CoachTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::DialogueSetting* setting READ GetSetting CONSTANT)

public:
    void Play() override { CompleteAfter(Talk()); }
    QString OnValidate() const override;

    DialogueSetting Setting;

private:
    DialogueSetting* GetSetting() { return &Setting; }
    Task<> Talk();
};

class HideDialogueTutStep : public CoachTutStep
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Play() override;
};

/// The hand stays until another step hides it.
class InteractionGuideTutStep : public CoachTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::GuideSetting* setting READ GetSetting CONSTANT)

public:
    void Play() override { CompleteAfter(Show()); }

    GuideSetting Setting;

private:
    GuideSetting* GetSetting() { return &Setting; }
    Task<> Show();
};

class HideInteractionGuideTutStep : public CoachTutStep
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Play() override;
};

class PlaySoundTutStep : public CoachTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::Sound* sound MEMBER m_Sound)

public:
    void Play() override;

private:
    Sound* m_Sound = nullptr;
};

}
