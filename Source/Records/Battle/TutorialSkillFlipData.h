#pragma once

#include <boost/describe.hpp>

#include <vector>

namespace OlvexApp {

/// Where the presentation of a duel can wait for the tutorial.
BOOST_DEFINE_ENUM_CLASS(ESkillFlipPopupState, BeforeResultBanner, AfterResultBanner, AfterPersonalAttributes,
                        PlayerCardDrawAssistAdded)

struct TutorialSkillFlipData
{
    std::vector<ESkillFlipPopupState> StatesToPause;
};
BOOST_DESCRIBE_STRUCT(TutorialSkillFlipData, (), (StatesToPause))

}
