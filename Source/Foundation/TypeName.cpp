/*
 * Demangles the name that the compiler gives a type.
 */
#include "TypeName.h"

#include <boost/core/demangle.hpp>

namespace OlvexApp {

QString TypeName(const std::type_info& type)
{
    return QString::fromStdString(boost::core::demangle(type.name()));
}

}
