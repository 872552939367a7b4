#include "minigames/basin/basin.h"

#include "engine/base/clock.h"
#include "engine/content/instantiate.h"
#include "engine/input/input_lock.h"
#include "engine/objects/world.h"
#include "engine/reflection/at_least_one_type.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/kept_focus.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/sounds.h"
#include "kits/traced_pairs.h"

#include <algorithm>

namespace {

constexpr float Surface = -344, Depth = 344;  // where the stage lies while the player is there
constexpr float Bob = 40;                     // before and after each dive

void PutAtSurface(SceneObject& pool) { pool.SetLocalPosition({pool.LocalPosition().x, Surface}); }

SceneObject& LightOf(const SceneObject& circle) { return *circle.Children().at(0); }

void SetFocusObject(const SceneObject& circle, bool isPicked) {
    KeepFocus(circle.Need<PointerEnterHandler>(), isPicked);
}

SceneObject& AddPipe(const SceneObject& pattern, SceneObject& parent) {
    SceneObject& pipe = Instantiate(pattern, &parent);
    TakePressesBelow(pipe, false);  // it may lie on circles
    pipe.SetActive(true);
    return pipe;
}

}  // namespace

// ---- the state

void MgGetoutofpoolStage::Init() {
    _waterDefaultY = Appear(_waterAnimToMove)->LocalPosition().y;
    _generatedAbovewaterPipes.resize(_boards.size());
    LetPressesThrough(_fader);
    for (const auto& pipe : {_underwaterPipe, _rightPipe, _wrongPipe, _rightDiagonalPipe, _wrongDiagonalPipe})
        PutAway(pipe);
    for (int i = 0; i < static_cast<int>(_underwaterCircles.size()); ++i) {
        const SceneObject& circle = *_underwaterCircles[i];
        circle.Need<PointerEnterHandler>().SetFocusObject(&LightOf(circle));
        if (auto* handler = circle.Get<PointerEventsHandler>())
            _presses.push_back(handler->OnMouseClick.Listen([this, i](PointerEventsHandler&) { OnCircleClick(i); }));
    }
}

MgGetoutofpoolState MgGetoutofpoolStage::GetDefaultState() {
    State state;
    state.Boards.resize(_boards.size());
    state.IsBoardWon.resize(_boards.size());
    state.PoolTimeLeft = _poolTime;
    return state;
}

MgGetoutofpoolState MgGetoutofpoolStage::GetSolvedState() const {
    State state = _state;
    for (std::size_t i = 0; i < _boards.size(); ++i) {
        state.Boards[i].clear();
        for (const auto& [pair] : _boards[i].Pairs) state.Boards[i].emplace_back(pair.begin(), pair.end());
        state.IsBoardWon[i] = true;
    }
    return state;
}

bool MgGetoutofpoolStage::IsValid(const State& state) const {
    for (const auto& pipes : state.Boards)
        for (const auto& pipe : pipes) {
            if (pipe.size() != 2 || !IsArrangement(pipe, static_cast<int>(_underwaterCircles.size()))) return false;
            if (!MayExchange(pipe[0], pipe[1])) return false;
        }
    return true;
}

// The player always begins above the water.
void MgGetoutofpoolStage::ShowState(const State& state) {
    _isUnderwaterNow = false;
    PutAtSurface(Object());
    if (!IsUnderWay()) Tween::Fade(_fader, 0, 0);
    _goUpButton->SetInteractable(false);
    for (const auto& circle : _underwaterCircles) SetFocusObject(*circle, false);
    ClearUnderwater();
    ShowWater();
    ShowAir(0);
    for (int i = 0; i < static_cast<int>(_boards.size()); ++i) {
        _boards[i].ConnectedArrow->SetInteractable(!state.IsBoardWon[i]);
        ShowAbove(i);
    }
}

void MgGetoutofpoolStage::ShowWater() {
    const float full = 1 - _state.PoolTimeLeft / _poolTime;
    _waterAnimToMove->SetLocalPosition({_waterAnimToMove->LocalPosition().x, _waterDefaultY + _waterYOffset * full});
}

bool MgGetoutofpoolStage::CheckWin() {
    return std::find(_state.IsBoardWon.begin(), _state.IsBoardWon.end(), false) == _state.IsBoardWon.end();
}

// ---- what goes on by itself

// Nobody fails in the middle of a move.
Routine MgGetoutofpoolStage::Run() {
    TracedPairs finger;
    for (float unsaved = 0;;) {
        co_await NextFrame();
        finger.Follow(*this, _underwaterCircles, 36, [this](int circle) { OnCircleClick(circle); });
        const float passed = Clock::Get().Delta();
        _state.PoolTimeLeft = std::max(0.0f, _state.PoolTimeLeft - passed);
        ShowWater();
        if ((unsaved += passed) >= 5) {
            unsaved = 0;
            RaiseStateUpdateEvent();
        }
        if (InputLock::Get().IsHeld()) continue;
        if (_isUnderwaterNow) ShowAir(passed);
        if (_state.PoolTimeLeft == 0) co_await HighWater();
        if (_state.PoolTimeLeft == 0 || (_isUnderwaterNow && _airLeft <= 0)) {
            OnStageFailed();
            co_return;
        }
    }
}

// It gets dark when half of the air is gone.
void MgGetoutofpoolStage::ShowAir(float passed) {
    const float half = _oxygenTime / 2;
    if (_airLeft > half && _airLeft - passed <= half) Tween::Fade(_fader, 0.3f, 1).TiedTo(Object());
    _airLeft -= passed;
    FillTo(_oxygenBar, _airLeft / _oxygenTime, 0);
}

Routine MgGetoutofpoolStage::HighWater() {
    const InputLock::Token lock = InputLock::Get().Take(this);
    RaiseStateUpdateEvent();
    co_await Tween::Fade(_fader, 1, 0.5f).TiedTo(Object());
    _isUnderwaterNow = false;
    PutAtSurface(Object());
    co_await Tween::Fade(_fader, 0, 0.5f).TiedTo(Object());
    co_await RunSteps(_stepsOnHighWater);
}

// ---- diving and coming up

void MgGetoutofpoolStage::OnArrowClick(int board) {
    if (!IsActiveStage() || _isUnderwaterNow) return;
    if (Picked() != -1 && (board != _currentBoard || board == 0)) {  // else whoever comes back goes on
        SetFocusObject(*_underwaterCircles[Picked()], false);
        LetGo();
    }
    _currentBoard = board;
    ShowUnderwater();
    Play(Dive(true));
}

void MgGetoutofpoolStage::OnArrowUpClick() {
    if (IsActiveStage() && _isUnderwaterNow) Play(Dive(false));
}

Routine MgGetoutofpoolStage::Dive(bool isDown) {
    if (isDown) {
        _airLeft = _oxygenTime;
        ShowAir(0);
    }
    co_await Move(isDown);
    if (isDown) co_return;
    Tween::Fade(_fader, 0, 1).TiedTo(Object());
    CompleteIfWon();
}

Routine MgGetoutofpoolStage::Move(bool isDown) {
    _isUnderwaterNow = isDown;
    PlayIfSet(isDown ? _diveAudio : _goUpAudio);
    const float from = isDown ? Surface : Depth, to = -from, swing = isDown ? -Bob : Bob;
    co_await Tween::MoveLocalY(Object(), from + swing, 0.5f).TiedTo(Object());
    co_await Tween::MoveLocalY(Object(), to - swing, 1.5f).TiedTo(Object());
    co_await Tween::MoveLocalY(Object(), to, 0.5f).TiedTo(Object());
    _goUpButton->SetInteractable(isDown);
}

// ---- pipes

void MgGetoutofpoolStage::OnCircleClick(int circle) {
    if (!_clicks.IsNew(_underwaterCircles[circle].Get()) || !IsActiveStage() || !_isUnderwaterNow) return;
    if (Picked() == -1 || !MayExchange(Picked(), circle)) PlayIfSet(_clkCircleAudio);
    Press(circle);
}

bool MgGetoutofpoolStage::MayExchange(int first, int second) const {
    const int columns = _columnsCounter;
    const int across = std::abs(first % columns - second % columns),
              down = std::abs(first / columns - second / columns);
    return std::max(across, down) == 1;
}

Routine MgGetoutofpoolStage::ShowPicked(int piece, bool isPicked) {
    SetFocusObject(*_underwaterCircles[piece], isPicked);
    co_return;
}

// Two neighbours are joined, or parted if they were. A pipe grows out of the first circle and shrinks into the
// second one.
Routine MgGetoutofpoolStage::Exchange(int first, int second) {
    StartRoutine(ShowPicked(first, false));
    PlayIfSet(_drawLineAudio);
    auto& pipes = _state.Boards[_currentBoard];
    const auto found = std::find_if(pipes.begin(), pipes.end(), [&](const std::vector<int>& pipe) {
        return pipe == std::vector{first, second} || pipe == std::vector{second, first};
    });
    const int index = static_cast<int>(found - pipes.begin());
    const bool isNew = found == pipes.end();
    Strand& pipe = isNew ? AddUnderwaterPipe() : *_generatedUnderwaterPipes[index];
    pipe.Untie();
    const Vec2 from = CirclePlace(first), to = CirclePlace(second);
    const auto stretch = [&pipe, from, to, isNew](Vec2 end) { pipe.Stretch(isNew ? from : to, end); };
    co_await Tween::Range(pipe, from, to, 0.5f, stretch).TiedTo(Object());

    if (isNew) {
        pipes.push_back({first, second});
    } else {
        pipes.erase(pipes.begin() + index);
        _generatedUnderwaterPipes.erase(_generatedUnderwaterPipes.begin() + index);
        World::Get().Destroy(pipe.Object());
    }
    UpdateWon(_currentBoard);
    RaiseStateUpdateEvent();
    ShowAbove(_currentBoard);
}

bool MgGetoutofpoolStage::IsPairCorrect(int board, const std::vector<int>& pipe) const {
    const auto& pairs = _boards[board].Pairs;
    return std::any_of(pairs.begin(), pairs.end(), [&](const Pair& pair) {
        return std::is_permutation(pipe.begin(), pipe.end(), pair.PairIndexes.begin(), pair.PairIndexes.end());
    });
}

void MgGetoutofpoolStage::UpdateWon(int board) {
    const auto& pipes = _state.Boards[board];
    const bool isWon = !pipes.empty() && pipes.size() == _boards[board].Pairs.size() &&
                       std::all_of(pipes.begin(), pipes.end(),
                                   [&](const std::vector<int>& pipe) { return IsPairCorrect(board, pipe); });
    _state.IsBoardWon[board] = isWon;
    _boards[board].ConnectedArrow->SetInteractable(!isWon);
}

Strand& MgGetoutofpoolStage::AddUnderwaterPipe() {
    Strand& pipe = Strand::Of(AddPipe(*_underwaterPipe, *_underwaterGeneratedPipesParents[_currentBoard]));
    pipe.Object().Need<Pictured>().SetSprite(_boards[_currentBoard].UnderwaterPipeSprite);
    _generatedUnderwaterPipes.push_back(pipe);
    return pipe;
}

void MgGetoutofpoolStage::ClearUnderwater() {
    for (const auto& pipe : _generatedUnderwaterPipes)
        if (pipe) World::Get().Destroy(pipe->Object());
    _generatedUnderwaterPipes.clear();
}

void MgGetoutofpoolStage::ShowUnderwater() {
    ClearUnderwater();
    for (int i = 0; i < static_cast<int>(_underwaterGeneratedPipesParents.size()); ++i)
        _underwaterGeneratedPipesParents[i]->SetActive(i == _currentBoard);
    for (const auto& circle : _underwaterCircles)
        LightOf(*circle).Need<Pictured>().SetSprite(_boards[_currentBoard].UnderwaterFocusSprite);
    for (const auto& pipe : _state.Boards[_currentBoard])
        AddUnderwaterPipe().Tie(*_underwaterCircles[pipe[0]], *_underwaterCircles[pipe[1]]);
}

const Ref<SceneObject>& MgGetoutofpoolStage::LookOf(int board, const std::vector<int>& pipe) const {
    const bool isRight = IsPairCorrect(board, pipe);
    const bool isDiagonal = pipe[0] % _columnsCounter != pipe[1] % _columnsCounter &&
                            pipe[0] / _columnsCounter != pipe[1] / _columnsCounter;
    const auto& diagonal = isRight ? _rightDiagonalPipe : _wrongDiagonalPipe;
    return isDiagonal && diagonal ? diagonal : isRight ? _rightPipe : _wrongPipe;
}

// Right pipes and wrong ones look different there. Circles without a pipe aren't seen.
void MgGetoutofpoolStage::ShowAbove(int board) {
    auto& shown = _generatedAbovewaterPipes[board];
    for (const auto& pipe : shown)
        if (pipe) World::Get().Destroy(*pipe);
    shown.clear();

    SceneObject& parent = *_boards[board].BoardTransform;
    const auto count = std::min(std::ssize(parent.Children()), std::ssize(_underwaterCircles));
    const List<SceneObject*> circles(parent.Children().begin(), parent.Children().begin() + count);
    for (SceneObject* circle : circles) circle->SetActive(false);
    for (const auto& pipe : _state.Boards[board]) {
        SceneObject &look = AddPipe(*LookOf(board, pipe), parent), &from = *circles[pipe[0]], &to = *circles[pipe[1]];
        shown.emplace_back(look);
        if (auto* strand = look.Get<Strand>()) {
            strand->Tie(from, to);
        } else {  // it is drawn as it leads straight down, or down to the right
            const int step = std::abs(pipe[1] - pipe[0]);
            look.SetPosition((from.Position() + to.Position()) * 0.5f);
            look.SetLocalAngle(step == 1 || step == _columnsCounter - 1 ? 90 : 0);  // the plan may lean
        }
        for (const int circle : pipe) circles[circle]->SetActive(true);
    }
}

// ---- reset and skip

void MgGetoutofpoolStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    StartRoutine(Hide(!isVisible, std::move(onComplete)));
}

Routine MgGetoutofpoolStage::Hide(bool isHidden, Callback onComplete) {
    const bool comesUp = isHidden && _isUnderwaterNow;
    const Tween fade = Tween::Fade(_fader, isHidden ? 1 : 0, comesUp ? 2.5f : 0.5f).TiedTo(Object());
    if (comesUp) co_await Move(false);
    co_await fade;
    onComplete();
}

Routine MgGetoutofpoolStage::Skip(bool) {
    Tween::Fade(_fader, 0, 1).TiedTo(Object());  // it may have been dark below
    if (_isUnderwaterNow) co_await Move(false);
    ChangeTo(GetSolvedState());
    co_await NextFrame();
    CompleteIfWon();
}

REGISTER_COMPONENT(MgGetoutofpoolStage);
