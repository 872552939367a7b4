#include "minigames/star_signs/star_signs.h"

#include "engine/content/instantiate.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "kits/traced_pairs.h"
#include "kits/track.h"

#include <algorithm>

void MgIntosecondstoryStar::SetActive(bool isActive, float seconds) { FadeLight(_activeImage, isActive, seconds); }

void MgIntosecondstoryArrow::SetUsable(bool isUsable) {
    const std::vector<Ref<Tintable>> pictures = PicturesIn(Object());
    for (const auto& picture : pictures) TakePresses(ObjectWith(*picture), isUsable);
    const Ref<Tintable> picture = pictures.at(0);  // its own, or one below it
    if (_ownAlpha < 0) _ownAlpha = picture->GetColor().a;
    Tween::Fade(picture, isUsable ? _ownAlpha : 0.4f * _ownAlpha, 0.2f);
}

// ---- the sky

void MgIntosecondstoryCosmosController::OnCreated() {
    _presses = TellNumbers(_arrows, &MgIntosecondstoryArrow::OnClick,
                           [this](int arrow) { StartRoutine(SetPosition(Beyond(*_arrows[arrow]))); });
}

void MgIntosecondstoryCosmosController::Init(const Ids& ids) {
    _currentPositionIds = ids;
    Appear(Object());
    Object().SetLocalPosition(PlaceAt(ids));
    SetArrows();
}

Routine MgIntosecondstoryCosmosController::SetPosition(Ids ids) {
    const InputLock::Token lock = InputLock::Get().Take(this);
    _currentPositionIds = ids;
    SetArrows();
    const Vec2 place = PlaceAt(ids);
    const float way = (place - Vec2(Object().LocalPosition())).Length();
    co_await Tween::MoveLocal(Object(), place, way / _speed).TiedTo(Object());
    OnPositionChanged(ids);
}

Vec2 MgIntosecondstoryCosmosController::PlaceAt(const Ids& ids) const {
    const MarkedPlace& place = _positionColums[ids[0]].Positions[ids[1]];
    return place.mark ? Vec2(PlaceOn(*place.mark, Object()).position) : place.place;
}

bool MgIntosecondstoryCosmosController::Has(const Ids& ids) const {
    return ids[0] >= 0 && ids[0] < static_cast<int>(_positionColums.size()) && ids[1] >= 0 &&
           ids[1] < static_cast<int>(_positionColums[ids[0]].Positions.size());
}

MgIntosecondstoryCosmosController::Ids MgIntosecondstoryCosmosController::Beyond(
    const MgIntosecondstoryArrow& arrow) const {
    return {_currentPositionIds[0] + arrow.ArrowDirection()[0], _currentPositionIds[1] + arrow.ArrowDirection()[1]};
}

void MgIntosecondstoryCosmosController::SetArrows() {
    for (const auto& arrow : _arrows) arrow->SetUsable(Has(Beyond(*arrow)));
}

// ---- the state

void MgIntosecondstoryStage::Init() {
    PutAway(_line);
    for (const auto& star : _stars) star->SetActive(false, 0);  // also while another sky is played
    _hears = TellNumbers(_stars, &PointerEventsHandler::OnMouseClick, [this](int star) { OnStarClick(star); });
    _hears.push_back(_cosmosController->OnPositionChanged.Listen([this](const std::array<int, 2>& ids) {
        if (!IsUnderWay()) return;
        _state.CurrentCosmosPosition = ids;
        RaiseStateUpdateEvent();
    }));
}

bool MgIntosecondstoryStage::IsValid(const State& state) const {
    const int stars = static_cast<int>(_stars.size());
    return _cosmosController->Has(state.CurrentCosmosPosition) &&
           state.Relations.size() <= _winRelationsForStages.size() &&
           std::all_of(state.Relations.begin(), state.Relations.end(),
                       [&](const std::vector<int>& pair) { return pair.size() == 2 && IsArrangement(pair, stars); });
}

// A reset leaves the sky where it is.
void MgIntosecondstoryStage::ShowState(const State& state) {
    for (const auto& star : _stars) star->SetActive(false, 0);
    if (!IsUnderWay()) _cosmosController->Init(state.CurrentCosmosPosition);
    ShowLines();
    if (!CheckWin()) return;
    for (int i = 0; i < static_cast<int>(_lines.size()); ++i) FadeLine(i, 0, 0);  // as the win has left them
}

void MgIntosecondstoryStage::ShowLines() {
    while (_lines.size() < _state.Relations.size()) {
        _lines.emplace_back(Instantiate(*_line, Appear(_linesRoot).Get()));
        TakePresses(*_lines.back(), false);  // it may lie on stars
    }
    for (std::size_t i = 0; i < _lines.size(); ++i) {
        const bool isDrawn = i < _state.Relations.size();
        _lines[i]->SetActive(isDrawn);
        if (!isDrawn) continue;
        LayLine(static_cast<int>(i));
        FadeLine(static_cast<int>(i), 1, 0);
    }
}

void MgIntosecondstoryStage::LayLine(int line) {
    const auto placeOf = [&](int end) {
        return _linesRoot->ToWorld().InversePoint(_stars[_state.Relations[line][end]]->Object().Position());
    };
    const Vec2 first = placeOf(0), second = placeOf(1), way = first - second;
    SceneObject& object = *_lines[line];
    Resize(object, {SizeOf(object).x, way.Length()});
    object.SetLocalPosition((first + second) / 2);
    object.SetLocalAngle(DirectionOf(way) - 90);
}

Tween MgIntosecondstoryStage::FadeLine(int line, float alpha, float seconds) {
    return Tween::Fade(OwnPicture(*_lines[line]), alpha, seconds).TiedTo(Object());
}

std::vector<int> MgIntosecondstoryStage::PairOf(const WinRelations& relation) const {
    return {IndexOf(_stars, relation.Stars[0].Get()), IndexOf(_stars, relation.Stars[1].Get())};
}

int MgIntosecondstoryStage::IsRelated(const std::vector<int>& pair) const {
    const auto found = std::find_if(_state.Relations.begin(), _state.Relations.end(), [&](const auto& relation) {
        return std::is_permutation(relation.begin(), relation.end(), pair.begin(), pair.end());
    });
    return found == _state.Relations.end() ? -1 : static_cast<int>(found - _state.Relations.begin());
}

bool MgIntosecondstoryStage::CheckWin() {
    return std::all_of(_winRelationsForStages.begin(), _winRelationsForStages.end(),
                       [this](const WinRelations& relation) { return IsRelated(PairOf(relation)) != -1; });
}

// ---- play

void MgIntosecondstoryStage::OnStarClick(int star) {
    if (!IsActiveStage()) return;
    PlayIfSet(_clickSfx);
    Press(star);
}

Routine MgIntosecondstoryStage::Run() {
    for (TracedPairs finger;; co_await NextFrame())
        finger.Follow(*this, _stars, 36, [this](int star) { OnStarClick(star); });
}

Routine MgIntosecondstoryStage::ShowPicked(int piece, bool isPicked) {
    _stars[piece]->SetActive(isPicked);
    co_return;
}

// Two stars are joined, or parted if they were.
Routine MgIntosecondstoryStage::Exchange(int first, int second) {
    _stars[first]->SetActive(false);
    const int line = IsRelated({first, second});
    if (line == -1) {
        _state.Relations.push_back({first, second});
        RaiseStateUpdateEvent();
        ShowLines();
        const int last = static_cast<int>(_state.Relations.size()) - 1;
        FadeLine(last, 0, 0);
        co_await FadeLine(last, 1, 0.3f);
    } else {
        co_await FadeLine(line, 0, 0.3f);
        _state.Relations.erase(_state.Relations.begin() + line);
        RaiseStateUpdateEvent();
        ShowLines();
    }
}

Routine MgIntosecondstoryStage::Win() {
    const InputLock::Token lock = InputLock::Get().Take(this);
    Tween fade;
    for (int i = 0; i < static_cast<int>(_lines.size()); ++i) fade = FadeLine(i, 0, 0.4f);
    co_await fade;
    OnStageCompleted();
}

Routine MgIntosecondstoryStage::Skip(bool) {
    if (Picked() != -1) _stars[Picked()]->SetActive(false);
    LetGo();
    co_await _cosmosController->SetPosition(_winCosmosPosition);
    _state.Relations.clear();
    for (const WinRelations& relation : _winRelationsForStages) _state.Relations.push_back(PairOf(relation));
    RaiseStateUpdateEvent();
    ShowLines();
    Complete();
}

REGISTER_COMPONENT(MgIntosecondstoryStar);
REGISTER_COMPONENT(MgIntosecondstoryArrow);
REGISTER_COMPONENT(MgIntosecondstoryCosmosController);
REGISTER_COMPONENT(MgIntosecondstoryStage);
