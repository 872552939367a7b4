#include "minigames/ghost_beads/ghost_beads.h"

#include "core/helpers.h"
#include "engine/reflection/register.h"
#include "engine/text/unicode.h"
#include "kits/places.h"
#include "kits/sounds.h"

namespace {

// Letters of any alphabet, each by itself.
std::vector<std::string> LettersOf(std::string_view text) {
    std::vector<std::string> letters;
    while (!text.empty()) {
        letters.emplace_back(unicode::FirstCharacters(text, 1));
        text.remove_prefix(letters.back().size());
    }
    return letters;
}

}  // namespace

// ---- the state

void MmgAuthordreamStage::Init() {
    if (_movingLetters.size() != LettersOf(_lettersInPressOrder).size() || _movingLetters.size() != _positions.size())
        Report::Warning("MovingLetters, LettersInPressOrder and Positions must have the same length!");
    for (const auto& tile : _movingLetters) {
        _startCoordinates.push_back(tile->LocalPosition());
        _areSeen.push_back(tile->IsActive());
    }
}

bool MmgAuthordreamStage::IsValid(const State& state) const {
    return LettersOf(state.Letters).size() <= _movingLetters.size();
}

void MmgAuthordreamStage::UpdateState(const State& state) {
    SetStartCoordinates();
    _movingLettersParentCanvas->Object().SetActive(true);
    _movingLettersParentCanvas->Restore();
    const std::vector<std::string> letters = LettersOf(state.Letters);
    const int count = static_cast<int>(letters.size());
    for (int tile = 0; tile < count; ++tile) {
        SetLetter(tile, letters[tile]);
        const SceneObject& end = *_positions[count - 1 - tile].Waypoints.back();
        _movingLetters[tile]->SetLocalPosition(PlaceOn(end, *_movingLetters[tile]).position);
    }
    if (count == Count() && !CheckWin())
        _stepsOnFail.Show();
    else
        _stepsOnFail.Undo();
}

void MmgAuthordreamStage::SetStartCoordinates() {
    for (int tile = 0; tile < Count(); ++tile) {
        _movingLetters[tile]->SetLocalPosition(_startCoordinates[tile]);
        SetLetter(tile, " ");
        _movingLetters[tile]->SetActive(_areSeen[tile]);
    }
}

void MmgAuthordreamStage::SetLetter(int tile, const std::string& letter) {
    _movingLetters[tile]->SetActive(true);
    SceneObject& text = *_movingLetters[tile]->Children().at(0);
    text.SetActive(true);
    text.Need<Text>().SetText(letter);
}

// ---- play

void MmgAuthordreamStage::OnButtonClick(Text* tmpro) {
    if (!IsActiveStage() || !tmpro) return;
    if (std::ssize(LettersOf(_state.Letters)) == Count())
        RunSteps(_stepsOnFail);
    else
        Play(PushOn(tmpro->GetText()));
}

Routine MmgAuthordreamStage::PushOn(std::string letter) {
    Helpers::PlayRandomEffectSoundFromArray(_onButtonClickSounds);
    const int newest = static_cast<int>(LettersOf(_state.Letters).size());
    for (int tile = 0; tile < newest; ++tile) MoveAlong(tile, newest - tile);
    SetLetter(newest, letter);
    co_await MoveAlong(newest, 0);
    _state.Letters += letter;
    RaiseStateUpdateEvent();
    if (newest + 1 == Count() && !CheckWin()) RunSteps(_stepsOnFail);
}

Tween MmgAuthordreamStage::MoveAlong(int tile, int path) {
    Path way{PathType::CatmullRom, {}, 5};
    for (const auto& point : _positions[path].Waypoints)
        way.points.push_back(PlaceOn(*point, *_movingLetters[tile]).position);
    return Tween::FollowLocal(_movingLetters[tile], way, _moveDuration).TiedTo(Object());
}

// ---- reset and skip

Routine MmgAuthordreamStage::FadeLetters() {
    if (!_state.Letters.empty()) co_await Tween::Fade(_movingLettersParentCanvas, 0, _moveDuration).TiedTo(Object());
}

// The word is pressed once more, in the right order.
Routine MmgAuthordreamStage::Skip(bool) {
    const bool hasLetters = !_state.Letters.empty();
    _state.Letters = _lettersInPressOrder;
    RaiseStateUpdateEvent();
    _stepsOnFail.Undo();
    if (hasLetters) {
        co_await Tween::Fade(_movingLettersParentCanvas, 0, _moveDuration).TiedTo(Object());
        SetStartCoordinates();
        _movingLettersParentCanvas->Restore();
    }
    const std::vector<std::string> letters = LettersOf(_lettersInPressOrder);
    for (int tile = 0; tile < Count(); ++tile) SetLetter(tile, letters.at(tile));
    PlayIfSet(_skipSound);
    for (int newest = 0; newest < Count(); ++newest) {
        for (int tile = 0; tile <= newest; ++tile) MoveAlong(tile, newest - tile);
        co_await Seconds(_moveDuration);
    }
    CompleteIfWon();
}

REGISTER_COMPONENT(MmgAuthordreamStage);
