/*
 * Defines the copying and comparison of handlers, which don't depend on the argument types.
 */
#include "Handler.h"

namespace OlvexApp {

AnyHandler::AnyHandler(const AnyHandler& other) = default;
AnyHandler::AnyHandler(AnyHandler&& other) noexcept = default;
AnyHandler& AnyHandler::operator=(const AnyHandler& other) = default;
AnyHandler& AnyHandler::operator=(AnyHandler&& other) noexcept = default;
AnyHandler::~AnyHandler() = default;

bool operator==(const AnyHandler& a, const AnyHandler& b)
{
    // Whole arrays can be compared because `m_Code` starts zeroed and `Store` overwrites only the
    // pointer's bytes.
    return a.m_Call == b.m_Call && a.m_Object == b.m_Object && a.m_Functor == b.m_Functor &&
           a.m_Code == b.m_Code;
}

}
