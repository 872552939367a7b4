#include "minigames/three_tides/three_tides.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/pictures.h"

#include <algorithm>

namespace MG::MgCollectphotos {

void SlotElement::Select(bool isSelected, float seconds) const { FadeLight(_add, isSelected, seconds); }

void SlotElement::SetWinStatus(bool isRight, float seconds) const { FadeLight(_winAdd, isRight, seconds); }

void MgCollectphotos::Init() {
    for (const auto& photo : _slots)
        for (const SlotInfo& cell : photo->Elements()) {
            _elements.push_back(cell.ContainedElement);
            _roots.push_back(cell.Root);
        }
    for (const auto& photo : _slots)
        for (const SlotInfo& cell : photo->Elements()) {
            _start.push_back(cell.StartID == -1 ? static_cast<int>(_start.size()) : NumberOf(cell.StartID));
            _expected.push_back(NumberOf(cell.ExpectedID));
        }
    Swapping::Init();
}

int MgCollectphotos::NumberOf(int id) const {
    const auto found = std::ranges::find(_elements, id, [](const auto& element) { return element->ID(); });
    return found == _elements.end() ? id : static_cast<int>(found - _elements.begin());
}

State MgCollectphotos::Divided(const List<int>& all) const {
    State state;
    std::size_t next = 0;
    for (const auto& photo : _slots) {
        auto& cells = state.Slots.emplace_back();
        while (cells.size() < photo->Elements().size()) cells.push_back(all[next++]);
    }
    return state;
}

std::vector<int> MgCollectphotos::Joined(const State& state) {
    std::vector<int> all;
    for (const std::vector<int>& photo : state.Slots) all.insert(all.end(), photo.begin(), photo.end());
    return all;
}

bool MgCollectphotos::IsValid(const State& state) const {
    const auto fits = [](const std::vector<int>& cells, const Ref<SlotController>& photo) {
        return cells.size() == photo->Elements().size();
    };
    return std::ranges::equal(state.Slots, _slots, fits) && IsArrangement(Joined(state));
}

void MgCollectphotos::Put(int piece, int place) {
    std::vector<int> all = Joined(_state);
    all[place] = piece;
    _state = Divided(all);
}

// One photograph may hang there bigger than another.
List<Ref<SceneObject>> MgCollectphotos::SlotsWithSize() const {
    const bool haveAllRoots = std::ranges::all_of(_roots, [](const auto& root) { return !!root; });
    return haveAllRoots ? _roots : List<Ref<SceneObject>>();
}

void MgCollectphotos::ShowState(const State& state) {
    _pressed.clear();
    _lightTime = 0;
    Swapping::ShowState(state);
    _lightTime = SlotElement::LightTime;
}

// ---- play

void MgCollectphotos::Light(int piece, bool isOn, bool useAnim) {
    Swapping::Light(piece, isOn, useAnim);
    _elements[piece]->Select(isOn, useAnim ? SlotElement::LightTime : 0);
}

void MgCollectphotos::Click(int piece) {
    constexpr std::size_t Patience = 8;
    if (IsUnderWay() && _pressed.size() < Patience) _pressed.push_back(piece);
}

// One that is fixed by then isn't even touched.
Routine MgCollectphotos::Run() {
    for (;;) {
        co_await Until{[this] { return !_pressed.empty() && IsActiveStage(); }};
        const int piece = _pressed.front();
        _pressed.pop_front();
        if (!IsFixed(piece)) Press(piece);
    }
}

Routine MgCollectphotos::ShowPicked(int piece, bool isPicked) {
    PlayIfSet(_elements[piece]->SelectSound());
    return Swapping::ShowPicked(piece, isPicked);
}

// The second one shines, too, before both set out, and they do so until they have come.
Routine MgCollectphotos::Exchange(int first, int second) {
    PlayIfSet(_elements[second]->SelectSound());
    Light(second, true, true);
    co_await Seconds(SlotElement::LightTime);
    PlayIfSet(_swapSound);
    co_await Fly(first, second);
    for (const int piece : {first, second}) Light(piece, false, true);
}

Routine MgCollectphotos::Skip(bool /*isChained*/) {
    if (Picked() != -1) Light(Picked(), false, true);
    LetGo();
    for (int place = 0; place < static_cast<int>(_expected.size()); ++place)
        if (const int there = PieceOn(place); there != _expected[place]) co_await Fly(there, _expected[place]);
    CompleteIfWon();
}

}  // namespace MG::MgCollectphotos

REGISTER_COMPONENT(MG::MgCollectphotos::SlotElement);
REGISTER_COMPONENT(MG::MgCollectphotos::SlotController);
REGISTER_COMPONENT(MG::MgCollectphotos::MgCollectphotos);
