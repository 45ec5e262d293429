#pragma once

#include "ToText.h"

#include <memory>

namespace OlvexApp {

class JsonReader;
class JsonWriter;

}

namespace BattleEngine {

/// The text of a value at the moment of an event, for debugging. It keeps a copy of the value, and creates
/// the text only when somebody reads it: most are never read. In JSON it is the text.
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
