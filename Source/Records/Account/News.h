#pragma once

#include <boost/describe/class.hpp>

#include <QString>

#include <cstdint>

namespace OlvexApp {

struct News
{
    /// A hash of the subject, so that the entry is recognised after the next login.
    int Id = 0;
    QString Subject;
    QString Text;
    QString Img;
    QString Thumb;
    /// Where the entry's button leads; without one there is no button.
    QString Url;
    /// In ticks.
    std::int64_t Published = 0;
    QString PublishedText;

    void OnDeserialized();
};
BOOST_DESCRIBE_STRUCT(News, (), (Subject, Text, Img, Thumb, Url, Published, PublishedText))

}
