#include "PrewarmedObjects.h"

#include "FrameProfiler.h"
#include "IdleDetector.h"
#include "Scene.h"
#include "SceneChange.h"

#include <QElapsedTimer>
#include <QQmlComponent>
#include <QQmlIncubator>

namespace OlvexApp {

/// In milliseconds.
static constexpr int Turn = 3, HurriedTurn = 5;

struct PrewarmedObjects::Wish
{
    QUrl Template;
    bool IsScreen = false;
    /// After it is taken, no other one is made.
    bool IsWantedOnce = false;

    bool operator==(const Wish&) const = default;
};

/// One object, complete or still being created.
class PrewarmedObjects::Object : public QQmlIncubator
{
public:
    Object(PrewarmedObjects& owner, Wish wish)
        : QQmlIncubator(Asynchronous),
          For(std::move(wish)),
          m_Owner(owner)
    {}
    // Qt can't discard an unfinished object, so `Take` completes it first.
    // Deleted at once, so that the turn counts the time. An object that nobody took has no hooks to run.
    ~Object() override { delete Take(); }

    /// Finishes it at once.
    QQuickItem* Take()
    {
        forceCompletion();
        return std::exchange(m_Item, nullptr);
    }

    const Wish For;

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

PrewarmedObjects::PrewarmedObjects(QQuickItem* parent) : QQuickItem(parent)
{
    setVisible(false);
    s_Instance = this;
}

PrewarmedObjects::~PrewarmedObjects()
{
    m_Objects.clear();
    if (s_Instance == this) s_Instance = nullptr;
}

void PrewarmedObjects::itemChange(ItemChange change, const ItemChangeData& data)
{
    // The scene may outlive its engine, without which unfinished objects can't be completed.
    if (change == ItemSceneChange && !data.window) m_Objects.clear();
    QQuickItem::itemChange(change, data);
}

void PrewarmedObjects::PrewarmScreens(const Templates& templates) { Want(templates, true); }

void PrewarmedObjects::PrewarmParts(const Templates& templates)
{
    Want(templates, false);
    if (s_Instance) s_Instance->m_ArePartsUrgent = false;
}

void PrewarmedObjects::PrewarmPartsNow(const Templates& templates)
{
    PrewarmParts(templates);
    if (s_Instance) s_Instance->m_ArePartsUrgent = true;
}

void PrewarmedObjects::Want(const Templates& templates, bool areScreens)
{
    if (!s_Instance) return;
    std::vector<Wish>& wishes = s_Instance->m_Wishes;
    std::erase_if(wishes, [=](const Wish& wish) { return wish.IsScreen == areScreens; });
    std::vector<Wish> news;
    for (const QUrl& objectTemplate : templates) news.push_back({objectTemplate, areScreens, !areScreens});
    wishes.insert(areScreens ? wishes.begin() : wishes.end(), news.begin(), news.end());
    if (areScreens)
        s_Instance->m_Expected.clear();
    else
        s_Instance->m_Parts = templates;
    s_Instance->m_HasChanged = true;
}

void PrewarmedObjects::Expect(const QUrl& screen)
{
    if (!s_Instance || !s_IsPlayerThere) return;
    std::vector<Wish>& wishes = s_Instance->m_Wishes;
    const auto known = std::ranges::find(wishes, screen, &Wish::Template);
    if (known == wishes.end())
        wishes.insert(wishes.begin(), {screen, true, true});
    else
        std::rotate(wishes.begin(), known, known + 1);
    s_Instance->m_Expected = screen;
    s_Instance->m_HasChanged = true;
}

bool PrewarmedObjects::IsInHurry() const
{
    if (m_ArePartsUrgent) return true;
    // An object whose template has errors is over, too.
    const auto isOver = [this](const auto& object) {
        return object->For.Template == m_Expected && !object->isLoading();
    };
    return !m_Expected.isEmpty() && std::ranges::none_of(m_Objects, isOver);
}

void PrewarmedObjects::ChangePlayer(bool isThereOne)
{
    s_IsPlayerThere = isThereOne;
    if (!s_Instance) return;
    std::erase_if(s_Instance->m_Objects, [](const auto& object) { return object->For.IsScreen; });
    s_Instance->m_Expected.clear();
    s_Instance->m_HasChanged = true;
}

void PrewarmedObjects::PrewarmNext()
{
    if (!s_Instance) return;
    const auto mayWork = [] { return IdleDetector::IsIdle() || s_Instance->IsInHurry(); };
    if (!mayWork()) return;
    // Qt creates all objects of one template without a break. If that takes long, game time stands still.
    const SceneChange change;
    QElapsedTimer turn;
    turn.start();
    do {
        if (s_Instance->m_Controller.incubatingObjectCount() > 0)
            s_Instance->m_Controller.incubateFor(s_Instance->IsInHurry() ? HurriedTurn : Turn);
        else if (s_Instance->m_HasChanged)
            s_Instance->BeginNext();
        // Several small objects may fit into one turn.
    } while (s_Instance->m_HasChanged && turn.elapsed() < Turn - 1 && mayWork());
}

void PrewarmedObjects::BeginNext()
{
    const auto isInTheWay = [this](const auto& object) {
        return std::ranges::find(m_Wishes, object->For) == m_Wishes.end();
    };
    QElapsedTimer turn;
    turn.start();
    const auto findFirst = [&] { return std::ranges::find_if(m_Objects, isInTheWay); };
    for (auto found = findFirst(); found != m_Objects.end(); found = findFirst()) {
        m_Objects.erase(found);
        if (turn.elapsed() >= Turn) return;
    }
    const auto isMissing = [this](const Wish& wish) {
        const bool isLikeTheLast = &wish != &m_Wishes.front() && wish == *(&wish - 1);
        if (isLikeTheLast) return false;
        if (wish.IsScreen && !s_IsPlayerThere) return false;
        if (wish.IsScreen && m_ArePartsUrgent && wish.Template != m_Expected) return false;
        const auto isAlike = [&](const auto& object) { return object->For == wish; };
        return std::ranges::count_if(m_Objects, isAlike) < std::ranges::count(m_Wishes, wish);
    };
    const auto next = std::ranges::find_if(m_Wishes, isMissing);
    if (next == m_Wishes.end() && std::exchange(m_ArePartsUrgent, false)) return;
    m_HasChanged = next != m_Wishes.end();
    if (!m_HasChanged) return;

    QQmlEngine* const engine = qmlEngine(this);
    QQmlComponent* const objectTemplate = Detail::FindTemplate(next->Template, engine);
    // Loading the template may have taken long, so its object waits for the next turn.
    if (std::exchange(m_LastRead, next->Template) != next->Template) return;
    Object& object = *m_Objects.emplace_back(std::make_unique<Object>(*this, *next));
    // A template with errors makes no object. `Instantiate` throws the errors later.
    if (!objectTemplate->isReady()) return;
    FrameProfiler::NoteObject(next->Template);
    engine->setIncubationController(&m_Controller);
    objectTemplate->create(object);
    m_Controller.incubateFor(Turn);
}

QQuickItem* PrewarmedObjects::Take(const QUrl& objectTemplate)
{
    if (!s_Instance) return nullptr;
    if (objectTemplate == s_Instance->m_Expected) s_Instance->m_Expected.clear();
    std::vector<Wish>& wishes = s_Instance->m_Wishes;
    const bool isPart = std::ranges::count(s_Instance->m_Parts, objectTemplate) > 0;
    // A screen opens: neither the next objects nor the end of the old ones may delay it.
    if (!isPart) IdleDetector::ReportMotion();
    const auto wish = std::ranges::find(wishes, objectTemplate, &Wish::Template);
    if (wish != wishes.end() && wish->IsWantedOnce) wishes.erase(wish);
    std::vector<std::unique_ptr<Object>>& objects = s_Instance->m_Objects;
    const auto found = std::ranges::find_if(
        objects, [&](const auto& object) { return object->For.Template == objectTemplate; });
    if (found == objects.end()) return nullptr;
    const std::unique_ptr<Object> object = std::move(*found);
    objects.erase(found);
    s_Instance->m_HasChanged = true;
    return object->Take();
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
