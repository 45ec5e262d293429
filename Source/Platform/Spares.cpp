/*
 * Builds objects from templates ahead of time, in short turns, and keeps them under a hidden item
 * until somebody takes them. The static calls only edit an ordered list of wishes and set
 * `m_HasChanged`; `MakeAhead` then compares wishes with spares through `BeginNext`, which drops
 * what is no longer wanted and begins the first missing one. `Take` hands out a spare, finishing
 * it if necessary, and sets the flag again so that a lasting wish is refilled. Without a shelf,
 * these static calls do nothing.
 */
#include "Spares.h"

#include "FrameWatch.h"
#include "QuietMoment.h"
#include "Scene.h"
#include "SceneChange.h"

#include <QElapsedTimer>
#include <QQmlComponent>
#include <QQmlIncubator>

namespace OlvexApp {

/// In milliseconds.
static constexpr int Turn = 3, HurriedTurn = 5;

// Spares are matched to wishes by all three fields. The same wish listed three times asks for
// three spares.
struct Spares::Wish
{
    QUrl Template;
    bool IsScreen = false;
    /// Whoever takes it doesn't want the next one.
    bool IsWantedOnce = false;

    bool operator==(const Wish&) const = default;
};

/// One object, whole or half made.
class Spares::Spare : public QQmlIncubator
{
public:
    Spare(Spares& shelf, Wish wish) : QQmlIncubator(Asynchronous), For(std::move(wish)), m_Shelf(shelf) {}
    // Qt doesn't forget a half-made one.
    ~Spare() override { Destroy(Take()); }

    /// Finishes it at once.
    QQuickItem* Take()
    {
        forceCompletion();
        // Gives up the item, so that the destructor's own `Take` yields null and `Destroy` leaves
        // the handed-out object alone.
        return std::exchange(m_Item, nullptr);
    }

    const Wish For;

protected:
    // As in `Instantiate`, what the template binds finds the object in its place.
    void setInitialState(QObject* object) override
    {
        m_Item = qobject_cast<QQuickItem*>(object);
        if (m_Item) SetParent(m_Item, &m_Shelf);
    }

private:
    Spares& m_Shelf;
    QPointer<QQuickItem> m_Item;
};

Spares::Spares(QQuickItem* parent) : QQuickItem(parent)
{
    setVisible(false);
    s_Shelf = this;
}

Spares::~Spares()
{
    m_Spares.clear();
    // A newer shelf may have taken the place already and must keep it.
    if (s_Shelf == this) s_Shelf = nullptr;
}

void Spares::itemChange(ItemChange change, const ItemChangeData& data)
{
    // A scene that ends may outlive its engine, without which no half-made one can be finished.
    if (change == ItemSceneChange && !data.window) m_Spares.clear();
    QQuickItem::itemChange(change, data);
}

void Spares::WantScreens(const Templates& templates) { Want(templates, true); }

void Spares::WantParts(const Templates& templates)
{
    Want(templates, false);
    if (s_Shelf) s_Shelf->m_ArePartsUrgent = false;
}

void Spares::WantPartsNow(const Templates& templates)
{
    WantParts(templates);
    // Set after `WantParts`, which clears it.
    if (s_Shelf) s_Shelf->m_ArePartsUrgent = true;
}

void Spares::Want(const Templates& templates, bool areScreens)
{
    if (!s_Shelf) return;
    std::vector<Wish>& wishes = s_Shelf->m_Wishes;
    // Replaces the wishes of one kind and leaves the other kind as it is.
    std::erase_if(wishes, [=](const Wish& wish) { return wish.IsScreen == areScreens; });
    std::vector<Wish> news;
    // Parts are wanted once and screens lastingly, so taking a screen's spare leads to a new one,
    // while taking a part's uses up its wish.
    for (const QUrl& objectTemplate : templates) news.push_back({objectTemplate, areScreens, !areScreens});
    wishes.insert(areScreens ? wishes.begin() : wishes.end(), news.begin(), news.end());
    if (areScreens) s_Shelf->m_Expected.clear();
    s_Shelf->m_HasChanged = true;
}

void Spares::Expect(const QUrl& screen)
{
    // The expected screen moves to the front: with C expected, A, B, C becomes C, A, B. An
    // unlisted one is added for a single use.
    if (!s_Shelf || !s_IsPlayerThere) return;
    std::vector<Wish>& wishes = s_Shelf->m_Wishes;
    const auto known = std::ranges::find(wishes, screen, &Wish::Template);
    if (known == wishes.end())
        wishes.insert(wishes.begin(), {screen, true, true});
    else
        std::rotate(wishes.begin(), known, known + 1);
    s_Shelf->m_Expected = screen;
    s_Shelf->m_HasChanged = true;
}

bool Spares::IsInHurry() const
{
    if (m_ArePartsUrgent) return true;
    // One that can't be made is over, too.
    const auto isOver = [this](const auto& spare) {
        return spare->For.Template == m_Expected && !spare->isLoading();
    };
    return !m_Expected.isEmpty() && std::ranges::none_of(m_Spares, isOver);
}

void Spares::ChangePlayer(bool isThereOne)
{
    s_IsPlayerThere = isThereOne;
    if (!s_Shelf) return;
    // Screens go at every change of player, while parts stay. `BeginNext` makes the screens again
    // only if a player is there.
    std::erase_if(s_Shelf->m_Spares, [](const auto& spare) { return spare->For.IsScreen; });
    s_Shelf->m_Expected.clear();
    s_Shelf->m_HasChanged = true;
}

void Spares::MakeAhead()
{
    if (!s_Shelf) return;
    if (!QuietMoment::IsNow() && !s_Shelf->IsInHurry()) return;
    // The objects of one template are made in one piece. If that takes long, the game's time stands still.
    const SceneChange change;
    QElapsedTimer turn;
    turn.start();
    // One call does at least one step and repeats while there is work and less than 2 ms have
    // passed, so a long step ends the turn.
    do {
        if (s_Shelf->m_Controller.incubatingObjectCount() > 0)
            s_Shelf->m_Controller.incubateFor(s_Shelf->IsInHurry() ? HurriedTurn : Turn);
        else if (s_Shelf->m_HasChanged)
            s_Shelf->BeginNext();
        // Small ones follow one another.
    } while (s_Shelf->m_HasChanged && turn.elapsed() < Turn - 1);
}

void Spares::BeginNext()
{
    const auto isInTheWay = [this](const auto& spare) {
        return std::ranges::find(m_Wishes, spare->For) == m_Wishes.end();
    };
    QElapsedTimer turn;
    turn.start();
    // Searched from the start each time, because erasing invalidates the iterators. When the time
    // is up, `m_HasChanged` is still true and the next call goes on from here.
    const auto findFirst = [&] { return std::ranges::find_if(m_Spares, isInTheWay); };
    for (auto found = findFirst(); found != m_Spares.end(); found = findFirst()) {
        m_Spares.erase(found);
        if (turn.elapsed() >= Turn) return;
    }
    const auto isMissing = [this](const Wish& wish) {
        // The count below covers all equal wishes at once, so a repeat next to its twin needs no
        // second look. The step back to `&wish - 1` relies on getting a reference into the vector
        // itself.
        const bool isLikeTheLast = &wish != &m_Wishes.front() && wish == *(&wish - 1);
        if (isLikeTheLast) return false;
        if (wish.IsScreen && !s_IsPlayerThere) return false;
        // While parts are urgent, all screens but the expected one wait.
        if (wish.IsScreen && m_ArePartsUrgent && wish.Template != m_Expected) return false;
        const auto isAlike = [&](const auto& spare) { return spare->For == wish; };
        return std::ranges::count_if(m_Spares, isAlike) < std::ranges::count(m_Wishes, wish);
    };
    const auto next = std::ranges::find_if(m_Wishes, isMissing);
    // Nothing urgent is missing any more. `m_HasChanged` stays true, so the next pass looks again
    // at the screens that had to wait.
    if (next == m_Wishes.end() && std::exchange(m_ArePartsUrgent, false)) return;
    m_HasChanged = next != m_Wishes.end();
    if (!m_HasChanged) return;

    QQmlEngine* const engine = qmlEngine(this);
    QQmlComponent* const objectTemplate = Detail::FindTemplate(next->Template, engine);
    // Reading it has taken its time, too.
    if (std::exchange(m_LastRead, next->Template) != next->Template) return;
    // Stored before the template is checked, so that a broken one counts as present and isn't
    // chosen again in every pass.
    Spare& spare = *m_Spares.emplace_back(std::make_unique<Spare>(*this, *next));
    // The place of a broken one stays empty: whoever wants to take it is told why.
    if (!objectTemplate->isReady()) return;
    FrameWatch::NoteObject(next->Template);
    engine->setIncubationController(&m_Controller);
    objectTemplate->create(spare);
    m_Controller.incubateFor(Turn);
}

QQuickItem* Spares::Take(const QUrl& objectTemplate)
{
    if (!s_Shelf) return nullptr;
    if (objectTemplate == s_Shelf->m_Expected) s_Shelf->m_Expected.clear();
    std::vector<std::unique_ptr<Spare>>& spares = s_Shelf->m_Spares;
    const auto found = std::ranges::find_if(
        spares, [&](const auto& spare) { return spare->For.Template == objectTemplate; });
    if (found == spares.end()) return nullptr;
    // Moved out of the list before it is finished, since finishing can run code of the template.
    const std::unique_ptr<Spare> spare = std::move(*found);
    spares.erase(found);
    s_Shelf->m_HasChanged = true;
    std::vector<Wish>& wishes = s_Shelf->m_Wishes;
    // Removes a single wish: of three equal ones, two remain.
    if (const auto wish = std::ranges::find(wishes, spare->For); wish != wishes.end() && wish->IsWantedOnce)
        wishes.erase(wish);
    return spare->Take();
}

bool IsSpare(const QQuickItem* object)
{
    const Spares* const shelf = Spares::s_Shelf;
    if (!shelf) return false;
    // One that is only begun stands nowhere yet.
    const bool isBegun = !object->parentItem() && shelf->m_Controller.incubatingObjectCount() > 0;
    return isBegun || object->parentItem() == shelf;
}

}
