#include "minigames/focus/focus.h"

#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/sounds.h"

#include <algorithm>

// ---- the state

void MgTrackerStage::Init() {
    for (const DragableProperties& handle : Needed(_dragables)) {
        handle.Dragable->Init(handle);
        handle.Dragable->OnStartDrag.Add(this, &MgTrackerStage::OnStartDrag);
    }
    for (const ImageProperties& image : _images) {
        Layer layer{image.ImageT->LocalPosition(), OwnSize(*image.ImageT).x};
        for (std::size_t i = 0; i < _dragables.size(); ++i) switch (_dragables[i].Type) {
                case DRAGABLETYPE::X:
                    layer.position.x -= image.XDelta * 100 * _winValues[i];
                    break;
                case DRAGABLETYPE::Y:
                    layer.position.y -= image.YDelta * 100 * _winValues[i];
                    break;
                case DRAGABLETYPE::Scale:
                    layer.scale -= image.ScaleDelta * _winValues[i];
                    break;
            }
        _nullLayers.push_back(layer);
    }
}

MgTrackerState MgTrackerStage::GetDefaultState() {
    State state;
    for (const DragableProperties& handle : _dragables) state.Values.push_back(handle.DefaultValue);
    return state;
}

bool MgTrackerStage::IsValid(const State& state) const {
    return std::ranges::all_of(state.Values, [](float value) { return value >= 0 && value <= 1; });
}

void MgTrackerStage::UpdateState(const State& state) {
    for (std::size_t i = 0; i < _dragables.size(); ++i) _dragables[i].Dragable->SetValue(state.Values[i]);
    ShowImages(state);
}

void MgTrackerStage::ShowImages(const State& state) {
    for (std::size_t i = 0; i < _images.size(); ++i) {
        const ImageProperties& image = _images[i];
        Layer layer = _nullLayers[i];
        for (std::size_t j = 0; j < _dragables.size(); ++j) switch (_dragables[j].Type) {
                case DRAGABLETYPE::X:
                    layer.position.x += image.XDelta * 100 * state.Values[j];
                    break;
                case DRAGABLETYPE::Y:
                    layer.position.y += image.YDelta * 100 * state.Values[j];
                    break;
                case DRAGABLETYPE::Scale:
                    layer.scale += image.ScaleDelta * state.Values[j];
                    break;
            }
        Appear(image.ImageT)->SetLocalPosition(layer.position);
        const Vec3 own = OwnSize(*image.ImageT);  // which needn't be the same both ways
        image.ImageT->SetLocalScale({layer.scale, layer.scale * own.y / own.x, 1});
    }
}

bool MgTrackerStage::CheckWin() {
    return std::ranges::equal(_state.Values, _winValues,
                              [this](float value, float win) { return std::abs(value - win) < _winDelta; });
}

// ---- play

void MgTrackerStage::OnStartDrag(MgTrackerDragable& handle) {
    if (!IsActiveStage()) return;
    PlayIfSet(_startDragDotAudio);
    const auto held =
        std::ranges::find(_dragables, &handle, [](const DragableProperties& d) { return d.Dragable.Get(); });
    Hold(static_cast<int>(held - _dragables.begin()));
}

void MgTrackerStage::Follow(int handle, Vec2 pointer) {
    MgTrackerDragable& held = *_dragables[handle].Dragable;
    _state.Values[handle] = held.ValueAt(pointer);
    held.SetValue(_state.Values[handle]);
    ShowImages(_state);
}

Routine MgTrackerStage::LetGo(int) {
    PlayIfSet(_dropDotAudio);
    RaiseStateUpdateEvent();
    co_return;
}

// Near enough is made quite sharp.
void MgTrackerStage::Complete() {
    ChangeTo(GetSolvedState());
    HoldStage::Complete();
}

REGISTER_COMPONENT(MgTracker);
REGISTER_COMPONENT(MgTrackerStage);
