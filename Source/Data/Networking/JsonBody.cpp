#include "Networking/JsonBody.h"

namespace OlvexApp {

JsonBody::JsonBody(std::initializer_list<Member> members)
{
    JsonWriter writer(JsonHelper::DefaultOptions);
    writer.BeginObject();
    for (const Member& member : members) {
        writer.WriteKey(member.m_Name);
        writer.WriteRaw(member.m_Json);
    }
    writer.EndObject();
    m_Json = writer.Take();
}

}
