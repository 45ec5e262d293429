#pragma once

#include <boost/describe/class.hpp>

#include <vector>

namespace OlvexApp {

/// A row, so that a list of rows can be set in a template.
template <class T>
struct SerializableArrays
{
    std::vector<T> Items;

    BOOST_DESCRIBE_CLASS(SerializableArrays, (), (Items), (), ())
};

}
