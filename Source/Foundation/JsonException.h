#pragma once

#include "Exceptions.h"

namespace OlvexApp {

/// A text that is no JSON, or that does not fit the record it is read into. The message names the member.
class JsonException : public Exception
{
public:
    using Exception::Exception;
};

}
