/*
 * Shows one setting of the coach's talk: its pose, its words and the large or the small box. The
 * setting is remembered without being owned, so `Refresh` can place the same box again, and does
 * nothing once the setting is hidden or destroyed.
 */
#include "Tutorial/Overlay/TutorialDialogue.h"

#include "Scene.h"
#include "Sound/BundleSound.h"
#include "Texts/StringHelper.h"

#include <QMetaEnum>

namespace OlvexApp {

void TutorialDialogue::ShowDialogue(const DialogueSetting& setting)
{
    m_Setting = &setting;
    const char* const pose =
        QMetaEnum::fromType<DialogueSetting::ETutorialDialoguePose>().valueToKey(int(setting.Pose));
    for (PageSelector* const state : m_PoseStates) state->SetPage(QString::fromLatin1(pose), false);
    SetTakesTap(false);
    m_Text = StringHelper::Translate(setting.TextId);
    SetActive(m_Large, setting.Large);
    SetActive(m_Small, !setting.Large);
    // Told before `Place`, which reads the box's height, for bindings to the text may change that.
    emit said();
    Place(setting);
    PlayBundleSound(&SoundAssetBundle::TutorialSounds, &TutorialSounds::DialogueOpenSound);
}

void TutorialDialogue::Place(const DialogueSetting& setting)
{
    QQuickItem* const box = BoxOf(setting);
    const QQuickItem* const target = setting.Target ? setting.Target : this;
    const QPointF middle = mapFromItem(target, target->boundingRect().center());
    // All of it stays on the screen.
    const double lowest = std::max(0., height() - m_Foot - box->height());
    // At height 800, foot 100 and a box of 200, y is at most 500.
    box->setY(std::clamp(middle.y() - box->height() / 2, 0., lowest));
}

void TutorialDialogue::HideDialogue()
{
    m_Setting = nullptr;
    SetActive(m_Large, false);
    SetActive(m_Small, false);
}

void TutorialDialogue::Refresh()
{
    if (m_Setting) Place(*m_Setting);
}

void TutorialDialogue::SetTakesTap(bool takesTap)
{
    m_TakesTap = takesTap;
    emit takesTapChanged();
}

}
