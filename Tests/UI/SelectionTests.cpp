#include "LogLines.h"
#include "WidgetTest.h"
#include "Widgets/BooleanObjectGroup.h"
#include "Widgets/ComboBox.h"
#include "Widgets/ContextPanel.h"
#include "Widgets/FractionUI.h"
#include "Widgets/OptionGroup.h"
#include "Widgets/ProgressBarImageFill.h"

using namespace testing;

namespace OlvexApp {

class SelectionTest : public WidgetTest
{};

class OptionGroupTest : public WidgetTest
{
protected:
    OptionGroup* MakeOptions(const QByteArray& properties, int count)
    {
        auto* const group = MakeWidget<OptionGroup>("OptionGroup { " + properties +
                                                    " optionTemplate: BaseButton { property string text; "
                                                    "property bool selected } }");
        std::vector<OptionGroup::Option> options;
        for (int i = 0; i < count; ++i) options.push_back({QString::number(i), {}});
        group->SetOptions(options);
        group->OnSelectionChanged.Add([this](BaseButton* sender, int selection) {
            Heard += QStringLiteral("%1:%2 ")
                         .arg(sender ? sender->property("text").toString() : "code")
                         .arg(selection);
        });
        group->OnOptionClicked.Add([this](int index) { Heard += QStringLiteral("click%1 ").arg(index); });
        return group;
    }

    static void Press(OptionGroup* group, int index)
    {
        static_cast<BaseButton*>(group->childItems()[index])->Press();
    }

    static std::string Selected(const OptionGroup* group)
    {
        QString selected;
        for (const QQuickItem* const option : group->childItems()) {
            if (option->property("selected").toBool()) selected += option->property("text").toString();
        }
        return selected.toStdString();
    }

    QString Heard;
};

TEST_F(OptionGroupTest, HoldsOneChoice)
{
    OptionGroup* const group = MakeOptions("", 3);
    Press(group, 2);
    Press(group, 2);
    EXPECT_EQ(Heard, "2:2 click2 click2 ");
    EXPECT_EQ(Selected(group), "2");
    group->SetSelected(-1);
    EXPECT_EQ(Heard, "2:2 click2 click2 code:-1 ");
    EXPECT_EQ(Selected(group), "");
}

TEST_F(OptionGroupTest, HoldsSeveralChoicesAsBits)
{
    OptionGroup* const group = MakeOptions("multiSelect: true;", 33);
    Press(group, 0);
    Press(group, 2);
    EXPECT_EQ(group->Selected(), 5);
    EXPECT_EQ(Selected(group), "0232") << "the 33rd shares the first one's bit";
    Press(group, 32);
    EXPECT_EQ(group->Selected(), 4);
}

TEST_F(OptionGroupTest, ForgetsItsChoiceWithTheOptions)
{
    OptionGroup* const group = MakeOptions("", 3);
    Press(group, 2);
    group->DeleteOptions();
    EXPECT_EQ(group->OptionsCount(), 0);
    EXPECT_EQ(group->Selected(), -1);
}

TEST_F(OptionGroupTest, TakesItsChildrenForOptions)
{
    auto* const group = MakeWidget<OptionGroup>("OptionGroup { component Option: BaseButton { property bool "
                                                "selected; property string text: objectName } "
                                                "Option { objectName: 'A' } Option { objectName: 'B' } }");
    Press(group, 1);
    EXPECT_EQ(Selected(group), "B");
    EXPECT_EQ(group->OptionsCount(), 0);
}

TEST_F(SelectionTest, ComboBoxChoosesById)
{
    auto* const box = MakeWidget<ComboBox>(R"(
        ComboBox {
            expandButton: expand
            optionsPanel: panel
            optionsContent: panel
            placeholderText: "?"
            optionItemTemplate: BaseButton { property string text }
            BaseButton { id: expand }
            Item { id: panel; objectName: "panel" }
        })");
    int changes = 0;
    box->OnSelectionChanged.Add([&](ComboBox*) { ++changes; });
    QQuickItem* const panel = FindByName(box, u"panel");
    EXPECT_FALSE(IsActiveSelf(panel));

    const LogLines log;
    box->AddOptions({{"8", "تهران"}, {"4", "اصفهان"}});
    box->AddOptions({{"4", "اصفهان"}});
    EXPECT_THAT(log.Get(), ElementsAre("This Combobox already has an option with id ->4"));
    EXPECT_EQ(panel->childItems().size(), 2);

    FindComponent<BaseButton>(box)->Press();
    EXPECT_TRUE(IsActiveSelf(panel));
    static_cast<BaseButton*>(panel->childItems()[1])->Press();
    EXPECT_FALSE(IsActiveSelf(panel));
    EXPECT_EQ(box->Selected(), "4");
    EXPECT_EQ(box->SelectionText(), "اصفهان");

    box->SetSelected("99");
    box->SetSelected({});
    EXPECT_EQ(box->SelectionText(), "?");
    EXPECT_EQ(changes, 2);
}

TEST_F(SelectionTest, GroupKeepsExactlyOneObjectOn)
{
    auto* const group = MakeWidget<BooleanObjectGroup>(R"(
        BooleanObjectGroup {
            booleanObjects: [a, b, c]
            activeIndex: 1
            BooleanObject { id: a; objectName: "Tab0" }
            BooleanObject { id: b; objectName: "Tab1" }
            BooleanObject { id: c; objectName: "Tab2" }
        })");
    const auto states = [group] {
        QString states;
        for (const QQuickItem* const object : group->childItems())
            states += static_cast<const BooleanObject*>(object)->State() ? '1' : '0';
        return states.toStdString();
    };
    std::vector<int> heard;
    group->ActiveStateChanged.Add([&](int index) { heard.push_back(index); });
    EXPECT_EQ(states(), "010");
    group->SetActiveObject(2);
    group->SetActiveObject(2);
    group->SetActiveObject("tab0");
    EXPECT_EQ(states(), "100");
    EXPECT_THAT(heard, ElementsAre(2, 0));

    for (const int index : {-1, 3}) EXPECT_THROW(group->SetActiveObject(index), ArgumentOutOfRangeException);
    EXPECT_THROW(group->SetActiveObject("Tab9"), ArgumentException);
    EXPECT_EQ(states(), "100");
}

TEST_F(SelectionTest, NumbersAreShownAsTheyAre)
{
    auto* const bar =
        MakeWidget<ProgressBarImageFill>("ProgressBarImageFill { emptyFillValue: 0.1; fullFillValue: 0.9 }");
    const struct
    {
        float Value, Fill;
        const char* Text;
    } cases[] = {{0.5f, 0.5f, "50%"},
                 {0.999f, 0.8992f, "99%"},
                 {0.57f, 0.556f, "57%"},
                 {1.7f, 0.9f, "100%"},
                 {-1, 0.1f, "0%"}};
    for (const auto& [value, fill, text] : cases) {
        bar->SetValue(value);
        EXPECT_FLOAT_EQ(bar->FillAmount(), fill);
        EXPECT_EQ(bar->Text(), text);
    }

    auto* const fraction = MakeWidget<FractionUI>("FractionUI { alwaysSingleValue: true }");
    fraction->SetValues(3, 20);
    EXPECT_EQ(fraction->Numerator(), 3);
    EXPECT_FALSE(fraction->IsFraction());
}

TEST_F(SelectionTest, PanelPopsOpenAndShut)
{
    auto* const panel = MakeWidget<ContextPanel>("ContextPanel { visible: false }");
    panel->Open();
    Frames::Step(0.1);
    const double scale = panel->scale();
    EXPECT_NE(scale, 1);
    panel->Open();
    EXPECT_EQ(panel->scale(), scale) << "it is opening already";
    StepFrames(2, 0.2);
    EXPECT_EQ(panel->scale(), 1);
    panel->Close();
    Frames::Step(0.1);
    EXPECT_TRUE(IsActiveSelf(panel));
    StepFrames(2, 0.2);
    EXPECT_FALSE(IsActiveSelf(panel));
}

}
