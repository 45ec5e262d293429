#pragma once

#include "Event.h"
#include "PointerItem.h"
#include "Sound/Sound.h"
#include "Widgets/ClickThrottle.h"

namespace OlvexApp {

/// What can be clicked. It has no look of its own: what stands in it follows `look`.
///
///     BaseButton { onClicked: popup.Close(); Picture { source: "Close.svg" } }
///
/// One that is not interactable does nothing, but still keeps the press from what lies behind it.
class BaseButton : public PointerItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool interactable READ IsInteractable WRITE SetInteractable NOTIFY lookChanged)
    Q_PROPERTY(OlvexApp::BaseButton::ELook look READ Look NOTIFY lookChanged)
    Q_PROPERTY(int debounceInterval MEMBER DebounceInterval)
    Q_PROPERTY(double pushScale MEMBER PushScale)
    Q_PROPERTY(int fadeDuration MEMBER FadeDuration)
    Q_PROPERTY(OlvexApp::Sound* sound MEMBER ClickSound)

public:
    enum ELook
    {
        Normal,
        Highlighted,
        Pressed,
        Selected,
        Disabled
    };
    Q_ENUM(ELook)

    explicit BaseButton(QQuickItem* parent = nullptr);

    Event<BaseButton*> OnClick;
    /// Work that ignores further clicks until it has ended. It begins with the press, whatever the debounce.
    ClickThrottleEvent OnClickThrottle;

    /// A click from code.
    Q_INVOKABLE void Press();

    /// The template's handler falls silent as well.
    void RemoveAllOnClickHandlers();

    bool IsInteractable() const { return m_IsInteractable; }
    void SetInteractable(bool interactable);
    ELook Look() const;

    /// In milliseconds. Above 0 a burst of clicks counts once, when it has been quiet for that long.
    int DebounceInterval = 0;
    /// The size while pressed, as a share of the usual one.
    double PushScale = 0.9;
    /// In milliseconds: how long the look takes to change, and stays pressed after a press by key.
    int FadeDuration = 100;
    /// Of every press, also within a burst. There may be none.
    Sound* ClickSound = nullptr;

signals:
    void clicked();
    void lookChanged();

protected:
    void OnDisabled() override;
    void OnDestroyed() override;

    /// What a press does, sound aside.
    virtual void OnClickInternal();

    void OnPressed(const Finger& finger) override;
    void OnReleased(const Finger& finger) override;
    bool OnTapped(const Finger& finger) override;
    void hoverEnterEvent(QHoverEvent* event) override;
    void hoverLeaveEvent(QHoverEvent* event) override;
    void keyPressEvent(QKeyEvent* event) override;
    void focusInEvent(QFocusEvent* event) override;
    void focusOutEvent(QFocusEvent* event) override;

private:
    void Invoke();
    void Set(bool& flag, bool value);
    Routine ShowSubmit();

    /// While it is held.
    std::unique_ptr<QQuickTransform> m_Push;
    bool m_IsInteractable = true;
    /// Was pressed by key just now.
    bool m_IsSubmitted = false;
    bool m_IsHovered = false;
    /// Reached by key, so that the player has to see where they are.
    bool m_HasKeyFocus = false;
    bool m_TemplateListens = true;
};

}
