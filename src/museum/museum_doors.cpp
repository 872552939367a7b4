#include "museum/museum_doors.h"

#include "core/scene_transition.h"
#include "engine/animation/tween.h"
#include "engine/base/report.h"
#include "engine/content/scenes.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "interface/interface_controller.h"
#include "museum/exhibit.h"
#include "museum/lamps.h"

// ---- doors to rooms

bool MuseumDoor::IsOpen() const { return Lamps::IsOpen(SceneName()); }

void MuseumDoor::OnStarted() {
    const bool isOpen = IsOpen();
    if (_ajar) _ajar->SetActive(isOpen);
    if (_sheet) _sheet->SetActive(!Scenes::Exists(SceneName()));
    if (isOpen) GateToSceneController::OnStarted();
}

void MuseumDoor::OnPointerDown(const PointerEvent& event) {
    if (IsOpen()) return GateToSceneController::OnPointerDown(event);
    InterfaceController::ShowBbtRequest(Scenes::Exists(SceneName()) ? SayClosed() : "no_room", "museum");
}

// The last lamps are counted down.
std::string MuseumDoor::SayClosed() const {
    constexpr int Counted = 5;
    const int missing = Lamps::MissingFor(SceneName());
    return missing > 0 && missing <= Counted ? _sayClosed + "_" + std::to_string(missing) : _sayClosed;
}

// ---- the last one

void LastDoor::OnStarted() {
    MuseumDoor::OnStarted();
    const std::vector<bool> burn = Lamps::Lights();
    if (!_lights.empty() && _lights.size() < burn.size())
        Report::Warning(Object().Path() + " has fewer lights than there are rooms");
    for (std::size_t i = 0; i < _lights.size(); ++i) {
        if (!_lights[i]) continue;
        _lights[i]->SetActive(i < burn.size());
        if (i < burn.size() && !_lights[i]->Children().empty()) _lights[i]->Children().front()->SetActive(burn[i]);
    }
}

// ---- light

void RoomLights::OnStarted() {
    Show(0);
    Exhibit::OnWoken.Add(this, &RoomLights::ShowNewLamp);
}

void RoomLights::Show(float seconds) {
    Lamps::OpenRooms();
    const int lamps = Lamps::BurningIn(SceneTransition::CurrentSceneName());
    for (std::size_t i = 0; i < _lights.size() && i < _lampsFor.size(); ++i)
        if (_lights[i]) Tween::Fade(_lights[i], lamps >= _lampsFor[i] ? 1 : 0, seconds);
}

REGISTER_COMPONENT(MuseumDoor);
REGISTER_COMPONENT(LastDoor);
REGISTER_COMPONENT(RoomLights);
