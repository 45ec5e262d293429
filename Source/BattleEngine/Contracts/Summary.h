#pragma once

#include "ToText.h"

#include <memory>

namespace OlvexApp {

class JsonReader;
class JsonWriter;

}

namespace BattleEngine {

/// What something was like at the moment of an event, for those who look for a fault. It keeps the value and
/// finds the words when somebody reads them: most are never read. In JSON it is its text.
class Summary
{
public:
    Summary() = default;

    template <class T>
    explicit Summary(T moment)
        : m_Moment(std::make_shared<const T>(std::move(moment))),
          m_Tell([](const void* moment) { return OlvexApp::ToText(*static_cast<const T*>(moment)); })
    {}

    QString ToString() const { return m_Moment ? m_Tell(m_Moment.get()) : QString(); }

private:
    std::shared_ptr<const void> m_Moment;
    QString (*m_Tell)(const void* moment) = nullptr;
};

void ReadJson(OlvexApp::JsonReader& reader, Summary& summary);
void WriteJson(OlvexApp::JsonWriter& writer, const Summary& summary);

}
