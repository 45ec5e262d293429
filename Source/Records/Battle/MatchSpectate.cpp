/*
 * Reads and writes recorded matches and puts their steps back into one sequence. The file keeps a
 * list for each kind of step, and `Record` tells from which list the next one comes.
 * `OnDeserialized` walks through `Record` with one cursor for each list, and puts `Start` before
 * the steps and `End` after them. The result, `Nodes`, isn't part of the file.
 */
#include "Battle/MatchSpectate.h"

#include "Exceptions.h"
#include "JsonHelper.h"

#include <QFile>
#include <QSaveFile>

namespace OlvexApp {

std::shared_ptr<MatchSpectate> MatchSpectate::Load(const QString& file)
{
    QFile source(file);
    if (!source.open(QIODevice::ReadOnly))
        throw Exception(QStringLiteral("Cannot read the match '%1': %2").arg(file, source.errorString()));
    const auto match = JsonHelper::DeserializeUTF8<std::shared_ptr<MatchSpectate>>(source.readAll());
    if (!match) throw Exception(QStringLiteral("There is no match in '%1'.").arg(file));
    return match;
}

void MatchSpectate::Save(const QString& file) const
{
    // `QSaveFile` writes to a temporary file and replaces the target only in `commit`, so a
    // failure leaves an older recording as it was.
    QSaveFile target(file);
    if (!target.open(QIODevice::WriteOnly) ||
        target.write(JsonHelper::SerializeUTF8(*this, JsonHelper::DefaultOptionsIndented)) < 0 ||
        !target.commit())
        throw Exception(QStringLiteral("Cannot write the match '%1': %2").arg(file, target.errorString()));
}

namespace {

/// Hands out the steps of one kind, one after the other.
template <class T>
class Cursor
{
public:
    Cursor(const char* name, const MatchSpectate::Steps<T>& steps) : m_Name(name)
    {
        // Checked here rather than in `Next`, so a missing list is refused even if `Record` has no
        // step of its kind. An empty list passes.
        if (!steps) throw InvalidOperationException(QStringLiteral("The match has no \"%1\".").arg(m_Name));
        m_Steps = *steps;
    }

    std::shared_ptr<T> Next()
    {
        if (m_Next == m_Steps.size())
            throw InvalidOperationException(
                QStringLiteral("The match has only %1 of \"%2\".").arg(m_Next).arg(m_Name));
        return m_Steps[m_Next++];
    }

private:
    // Only points to the text, so the name must outlive the cursor, as the literals do.
    QLatin1String m_Name;
    std::vector<std::shared_ptr<T>> m_Steps;
    std::size_t m_Next = 0;
};

}

void MatchSpectate::OnDeserialized()
{
    Cursor states("stateChanged", StateChanged);
    Cursor goals("goalScored", GoalScored);
    Cursor duels("skillFlip", SkillFlip);
    Cursor feedbacks("feedbacks", Feedbacks);
    Cursor abilities("abilityTriggers", AbilityTriggers);
    if (!Record) throw InvalidOperationException(QStringLiteral("The match has no \"record\"."));

    Nodes = {Start};
    // With a `Record` of `GoalScored`, `StateChanged`, `GoalScored`, the nodes are `Start`, goal
    // 0, board 0, goal 1 and `End`.
    for (const EMatchRecordType step : *Record) {
        switch (step) {
        case EMatchRecordType::StateChanged: Nodes.emplace_back(states.Next()); break;
        case EMatchRecordType::GoalScored: Nodes.emplace_back(goals.Next()); break;
        case EMatchRecordType::SkillFlip: Nodes.emplace_back(duels.Next()); break;
        case EMatchRecordType::Feedback: Nodes.emplace_back(feedbacks.Next()); break;
        case EMatchRecordType::AbilityTriggers: Nodes.emplace_back(abilities.Next()); break;
        }
    }
    Nodes.emplace_back(End);
}

}
