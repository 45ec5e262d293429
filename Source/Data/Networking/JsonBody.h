#pragma once

#include "JsonHelper.h"

#include <initializer_list>

namespace OlvexApp {

/// What a request carries: a record, members named on the spot, as in {{"value", phone}, {"otp", code}}, or
/// by default nothing at all.
class JsonBody
{
public:
    class Member
    {
    public:
        template <class T>
        Member(const char* name, const T& value) : m_Name(name),
                                                   m_Json(JsonHelper::SerializeUTF8(value))
        {}

    private:
        friend class JsonBody;
        const char* m_Name;
        QByteArray m_Json;
    };

    JsonBody() = default;
    JsonBody(std::initializer_list<Member> members);
    template <DescribedRecord T>
    JsonBody(const T& record) : m_Json(JsonHelper::SerializeUTF8(record))
    {}

    /// Null without a body.
    const QByteArray& Json() const { return m_Json; }

private:
    QByteArray m_Json;
};

}
