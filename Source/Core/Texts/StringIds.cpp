/*
 * Builds the ids that contain numbers. They must match the keys of the translation table letter by
 * letter, including the leading zeros.
 */
#include "Texts/StringIds.h"

namespace OlvexApp::StringIds {

// 7 becomes "07"; numbers of three digits keep them all.
static QString TwoDigits(int number) { return u"%1"_s.arg(number, 2, 10, QChar(u'0')); }

QString ArenaName(int level) { return u"arena_name_"_s + TwoDigits(level); }

QString CardPackName(int tier, int set)
{
    return u"card_pack_name_tier_%1_pack_%2"_s.arg(TwoDigits(tier), TwoDigits(set));
}

QString CardPackDescription(int tier, int set)
{
    return u"card_pack_desc_tier_%1_pack_%2"_s.arg(TwoDigits(tier), TwoDigits(set));
}

QString Detail::ShopProductName(const QString& resource, int number)
{
    return u"shop_product_name_%1_%2"_s.arg(resource.toLower(), TwoDigits(number));
}

}
