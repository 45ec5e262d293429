/*
 * Keeps a register of shrunk pictures by case-folded address and width, so that equal requests
 * share one copy. `Make` scales in the background and registers the result, which both find
 * functions look up.
 */
#include "Widgets/ShrunkPictures.h"

#include "InBackground.h"

#include <map>

namespace OlvexApp::ShrunkPictures {

using Key = std::pair<QString, int>;
// Weak, so the register keeps no picture in memory: a copy lives as long as someone holds it.
static std::map<Key, std::weak_ptr<const Texture2D>> s_Shown;

static Key KeyOf(const QString& address, int width) { return {address.toCaseFolded(), width}; }

SharedPicture Find(const QString& address, int width)
{
    const auto found = s_Shown.find(KeyOf(address, width));
    return found == s_Shown.end() ? nullptr : found->second.lock();
}

SharedPicture FindAny(const QString& address)
{
    SharedPicture largest;
    // Keys sort by address, then width, so the last live copy is the widest: of 100, 200 and an
    // expired 400, it is 200.
    for (auto copy = s_Shown.lower_bound(KeyOf(address, 0)); copy != s_Shown.end(); ++copy) {
        if (copy->first.first != address.toCaseFolded()) break;
        if (SharedPicture shown = copy->second.lock()) largest = shown;
    }
    return largest;
}

Task<SharedPicture> Make(QString address, SharedPicture picture, int width)
{
    const QImage pixels =
        co_await InBackground([=] { return picture->Pixels.scaledToWidth(width, Qt::SmoothTransformation); });
    // Another call may have made the same copy meanwhile.
    if (SharedPicture shown = Find(address, width)) co_return shown;
    const auto shrunk = std::make_shared<const Texture2D>(picture->Name, pixels);
    std::erase_if(s_Shown, [](const auto& entry) { return entry.second.expired(); });
    s_Shown[KeyOf(address, width)] = shrunk;
    co_return shrunk;
}

}
