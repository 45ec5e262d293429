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

QString RemoteAddress::Server() { return Addresses().Server; }
QString RemoteAddress::Media() { return Addresses().Media; }
QString RemoteAddress::AppStream() { return Addresses().AppStream; }
QString RemoteAddress::BattleStream() { return Addresses().BattleStream; }
QString RemoteAddress::ErrorReports() { return Addresses().ErrorReports; }

}
