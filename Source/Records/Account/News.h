#pragma once

#include <boost/describe/class.hpp>

#include <QString>

#include <cstdint>

namespace OlvexApp {

struct News
{
    /// Follows from the subject, so that a news entry is known again after the next login.
    int Id = 0;
    QString Subject;
    QString Text;
    QString Img;
    QString Thumb;
    /// Where the entry's button leads; without one there is no button.
    QString Url;
    std::int64_t Published = 0;
    QString PublishedText;

    void OnDeserialized();
};
BOOST_DESCRIBE_STRUCT(News, (), (Subject, Text, Img, Thumb, Url, Published, PublishedText))

}
