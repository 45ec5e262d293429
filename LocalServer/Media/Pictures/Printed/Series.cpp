#include "Media/Pictures/Printed/Series.h"

#include <map>

using OlvexApp::ECardVariation;

namespace LocalServer {

namespace {

struct Series
{
    QString Name;
    QRgb Colour;
};

}

static const Series& Find(ECardVariation series)
{
    using enum ECardVariation;
    static const std::map<ECardVariation, Series> all{
        {None, {}},
        {WorldCup, {"جام جهانی", 0x1E9E57}},
        {Signature, {"امضا", 0x3E5BA8}},
        {BestMoment, {"بهترین لحظه", 0xE8793A}},
        {ExtraTime, {"وقت اضافه", 0x5B4FD0}},
        {GoalCelebration, {"شادی گل", 0xE0468F}},
        {Shield, {"سپر", 0x4B7FA8}},
        {Captain, {"کاپیتان", 0xC9861A}},
        {SummerFestival, {"جشن تابستان", 0x1FB3C4}},
        {TopPlayer, {"بهترین بازیکن", 0xD12C35}},
        {Comic, {"کمیک", 0xF2B705}},
        {Rockstar, {"ستارهٔ راک", 0x8E2FB5}},
        {BadBoy, {"بچهٔ بد", 0x6B1E2E}},
        {FairPlay, {"بازی جوانمردانه", 0x37A94C}},
        {Future, {"آینده", 0x2F86E8}},
        {GoldenLimited, {"طلایی محدود", 0xE0A526}},
        {HyperStar, {"ابرستاره", 0xF0567A}},
        {Luxury, {"لوکس", 0x7A5A2B}},
        {MostWanted, {"تحت تعقیب", 0xB5652B}},
        {NewAge, {"عصر تازه", 0x18A38F}},
        {Prime, {"اوج", 0xD9643A}},
        {Street, {"فوتبال خیابانی", 0x5C728C}},
        {TransferMarket, {"نقل و انتقالات", 0x2C9140}},
        {Underrated, {"دست‌کم‌گرفته", 0x8B7BD8}},
        {Versus, {"رودررو", 0xC2476B}},
        {WallBreak, {"دیوارشکن", 0xA8552B}},
    };
    const auto found = all.find(series);
    return found != all.end() ? found->second : all.at(None);
}

QString NameOf(ECardVariation series) { return Find(series).Name; }
QColor ColourOf(ECardVariation series) { return QColor(Find(series).Colour); }

}
