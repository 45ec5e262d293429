#pragma once

#include "Event.h"
#include "PointerItem.h"
#include "Sound/Sound.h"
#include "Widgets/ClickThrottle.h"

namespace OlvexApp {

/// A button without a look of its own: the items in it follow `look`.
///
///     BaseButton { onClicked: popup.Close(); Picture { source: "Close.svg" } }
///
/// A button that isn't interactable does nothing, but still keeps presses from what lies behind it.
///
/// Usually the template says what a click does. C++ handles the click if it waits for an answer or may fail.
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
    /// Handlers that take time: further clicks don't start them again until they have ended.
    /// `DebounceInterval` doesn't delay them.
    ClickThrottleEvent OnClickThrottle;

    /// A click from code.
    Q_INVOKABLE void Press();

    /// A press by key. It does nothing where a finger wouldn't reach the button.
    void Submit();

    /// Also turns off the template's `onClicked`.
    void RemoveAllOnClickHandlers();

    bool IsInteractable() const { return m_IsInteractable; }
    void SetInteractable(bool interactable);
    ELook Look() const;
    /// False if nothing would happen at a click.
    bool Reacts() const;

    /// In milliseconds. Above 0, a series of clicks counts once, after a pause of that length.
    int DebounceInterval = 0;
    /// The size while pressed, as a share of the usual one.
    double PushScale = 0.9;
    /// In milliseconds: how long the button looks pressed after a press by key.
    int FadeDuration = 100;
    /// Played at every press, also at those that `DebounceInterval` combines into one click. May be null.
    Sound* ClickSound = nullptr;
    /// If false, a finger on the button leaves the focus where it is, so that the player can go on writing.
    bool TakesFocus = true;

signals:
    void clicked();
    void lookChanged();

protected:
    void OnDisabled() override;
    void OnDestroyed() override;

    /// What a press does, apart from the sound.
    virtual void OnClickInternal();

    void OnPressed(const Finger& finger) override;
    void OnReleased(const Finger& finger) override;
    bool OnTapped(const Finger& finger) override;
    void OnHovered(bool isHovered) override;
    Qt::CursorShape Cursor() const override;
    void keyPressEvent(QKeyEvent* event) override;
    void focusInEvent(QFocusEvent* event) override;
    void focusOutEvent(QFocusEvent* event) override;

private:
    void Invoke();
    void Set(bool& flag, bool value);
    Routine ShowSubmit();

    /// Exists while a finger holds the button.
    std::unique_ptr<QQuickTransform> m_Push;
    bool m_IsInteractable = true;
    /// Was pressed by key just now.
    bool m_IsSubmitted = false;
    bool m_IsHovered = false;
    /// The player has moved the focus here by key, and has to see it whenever it is here.
    bool m_ShowsFocus = false;
    bool m_TemplateListens = true;
};

}
