#include "minigames/lemon_tea/lemon_tea.h"

#include "engine/reflection/register.h"
#include "kits/pictures.h"
#include "kits/places.h"

namespace MG::Fixinggenerator {

void MgFixinggeneratorLight::SetCorrect(bool isCorrect, float time) {
    if (const auto& shown = isCorrect ? _correct : _unCorrect) shown->Object().SetActive(true);
    FadeLight(_correct, isCorrect, time).TiedTo(Object());
    FadeLight(_unCorrect, !isCorrect, time).TiedTo(Object());
}

// ---- the state

void MgFixinggeneratorStage::Init() {
    std::vector<Ref<MgFixinggeneratorDragable>> handles;
    for (const DragableProperties& handle : Needed(_dragables)) {
        handles.push_back(handle.Dragable);
        _endLine = std::max(_endLine, handle.LineNum);
    }
    _presses = TellNumbers(handles, &MgFixinggeneratorDragable::OnStartDrag, [this](int handle) {
        if (!IsActiveStage()) return;
        PlayIfSet(_startDragDotAudio);
        SetLights(true, handle);
        Hold(handle);
    });
}

State MgFixinggeneratorStage::GetDefaultState() {
    State state;
    for (const DragableProperties& handle : _dragables) state.Positions.push_back(handle.DefaultPosition);
    return state;
}

bool MgFixinggeneratorStage::IsValid(const State& state) const {
    for (std::size_t i = 0; i < state.Positions.size(); ++i)
        if (state.Positions[i] < 0 || state.Positions[i] >= static_cast<int>(_dragables[i].Positions.size()))
            return false;
    return true;
}

void MgFixinggeneratorStage::UpdateState(const State& state) {
    PutBack();
    for (std::size_t i = 0; i < _dragables.size(); ++i) {
        SceneObject& handle = _dragables[i].Dragable->Object();
        PutOn(handle, PlaceLeaningOn(*_dragables[i].Positions[state.Positions[i]], handle));
    }
    SetLights(false);
}

// ---- the current

MgFixinggeneratorStage::Current MgFixinggeneratorStage::Trace(int without) const {
    Current current;
    current.lit.assign(Needed(_lightColumns).size(), std::vector<char>(_rowsCount));
    current.isPassed.resize(_dragables.size());
    current.ComeTo(0, _beginNum);
    // It may go round in a ring: after so many steps it has been everywhere.
    for (std::size_t pass = 0; pass <= _dragables.size() + _connections.size(); ++pass) {
        const bool hasLink = FollowLink(current), hasHandle = FollowHandle(current, without);
        current.isWon = current.line == _endLine && current.row == _endNum && current.isRight;
        if (current.isWon) return current;
        if (!hasLink && !hasHandle) break;
    }
    current.lit.at(_endLine).at(_endNum) = false;
    return current;
}

bool MgFixinggeneratorStage::FollowLink(Current& current) const {
    for (const StaticConnectionProprties& link : _connections) {
        const bool isWithinLine = link.LineNums[0] == link.LineNums[1];
        if (link.isRightSide != current.isRight || link.LineNums[0] != current.line) continue;
        if (isWithinLine && current.CrossTo(link.Relation[0], link.Relation[1])) return true;
        if (isWithinLine || link.Relation[0] != current.row) continue;
        current.ComeTo(link.LineNums[1], link.Relation[1]);
        return true;
    }
    return false;
}

bool MgFixinggeneratorStage::FollowHandle(Current& current, int without) const {
    for (int i = 0; i < static_cast<int>(_dragables.size()); ++i) {
        const DragableProperties& handle = _dragables[i];
        if (i == without || handle.isRightSide != current.isRight || handle.LineNum != current.line) continue;
        const int row = _state.Positions[i] + handle.Offset;
        if (!current.CrossTo(row + handle.Relation[0], row + handle.Relation[1])) continue;
        current.isPassed[i] = true;
        return true;
    }
    return false;
}

void MgFixinggeneratorStage::Current::ComeTo(int toLine, int toRow) {
    line = toLine;
    row = toRow;
    lit.at(line).at(row) = true;
}

bool MgFixinggeneratorStage::Current::CrossTo(int first, int second) {
    if (row != first && row != second) return false;
    ComeTo(line, row == second ? first : second);
    isRight = !isRight;
    return true;
}

void MgFixinggeneratorStage::SetLights(bool animate, int without) const {
    const Current current = Trace(without);
    for (std::size_t line = 0; line < _lightColumns.size(); ++line)
        for (std::size_t row = 0; row < _lightColumns[line].Column.size(); ++row)
            _lightColumns[line].Column[row]->SetCorrect(current.lit[line][row], animate ? 0.4f : 0);
    for (std::size_t i = 0; i < _dragables.size(); ++i) {
        if (_coldColor == Color()) break;
        const Color colour = current.isPassed[i] || static_cast<int>(i) == without ? Color() : _coldColor;
        Tween::Tint(OwnPicture(_dragables[i].Dragable->Object()), colour, animate ? 0.4f : 0).TiedTo(Object());
    }
    if (!_spark) return;
    constexpr float BesideLight = 46;
    const Vec3 last = _lightColumns[current.line].Column[current.row]->Object().LocalPosition();
    ShowIfSet(_spark, {}, !current.isWon);
    _spark->SetLocalPosition(last + Vec3(current.isRight ? BesideLight : -BesideLight, 0));
}

// ---- play

Rail MgFixinggeneratorStage::RailOf(int handle) const {
    std::vector<Vec2> stops;
    for (const auto& stop : _dragables[handle].Positions) stops.emplace_back(stop->Position());
    return Rail(std::move(stops));
}

void MgFixinggeneratorStage::Follow(int handle, Vec2 pointer) {
    _dragables[handle].Dragable->Object().SetPosition(RailOf(handle).PointNear(pointer));
}

Routine MgFixinggeneratorStage::LetGo(int handle) {
    constexpr float Speed = 500;
    SceneObject& object = _dragables[handle].Dragable->Object();
    const int stop = RailOf(handle).StopNear(object.Position());
    const SceneObject& place = *_dragables[handle].Positions[stop];
    _state.Positions[handle] = stop;
    RaiseStateUpdateEvent();
    const float way = (place.Position() - object.Position()).Length();
    co_await ::Slide(object, PlaceLeaningOn(place, object), way / (Speed * Object().Scale().y)).TiedTo(Object());
    PlayIfSet(_dropDotAudio);
    SetLights(true);
}

Routine MgFixinggeneratorStage::Travel(std::vector<int> stops) {
    PutBack();
    Tween last;
    for (std::size_t i = 0; i < stops.size(); ++i) {
        SceneObject& handle = _dragables[i].Dragable->Object();
        last = ::Slide(handle, PlaceLeaningOn(*_dragables[i].Positions[stops[i]], handle), 0.5f).TiedTo(Object());
    }
    co_await last;
}

REGISTER_COMPONENT(MgFixinggeneratorDragable);
REGISTER_COMPONENT(MgFixinggeneratorLight);
REGISTER_COMPONENT(MgFixinggeneratorStage);

}  // namespace MG::Fixinggenerator
