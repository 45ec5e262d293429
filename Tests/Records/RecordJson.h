#pragma once

#include "JsonHelper.h"

#include <gmock/gmock.h>

namespace OlvexApp {

/// Client and server share their records, so that a misspelt name would agree with itself. Only a text of
/// neither shows it.
template <class T>
void ExpectJson(const QByteArray& json)
{
    EXPECT_EQ(JsonHelper::SerializeUTF8(JsonHelper::DeserializeUTF8<T>(json)).toStdString(),
              json.toStdString());
}

template <class Action>
std::string MessageOf(Action action)
{
    try {
        action();
        return "no error";
    } catch (const Exception& exception) {
        return exception.what();
    }
}

}
