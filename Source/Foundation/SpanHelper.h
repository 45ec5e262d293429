#pragma once

#include "Random.h"

#include <span>
#include <utility>

/// Functions that work on a part of a list without copying it. Nothing uses it yet.
namespace OlvexApp::SpanHelper {

template <class T>
void Shuffle(std::span<T> span)
{
    for (int i = static_cast<int>(span.size()) - 1; i > 0; --i) {
        const int j = SharedRandom().bounded(i + 1);
        std::swap(span[j], span[i]);
    }
}

/// Calls `func(index, part)` for consecutive parts of nearly equal size: the first ones have one element
/// more. A span with no more elements than parts stays whole.
template <class T, class Func>
void Divide(std::span<T> span, int numParts, Func func)
{
    const int count = span.size();
    if (numParts >= count) {
        func(0, std::span<const T>(span));
        return;
    }
    int begin = 0;
    for (int i = 0; i < numParts; ++i) {
        const int size = count / numParts + (i < count % numParts ? 1 : 0);
        func(i, std::span<const T>(span.subspan(begin, size)));
        begin += size;
    }
}

}
