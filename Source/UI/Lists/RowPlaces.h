#pragma once

#include <vector>

namespace OlvexApp {

/// The positions of any number of rows, one below the other. Each has its own height.
class RowPlaces
{
public:
    void Reset(int count, double height);
    /// Where the first row begins, and how much is left free between two.
    void SetSpacing(double start, double spacing);

    int Count() const { return int(m_Heights.size()); }
    double Height(int row) const { return m_Heights[std::size_t(row)]; }
    void SetHeight(int row, double height);

    double Top(int row) const;
    double Bottom(int row) const { return Top(row) + Height(row); }
    /// Where the last row ends.
    double End() const { return Count() > 0 ? Bottom(Count() - 1) : m_Start; }

    /// The row at a place. Between two rows it is the lower one, beyond the ends the nearest one, and without
    /// rows -1.
    int At(double place) const;

private:
    double m_Start = 0;
    double m_Spacing = 0;
    std::vector<double> m_Heights;
    /// Calculated only when needed: the first `m_Known` are valid.
    mutable std::vector<double> m_Tops;
    mutable std::size_t m_Known = 0;
};

}
