#pragma once

#include "JsonHelper.h"

#include <gmock/gmock.h>

namespace OlvexApp {

/// Compares a record with JSON that was written by hand. Client and server share their records, so between
/// them a misspelt name would go unnoticed.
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
