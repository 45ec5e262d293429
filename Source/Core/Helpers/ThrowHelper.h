#pragma once

#include "Exceptions.h"

/// The errors that helpers raise: `throw ThrowHelper::ArgumentException(…)`. Nothing uses it yet.
namespace OlvexApp::ThrowHelper {

using OlvexApp::ArgumentException;
using OlvexApp::Exception;
using OlvexApp::InvalidOperationException;

class IndexOutOfRangeException : public Exception
{
public:
    using Exception::Exception;
};

class OutOfMemoryException : public Exception
{
public:
    using Exception::Exception;
};

}
