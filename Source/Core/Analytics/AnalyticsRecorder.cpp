/*
 * Keeps design events as lines of text: a name with the value 3 becomes "event Startup:AppInit 3".
 */
#include "Analytics/AnalyticsRecorder.h"

namespace OlvexApp {

void AnalyticsRecorder::Initialize()
{
    m_IsInitialized = true;
    OnInitialized.Raise(true);
}

void AnalyticsRecorder::NewDesignEvent(const QString& name, std::optional<float> value)
{
    m_Lines += QStringLiteral("event ") + name;
    if (value) m_Lines.back() += u' ' + QString::number(*value);
}

}
