/*
 * Walks from the root down a random path, changes the value where it stops, and writes the whole
 * document anew. All choices come from the shared generator, so its seed decides the result.
 */
#include "Control/FuzzJson.h"

#include "Random.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>

using namespace OlvexApp;

namespace LocalServer {

// Undefined stands for removal. A 7 is removed, becomes 0 or becomes 1000, each equally likely.
// Texts, booleans and objects can only be removed.
static QJsonValue Change(const QJsonValue& value)
{
    constexpr int beyond = 1000, enough = 40;
    const int way = SharedRandom().bounded(3);
    if (value.isDouble() && way > 0) return way == 1 ? 0 : beyond;
    if (!value.isArray() || way == 0) return QJsonValue::Undefined;
    if (way == 1) return QJsonArray();
    // Repeats the elements in turn: three become 40 by 37 additions. Empty lists and those of 40
    // or more stay the same.
    QJsonArray list = value.toArray();
    while (!list.isEmpty() && list.size() < enough) list.append(list[list.size() - value.toArray().size()]);
    return list;
}

static bool HasValues(const QJsonValue& value)
{
    return !value.toObject().isEmpty() || !value.toArray().isEmpty();
}

/// Changes one of the values inside. Chooses level by level, so that a few values near the root change as
/// often as many values far below.
static QJsonValue ChangeInside(const QJsonValue& value)
{
    // Goes deeper two times out of three if it can. ChangeInside relies on this check, as it can't
    // choose from an empty value.
    const auto change = [&](const QJsonValue& inner) {
        return HasValues(inner) && SharedRandom().bounded(3) > 0 ? ChangeInside(inner) : Change(inner);
    };
    if (value.isObject()) {
        QJsonObject object = value.toObject();
        const QString name = object.keys().at(SharedRandom().bounded(int(object.size())));
        // Assigning an undefined value removes the member.
        object[name] = change(object[name]);
        return object;
    }
    QJsonArray list = value.toArray();
    const int place = SharedRandom().bounded(int(list.size()));
    const QJsonValue changed = change(list.takeAt(place));
    // A removed element isn't put back, so the list gets shorter by one.
    if (!changed.isUndefined()) list.insert(place, changed);
    return list;
}

QByteArray FuzzJson(const QByteArray& json)
{
    // Text that can't be parsed yields an empty object here and so is returned as it came.
    const QJsonDocument document = QJsonDocument::fromJson(json);
    const QJsonValue root = document.isArray() ? QJsonValue(document.array()) : QJsonValue(document.object());
    if (!HasValues(root)) return json;
    const QJsonValue fuzzed = ChangeInside(root);
    return (fuzzed.isArray() ? QJsonDocument(fuzzed.toArray()) : QJsonDocument(fuzzed.toObject()))
        .toJson(QJsonDocument::Compact);
}

}
