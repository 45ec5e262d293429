#include "Networking/HttpLog.h"

#include "Log.h"
#include "Settings/GlobalData.h"

#include <QRegularExpression>

namespace OlvexApp {

static bool IsOn() { return GlobalData::Get().Debug.LogHttpRequests; }

static QString Readable(const QByteArray& json)
{
    return JsonHelper::Serialize(JsonHelper::DeserializeUTF8<JsonValue>(json),
                                 JsonHelper::DefaultOptionsIndented);
}

void HttpLog::Request(const QString& prefix, const QString& method, const QString& url, const JsonBody& body)
{
    if (!IsOn()) return;
    QString line = QStringLiteral("%1%2 : %3").arg(prefix, method, url);
    if (!body.Json().isNull())
        line += QStringLiteral("\nrequest body:\n") + WithoutSecrets(url, Readable(body.Json()));
    Log::Trace(line);
}

void HttpLog::Response(const QString& prefix, const QString& method, const QString& url,
                       const QByteArray& answer, qint64 milliseconds)
{
    if (!IsOn()) return;
    Log::Trace(QStringLiteral("%1RESPONSE %2 : %3 (%4Bytes in %5ms) \n%6")
                   .arg(prefix, method, url, QString::number(answer.size()), QString::number(milliseconds),
                        WithoutSecrets(url, QString::fromUtf8(answer))));
}

// Works on the text, not on parsed JSON: a broken answer holds secrets as well.
QString HttpLog::WithoutSecrets(const QString& url, const QString& text)
{
    static const QString member = QStringLiteral(R"re("(?:%1)"\s*:\s*\K(?:"(?:[^"\\]|\\.)*"?|[^\s,}\]]+))re");
    static const QString names = QStringLiteral("accessToken|token|otp|code");
    static const QRegularExpression always(member.arg(names), QRegularExpression::CaseInsensitiveOption);
    static const QRegularExpression inPushToken(member.arg(names + "|value"),
                                                QRegularExpression::CaseInsensitiveOption);
    return QString(text).replace(url.endsWith("/user/update-fcm-token") ? inPushToken : always, "***");
}

}
