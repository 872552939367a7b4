#include "minigames/owl_choir/owl_choir.h"

#include "core/collections.h"
#include "core/sound/audio_system.h"
#include "engine/reflection/register.h"
#include "interface/interface_controller.h"
#include "kits/pictures.h"
#include "kits/presses.h"

namespace MiniGames::mg_thereminplaying::Scripts {

void MmgThereminPlayingArrow::OnPointerClick(const PointerEvent& event) {
    if (_clickAudioClip) AudioSystem::PlayVoice(_clickAudioClip, true);
    PointerEventsHandler::OnPointerClick(event);
}

// ---- the state

static void MoveTo(MmgThereminPlayingArrow& arrow, const Home& place) {
    Tween::KillAllOf(arrow.Object());
    arrow.Object().SetLocalPosition(place.For(arrow.Object()).position);
}

static Tween HopTo(MmgThereminPlayingArrow& arrow, const Home& place) {
    return Tween::JumpLocal(arrow.Object(), place.For(arrow.Object()).position, 34, 1, 0.4f);
}

void MmgThereminPlayingStage::Init() {
    for (const auto& arrow : _clickArrows) _places.emplace_back(arrow->Object());
    _presses = TellNumbers(_clickArrows, &PointerEventsHandler::OnMouseClick, [this](int arrow) {
        if (_state.LastPlayerIndex < Count()) Press(*_clickArrows[arrow]);
    });
}

bool MmgThereminPlayingStage::IsValid(const State& state) const {
    return state.LastPlayerIndex >= 0 && state.LastPlayerIndex <= Count() &&
           static_cast<int>(state.PlayerArrowSequence.size()) == state.LastPlayerIndex;
}

void MmgThereminPlayingStage::UpdateState(const State& state) {
    ShowMarks(state.StageEnd ? Count() : state.LastPlayerIndex);
    Tween::Fade(_clickArrowsGroup, 1, 0);
    for (std::size_t i = 0; i < _clickArrows.size(); ++i) {
        _clickArrows[i]->SetWrongArrowState(false);
        MoveTo(*_clickArrows[i], _places[i]);
    }
}

void MmgThereminPlayingStage::ShowMarks(int count) {
    for (int i = 0; i < static_cast<int>(_arrows.size()); ++i) ShowIfSet(_arrows[i], {}, i < count);
}

// ---- play

bool MmgThereminPlayingStage::IsNext(const Component& arrow) const {
    return static_cast<const MmgThereminPlayingArrow&>(arrow).GetArrowType() == _arrowSequence[_state.LastPlayerIndex];
}

Routine MmgThereminPlayingStage::DoNext(const Component&) {
    _state.PlayerArrowSequence.push_back(_arrowSequence[_state.LastPlayerIndex]);
    ++_state.LastPlayerIndex;
    ShowMarks(_state.LastPlayerIndex);
    RaiseStateUpdateEvent();
    co_await ShuffleArrowsPositions();
}

Routine MmgThereminPlayingStage::Miss(const Component& thing) {
    const auto& arrow = static_cast<const MmgThereminPlayingArrow&>(thing);
    arrow.SetWrongArrowState(true);
    if (_wrongClickAudioClip) AudioSystem::PlayVoice(_wrongClickAudioClip, true);
    if (!_wrongBbtLocalizationKey.empty()) InterfaceController::ShowBbtRequest(_wrongBbtLocalizationKey);
    co_await Seconds(_wrongClickAudioClip ? _wrongClickAudioClip->Length() : 0.5f);
    arrow.SetWrongArrowState(false);
    co_await ShuffleArrowsPositions();
}

Routine MmgThereminPlayingStage::ShuffleArrowsPositions() {
    constexpr float TweenTime = 0.2f;
    std::vector<Home> places = _places;
    CollectionExtensions::Shuffle(places);
    if (!_clickArrowsGroup) {
        Tween hop;
        for (std::size_t i = 0; i < places.size(); ++i) hop = HopTo(*_clickArrows[i], places[i]);
        co_await hop;
        co_return;
    }
    co_await Tween::Fade(_clickArrowsGroup, 0, TweenTime).TiedTo(Object());
    for (std::size_t i = 0; i < places.size(); ++i) MoveTo(*_clickArrows[i], places[i]);
    co_await Tween::Fade(_clickArrowsGroup, 1, TweenTime).TiedTo(Object());
}

// ---- the end

// Whatever is pressed meanwhile sounds, but doesn't count.
void MmgThereminPlayingStage::Judge() {
    if (_state.LastPlayerIndex == Count() && !_state.StageEnd)
        PlayOpen(PlayFinalMelody());
    else
        CompleteIfWon();
}

Routine MmgThereminPlayingStage::PlayFinalMelody() {
    if (_finalMelody) {
        AudioSystem::Instance->PlayMusic(_finalMelody, false);
        co_await Seconds(_finalMelody->Length());
    }
    _state.StageEnd = true;
    RaiseStateUpdateEvent();
}

// Whoever left while the melody was played hears it again.
Routine MmgThereminPlayingStage::Run() {
    Judge();
    co_return;
}

Routine MmgThereminPlayingStage::Skip(bool) {
    ShowMarks(Count());
    co_await PlayFinalMelody();
    CompleteIfWon();
}

}  // namespace MiniGames::mg_thereminplaying::Scripts

REGISTER_COMPONENT(MiniGames::mg_thereminplaying::Scripts::MmgThereminPlayingArrow);
REGISTER_COMPONENT(MiniGames::mg_thereminplaying::Scripts::MmgThereminPlayingStage);
