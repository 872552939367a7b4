#include "hidden_objects/universal/places_stage.h"

#include "core/localization.h"
#include "core/sound/audio_system.h"
#include "engine/animation/tween.h"
#include "engine/base/report.h"
#include "hidden_objects/universal/universal_ho_controller.h"
#include "kits/pictures.h"

#include <boost/algorithm/string/replace.hpp>

#include <algorithm>

// ---- who stands where

int AUniversalHOPlacesStage::CountRight() const {
    int right = 0;
    for (int i = 0; i < Count(); ++i) right += IsRight(i);
    return right;
}

int AUniversalHOPlacesStage::ThingOn(int place) const {
    const auto& places = _state.ObjectsPositions;
    const auto found = std::find(places.begin(), places.end(), place);
    return found == places.end() ? Nowhere : static_cast<int>(found - places.begin());
}

void AUniversalHOPlacesStage::ReportGap(int number) const {
    Report::Error(Object().Path() + ": number " + std::to_string(number) + " lacks its thing or its place");
}

// Two on one place could never be put right again.
void AUniversalHOPlacesStage::Mend(PlacesState& state, const PlacesState& fresh) const {
    std::vector<int> taken(CountPlaces());
    for (std::size_t i = 0; i < state.ObjectsPositions.size(); ++i) {
        int& place = state.ObjectsPositions[i];
        const int first = fresh.ObjectsPositions[i];
        if (place < Nowhere || place >= CountPlaces() || (place == Nowhere && first != Nowhere && !CanLieNowhere()))
            place = first;
        if (place != Nowhere && taken[place]++) return void(state = fresh);
    }
}

// ---- the panel

void AUniversalHOPlacesStage::InitPanel() {
    _panel.Init(*_hOController, _renamedPanelTitleKey, _panelMode == PanelMode::BigTextInMiniPanel);
}

void AUniversalHOPlacesStage::PanelShow() {
    _panel.Show(StagePanel::Kind::Words, _miniPanelParameters);
    PanelUpdate();
}

void AUniversalHOPlacesStage::PanelUpdate() {
    std::string text = LocalizationController::GetLocalizedString("level_ho_tasks", TextKey());
    for (const auto& [mark, number] :
         {std::pair{"<count1>", Count()}, {"<count2>", CountRight()}, {"<count3>", Count() - CountRight()}})
        boost::replace_all(text, mark, std::to_string(number));
    _panel.ShowText(text);
}

void AUniversalHOPlacesStage::OnCameRight() const {
    AudioSystem::PlayEffectSound(CommonSounds::hide_sfx);
    OnEventComplete();
}

void AUniversalHOPlacesStage::CloseNote() const {
    _hOController->CloseZones(true, false, [] {});
}

// ---- lights

void AUniversalHOPlacePart::Fade(const Lights& lights, bool isVisible, float seconds) {
    for (const auto& light : lights) {
        if (!light) continue;
        TakePresses(ObjectWith(*light), false);  // it may lie over the thing
        ObjectWith(*light).SetActive(true);
        Tween::Fade(light, isVisible ? 1 : 0, seconds);
    }
}

void AUniversalHOPlacePart::ShowWhetherRight(bool isRight, float seconds) const {
    Fade(_correctLights, isRight, seconds);
    Fade(_wrongLights, !isRight, seconds);
}

void AUniversalHOPlacePart::PutLightsOut(float seconds) const {
    Fade(_correctLights, false, seconds);
    Fade(_wrongLights, false, seconds);
}
