/*
 * Answers hub calls from a local handler and publishes an APITrace before and after each one, so
 * that a call leaves its trace without a connection. The template bodies live here and not in the
 * header, so only the two channels instantiated below can be linked.
 */
#include "Tutorial/Battle/TutorialBattleChannels.h"

#include "APITrace.h"

namespace OlvexApp {

template <class Channel>
Task<std::optional<RawJson>> TutorialChannel<Channel>::TryInvokeAsync(QString method, Args args,
                                                                      RawJson fallback)
{
    APITrace trace = this->Trace(method, args);
    trace.Type = QStringLiteral("BeginInvokeAsync");
    EventHub<APITrace>::Publish(trace);
    const Answer answer = OnInvokeAsync ? OnInvokeAsync(method, args) : Answer();
    trace.Type = QStringLiteral("EndInvokeAsync");
    // The trace shows the fallback when there is no answer, but the caller still gets the empty
    // optional.
    trace.Result = answer.value_or(fallback).Text();
    EventHub<APITrace>::Publish(trace);
    co_return answer;
}

template <class Channel>
void TutorialChannel<Channel>::SendAsync(QString method, Args args)
{
    APITrace trace = this->Trace(method, args);
    trace.Type = QStringLiteral("SendAsync");
    EventHub<APITrace>::Publish(trace);
}

template class TutorialChannel<BattleRunnerChannel>;
template class TutorialChannel<BattleMakerChannel>;

TutorialBattleRunnerChannel::TutorialBattleRunnerChannel(
    std::shared_ptr<BattleEngine::IBattleEngineInteractor> interactor)
    : TutorialChannel(QStringLiteral("TutorialBattleRunner"))
{
    SetInteractor(std::move(interactor));
}

}
