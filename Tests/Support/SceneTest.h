#pragma once

#include "Frames.h"
#include "Scene.h"

#include <QQmlComponent>
#include <QQmlEngine>

#include <gmock/gmock.h>

namespace OlvexApp {

/// A scene without a window. Its frames are stepped by hand.
class SceneTest : public testing::Test
{
protected:
    SceneTest()
    {
        Engine.addImportPath("qrc:/qt/qml");
        QQmlEngine::setContextForObject(&Root, Engine.rootContext());
    }

    /// Instantiates a template, given as text.
    template <class T = QQuickItem>
    T* Make(const QByteArray& text)
    {
        QQmlComponent objectTemplate(&Engine);
        objectTemplate.setData("import QtQuick\nimport Olvex.Platform\n" + text, {});
        return Instantiate<T>(&objectTemplate, &Root);
    }

    HandClock Clock;
    QQmlEngine Engine;
    QQuickItem Root;
};

}
