/*
 * Holds small groups of values as plain structs, with one specialisation each for two, three and
 * four types; other counts stay incomplete and don't compile. The conversion to `std::tuple`
 * copies the fields, and the one `qHash` for these sizes goes through it.
 */
#pragma once

#include "ToText.h"

#include <QHashFunctions>

#include <boost/describe/class.hpp>

#include <compare>
#include <tuple>

namespace OlvexApp {

/// Two to four values in named fields, as settings and templates hold them. They are ordered by the first
/// field, then by the next. `std::make_from_tuple` makes one of a standard tuple.
template <class... T>
struct UTuple;

template <class T1, class T2>
struct UTuple<T1, T2>
{
    T1 Item1{};
    T2 Item2{};

    operator std::tuple<T1, T2>() const { return {Item1, Item2}; }
    // For the values 3 and true, this gives "(3, True)".
    QString ToString() const { return u'(' + ToText(Item1) + QStringLiteral(", ") + ToText(Item2) + u')'; }

    friend bool operator==(const UTuple&, const UTuple&) = default;
    // The named category lets fields take part that have only `==` and `<`. A floating-point field
    // yields `std::partial_ordering`, which doesn't convert, so such a pair has no `<=>`.
    friend std::weak_ordering operator<=>(const UTuple&, const UTuple&) = default;

    // A new field must be listed here, too, or code that walks the description misses it.
    BOOST_DESCRIBE_CLASS(UTuple, (), (Item1, Item2), (), ())
};

template <class T1, class T2, class T3>
struct UTuple<T1, T2, T3>
{
    T1 Item1{};
    T2 Item2{};
    T3 Item3{};

    operator std::tuple<T1, T2, T3>() const { return {Item1, Item2, Item3}; }

    friend bool operator==(const UTuple&, const UTuple&) = default;
    friend std::weak_ordering operator<=>(const UTuple&, const UTuple&) = default;

    BOOST_DESCRIBE_CLASS(UTuple, (), (Item1, Item2, Item3), (), ())
};

template <class T1, class T2, class T3, class T4>
struct UTuple<T1, T2, T3, T4>
{
    T1 Item1{};
    T2 Item2{};
    T3 Item3{};
    T4 Item4{};

    operator std::tuple<T1, T2, T3, T4>() const { return {Item1, Item2, Item3, Item4}; }

    friend bool operator==(const UTuple&, const UTuple&) = default;
    friend std::weak_ordering operator<=>(const UTuple&, const UTuple&) = default;

    BOOST_DESCRIBE_CLASS(UTuple, (), (Item1, Item2, Item3, Item4), (), ())
};

template <class... T>
std::size_t qHash(const UTuple<T...>& tuple, std::size_t seed = 0)
{
    return std::apply([seed](const T&... items) { return qHashMulti(seed, items...); },
                      std::tuple<T...>(tuple));
}

}
