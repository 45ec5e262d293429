#pragma once

#include <boost/describe.hpp>

#include <vector>

namespace OlvexApp {

/// Where the presentation of a duel can wait for the tutorial.
enum class ESkillFlipPopupState
{
    None = -1,
    BeforeResultBanner,
    AfterResultBanner,
    AfterPersonalAttributes,
    PlayerCardDrawAssistAdded
};
BOOST_DESCRIBE_ENUM(ESkillFlipPopupState, None, BeforeResultBanner, AfterResultBanner,
                    AfterPersonalAttributes, PlayerCardDrawAssistAdded)

struct TutorialSkillFlipData
{
    std::vector<ESkillFlipPopupState> StatesToPause;
};
BOOST_DESCRIBE_STRUCT(TutorialSkillFlipData, (), (StatesToPause))

}
