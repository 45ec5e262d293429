/*
 * Searches the project's own sources, assets and tables for references that lead nowhere, and for
 * declarations that don't match their descriptions. The tests go through enumerations or through
 * files from Read, usually with a regular expression, and report what they look for to Want or one
 * of its relatives. These only collect, so a test runs to its end and the destructor fails it with
 * the whole list. The patterns read text and don't parse C++, so they depend on how the project
 * writes its code.
 */
#include "ApplicationPaths.h"
#include "Battle/Effects/AbilityTriggerFeedbackLib.h"
#include "Cards/AbilityDescription.h"
#include "Cards/CardIcons.h"
#include "Economy/Numbers.h"
#include "Economy/RewardLib.h"
#include "Progression/Roads/Stadiums.h"
#include "Settings/Assets.h"
#include "Settings/GlobalData.h"
#include "Texts/CsvToDictionary.h"
#include "Texts/ITranslationStore.h"
#include "Texts/Localization.h"
#include "Texts/StringIds.h"

#include <gmock/gmock.h>

#include <QDir>
#include <QDirIterator>
#include <QImageReader>
#include <QQmlFile>
#include <QRegularExpression>
#include <QScopedValueRollback>

using namespace testing;
using namespace BattleEngine;

namespace OlvexApp {

/// Finds missing texts, files and entries, of which the compiler knows nothing. Each test ends with a list of
/// them.
class ProjectLint : public Test
{
protected:
    ProjectLint()
    {
        // Keeps the order of LocalizationFallback, because WantText uses the same index for a
        // table and for its file name.
        for (const QString& table : GlobalData::Get().LocalizationFallback)
            m_Tables.push_back(CsvToDictionary(Assets::Read(table)));
        // The members are set up before this body runs, so the translation store is already
        // switched off and the texts must be there at once, without waiting.
        EXPECT_TRUE(m_Texts.LoadTranslations().IsDone());
    }
    ~ProjectLint() override
    {
        // WantDescription leaves another language behind, and the Localization instance outlives
        // this test.
        m_Texts.SetLanguage(ELanguage::Persian);
        EXPECT_THAT(m_Missing, IsEmpty());
    }

    void Want(bool isThere, const QString& what)
    {
        if (!isThere) m_Missing.insert(what.toStdString());
    }
    void WantText(const QString& id)
    {
        // A text has to be in all tables. An id missing from two of them gives two entries, each
        // with its file.
        for (std::size_t i = 0; i < m_Tables.size(); ++i)
            Want(m_Tables[i].contains(id), id + " in " + GlobalData::Get().LocalizationFallback[i]);
    }
    void WantPicture(const QUrl& picture, const QString& owner)
    {
        // The path is empty if the address is neither a local file nor a resource, for example
        // when there is no address at all. The message then points to the settings instead of a
        // file.
        const QString file = QQmlFile::urlToLocalFileOrQrc(picture);
        const QString place = file.isEmpty() ? "in GlobalData.json" : file;
        // Looks into the file for a format that Qt can read, so a broken picture is found as well
        // as a missing one.
        Want(QImageReader(file).canRead(), "the picture of " + owner + ' ' + place);
    }
    void WantEffect(const AbilityFeedback& effect, const QString& owner)
    {
        // An effect needs both a sound and an existing template; the message doesn't tell which
        // one is missing.
        const bool isThere = effect.Sound && QFile::exists(QQmlFile::urlToLocalFileOrQrc(effect.Template));
        Want(isThere, "the effect of " + owner + " in AbilityFeedbacks.json");
    }
    /// A missing text shows its id in the description.
    void WantDescription(TriggerType trigger, FunctionType function)
    {
        static const QRegularExpression id("digicard_\\w+");
        // The numbers passed below are arbitrary, since just the texts around them matter. Each id
        // left in the result is reported with the code of the language.
        for (const ELanguage language : {ELanguage::Persian, ELanguage::Arabic}) {
            m_Texts.SetLanguage(language);
            const QString text = AbilityDescription::ResolveAbility(
                1, {{trigger, 2}, {function, {true, Positional::All, {}, {}}, 3, 2}});
            for (const auto& match : id.globalMatch(text))
                Want(false, match.captured() + " in " + Localization::ISO_639_1(language));
        }
    }

    struct SourceFile
    {
        QString Name;
        QString Text;
    };
    // Reads whole files from the folders and their subfolders, with names relative to the project.
    // A file that can't be opened fails the test but stays in the list with an empty text.
    static std::vector<SourceFile> Read(const QStringList& kindsOfFiles,
                                        const QStringList& folders = {"Source"})
    {
        const QDir project(PROJECT_FOLDER);
        std::vector<SourceFile> contents;
        for (const QString& folder : folders) {
            QDirIterator files(project.filePath(folder), kindsOfFiles, QDir::Files,
                               QDirIterator::Subdirectories);
            while (files.hasNext()) {
                QFile file(files.next());
                EXPECT_TRUE(file.open(QIODevice::ReadOnly));
                contents.push_back(
                    {project.relativeFilePath(file.fileName()), QString::fromUtf8(file.readAll())});
            }
        }
        return contents;
    }

    /// C++ code without comments and string literals. Each line keeps its number.
    static QString CodeOf(const QString& source)
    {
        // Strings are matched along with comments so that a // inside quotes doesn't start a
        // comment: x = "a//b"; // c becomes x = ; and nothing more. The check for a digit before
        // the apostrophe keeps 1'000 from opening a character literal.
        static const QRegularExpression unneeded(R"~(R"(\w*)\([\s\S]*?\)\1"|"(?:[^"\\\n]|\\.)*+")~"
                                                 R"~(|(?<!\d)'(?:[^'\\\n]|\\.)++'|//[^\n]*|/\*[\s\S]*?\*/)~");
        QString code;
        qsizetype end = 0;
        for (const auto& match : unneeded.globalMatch(source)) {
            code += source.mid(end, match.capturedStart() - end);
            // Puts back as many line breaks as the removed piece had, so a comment over three
            // lines leaves two of them.
            code += QString(match.capturedView().count('\n'), '\n');
            end = match.capturedEnd();
        }
        return code + source.mid(end);
    }

    std::vector<QHash<QString, QString>> m_Tables;

private:
    /// Checks the built-in texts, not the server's.
    const QScopedValueRollback<ITranslationStore*> m_NoStore{ITranslationStore::Current, nullptr};
    Localization& m_Texts = *Localization::Instance();
    // A set names each thing once, even if many abilities lack the same text. The strings are
    // std::string because GoogleMock prints them readably.
    std::set<std::string> m_Missing;
};

TEST_F(ProjectLint, Rewards)
{
    // Skips the first member of the enumeration, which isn't required to have an entry.
    for (const EnumMember& type : EnumMembers<ERewardType>().subspan(1)) {
        const RewardLib::Item* const reward = RewardLib::Get().GetRewardInfo(ERewardType(type.Value));
        Want(reward, QString(type.Name) + " in RewardLib.json");
        // Without an entry there is neither a name nor an icon to look for, so the one report is
        // enough.
        if (!reward) continue;
        WantText(reward->NameKey);
        WantPicture(Assets::Url(reward->Icon), type.Name);
    }
}

TEST_F(ProjectLint, Arenas)
{
    const int count = int(LocalServer::Numbers().Arenas.size());
    for (int arena = 1; arena <= count; ++arena) {
        WantText(StringIds::ArenaName(arena));
        // Of has to give back the number it was asked for. Any other answer counts as a missing
        // arena.
        Want(Stadiums::Of(arena) == arena, QStringLiteral("arena %1 in Stadiums.h").arg(arena));
        WantPicture(Assets::Url(QStringLiteral("Pictures/Arenas/%1.svg").arg(arena, 2, 10, QChar('0'))),
                    QStringLiteral("arena %1").arg(arena));
    }
}

TEST_F(ProjectLint, Abilities)
{
    for (const auto& [name, value] : EnumMembers<FunctionType>()) {
        const auto function = FunctionType(value);
        WantText(AbilityDescription::GetFunctionNameId(function));
        // Each function is tried with one fixed trigger, and below each trigger with one fixed
        // function. That reaches the texts of both without trying all pairs.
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

/// Enumerations whose members have values of their own list them again in `BOOST_DESCRIBE_ENUM`.
TEST_F(ProjectLint, Enumerations)
{
    // Takes out comments, decimal values and all white space, so that definition and description
    // can be compared as plain text. "enum class Side { Left = 1, Right }" becomes
    // "enumclassSide{Left,Right}".
    static const QRegularExpression unneeded("//[^\n]*|=\\s*-?\\d+|\\s");
    static const QRegularExpression list("BOOST_DESCRIBE_ENUM\\((?:\\w+::)*(\\w+),([\\w,]+)\\)");
    for (auto& [name, source] : Read({"*.h", "*.cpp"})) {
        source.remove(unneeded);
        for (const auto& match : list.globalMatch(source)) {
            // The match asks for the same members in the same order within the same file. A
            // definition with an underlying type or a comma after its last member doesn't match
            // either.
            const QString definition = "enumclass" + match.captured(1) + '{' + match.captured(2) + '}';
            Want(source.contains(definition), "a member in BOOST_DESCRIBE_ENUM of " + match.captured(1));
        }
    }
}

/// The names of a record's own members. Private ones, which begin with "m_", are never described.
static QStringList MembersIn(QString record)
{
    // The patterns work in the order in which they are applied below. Bodies are first folded to
    // {}, since the pattern for functions knows no other body, and template arguments go so that
    // their commas don't split a declaration. From "std::map<int, int> Counts; bool Has() const {
    // return true; } int A, B{2};" remain Counts, A and B.
    static const QRegularExpression macro("\\b(?:BOOST|Q)_\\w+(\\([^()]*\\))?");
    static const QRegularExpression braces("(\\{(?:[^{}]++|(?1))*+\\})");
    static const QRegularExpression function("[^;{}]*\\)[^;{}()]*\\{\\}");
    static const QRegularExpression templateArguments("(<(?:[^<>;]++|(?1))*+>)");
    static const QRegularExpression noMember("\\(|\\b(?:static|using|friend|enum|struct|class|operator)\\b");
    static const QRegularExpression lastWord("(\\w+)\\W*$");
    record.remove(macro).replace(braces, "{}").remove(function).remove(templateArguments);
    QStringList members;
    for (const QString& declaration : record.split(';')) {
        const QString withoutValue = declaration.section('=', 0, 0);
        // A parenthesis left at this point belongs to a function that is only declared. The
        // keywords mark what holds no data of the record itself.
        if (withoutValue.contains(noMember)) continue;
        for (const QString& one : withoutValue.split(',')) {
            const QString name = lastWord.match(one).captured(1);
            if (!name.isEmpty() && !name.startsWith("m_")) members << name;
        }
    }
    return members;
}

/// A member that isn't described is neither sent nor saved.
TEST_F(ProjectLint, Records)
{
    // These members are known to be undescribed. A new member has to be described or added here,
    // as Record::Member.
    const QStringList leftOutOnPurpose{"CardSetDtoExtended::Promote",
                                       "CardSetDtoExtended::SetIndex",
                                       "CardSetDtoExtended::TierIndex",
                                       "CardSetDtoExtended::TutorialOverride",
                                       "DigitalCard::NameUnaccent",
                                       "MatchEnd::MatchStart",
                                       "MatchEnd::Room",
                                       "MatchSpectate::Nodes",
                                       "MatchStart::IntroOpenSoundOverride",
                                       "News::Id",
                                       "PlayerEconomy::Now",
                                       "Sound::PlayIndex",
                                       "StaffCardScores::Overall"};
    static const QRegularExpression description(
        "BOOST_DESCRIBE_STRUCT\\((?:\\w+::)*(\\w+),\\s*\\([^()]*\\),\\s*\\(([^()]*)\\)");
    static const QRegularExpression comma("\\s*,\\s*");
    for (const auto& [file, source] : Read({"*.h", "*.cpp"}, {"Source", "LocalServer"})) {
        // Without this, a comment or a string with braces or semicolons would upset the search for
        // the record and its members.
        const QString code = CodeOf(source);
        for (const auto& match : description.globalMatch(code)) {
            const QString record = match.captured(1);
            // The body is matched with its nested braces, so it ends at the record's own closing
            // brace. A forward declaration doesn't count, because no semicolon may come before the
            // first brace.
            const QRegularExpression definition("\\b(?:struct|class) " + record +
                                                "\\b[^;{(]*\\{((?:[^{}]++|\\{(?1)\\})*+)\\}");
            QRegularExpressionMatch found;
            // Searches backwards from the description, which finds the nearest definition above
            // it. If there is none, the captured body is empty and yields no members, so that just
            // the record is reported.
            Want(code.lastIndexOf(definition, match.capturedStart(), &found) >= 0, record + " in " + file);
            const QStringList described = match.captured(2).trimmed().split(comma);
            for (const QString& member : MembersIn(found.captured(1))) {
                const QString name = record + "::" + member;
                Want(described.contains(member) || leftOutOnPurpose.contains(name),
                     name + " in its BOOST_DESCRIBE_STRUCT");
            }
        }
    }
}

/// Where people write 1,5, these functions of C and C++ don't understand "1.5".
TEST_F(ProjectLint, NumbersThatDependOnTheLanguage)
{
    // Covers atof, stod, stof, stold, strtod, strtof, strtold and the scanf family. The match ends
    // with the opening parenthesis, which is why the message adds the closing one.
    static const QRegularExpression reader("\\b(?:atof|s(?:tr)?to(?:d|f|ld)|\\w*scanf)\\s*\\(");
    for (const auto& [file, source] : Read({"*.h", "*.cpp"}, {"Source", "LocalServer"}))
        for (const auto& match : reader.globalMatch(CodeOf(source)))
            Want(false, "std::from_chars in place of " + match.captured() + ") in " + file);
}

TEST_F(ProjectLint, Screens)
{
    const GlobalData::TemplatesData& known = GlobalData::Get().Templates;
    QStringList names;
    // The name of a screen is its file name up to "Template": "Menus/HomeMenuTemplate.qml" gives
    // HomeMenu.
    for (const auto* const templates : {&known.MenuTemplates, &known.PopupTemplates})
        for (const QString& file : *templates) names << file.section('/', -1).section("Template", 0, 0);
    static const QRegularExpression quoted("\"(\\w+(?:Menu|Popup))\"");
    // Searches the unchanged source, because CodeOf would remove the very strings that matter
    // here.
    for (const auto& [file, source] : Read({"*.qml", "*.h", "*.cpp"}))
        for (const auto& match : quoted.globalMatch(source))
            Want(names.contains(match.captured(1)),
                 match.captured(1) + " of " + file + " in GlobalData.json");
}

/// Quoted words count as a picture's address if they begin with one of the pictures' folders. Before a `+`,
/// they are only the beginning of one.
TEST_F(ProjectLint, Pictures)
{
    const QDir pictures(ApplicationPaths::Assets() + "/Pictures");
    const QString folders = pictures.entryList(QDir::Dirs | QDir::NoDotAndDotDot).join('|');
    // The captured name is relative to the folder of pictures, whether or not the quoted text
    // spells that folder out. Includes are left out, since a folder of headers may have the same
    // name as one of pictures.
    const QRegularExpression quoted("(?<!#include )\"(?:(?:qrc:/Assets/)?Pictures/|(?=(?:" + folders +
                                    ")/))([^\"]+)\"(?!\\s*\\+)");
    for (const auto& [file, source] : Read({"*.qml", "*.h", "*.cpp", "*.json"}, {"Source", "Assets"}))
        for (const auto& match : quoted.globalMatch(source)) {
            const QString name = match.captured(1);
            // The ending .svg may be left out in the source, so the name is tried with it as well.
            Want(pictures.exists(name) || pictures.exists(name + ".svg"),
                 "the picture " + name + " of " + file);
        }
}

TEST_F(ProjectLint, Sounds)
{
    static const QRegularExpression sound("Sounds/[^\"]*\\.ogg");
    static const QRegularExpression comment("//[^\n]*");
    // The loop variable isn't const, because remove takes the comments out of the text itself. A
    // sound that is named only in a comment isn't wanted.
    for (auto& [file, source] : Read({"*.qml", "*.h", "*.cpp", "*.json"}, {"Source", "Assets"}))
        for (const auto& match : sound.globalMatch(source.remove(comment)))
            Want(QFile::exists(QQmlFile::urlToLocalFileOrQrc(Assets::Url(match.captured()))),
                 match.captured() + " of " + file);
}

/// A quoted word counts as a text id if it begins like the others.
TEST_F(ProjectLint, TemplatesAndSources)
{
    std::set<QString> beginnings;
    // The beginning is the part before the first underscore, so an id such as "shop_title" makes
    // each quoted "shop_..." a candidate. The first table alone decides this, and there must be at
    // least one.
    for (const QString& id : m_Tables.front().keys()) beginnings.insert(id.section('_', 0, 0));

    static const QRegularExpression quoted("\"([a-z0-9]+)(_[A-Za-z0-9]+)+\"");
    for (const auto& [name, source] : Read({"*.qml", "*.h", "*.cpp"})) {
        for (const auto& match : quoted.globalMatch(source)) {
            // The whole match includes the quotation marks, which aren't part of the id.
            const QString id = match.captured().remove('"');
            // Nobody reads the name of this scenario.
            if (id != "tutorial_scenario_home" && beginnings.contains(match.captured(1))) WantText(id);
        }
    }
}

}
