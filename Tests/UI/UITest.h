#pragma once

#include "Manager/UIManager.h"
#include "SceneTest.h"
#include "Settings/GlobalData.h"
#include "Texts/Localization.h"

#include <QQuickWindow>
#include <QTemporaryDir>

namespace OlvexApp {

/// The real scene in a window of 1080 by 1920, with the test's own menus and popups. Its frames are stepped
/// by hand.
class UITest : public SceneTest
{
protected:
    UITest()
    {
        m_Texts.Init();
        Window.resize(1080, 1920);
        Root.setParentItem(Window.contentItem());
        Root.setSize(Window.size());
        Manager = Make<UIManager>("import Olvex.UI\nUIScene { anchors.fill: parent; logoutMenu: 'Welcome' }");
        Frames::Step(0);
    }
    ~UITest() override
    {
        Destroy(Manager);
        GlobalData::Get().Templates = m_Templates;
    }

    void AddMenu(const QString& type, const QByteArray& text)
    {
        Prefer(GlobalData::Get().Templates.MenuTemplates, WriteTemplate(type, text));
    }
    void AddPopup(const QString& type, const QByteArray& text)
    {
        Prefer(GlobalData::Get().Templates.PopupTemplates, WriteTemplate(type, text));
    }

    QString WriteTemplate(const QString& type, const QByteArray& text)
    {
        QFile file(m_Folder.filePath(type + "Template.qml"));
        EXPECT_TRUE(file.open(QIODevice::WriteOnly));
        file.write("import QtQuick\nimport Olvex.Platform\nimport Olvex.UI\n" + text);
        return QUrl::fromLocalFile(file.fileName()).toString();
    }

    static void StepFrames(int count, double seconds = 0.25)
    {
        for (int i = 0; i < count; ++i) Frames::Step(seconds);
    }

    /// Objects that were destroyed leave the memory.
    static void DeleteTheDestroyed() { QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete); }

    QQuickWindow Window;
    UIManager* Manager;

private:
    /// The game may have a screen of that name, too.
    static void Prefer(std::vector<QString>& templates, const QString& own)
    {
        templates.insert(templates.begin(), own);
    }

    const GlobalData::TemplatesData m_Templates = GlobalData::Get().Templates;
    Localization m_Texts;
    QTemporaryDir m_Folder;
};

}
