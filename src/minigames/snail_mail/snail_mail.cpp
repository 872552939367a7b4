#include "minigames/snail_mail/snail_mail.h"

#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "kits/sounds.h"

void MgFightwithkelpieHex::ChangeSprite(const Asset<Sprite>& sprite, float seconds) {
    if (_isWinHex || _floor->GetSprite() == sprite) return;
    _floor->SetSprite(sprite);
    if (seconds > 0) Tween::Fade(_floor, 0, 0);
    Tween::Fade(_floor, 1, seconds);
}

// ---- the state

void MgFightwithkelpieStage::Init() {
    for (const auto& hex : _hexes) {
        const float reach = 1.2f * hex->Object().Need<UiRect>().Size().x;
        std::vector<int>& adjacent = _adjacentHexes.emplace_back();
        for (int i = 0; i < static_cast<int>(_hexes.size()); ++i)
            if (const Vec3 way = _hexes[i]->Object().LocalPosition() - hex->Object().LocalPosition();
                _hexes[i] != hex && way.Length() < reach)
                adjacent.push_back(i);
    }
    Gather(_movingObjects, _hexes);
}

MgFightwithkelpieState MgFightwithkelpieStage::GetDefaultState() {
    State state;
    for (const auto& hex : _hexes) state.SpriteIndexes.push_back(hex->CurrentSpriteIndex());
    for (const auto& object : _movingObjects) state.ObjectsPositions.push_back(IndexOf(_hexes, object->DefaultHex()));
    return state;
}

MgFightwithkelpieState MgFightwithkelpieStage::GetSolvedState() const {
    State state = _state;
    for (std::size_t i = 0; i < _movingObjects.size(); ++i)
        state.ObjectsPositions[i] = IndexOf(_hexes, _movingObjects[i]->TargetHex());
    return state;
}

bool MgFightwithkelpieStage::IsValid(const State& state) const {
    for (const int colour : state.SpriteIndexes)
        if (colour < 0 || colour >= static_cast<int>(_changingSprites.size())) return false;
    return IsArrangement(state.ObjectsPositions, static_cast<int>(_hexes.size())) && state.MovesCounter >= 0;
}

void MgFightwithkelpieStage::ShowState(const State& state) {
    for (std::size_t i = 0; i < _hexes.size(); ++i)
        _hexes[i]->ChangeSprite(_changingSprites[state.SpriteIndexes[i]], 0);
    for (std::size_t i = 0; i < _movingObjects.size(); ++i)
        PutOn(_movingObjects[i]->Object(), _hexes[state.ObjectsPositions[i]]->Object());
    Tween::Fade(_redFilter, 0, 0);
    MoveProgressBar(0);
}

bool MgFightwithkelpieStage::CheckWin() {
    return !IsUsedUp() && _state.ObjectsPositions == GetSolvedState().ObjectsPositions;
}

// ---- play

std::vector<int> MgFightwithkelpieStage::TargetsOf(int object) const {
    std::vector<int> hexes;
    for (const int hex : _adjacentHexes[_state.ObjectsPositions[object]])
        if (IndexOf(_state.ObjectsPositions, hex) == -1 &&
            _state.SpriteIndexes[hex] == _movingObjects[object]->CurrentSpriteIndex())
            hexes.push_back(hex);
    return hexes;
}

void MgFightwithkelpieStage::ShowPicked(int object, bool isPicked) {
    FigureStage::ShowPicked(object, isPicked);
    if (isPicked) PlayIfSet(_onSelectAudio);
    Tween::Scale(_movingObjects[object]->Object(), isPicked ? 1.15f : 1, 0.3f);
}

Routine MgFightwithkelpieStage::GoTo(int object, int hex) {
    const int from = _state.ObjectsPositions[object], trail = _movingObjects[object]->IndexOfSpriteLeftBehind();
    ++_state.MovesCounter;
    _state.ObjectsPositions[object] = hex;
    if (!_hexes[from]->IsWinHex()) _state.SpriteIndexes[from] = trail;
    MoveProgressBar(0.3f);
    _hexes[from]->ChangeSprite(_changingSprites[trail], 0.3f);
    PlayIfSet(_onMoveAudio);
    co_await SendTo(_movingObjects[object]->Object(), _hexes[hex]->Object(), 0.3f).TiedTo(Object());
}

void MgFightwithkelpieStage::MoveProgressBar(float seconds) {
    const float used = static_cast<float>(_state.MovesCounter) / static_cast<float>(_numberOfMovesAllowed);
    Tween::Value(*_redIndicator, &Image::FillAmount, &Image::SetFillAmount, used, seconds);
}

Routine MgFightwithkelpieStage::Fail() {
    const InputLock::Token lock = InputLock::Get().Take(&_redFilter);
    PlayIfSet(_onResetAudio);
    co_await Tween::Fade(_redFilter, 1, 0.6f).TiedTo(Object());
    co_await Seconds(1);
    OnStageFailed();
}

REGISTER_COMPONENT(MgFightwithkelpieHex);
REGISTER_COMPONENT(MgFightwithkelpieMovingObject);
REGISTER_COMPONENT(MgFightwithkelpieStage);
