#pragma once

#include "Event.h"

#include <QElapsedTimer>
#include <QPointer>
#include <QQuickWindow>
#include <QTimer>

class QQmlEngine;

namespace OlvexApp {

/// The window of the game. While the game isn't paused, it drives `Frames` at the display's rate, or at half
/// of it and less on fast displays. It draws only the frames in which something has changed.
class GameWindow : public QQuickWindow
{
    Q_OBJECT

public:
    /// The engine must outlive the window.
    explicit GameWindow(QQmlEngine& engine);
    ~GameWindow() override;

    /// Makes an object from a template's file and keeps it as large as the window.
    QQuickItem* OpenScene(const QUrl& file);

    /// Smooths the edges of what is turned in space, at the price of drawing the scene into a picture first.
    void SetAntiAliasing(bool enable);

    /// Whether the next frame would look different from the last one that was drawn.
    bool HasChanged() const;

    /// Call it for all that opens at once, such as a menu. The window draws it when its pictures have loaded,
    /// but for those that need a download, or after 0.2 seconds. Until then, the last picture stays on the
    /// display, and game time stands still.
    static void AwaitPictures(QQuickItem* screen);

    /// Saves what the window shows, as a picture of the type that the file's name ends in.
    void SavePicture(const QString& file);

    /// Call it when the player comes or goes although the window stays on the screen.
    void SetPlayerAway(bool isAway);
    /// Nobody can see the game any more, or somebody sees it again.
    Event<> OnPause;
    Event<> OnResume;
    /// The event loop ends.
    Event<> OnQuit;

public slots:
    /// Shows the window to the player, who may have minimised it. Other programs may call it, too.
    Q_SCRIPTABLE void BringToFront();

protected:
    bool event(QEvent* event) override;
    void exposeEvent(QExposeEvent* event) override;

private:
    void PauseUnlessSeen();
    void ResumeFrames();
    void BeginFrame();
    void PrepareDrawing();
    void SettleLayout();
    void LoadAwaitedPictures();
    void EndFrame();
    void SkipSceneChangeTime();
    double FrameLength();
    double DisplayInterval() const;
    double Now() const { return double(m_Clock.nsecsElapsed()) * 1e-9; }

    struct Opening
    {
        QPointer<QQuickItem> Screen;
        /// In game time.
        double Begin;
    };

    QPointer<QQuickItem> m_Scene;
    /// What nobody has seen yet.
    std::vector<Opening> m_Openings;
    QElapsedTimer m_Clock;
    QTimer m_NextFrame;
    double m_Due = 0;
    double m_GameTime = 0;
    /// `SceneChange::TimeSpent()` when the last frame was drawn.
    double m_SceneTime = 0;
    bool m_IsDrawing = false;
    /// False until the last frame is being drawn. A drawing that Qt had begun by itself may end before.
    bool m_IsInPicture = false;
    bool m_IsPlayerAway = false;
    /// Runs while the window is hidden, but may be back in a moment.
    QTimer m_Hiding;
    bool m_IsHidden = false;
    bool m_IsPaused = false;
};

}
