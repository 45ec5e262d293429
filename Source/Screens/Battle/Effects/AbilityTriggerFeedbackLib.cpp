/*
 * Looks up a trigger or a function in a table from the settings and turns its entry into a
 * feedback with the full address of the template. A key without an entry gives an empty feedback,
 * so the template has to be checked before an effect is made from it.
 */
#include "Battle/Effects/AbilityTriggerFeedbackLib.h"

#include "Settings/Assets.h"

namespace OlvexApp {

using namespace BattleEngine;

namespace {

struct FeedbackEntry
{
    /// Among the battle's effects: "Boost" for BoostEffect.qml.
    QString Template;
    QString Picture;
    /// To the right, up and away from the viewer.
    std::vector<float> Offset;
    SharedSound Sound;
};
BOOST_DESCRIBE_STRUCT(FeedbackEntry, (), (Template, Picture, Offset, Sound))

struct FeedbackTable
{
    OrderedMap<TriggerType, FeedbackEntry> Events;
    OrderedMap<FunctionType, FeedbackEntry> Functions;
};
BOOST_DESCRIBE_STRUCT(FeedbackTable, (), (Events, Functions))

}

static const FeedbackTable& Table()
{
    // Read at the first lookup and then kept, so later changes to the settings have no effect.
    static const auto table = Assets::ReadSettings<FeedbackTable>("AbilityFeedbacks.json");
    return table;
}

template <class Key>
static AbilityFeedback Find(const OrderedMap<Key, FeedbackEntry>& entries, Key key)
{
    const FeedbackEntry* const found = entries.Find(key);
    if (!found) return {};
    const auto& [name, picture, offset, sound] = *found;
    // The list may be short: [0.5] gives the offset (0.5, 0, 0), and an empty one gives none.
    const auto axis = [&offset](std::size_t index) { return index < offset.size() ? offset[index] : 0; };
    return {"qrc:/qt/qml/Olvex/Screens/" + name + "Effect.qml", picture, {axis(0), axis(1), axis(2)}, sound};
}

AbilityFeedback AbilityTriggerFeedbackLib::SelectTriggerVfx(TriggerType trigger)
{
    return Find(Table().Events, trigger);
}
AbilityFeedback AbilityTriggerFeedbackLib::SelectFunctionVfx(FunctionType function)
{
    return Find(Table().Functions, function);
}

}
