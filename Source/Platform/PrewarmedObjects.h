#pragma once

#include <QQmlIncubationController>
#include <QQuickItem>
#include <QUrl>

#include <memory>
#include <vector>

namespace OlvexApp {

/// Objects that are made before they are wanted, a little in each quiet moment, so that nothing opens late.
/// They lie hidden on this shelf, which is as large as a screen. `Instantiate` takes them from there, and
/// only then their hooks run. A scene has one shelf, or none: then nothing is made ahead.
class PrewarmedObjects : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT

public:
    using Templates = std::vector<QUrl>;

    explicit PrewarmedObjects(QQuickItem* parent = nullptr);
    ~PrewarmedObjects() override;

    /// What may open next, likeliest first, in place of what was wanted before. What stands there twice is
    /// made twice.
    static void PrewarmScreens(const Templates& templates);
    /// This screen opens in a moment: it is made before all others, and doesn't wait for a quiet moment.
    static void Expect(const QUrl& screen);
    /// Screens know the player from the beginning. So they end when that becomes another one, and without one
    /// none are made.
    static void ChangePlayer(bool isThereOne);
    /// What screens are made of, and knows no player. Each is made once: lists keep their cells.
    static void PrewarmParts(const Templates& templates);
    /// The same without waiting for a quiet moment.
    static void PrewarmPartsNow(const Templates& templates);
    /// True while urgent parts or the expected screen still have to load.
    static bool IsHurrying() { return s_Instance && s_Instance->IsInHurry(); }

    /// One turn of the work. Whoever drives the frames calls it between two of them.
    static void PrewarmNext();

    /// A whole object, still hidden, or none.
    static QQuickItem* Take(const QUrl& objectTemplate);

protected:
    void itemChange(ItemChange change, const ItemChangeData& data) override;

private:
    friend bool IsPrewarmed(const QQuickItem* object);

    class Object;
    struct Wish;

    static void Want(const Templates& templates, bool areScreens);
    bool IsInHurry() const;
    void BeginNext();

    static inline PrewarmedObjects* s_Instance = nullptr;
    static inline bool s_IsPlayerThere = false;

    /// Otherwise the shelf holds what is wanted, and a frame at rest needn't compare.
    bool m_HasChanged = false;
    bool m_ArePartsUrgent = false;
    std::vector<Wish> m_Wishes;
    std::vector<std::unique_ptr<Object>> m_Objects;
    QUrl m_Expected;
    QUrl m_LastRead;
    QQmlIncubationController m_Controller;
};

}
