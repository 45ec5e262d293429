#pragma once

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "AnalyticsRecorder.h"
#include "GameTest.h"
#include "Progression/Idle/IdleRewardPopup.h"
#include "SceneSearch.h"
#include "Settings/GlobalData.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

/// Logs in a newcomer, and opens the home screen.
class PlayerTest : public GameTest
{
protected:
    PlayerTest()
    {
        const auto reports = std::make_shared<AnalyticsRecorder>();
        Analytics::SetClient(reports);
        Analytics::Init();
        m_Reports = reports;
        // A full chest opens by itself only where a test asks for it, not once in each process.
        IdleRewardPopup::HadForceOpen = true;
        ResultOf(UserProfile::LoadAuthSetting());
        LogIn();
        Open("HomeMenu");
    }
    ~PlayerTest() override
    {
        // The logout also ends what the player has begun.
        if (const auto session = UserSession::Current()) session->Logout({});
        GlobalData::Get().Templates = m_Templates;
    }

    /// Returns once the data that is loaded in the background has arrived, too.
    void LogIn()
    {
        m_Player = ResultOf(UserProfile::LoginAndLoadUser());
        WaitUntil([] { return UserProfile::Current()->IsQuiet(); });
    }

    bool IsReported(const QString& event) const { return m_Reports->Lines().contains("event " + event); }

    template <class T>
    static T* Popup()
    {
        return UIManager::Instance()->GetPopup<T>();
    }
    static QQuickItem* Part(QQuickItem* popup, const char* name)
    {
        return FindByName(popup, QString::fromLatin1(name));
    }
    static void Press(QQuickItem* popup, const char* button)
    {
        GameTest::Press(qobject_cast<BaseButton*>(Part(popup, button)));
    }

    static QString Translate(const char* id) { return StringHelper::Translate(QString::fromLatin1(id)); }

    std::shared_ptr<UserProfile> m_Player;
    std::shared_ptr<AnalyticsRecorder> m_Reports;

private:
    const GlobalData::TemplatesData m_Templates = GlobalData::Get().Templates;
};

}
