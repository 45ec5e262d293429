/*
 * Feeds small tables to CsvToDictionary and compares the whole result, so that an entry too many
 * fails as well as one too few. The tables cover quoting, line ends, markup and the encoding.
 */
#include "Texts/CsvToDictionary.h"

#include <gmock/gmock.h>

namespace OlvexApp {

using Texts = QHash<QString, QString>;

TEST(CsvToDictionary, ReadsQuotedFieldsAndEveryLineEnd)
{
    const QByteArray table = "\xEF\xBB\xBF"
                             "id,text\r\n"
                             "plain, گل! \r"
                             "quoted,\"یک، دو, سه\n\"\"چهار\"\"\"\n"
                             "\r\n\n"
                             "\"id, too\",x,\"not read\"\n"
                             "no_text\n"
                             "empty,\n"
                             "again,old\nagain,new";
    // The heading row is no entry. Spaces around a text stay, a doubled quote becomes one, and a
    // third column is ignored. A row without a comma is dropped, while "empty," gives an empty
    // text, and the later of two equal ids wins.
    const Texts texts{{"plain", " گل! "},
                      {"quoted", "یک، دو, سه\n\"چهار\""},
                      {"id, too", "x"},
                      {"empty", ""},
                      {"again", "new"}};
    EXPECT_EQ(CsvToDictionary(table), texts);
}

TEST(CsvToDictionary, ATableWithoutRowsIsEmpty)
{
    EXPECT_EQ(CsvToDictionary("id,text\r\n"), Texts());
    EXPECT_EQ(CsvToDictionary(""), Texts());
}

TEST(CsvToDictionary, ScreensShowNoTags)
{
    const QByteArray table = "id,text\n"
                             "styled,<size=80%>بسته <b>الف</b></size>\n"
                             "lines,<color=#FF4040>یک</color><br>دو\\nسه\n"
                             "words,2 < 3 و <3 و <نام> {0} > 5\n"
                             "icon,<#F00>انرژی</color> <sprite name=gn-Energy>\n"
                             "digicard_trait_name_fast,تند<sprite name=tt-Fast>\n"
                             "digicard_trait_desc_fast,<i>تند</i> <sprite name=tt-Fast>\n";
    // Both <br> and a written-out \n become line breaks. Angle brackets that form no known tag
    // stay, such as "<3". Sprite tags go too, except in the trait description, which keeps its own
    // while losing its <i>.
    const Texts texts{{"styled", "بسته الف"},
                      {"lines", "یک\nدو\nسه"},
                      {"words", "2 < 3 و <3 و <نام> {0} > 5"},
                      {"icon", "انرژی "},
                      {"digicard_trait_name_fast", "تند"},
                      {"digicard_trait_desc_fast", "تند <sprite name=tt-Fast>"}};
    EXPECT_EQ(CsvToDictionary(table), texts);
}

TEST(CsvToDictionary, TheByteOrderMarkNamesTheEncoding)
{
    // The length must be given, since the UTF-16 text holds zero bytes and a plain C string would
    // end at the first. The last two bytes, 33 06, are U+0633 in little-endian order.
    const QByteArray table("\xFF\xFEi\0\n\0a\0,\0\x33\x06", 12);
    EXPECT_EQ(CsvToDictionary(table), (Texts{{"a", "س"}}));
}

}
