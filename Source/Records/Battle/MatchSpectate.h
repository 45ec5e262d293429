#pragma once

#include "Battle/MatchAbilityTriggerEvent.h"
#include "Battle/MatchEnd.h"
#include "Battle/MatchModifiedCard.h"
#include "Battle/TutorialSkillFlipData.h"
#include "Cards/DigitalCard.h"
#include "RawJson.h"

#include <variant>

namespace OlvexApp {

struct MatchGoalScored
{
    bool Self = false;
};
BOOST_DESCRIBE_STRUCT(MatchGoalScored, (), (Self))

enum class EMatchFeedback
{
    DiscardCard = 0
};
BOOST_DESCRIBE_ENUM(EMatchFeedback, DiscardCard)

struct MatchFeedback
{
    EMatchFeedback Event{};
    RawJson Data;
};
BOOST_DESCRIBE_STRUCT(MatchFeedback, (), (Event, Data))

/// The pile was used up: how many cards the two piles had after the shuffle.
struct MatchShuffle
{
    int Draw = 0;
    int Discard = 0;
};
BOOST_DESCRIBE_STRUCT(MatchShuffle, (), (Draw, Discard))

/// A duel, as the local player saw it.
struct MatchSkillFlip
{
    struct Step
    {
        std::optional<int> Card;
        std::optional<MatchShuffle> Shuffle;
    };

    bool Attacker = false;
    bool Winner = false;
    bool Undefended = false;
    EPersonalAttrib SelfPersonalAttribs{};
    EPersonalAttrib OpponentPersonalAttribs{};
    std::optional<MatchModifiedCard> SelfCard;
    std::optional<MatchModifiedCard> OpponentCard;
    std::optional<int> SupporterGoalKeeperCard;
    int SelfDrawpile = 0;
    int OpponentDrawpile = 0;
    std::vector<Step> Steps;
    std::shared_ptr<TutorialSkillFlipData> Tutorial;
};
BOOST_DESCRIBE_STRUCT(MatchSkillFlip::Step, (), (Card, Shuffle))
BOOST_DESCRIBE_STRUCT(MatchSkillFlip, (),
                      (Attacker, Winner, Undefended, SelfPersonalAttribs, OpponentPersonalAttribs, SelfCard,
                       OpponentCard, SupporterGoalKeeperCard, SelfDrawpile, OpponentDrawpile, Steps,
                       Tutorial))

BOOST_DEFINE_ENUM_CLASS(EMatchRecordType, StateChanged, GoalScored, SkillFlip, Feedback, AbilityTriggers)

/// A recorded match: a file that is watched step by step.
struct MatchSpectate
{
    template <class T>
    using Steps = std::optional<std::vector<std::shared_ptr<T>>>;
    using Board = BattleEngine::BattleReconnectDto;
    using Node = std::variant<std::shared_ptr<Board>, std::shared_ptr<MatchGoalScored>,
                              std::shared_ptr<MatchSkillFlip>, std::shared_ptr<MatchFeedback>,
                              std::shared_ptr<MatchAbilityTriggerEvent>, std::shared_ptr<MatchEnd>>;

    /// Throws for a file that can't be read or isn't whole.
    static std::shared_ptr<MatchSpectate> Load(const QString& file);
    void Save(const QString& file) const;

    std::shared_ptr<Board> Start;
    std::shared_ptr<MatchEnd> End;
    // The steps, in a list for each kind. A file must have all lists.
    Steps<Board> StateChanged;
    Steps<MatchGoalScored> GoalScored;
    Steps<MatchSkillFlip> SkillFlip;
    Steps<MatchFeedback> Feedbacks;
    Steps<MatchAbilityTriggerEvent> AbilityTriggers;
    /// The order of all steps.
    std::optional<std::vector<EMatchRecordType>> Record;

    /// `Start`, all steps in their order, and `End`. Filled when the file is loaded.
    std::vector<Node> Nodes;

    void OnDeserialized();
};
BOOST_DESCRIBE_STRUCT(MatchSpectate, (),
                      (Start, End, StateChanged, GoalScored, SkillFlip, Feedbacks, AbilityTriggers, Record))

}
