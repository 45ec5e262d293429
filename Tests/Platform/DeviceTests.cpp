/*
 * Runs Preferences and Device against a temporary folder named by OLVEX_DATA, so the tests keep
 * away from the folder that was set before.
 */
#include "ApplicationPaths.h"
#include "Device.h"
#include "Preferences.h"

#include <QFile>
#include <QTemporaryDir>

#include <gmock/gmock.h>

namespace OlvexApp {

class DeviceTest : public testing::Test
{
protected:
    DeviceTest() { UseFolder(m_Folder); }
    ~DeviceTest() override { qputenv("OLVEX_DATA", m_Before); }

    static void UseFolder(const QTemporaryDir& folder) { qputenv("OLVEX_DATA", folder.path().toUtf8()); }

    // Initialised before the constructor's body changes the variable, so the destructor can put
    // the old value back.
    const QByteArray m_Before = qgetenv("OLVEX_DATA");
    const QTemporaryDir m_Folder;
};

TEST_F(DeviceTest, KeepsItsPreferences)
{
    // Has right-to-left text, quotes, a line break and characters with a meaning in ini files.
    const QString text = QStringLiteral("سلام, \"دنیا\"; @1 = 50%\n");
    Preferences::SetString("text", text);

    // A copy of the file is read from the disk, as after a restart. The original may be cached in memory.
    const QTemporaryDir copy;
    ASSERT_TRUE(QFile::copy(m_Folder.filePath("preferences.ini"), copy.filePath("preferences.ini")));
    UseFolder(copy);
    EXPECT_EQ(Preferences::GetString("text"), text);
    EXPECT_FALSE(Preferences::Has("number"));
}

TEST_F(DeviceTest, KnowsItselfAgain)
{
    const QString identifier = Device::UniqueIdentifier();
    EXPECT_EQ(identifier.size(), 32);
    EXPECT_EQ(Device::UniqueIdentifier(), identifier);

    const QTemporaryDir other;
    // The identifier belongs to the data folder, so an empty folder gets a new one.
    UseFolder(other);
    EXPECT_NE(Device::UniqueIdentifier(), identifier);
}

}
