/*
 * Posts a message and its toAll flag in one JSON body, marked EconomyRelated.
 */
#include "Networking/RestAPI/Stream.h"

#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI::Stream {

Task<> Send(QString message, bool toAll, std::stop_token ct)
{
    return Post("/api/v1/stream/send", {{"toAll", toAll}, {"message", message}}, std::move(ct),
                EconomyRelated);
}

}
