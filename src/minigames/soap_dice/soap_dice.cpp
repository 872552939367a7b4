#include "minigames/soap_dice/soap_dice.h"

#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "kits/acting.h"
#include "kits/pictures.h"

#include <algorithm>

namespace MG::Chain {

// ---- the board

std::vector<int> DiceBoard::FindChain(const PieceBoard& board) {
    for (int cell = 0; cell < board.Cells.Count(); ++cell) {
        std::vector<int> near = board.Cells.Neighbours(board.Cells.CellAt(cell), Grid::EightWays);
        std::erase_if(near, [&](int other) { return board.Kinds[other] != board.Kinds[cell]; });
        if (board.Kinds[cell] != 0 && near.size() >= 2) return {near.front(), cell, near.back()};
    }
    return {};
}

bool DiceBoard::FillGaps(PieceBoard& board, const std::vector<int>& gaps) {
    const List<int> bag = Bag();
    for (int attempt = 0; attempt < 100; ++attempt) {
        for (const int gap : gaps) board.Kinds[gap] = bag[Random::Get().Range(0, static_cast<int>(bag.size()))];
        if (HasMove(board)) return true;
    }
    return false;
}

// ---- who has never played it is shown a chain, again and again

void DiceBoard::ShowHow(bool isNeeded) {
    if (!isNeeded || !_chain.empty())
        StopShowing();
    else if (!_showing.IsRunning())
        _showing = StartRoutine(ShowChain());
}

Routine DiceBoard::ShowChain() {
    co_await Seconds(1.5f);
    _shown = FindChain(_board);
    if (_shown.empty()) co_return;
    for (const int cell : _shown) {
        _on[cell]->SetChosen(true);
        co_await Seconds(0.4f);
    }
    const int last = _shown.back();
    GamePiece& next = Instantiate(*PatternOf(_board.Kinds[last] + 1), &Object());
    _promised = next.Object();
    _promised->SetLocalPosition(PlaceOn(_on[last]->Object(), *_promised).position);
    _promised->SetActive(true);
    co_await Tween::PunchScale(*_promised, {0.3f, 0.3f, 0}, 0.4f).TiedTo(Object());
    co_await Seconds(0.8f);
    HideChain();
    co_await Seconds(2);
}

void DiceBoard::HideChain() {
    for (const int cell : _shown)
        if (_on[cell]) _on[cell]->SetChosen(false);
    _shown.clear();
    if (!_promised) return;
    _promised->SetActive(false);
    World::Get().Destroy(*_promised);
    _promised = nullptr;
}

void DiceBoard::StopShowing() {
    _showing.Stop();
    HideChain();
}

// ---- a move

void DiceBoard::DropChain() {
    StopShowing();
    for (const int cell : _chain)
        if (_on[cell]) _on[cell]->SetChosen(false);
    _chain.clear();
}

void DiceBoard::Add(int cell) {
    _chain.push_back(cell);
    _on[cell]->SetChosen(true);
}

bool DiceBoard::Continues(int cell) const {
    const std::vector<int> near = _board.Cells.Neighbours(_board.Cells.CellAt(_chain.back()), Grid::EightWays);
    return std::ranges::count(near, cell) && !std::ranges::count(_chain, cell) &&
           _board.Kinds[cell] == _board.Kinds[_chain.back()];
}

void DiceBoard::Follow(const std::function<void()>& merge) {
    _finger.Follow(_on, 36, [&](int cell) { Reach(cell, UnansweredPresses::Get().PressedNow().has_value(), merge); });
    if (Input::Get().IsHeld() || !_isLed) return;
    _isLed = false;
    if (_chain.size() >= 3)
        merge();
    else
        DropChain();
}

void DiceBoard::Reach(int cell, bool isPress, const std::function<void()>& merge) {
    if (isPress && _chain.size() >= 3 && cell == _chain.back()) return merge();
    if (!_chain.empty() && Continues(cell)) {
        _isLed |= !isPress;
        Add(cell);
    } else if (isPress) {
        DropChain();
        Add(cell);
    } else if (_chain.size() > 1 && cell == _chain[_chain.size() - 2]) {  // led back
        _on[_chain.back()]->SetChosen(false);
        _chain.pop_back();
    }
}

Routine DiceBoard::Merge() {
    const std::vector<int> chain = _chain;
    const int last = chain.back(), level = _board.Kinds[last];
    DropChain();
    PlayIfSet(_mergeSound);
    Tween way;
    for (const int cell : chain) {
        if (cell != last) _on[cell]->Object().SetAsFirstSibling();
        way = ::Slide(_on[cell]->Object(), PlaceOn(_on[last]->Object(), _on[cell]->Object()), 0.22f)
                  .Ease(Ease::QuadIn)
                  .TiedTo(Object());
    }
    co_await way;
    const Vec3 place = _on[last]->Object().Position();
    for (const int cell : chain) Clear(cell);
    OnMerged(level, static_cast<int>(chain.size()), place);
    if (PatternOf(level + 1)) {
        Put(last, level + 1);
        co_await Tween::PunchScale(_on[last]->Object(), {0.3f, 0.3f, 0}, 0.25f).TiedTo(Object());
    }
    co_await FallAndFill();
}

// ---- what falls, and what follows, in one movement

Tween DiceBoard::Fall(GamePiece& piece, Cell from, Cell to) {
    const int far = std::abs(from.column - to.column) + std::abs(from.row - to.row);
    piece.Object().SetLocalPosition(PlaceOf(from));
    return Tween::MoveLocal(piece.Object(), PlaceOf(to), 0.2f + 0.06f * static_cast<float>(far))
        .Ease(Ease::BackOut, 0.7f)
        .TiedTo(Object());
}

Routine DiceBoard::FallAndFill() {
    const std::vector<::Fall> falls = LetFall(_board, Falls());
    std::vector<int> gaps;
    for (const auto& [from, to] : falls)
        if (!_board.Cells.Contains(from)) gaps.push_back(_board.Cells.IndexOf(to));
    const bool hasMove = FillGaps(_board, gaps);
    std::vector<Tween> ways;
    for (const auto& [from, to] : falls) {
        const int cell = _board.Cells.IndexOf(to);
        if (_board.Cells.Contains(from))
            std::swap(_on[cell], _on[_board.Cells.IndexOf(from)]);
        else
            Put(cell, _board.Kinds[cell]);
        ways.push_back(Fall(*_on[cell], from, to));
    }
    for (const Tween& way : ways) co_await way;
    if (!hasMove) co_await Reshuffle();
}

Routine DiceBoard::SlideIn(std::vector<int> cells) {
    PieceBoard empty = _board;
    std::ranges::fill(empty.Kinds, 0);
    std::vector<Tween> ways;
    for (const auto& [from, to] : LetFall(empty, Falls()))
        if (const int cell = _board.Cells.IndexOf(to); std::ranges::count(cells, cell))
            ways.push_back(Fall(*_on[cell], from, to));
    for (const Tween& way : ways) co_await way;
}

// ---- what is asked for

void MgChainGoalView::SetColor(const Color& color) {
    if (!_imgIcon) return;
    Appear(ObjectWith(*_imgIcon));
    _imgIcon->SetColor(color);
}

void MgChainGoalView::UpdateValue(int count) {
    ShowIfSet(Object(), {}, true);
    Appear(_txtCounter)->SetText(std::to_string(count));
    ShowIfSet(_objEnableOnComplete, nullptr, count == 0);
    for (int i = 0; i < std::ssize(_washed); ++i) {
        Tween::KillAllOf(*_washed[i]);
        _washed[i]->SetLocalPosition({});
        _washed[i]->SetActive(i < std::ssize(_washed) - count);
    }
}

void MgChainGoalView::Take(int count, const Vec3& from) {
    const auto there = [this] {
        return std::ranges::count_if(_washed, [](const auto& die) { return die->IsActive(); });
    };
    const auto before = there();
    UpdateValue(count);
    for (auto i = before; i < there(); ++i) {
        _washed[i]->SetPosition(from);
        Tween::JumpLocal(_washed[i], {}, 120, 1, 0.6f).Delay(0.1f * static_cast<float>(i - before)).TiedTo(Object());
    }
}

// ---- the stage

void MgChainStageController::Init() {
    _gameManager->Init();
    _gameManager->OnMerged.Add(this, &MgChainStageController::OnMerged);
}

State MgChainStageController::GetSolvedState() const {
    State state = _state;
    for (std::size_t i = 0; i < _diceGoals.size(); ++i) state.MergedCount[i] = _diceGoals[i].Count;
    return state;
}

bool MgChainStageController::IsValid(const State& state) const {
    return std::ranges::all_of(state.MergedCount, [](int count) { return count >= 0; });
}

void MgChainStageController::UpdateState(const State& state) {
    _state = state;
    ShowGoals();
    for (const DiceGoal& goal : _diceGoals)
        if (_gameTileTemplate) goal.View->SetColor(_gameTileTemplate->ColorOf(goal.Level));
    _gameManager->DropChain();
    _gameManager->LoadBoard(_gameManager->GetStart());
}

void MgChainStageController::ShowGoals() {
    for (std::size_t i = 0; i < _diceGoals.size(); ++i) _diceGoals[i].View->UpdateValue(Missing(i));
}

int MgChainStageController::Missing(std::size_t goal) const {
    return std::max(_diceGoals[goal].Count - _state.MergedCount[goal], 0);
}

bool MgChainStageController::CheckWin() {
    for (std::size_t i = 0; i < _diceGoals.size(); ++i)
        if (_state.MergedCount[i] < _diceGoals[i].Count) return false;
    return true;
}

bool MgChainStageController::HasAnyMerge() const {
    return std::ranges::any_of(_state.MergedCount, [](int count) { return count > 0; });
}

// ---- from begin to end

void MgChainStageController::BeginStage(Callback onComplete) {
    const auto begin = [this, onComplete] { StageShell::BeginStage(onComplete); };
    if (HasAnyMerge())
        begin();
    else
        _dialogue.Run(_startDialogueSequence, begin);
}

Routine MgChainStageController::Run() {
    for (;; co_await NextFrame())
        if (IsActiveStage()) {
            _gameManager->ShowHow(!HasAnyMerge() && !_hasPlayed && !Input::Get().IsHeld());
            _gameManager->Follow([this] {
                _hasPlayed = true;
                Play(_gameManager->Merge());
            });
        }
}

void MgChainStageController::OnMerged(int level, int count, Vec3 place) {
    const auto goal = std::ranges::find(_diceGoals, level, &DiceGoal::Level);
    if (goal == _diceGoals.end()) return;
    const std::size_t index = goal - _diceGoals.begin();
    _state.MergedCount[index] += count;
    RaiseStateUpdateEvent();
    Tween::PunchScale(goal->View->Object(), {0.15f, 0.15f, 0}, 0.4f).TiedTo(Object());
    goal->View->Take(Missing(index), place);
}

// Only the numbers change, the dice stay as they lie.
Routine MgChainStageController::Skip(bool /*isChained*/) {
    _gameManager->DropChain();
    _state = GetSolvedState();
    RaiseStateUpdateEvent();
    ShowGoals();
    co_await NextFrame();
    CompleteIfWon();
}

void MgChainStageController::EndStage(Callback onComplete) {
    StageShell::EndStage([this, onComplete = std::move(onComplete)] {
        if (_state.IsEndDialogueCompleted)
            onComplete();
        else
            _dialogue.Run(_endDialogueSequence, onComplete);
    });
}

void MgChainStageController::OnDisabled() {
    StageShell::OnDisabled();
    _dialogue.Kill();
}

}  // namespace MG::Chain

REGISTER_COMPONENT(MG::Chain::DiceBoard);
REGISTER_COMPONENT(MG::Chain::GameTileTemplate);
REGISTER_COMPONENT(MG::Chain::MgChainGoalView);
REGISTER_COMPONENT(MG::Chain::MgChainStageController);
