#pragma once

#include <boost/describe/class.hpp>

#include <QString>

namespace OlvexApp {

/// A picture that players choose for themselves.
struct Avatar
{
    int Id = 0;
    QString Name;

    /// Below the media root.
    QString ImageAddr() const { return "avatars/" + Name + ".png"; }
};
BOOST_DESCRIBE_STRUCT(Avatar, (), (Id, Name))

}
