#include "Networking/RemoteAddress.h"

#include "JsonHelper.h"
#include "Settings/GlobalData.h"

namespace OlvexApp {

static GlobalData::CustomServerAdresses Addresses()
{
    const QByteArray chosen = qgetenv("OLVEX_ADDRESSES");
    return chosen.isEmpty() ? GlobalData::Get().CustomAddresses
                            : JsonHelper::DeserializeUTF8<GlobalData::CustomServerAdresses>(chosen);
}

static QString WithoutSlash(QString address)
{
    while (address.endsWith(u'/')) address.chop(1);
    return address;
}

QString RemoteAddress::Server() { return WithoutSlash(Addresses().Server); }
QString RemoteAddress::Media() { return WithoutSlash(Addresses().Media) + u'/'; }
QString RemoteAddress::AppStream() { return WithoutSlash(Addresses().AppStream); }
QString RemoteAddress::BattleStream() { return WithoutSlash(Addresses().BattleStream); }
QString RemoteAddress::ErrorReports() { return WithoutSlash(Addresses().ErrorReports); }

}
