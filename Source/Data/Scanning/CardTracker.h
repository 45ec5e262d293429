#pragma once

#include <QImage>
#include <QTransform>

#include <memory>
#include <optional>
#include <vector>

namespace OlvexApp {

/// Finds the back of a printed card in a camera's grey pictures, whichever card it is. For any thread.
class CardTracker
{
public:
    /// Needs the picture that all backs have in common.
    explicit CardTracker(const QImage& commonBack);
    ~CardTracker();

    static QImage Grey(const QImage& picture);

    /// `guess` and the result map points of the card, in the units of `PrintedBack`, to pixels of the
    /// picture. The guess may be off by a tenth of the card. None when no card is there.
    std::optional<QTransform> Find(const QImage& grey, const QTransform& guess) const;

private:
    struct Look;

    /// The common picture, first small and then larger.
    std::vector<Look> m_Looks;
};

}
