#pragma once

#include <QQmlIncubationController>
#include <QQuickItem>
#include <QUrl>

#include <memory>
#include <vector>

namespace OlvexApp {

/// Creates objects before they are needed, a little in each idle moment, so that screens open without delay.
/// They are hidden children of this item, which is as large as a screen. `Instantiate` takes them from here,
/// and only then do their hooks run. A scene has at most one such item. Without it, nothing is prewarmed.
class PrewarmedObjects : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT

public:
    using Templates = std::vector<QUrl>;

    explicit PrewarmedObjects(QQuickItem* parent = nullptr);
    ~PrewarmedObjects() override;

    /// The screens that may open next, likeliest first. They replace the last list. A screen that is listed
    /// twice is made twice.
    static void PrewarmScreens(const Templates& templates);
    /// This screen opens in a moment: it is made before all others, and doesn't wait for an idle moment.
    static void Expect(const QUrl& screen);
    /// Screens read the player's data from their creation on. So when the player changes, the prewarmed ones
    /// are destroyed, and without a player none are made.
    static void ChangePlayer(bool isThereOne);
    /// Parts of screens that don't depend on the player, such as the cells of a list. Each is made only once,
    /// since lists keep their cells.
    static void PrewarmParts(const Templates& templates);
    /// The same without waiting for an idle moment.
    static void PrewarmPartsNow(const Templates& templates);
    /// True while urgent parts or the expected screen still have to load.
    static bool IsHurrying();

    /// Works for a few milliseconds. Called between two frames.
    static void PrewarmNext();

    /// Returns a complete object, still hidden, or null.
    static QQuickItem* Take(const QUrl& objectTemplate);

protected:
    void itemChange(ItemChange change, const ItemChangeData& data) override;

private:
    friend bool IsPrewarmed(const QQuickItem* object);

    class Object;
    struct Place;

    static void ReplacePlaces(const Templates& templates, bool areScreens, bool areUrgent = false);
    auto Find(const QUrl& objectTemplate);
    bool DoNextWork();
    void Begin(Place& place);
    void EndAll();

    static inline PrewarmedObjects* s_Instance = nullptr;
    static inline bool s_IsPlayerThere = false;

    /// Screens come before parts, the likeliest first.
    std::vector<Place> m_Places;
    QQmlIncubationController m_Controller;
};

}
