/*
 * Keeps the tops of the rows as running sums that are filled in lazily: changes only lower
 * `m_Known`, and `Top` calculates on from there.
 */
#include "Lists/RowPlaces.h"

#include <algorithm>

namespace OlvexApp {

void RowPlaces::Reset(int count, double height)
{
    m_Heights.assign(std::size_t(count), height);
    m_Tops.resize(std::size_t(count));
    m_Known = 0;
}

void RowPlaces::SetSpacing(double start, double spacing)
{
    m_Start = start;
    m_Spacing = spacing;
    m_Known = 0;
}

void RowPlaces::SetHeight(int row, double height)
{
    const std::size_t index = std::size_t(row);
    if (m_Heights[index] == height) return;
    m_Heights[index] = height;
    // The row's own top depends only on the rows above it, so it stays valid.
    m_Known = std::min(m_Known, index + 1);
}

double RowPlaces::Top(int row) const
{
    for (; m_Known <= std::size_t(row); ++m_Known) {
        m_Tops[m_Known] = m_Known == 0 ? m_Start : m_Tops[m_Known - 1] + m_Heights[m_Known - 1] + m_Spacing;
    }
    return m_Tops[std::size_t(row)];
}

int RowPlaces::At(double place) const
{
    if (Count() == 0) return -1;
    Top(Count() - 1);
    // With tops 0, 110, 220 and heights of 100, place 105 finds row 0, but lies past its bottom,
    // so row 1 is the answer.
    const auto behind = std::upper_bound(m_Tops.begin(), m_Tops.end(), place);
    const int row = std::max(0, int(behind - m_Tops.begin()) - 1);
    return place >= Bottom(row) && row + 1 < Count() ? row + 1 : row;
}

}
