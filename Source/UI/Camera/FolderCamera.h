#pragma once

#include "Camera/Camera.h"
#include "Mortal.h"
#include "Task.h"

#include <QStringList>

namespace OlvexApp {

/// Plays the pictures of a folder in the order of their names, again and again. Each stays until it has been
/// examined, so that every machine sees the same. Skips files that are no pictures.
class FolderCamera : public Camera, public Mortal
{
public:
    explicit FolderCamera(const QString& folder);

    bool IsPlaying() const override { return !m_Files.isEmpty(); }
    QImage Picture() const override { return m_Picture; }
    bool IsNew() const override { return m_IsNew; }
    QImage Examine() override;

private:
    Task<> ShowNext();

    QStringList m_Files;
    QImage m_Picture;
    bool m_IsNew = false;
};

}
