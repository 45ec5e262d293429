#include "RawJson.h"

namespace OlvexApp {

RawJson::RawJson(QByteArray text)
{
    if (text != "null") m_Text = std::move(text);
}

QByteArray RawJson::Text() const { return IsNull() ? QByteArrayLiteral("null") : m_Text; }

}
