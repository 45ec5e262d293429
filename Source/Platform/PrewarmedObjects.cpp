#include "PrewarmedObjects.h"

#include "FrameProfiler.h"
#include "IdleDetector.h"
#include "Scene.h"
#include "SceneChange.h"

#include <QElapsedTimer>
#include <QQmlComponent>
#include <QQmlIncubator>

namespace OlvexApp {

/// In milliseconds. No further piece of work begins when a turn is over.
static constexpr int Turn = 2, Piece = 3, HurriedPiece = 5;

/// One object, complete or still being created.
class PrewarmedObjects::Object : public QQmlIncubator
{
public:
    explicit Object(PrewarmedObjects& owner) : QQmlIncubator(Asynchronous), m_Owner(owner) {}
    // Qt can't discard an unfinished object, so `Take` completes it first.
    // Deleted at once, so that the turn counts the time. An object that nobody took has no hooks to run.
    ~Object() override { delete Take(); }

    /// Finishes it at once.
    QQuickItem* Take()
    {
        forceCompletion();
        return std::exchange(m_Item, nullptr);
    }

protected:
    // As in `Instantiate`, the object gets its parent before its bindings are evaluated.
    void setInitialState(QObject* object) override
    {
        m_Item = qobject_cast<QQuickItem*>(object);
        if (m_Item) SetParent(m_Item, &m_Owner);
    }

private:
    PrewarmedObjects& m_Owner;
    QPointer<QQuickItem> m_Item;
};

/// What is wanted of a template, and the object that exists. The object leaves its place before it is taken
/// or ended: both run QML, which may change the list of places.
struct PrewarmedObjects::Place
{
    enum EWish
    {
        Unwanted,
        /// After the object is taken, no other one is made.
        Once,
        Always
    };
    /// The most important first.
    enum EWork
    {
        MakeNow,
        End,
        Make,
        Nothing
    };

    EWork NextWork() const
    {
        if (Wish == Unwanted) return End;
        if (Content || (IsScreen && !s_IsPlayerThere)) return Nothing;
        return IsUrgent ? MakeNow : Make;
    }

    // An object whose template has errors doesn't load.
    bool IsHurrying() const { return IsUrgent && Wish != Unwanted && (!Content || Content->isLoading()); }

    QUrl Template;
    bool IsScreen = false;
    EWish Wish = Once;
    bool IsUrgent = false;
    /// Null before its creation begins.
    std::unique_ptr<Object> Content = nullptr;
};

PrewarmedObjects::PrewarmedObjects(QQuickItem* parent) : QQuickItem(parent)
{
    setVisible(false);
    s_Instance = this;
}

PrewarmedObjects::~PrewarmedObjects()
{
    EndAll();
    if (s_Instance == this) s_Instance = nullptr;
}

void PrewarmedObjects::itemChange(ItemChange change, const ItemChangeData& data)
{
    // The scene may outlive its engine, without which unfinished objects can't be completed.
    if (change == ItemSceneChange && !data.window) EndAll();
    QQuickItem::itemChange(change, data);
}

void PrewarmedObjects::EndAll() { const std::vector<Place> ended = std::exchange(m_Places, {}); }

// What is wanted

void PrewarmedObjects::PrewarmScreens(const Templates& templates) { ReplacePlaces(templates, true); }
void PrewarmedObjects::PrewarmParts(const Templates& templates) { ReplacePlaces(templates, false); }
void PrewarmedObjects::PrewarmPartsNow(const Templates& templates) { ReplacePlaces(templates, false, true); }

void PrewarmedObjects::ReplacePlaces(const Templates& templates, bool areScreens, bool areUrgent)
{
    if (!s_Instance) return;
    std::vector<Place>& places = s_Instance->m_Places;
    for (Place& old : places)
        if (old.IsScreen == areScreens) old.Wish = Place::Unwanted;

    std::vector<Place> wanted;
    for (const QUrl& objectTemplate : templates) {
        const auto canMove = [&](const Place& old) {
            return old.IsScreen == areScreens && old.Template == objectTemplate && old.Content;
        };
        const auto old = std::ranges::find_if(places, canMove);
        wanted.push_back({.Template = objectTemplate,
                          .IsScreen = areScreens,
                          .Wish = areScreens ? Place::Always : Place::Once,
                          .IsUrgent = areUrgent,
                          .Content = old == places.end() ? nullptr : std::move(old->Content)});
    }
    std::erase_if(places, [](const Place& old) { return old.Wish == Place::Unwanted && !old.Content; });
    places.insert(areScreens ? places.begin() : places.end(), std::move_iterator(wanted.begin()),
                  std::move_iterator(wanted.end()));
}

/// Prefers a place with an object.
auto PrewarmedObjects::Find(const QUrl& objectTemplate)
{
    const auto hasObject = [&](const Place& place) {
        return place.Template == objectTemplate && place.Content;
    };
    const auto found = std::ranges::find_if(m_Places, hasObject);
    return found != m_Places.end() ? found : std::ranges::find(m_Places, objectTemplate, &Place::Template);
}

void PrewarmedObjects::Expect(const QUrl& screen)
{
    if (!s_Instance || !s_IsPlayerThere) return;
    std::vector<Place>& places = s_Instance->m_Places;
    for (Place& place : places)
        if (place.IsScreen) place.IsUrgent = false;

    auto place = s_Instance->Find(screen);
    if (place == places.end()) place = places.insert(places.begin(), {.Template = screen, .IsScreen = true});
    if (place->Wish == Place::Unwanted) place->Wish = Place::Once;
    place->IsUrgent = true;
}

bool PrewarmedObjects::IsHurrying()
{
    return s_Instance && std::ranges::any_of(s_Instance->m_Places, &Place::IsHurrying);
}

void PrewarmedObjects::ChangePlayer(bool isThereOne)
{
    s_IsPlayerThere = isThereOne;
    if (!s_Instance) return;
    std::vector<std::unique_ptr<Object>> ended;
    for (Place& place : s_Instance->m_Places) {
        if (!place.IsScreen) continue;
        ended.push_back(std::move(place.Content));
        place.IsUrgent = false;
    }
}

QQuickItem* PrewarmedObjects::Take(const QUrl& objectTemplate)
{
    if (!s_Instance) return nullptr;
    const auto place = s_Instance->Find(objectTemplate);
    if (place == s_Instance->m_Places.end()) return nullptr;
    const std::unique_ptr<Object> object = std::move(place->Content);
    place->IsUrgent = false;
    if (place->Wish != Place::Always) s_Instance->m_Places.erase(place);
    return object ? object->Take() : nullptr;
}

// The work

void PrewarmedObjects::PrewarmNext()
{
    if (!s_Instance) return;
    // Qt creates all objects of one template without a break. If that takes long, game time stands still.
    const SceneChange change;
    QElapsedTimer turn;
    turn.start();
    const auto mayGoOn = [&] { return turn.elapsed() < Turn && (IdleDetector::IsIdle() || IsHurrying()); };
    while (mayGoOn() && s_Instance->DoNextWork()) {
    }
}

/// Does one piece of work. False if there is none.
bool PrewarmedObjects::DoNextWork()
{
    if (m_Controller.incubatingObjectCount() > 0) {
        m_Controller.incubateFor(IsHurrying() ? HurriedPiece : Piece);
        return true;
    }
    const auto next = std::ranges::min_element(m_Places, {}, &Place::NextWork);
    if (next == m_Places.end()) return false;
    switch (next->NextWork()) {
    case Place::MakeNow:
    case Place::Make: Begin(*next); return true;
    case Place::End: {
        const Place ended = std::move(*next);
        m_Places.erase(next);
        return true;
    }
    case Place::Nothing: return false;
    }
}

/// Loads the template. The object itself is made by the next pieces of work.
void PrewarmedObjects::Begin(Place& place)
{
    QQmlEngine* const engine = qmlEngine(this);
    QQmlComponent* const objectTemplate = Detail::FindTemplate(place.Template, engine);
    place.Content = std::make_unique<Object>(*this);
    // A template with errors makes no object. `Instantiate` throws the errors later.
    if (!objectTemplate->isReady()) return;
    FrameProfiler::NoteObject(place.Template);
    engine->setIncubationController(&m_Controller);
    objectTemplate->create(*place.Content);
}

bool IsPrewarmed(const QQuickItem* object)
{
    const PrewarmedObjects* const owner = PrewarmedObjects::s_Instance;
    if (!owner) return false;
    // An object that was only just begun has no parent yet.
    const bool isBegun = !object->parentItem() && owner->m_Controller.incubatingObjectCount() > 0;
    return isBegun || object->parentItem() == owner;
}

}
