#include "scenes/finds.h"

#include "core/saving/saved_lists.h"
#include "core/saving/saver_adapter.h"
#include "engine/content/scenes.h"
#include "engine/objects/world.h"
#include "engine/reflection/json.h"
#include "engine/reflection/register.h"

#include <algorithm>

namespace {

class KnownFinds final : public Component {
public:
    const Asset<FindsContainer> List = Assets::Get().Load<FindsContainer>("Finds");
};

}  // namespace

// Each place asks for it as it opens. Forgotten meanwhile, its pictures would be read anew in one long frame.
Asset<FindsContainer> FoundList::Container() {
    static Ref<KnownFinds> s_known;
    if (!s_known) {
        SceneObject& object = World::Get().Create("KnownFinds");
        s_known = object.AddComponent<KnownFinds>();
        World::Get().KeepAlive(object);
    }
    return s_known->List;
}

FoundList::FoundList(std::string type, int length) : _type(std::move(type)) {
    if (const Asset<FindsContainer> container = Container()) {
        if (_type == "SecretRoom")
            _places = container->SecretRoom;
        else
            for (const CollectibleData& find : container->Collectibles) _places.push_back(find.Place());
    }
    if (length > Length()) _places.resize(length);
    for (const int state : SavedLists::Numbers(_type))
        _states.push_back(static_cast<State>(std::clamp<int>(state, NotFound, Seen)));
    if (_states.size() < _places.size()) _states.resize(_places.size());  // what a later version knows of, stays
}

void FoundList::Set(int id, State state) { _states[id] = state; }

void FoundList::Keep() const {
    SaverAdapter::CommonPlayerSetString(_type, Json(Json::List(_states.begin(), _states.end())).ToText());
}

int FoundList::CountIf(bool (*counts)(State)) const {
    int count = 0;
    const auto isHere = [](const std::string& place) { return place.empty() || Scenes::Exists(place); };
    for (int i = 0; i < Length(); ++i) count += counts(_states[i]) && isHere(_places[i]);
    return count;
}

int FoundList::CountAll() const {
    return CountIf([](State) { return true; });
}
int FoundList::CountFound() const {
    return CountIf([](State state) { return state != NotFound; });
}
int FoundList::CountSeen() const {
    return CountIf([](State state) { return state == Seen; });
}

bool FoundList::HasAnyLeftIn(const std::string& place) const {
    for (int i = 0; i < Length(); ++i)
        if (_places[i] == place && _states[i] == NotFound) return true;
    return false;
}

int FoundList::FirstIn(const std::string& place) const {
    const auto first = std::find(_places.begin(), _places.end(), place);
    return first != _places.end() ? static_cast<int>(first - _places.begin()) : -1;
}

REGISTER_RECORD(FindsContainer);
