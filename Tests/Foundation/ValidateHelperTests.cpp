/*
 * Feeds tables of texts to the input rules and compares each verdict with the expected one. Check
 * runs a rule that takes a text and answers with a bool; the one-time code has its own loop
 * because it also hands back a number. Some rows differ in one point, such as one letter more, to
 * show where a rule changes its answer.
 */
#include "ValidateHelper.h"

#include <gmock/gmock.h>

#include <vector>

namespace OlvexApp {

struct Input
{
    QString Text;
    bool IsValid;
};

static void Check(bool (*rule)(const QString&), const std::vector<Input>& inputs)
{
    for (const auto& [text, isValid] : inputs)
        EXPECT_EQ(rule(text), isValid) << '"' << text.toStdString() << '"';
}

TEST(ValidateHelper, OneTimeCodes)
{
    // The number is handed back even when the rule says no: 01234 gives 1234, and 123456 gives
    // itself. A text that is no int, such as 12a45 or 99999999999, gives 0.
    const struct
    {
        QString Text;
        bool IsValid;
        int Code;
    } inputs[] = {
        {"12345", true, 12345},    {" 12345 ", true, 12345},  {"+12345", true, 12345},
        {"99999", true, 99999},    {"01234", false, 1234},    {"9999", false, 9999},
        {"12a45", false, 0},       {"123456", false, 123456}, {"-12345", false, -12345},
        {"99999999999", false, 0}, {"  ", false, 0},          {QString(), false, 0},
    };
    for (const auto& [text, isValid, expected] : inputs) {
        // Starts at -1, which no row expects, so a code left unwritten is noticed.
        int code = -1;
        EXPECT_EQ(ValidateHelper::VerifyCode(text, code), isValid) << text.toStdString();
        EXPECT_EQ(code, expected) << text.toStdString();
    }
}

TEST(ValidateHelper, PrintedCardCodes)
{
    // Lengths 10, 17 and 25 pass, their neighbours 9, 11, 16 and 26 do not; a Persian digit is
    // refused too.
    const std::vector<Input> inputs{
        {"A1B2C3D4E5", true},      {QString(17, 'Z'), true},  {QString(25, '7'), true},
        {QString(9, 'A'), false},  {QString(11, 'A'), false}, {QString(16, 'A'), false},
        {QString(26, 'A'), false}, {"a1B2C3D4E5", false},     {"A1B2 3D4E5", false},
        {"A1B2C3D4E۵", false},     {QString(10, ' '), false}, {QString(), false},
    };
    Check(&ValidateHelper::RedeemCode, inputs);
}

TEST(ValidateHelper, UserNames)
{
    // Three letters pass and two do not, twenty pass and twenty-one do not.
    const std::vector<Input> inputs{
        {"علی", true},
        {"شیر دروازه ۹۹", true},
        {"گل‌زنِ محله", true},
        {QString(20, u'ی'), true},
        {QString(21, u'ی'), false},
        {"من", false},
        {"علی-رضا", false},
        {"     ", false},
        {QString(), false},
    };
    Check(&ValidateHelper::Username, inputs);
}

TEST(ValidateHelper, EmailAddresses)
{
    // From the @ on, the long rows take 11 characters, so 39 letters make 50 and pass, 40 make 51
    // and fail. Outer spaces are allowed here.
    const std::vector<Input> inputs{
        {"ali.daei@example.com", true},
        {"  Ali.Daei@Example.COM ", true},
        {"a@b.ir", true},
        {"a+tag/10@mail-1.example.ir", true},
        {"aعلی9@example.com", true},
        {"\"ali daei\"@example.com", true},
        {"ali@[192.168.1.20]", true},
        {"ali..daei@example.com", false},
        {"ali.@example.com", false},
        {".ali@example.com", false},
        {"علی@example.com", false},
        {"ali@example", false},
        {"ali@example.c", false},
        {"ali@[192.168.1]", false},
        {"ali@example.com.", false},
        {"a li@example.com", false},
        {"ali@@example.com", false},
        {QString(40, 'a') + "@example.ir", false},
        {QString(39, 'a') + "@example.ir", true},
        {"", false},
    };
    Check(&ValidateHelper::EmailRgx, inputs);
}

TEST(ValidateHelper, LatinEmailAddresses)
{
    // Unlike the rule above, this one refuses an outer space, and al is too short before the @
    // where ali passes.
    const std::vector<Input> inputs{
        {"ali.daei@example.com", true},
        {"ali!#~@1.a", true},
        {"al@example.com", false},
        {"ali..daei@example.com", false},
        {"ali.@example.com", false},
        {"ali@example.com-", false},
        {"ali@1.2", false},
        {"ali@example", false},
        {"ali@exam@ple.com", false},
        {"علیرضا@example.com", false},
        {" ali@example.com", false},
        {QString(), false},
    };
    Check(&ValidateHelper::Email, inputs);
}

}
