#include "Accounts/Avatars.h"

#include "Media/Pictures/PictureBook.h"

#include <QFileInfo>

using namespace OlvexApp;

namespace LocalServer {

const std::vector<std::shared_ptr<Avatar>>& Avatars()
{
    static const auto avatars = [] {
        std::vector<std::shared_ptr<Avatar>> all;
        for (const QString& address : PictureBook::Addresses())
            if (address.startsWith("avatars/"))
                all.push_back(std::make_shared<Avatar>(int(all.size()) + 1, QFileInfo(address).baseName()));
        return all;
    }();
    return avatars;
}

}
