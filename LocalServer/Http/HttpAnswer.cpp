#include "Http/HttpAnswer.h"

#include "JsonHelper.h"

#include <boost/describe/class.hpp>

namespace LocalServer {

namespace {

struct Explanation
{
    QString Error;
};
BOOST_DESCRIBE_STRUCT(Explanation, (), (Error))

}

HttpAnswer HttpRefusal::Answer() const
{
    return {.Status = m_Status, .Body = OlvexApp::JsonHelper::SerializeUTF8(Explanation{Message()})};
}

}
