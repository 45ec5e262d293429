#pragma once

#include <boost/describe/class.hpp>

#include <vector>

namespace OlvexApp {

/// A list as a record of its own, for settings that are lists of lists. Nothing uses it yet.
template <class T>
struct SerializableArrays
{
    std::vector<T> Items;

    BOOST_DESCRIBE_CLASS(SerializableArrays, (), (Items), (), ())
};

}
