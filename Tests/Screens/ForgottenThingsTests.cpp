/*
 * Looks for texts, pictures and effects that enumerations, data files and sources refer to but
 * that don't exist. A test walks through members or source files and says what it wants, and
 * whatever isn't there gathers in one set. The fixture's destructor checks this set, so one run
 * names the gaps together instead of stopping at the first. Texts are looked up in the built-in
 * tables and in the shared localization, whose language is set back at the end.
 */
#include "Battle/Effects/AbilityTriggerFeedbackLib.h"
#include "Cards/AbilityDescription.h"
#include "Cards/CardIcons.h"
#include "Economy/RewardLib.h"
#include "Settings/Assets.h"
#include "Settings/GlobalData.h"
#include "Texts/CsvToDictionary.h"
#include "Texts/ITranslationStore.h"
#include "Texts/Localization.h"

#include <gmock/gmock.h>

#include <QDirIterator>
#include <QImageReader>
#include <QQmlFile>
#include <QRegularExpression>
#include <QScopedValueRollback>

using namespace testing;
using namespace BattleEngine;

namespace OlvexApp {

/// What the compiler can't miss. Each test ends with the list of it.
class ForgottenThings : public Test
{
protected:
    // The store is switched off when the members are initialised, before this body loads the
    // translations, so they come from the built-in files and have to be there at once.
    ForgottenThings()
    {
        for (const QString& table : GlobalData::Get().LocalizationFallback)
            m_Tables.push_back(CsvToDictionary(Assets::Read(table)));
        EXPECT_TRUE(m_Texts.LoadTranslations().IsDone());
    }
    // Sets the language back, as WantDescription leaves Arabic behind and the instance lives on
    // after the test.
    ~ForgottenThings() override
    {
        m_Texts.SetLanguage(ELanguage::Persian);
        EXPECT_THAT(m_Missing, IsEmpty());
    }

    void Want(bool isThere, const QString& what)
    {
        if (!isThere) m_Missing.insert(what.toStdString());
    }
    void WantText(const QString& id)
    {
        for (std::size_t i = 0; i < m_Tables.size(); ++i)
            Want(m_Tables[i].contains(id), id + " in " + GlobalData::Get().LocalizationFallback[i]);
    }
    void WantPicture(const QUrl& picture, const QString& owner)
    {
        const QString file = QQmlFile::urlToLocalFileOrQrc(picture);
        const QString place = file.isEmpty() ? "in GlobalData.json" : file;
        // Asks the image reader and not the disk, so a file that is no image is missing too.
        Want(QImageReader(file).canRead(), "the picture of " + owner + ' ' + place);
    }
    void WantEffect(const AbilityFeedback& effect, const QString& owner)
    {
        const bool isThere = effect.Sound && QFile::exists(QQmlFile::urlToLocalFileOrQrc(effect.Template));
        Want(isThere, "the effect of " + owner + " in AbilityFeedbacks.json");
    }
    /// The texts that it is made of show their ids when they are missing.
    void WantDescription(TriggerType trigger, FunctionType function)
    {
        static const QRegularExpression id("digicard_\\w+");
        for (const ELanguage language : {ELanguage::Persian, ELanguage::Arabic}) {
            m_Texts.SetLanguage(language);
            const QString text = AbilityDescription::ResolveAbility(
                1, {{trigger, 2}, {function, {true, Positional::All, {}, {}}, 3, 2}});
            // A text that was resolved completely has no ids left, so any match is a gap.
            for (const auto& match : id.globalMatch(text))
                Want(false, match.captured() + " in " + Localization::ISO_639_1(language));
        }
    }

    static std::vector<QString> Read(const QStringList& kindsOfFiles)
    {
        std::vector<QString> contents;
        QDirIterator files(SOURCE_FOLDER, kindsOfFiles, QDir::Files, QDirIterator::Subdirectories);
        while (files.hasNext()) {
            QFile file(files.next());
            EXPECT_TRUE(file.open(QIODevice::ReadOnly));
            contents.push_back(QString::fromUtf8(file.readAll()));
        }
        return contents;
    }

    // In the order of LocalizationFallback: the same index gives the table and its name.
    std::vector<QHash<QString, QString>> m_Tables;

private:
    /// The built-in texts are meant, not the server's.
    const QScopedValueRollback<ITranslationStore*> m_NoStore{ITranslationStore::Current, nullptr};
    Localization& m_Texts = *Localization::Instance();
    std::set<std::string> m_Missing;
};

TEST_F(ForgottenThings, OfRewards)
{
    // Begins with the second member, so the first needs no entry.
    for (const EnumMember& type : EnumMembers<ERewardType>().subspan(1)) {
        const RewardLib::Item* const reward = RewardLib::Get().GetRewardInfo(ERewardType(type.Value));
        Want(reward, QString(type.Name) + " in RewardLib.json");
        // The gap is noted already, and without an entry there is no name or icon to ask for.
        if (!reward) continue;
        WantText(reward->NameKey);
        WantPicture(Assets::Url(reward->Icon), type.Name);
    }
}

TEST_F(ForgottenThings, OfAbilities)
{
    for (const auto& [name, value] : EnumMembers<FunctionType>()) {
        const auto function = FunctionType(value);
        WantText(AbilityDescription::GetFunctionNameId(function));
        // Holding the partner fixed covers each function and each trigger once, without trying the
        // pairs.
        WantDescription(TriggerType::OnUse, function);
        WantPicture(CardIcons::Of(function), name);
        WantEffect(AbilityTriggerFeedbackLib::SelectFunctionVfx(function), name);
    }
    for (const auto& [name, value] : EnumMembers<TriggerType>()) {
        const auto trigger = TriggerType(value);
        WantText(AbilityDescription::GetTriggerNameId(trigger));
        WantDescription(trigger, FunctionType::AddEnergy);
        WantPicture(CardIcons::Of(trigger), name);
        WantEffect(AbilityTriggerFeedbackLib::SelectTriggerVfx(trigger), name);
    }
}

/// Where members have numbers of their own, they are listed a second time.
TEST_F(ForgottenThings, OfEnumerations)
{
    // Without numbers, comments and spaces both spellings become alike: enum class Side { A = 1, B
    // = 2 } turns into enumclassSide{A,B}, and the macro's list gives the same text. Names and
    // order must agree, and both must stand in one file.
    static const QRegularExpression unneeded("//[^\n]*|=\\s*-?\\d+|\\s");
    static const QRegularExpression list("BOOST_DESCRIBE_ENUM\\((?:\\w+::)*(\\w+),([\\w,]+)\\)");
    for (QString source : Read({"*.h", "*.cpp"})) {
        source.remove(unneeded);
        for (const auto& match : list.globalMatch(source)) {
            const QString definition = "enumclass" + match.captured(1) + '{' + match.captured(2) + '}';
            Want(source.contains(definition), "a member in BOOST_DESCRIBE_ENUM of " + match.captured(1));
        }
    }
}

/// A text id stands whole in quotes, and begins like others.
TEST_F(ForgottenThings, OfTemplatesAndSources)
{
    std::set<QString> beginnings;
    // The part before the first underscore: lbl for lbl_loading_failure. A quoted string whose
    // beginning the first table doesn't have is taken for something other than a text id.
    for (const QString& id : m_Tables.front().keys()) beginnings.insert(id.section('_', 0, 0));

    static const QRegularExpression quoted("\"([a-z0-9]+)(_[A-Za-z0-9]+)+\"");
    for (const QString& source : Read({"*.qml", "*.h", "*.cpp"})) {
        for (const auto& match : quoted.globalMatch(source)) {
            const QString id = match.captured().remove('"');
            // Nobody reads the name of this scenario.
            if (id != "tutorial_scenario_home" && beginnings.contains(match.captured(1))) WantText(id);
        }
    }
}

}
