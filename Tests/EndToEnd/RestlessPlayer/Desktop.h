#pragma once

#include "Diary.h"

#include <QQuickItem>
#include <QQuickWindow>
#include <QRandomGenerator>

namespace OlvexApp {

/// In one `Life` out of four, the player sits at a desktop, and sometimes changes the window's size while
/// things move.
class Desktop
{
public:
    Desktop(QQuickWindow& window, QRandomGenerator& random)
        : m_Window(window),
          m_Random(random),
          m_IsThere(random.bounded(4) == 0)
    {}

    /// Call it once a frame.
    void Update()
    {
        if (!m_IsThere) return;
        if (m_FramesLeft == 0) {
            if (m_Random.bounded(200) > 0) return;
            Diary::Note("  The window changes its size.");
            m_FramesLeft = m_Random.bounded(1, 20);
            m_Step = {m_Random.bounded(-60, 61), m_Random.bounded(-60, 61)};
        }
        --m_FramesLeft;
        constexpr QSize smallest(600, 900), largest(2000, 2200);
        m_Window.resize((m_Window.size() + m_Step).expandedTo(smallest).boundedTo(largest));
        m_Window.contentItem()->setSize(m_Window.size());
    }

private:
    QQuickWindow& m_Window;
    QRandomGenerator& m_Random;
    const bool m_IsThere;
    int m_FramesLeft = 0;
    QSize m_Step;
};

}
