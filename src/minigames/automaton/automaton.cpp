#include "minigames/automaton/automaton.h"

#include "engine/animation/pictured.h"
#include "engine/base/random.h"
#include "engine/content/instantiate.h"
#include "engine/input/input_lock.h"
#include "engine/objects/world.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

namespace MG::Battlewithtrickster {

// ---- a cell

void BoardCell::Make(const std::array<Ref<SceneObject>, 6>& patterns) {
    // The player's piece is pressed anywhere in its cell, however small it looks.
    SceneObject& piece = World::Get().Create("piece", &Object());
    auto& area = piece.AddComponent<BoxCollider2D>();
    area.SetTrigger(true);
    area.SetSize(SizeOf(Object()));
    CanvasGroup::Of(piece);
    _playerIcon = piece.AddComponent<PointerEventsHandler>();

    std::array<Ref<SceneObject>, 6> icons;
    for (std::size_t i = 0; i < patterns.size(); ++i) {
        SceneObject& icon = Instantiate(*patterns[i], i == 0 ? &piece : &Object());
        icon.SetLocalPosition({});
        icon.SetActive(i < 2);
        TakePresses(icon, false);
        icons[i] = icon;
    }
    _enemyIcon = CanvasGroup::Of(*icons[1]);
    _selectedIcon = icons[2];
    _select1 = icons[3];
    _select2 = icons[4];
    _selectEnemy = icons[5];
}

void BoardCell::SetOpen(bool isOpen, float seconds) {
    OpenPlace::SetOpen(isOpen, seconds);
    if (!isOpen && _selectedIcon)
        for (const auto& way : {_select1, _select2}) ShowIfSet(way, {}, false);
}

void BoardCell::SetSelected(bool isSelected) { ShowIfSet(_selectedIcon, {}, isSelected); }

CanvasGroup& BoardCell::Icon(int side) const {
    return side == Player ? CanvasGroup::Of(_playerIcon->Object()) : *_enemyIcon;
}

void BoardCell::Show(int side, float seconds) {
    for (const Side each : {Player, Computer}) {
        Icon(each).SetBlocksRaycasts(side == each);
        Tween::Fade(Icon(each), side == each ? 1 : 0, seconds);
        if (seconds == 0) Icon(each).Object().SetLocalPosition({});
    }
}

void BoardCell::ShowWay(bool isLeap) {
    ShowIfSet(_select1, {}, !isLeap);
    ShowIfSet(_select2, {}, isLeap);
}

void BoardCell::SetSought(bool isSought) { ShowIfSet(_selectEnemy, {}, isSought); }

void BoardCell::LetArriveFrom(const BoardCell& from, int side, float seconds) {
    CanvasGroup& icon = Icon(side);
    icon.SetAlpha(1);
    icon.Object().SetPosition(from.Icon(side).Object().Position());
    Tween::MoveLocal(icon.Object(), {}, seconds).TiedTo(Object());
}

// ---- the state

void MmgBattlewithtricksterStage::Init() {
    std::vector<Ref<PointerEventsHandler>> pieces;
    SceneObject& first = *_cellRoot;
    const std::array patterns{_playerIcon, _enemyIcon, _selectedIcon, _select1, _select2, _selectEnemy};
    for (int i = 0; i < Board().Count(); ++i) {
        const Cell cell = Board().CellAt(i);
        SceneObject& copy = Instantiate(first, first.Parent());
        copy.SetName("cell_" + std::to_string(cell.column) + "_" + std::to_string(cell.row));
        copy.SetActive(true);  // the pattern may wait switched off
        copy.SetLocalPosition(first.LocalPosition() +
                              Vec3(static_cast<float>(cell.column), -static_cast<float>(cell.row)) * _cellSize);
        auto* own = copy.Get<BoardCell>();
        _cells.emplace_back(own ? *own : copy.AddComponent<BoardCell>());
        if (!own) _cells.back()->Make(patterns);
        pieces.emplace_back(_cells.back()->PlayerIcon());
    }
    first.SetActive(false);
    for (const auto& pattern : patterns)
        if (pattern) pattern->SetActive(false);
    Gather(pieces, _cells);
}

State MmgBattlewithtricksterStage::GetDefaultState() { return {.CellsState = _defaultState}; }

State MmgBattlewithtricksterStage::GetSolvedState() const {
    State state = _state;
    if (!_winState.empty()) {
        state.CellsState = _winState;
        return state;
    }
    for (IntArray& row : state.CellsState) std::fill(row.intArray.begin(), row.intArray.end(), Player);
    return state;
}

bool MmgBattlewithtricksterStage::IsValid(const State& state) const {
    for (const IntArray& row : state.CellsState)
        for (const int cell : row.intArray)
            if (cell < Nobody || cell > Computer) return false;
    return state.MoveState == Player || state.MoveState == Computer;
}

Match MmgBattlewithtricksterStage::GetMatch() const {
    std::vector<int> cells;
    for (const IntArray& row : _state.CellsState) cells.insert(cells.end(), row.intArray.begin(), row.intArray.end());
    return {Board(), std::move(cells)};
}

void MmgBattlewithtricksterStage::ShowState(const State&) {
    const Match match = GetMatch();
    for (int i = 0; i < Board().Count(); ++i) {
        _cells[i]->Show(match.At(i), 0);
        _cells[i]->SetSought(false);
    }
    ShowScore();
}

void MmgBattlewithtricksterStage::ShowScore() {
    const Match match = GetMatch();
    const int player = match.Count(Player), computer = match.Count(Computer);
    Appear(_playerScoreText)->SetText(std::to_string(player));
    Appear(_enemyScoreText)->SetText(std::to_string(computer));
    if (!_face) return;
    const Mood mood = Result() == winGame ? Beaten : player > computer ? Worried : player < computer ? Smug : Calm;
    _face->Need<Pictured>().SetSprite(_faces[mood]);
}

// ---- the player's turn

std::vector<int> MmgBattlewithtricksterStage::TargetsOf(int cell) const {
    std::vector<int> targets;
    for (const Step& step : GetMatch().StepsFrom(cell)) targets.push_back(step.to);
    return targets;
}

void MmgBattlewithtricksterStage::ShowPicked(int cell, bool isPicked) {
    FigureStage::ShowPicked(cell, isPicked);
    _cells[cell]->SetSelected(isPicked);
    if (!isPicked) return;
    for (const Step& step : GetMatch().StepsFrom(cell)) _cells[step.to]->ShowWay(step.isLeap);
}

void MmgBattlewithtricksterStage::Carry(int cell, Vec2 pointer) {
    _cells[cell]->Object().SetAsLastSibling();
    FigureStage::Carry(cell, pointer);
}

Routine MmgBattlewithtricksterStage::GoTo(int from, int to) {
    PlayIfSet(_playerSelectCellSound);
    LetGo();
    for (const Step& step : GetMatch().StepsFrom(from))
        if (step.to == to) {
            co_await MakeStep(step);
            break;
        }
    if (Result() == continueGame) co_await MakeEnemyStep();
}

// Shows it, too.
Routine MmgBattlewithtricksterStage::MakeStep(Step step) {
    const Side side = static_cast<Side>(_state.MoveState);
    Match match = GetMatch();
    if (!match.TakenBy(step.to, side).empty())
        PlayIfSet(side == Computer ? _playerItemDestroySound : _enemyItemDestroySound);
    match.Make(step);
    for (int i = 0; i < Board().Count(); ++i) {
        const Cell cell = Board().CellAt(i);
        _state.CellsState[cell.row].intArray[cell.column] = match.At(i);
    }
    _state.MoveState = side == Player ? Computer : Player;
    RaiseStateUpdateEvent();

    _cells[step.to]->LetArriveFrom(*_cells[step.from], side, _animTime);
    _cells[step.from]->Show(match.At(step.from), 0);
    co_await Seconds(_animTime);
    for (int i = 0; i < Board().Count(); ++i) _cells[i]->Show(match.At(i), _animTime);
    ShowScore();
    co_await Seconds(_animTime);
}

// ---- the automaton's turn

// It begins, and it goes on where it was interrupted.
Routine MmgBattlewithtricksterStage::Run() {
    if (_state.MoveState == Computer && Result() == continueGame) Play(TakeTurn());
    co_return;
}

Routine MmgBattlewithtricksterStage::TakeTurn() {
    co_await MakeEnemyStep();
    if (IsLost()) Lose();
}

Routine MmgBattlewithtricksterStage::MakeEnemyStep() {
    const Step best = GetMatch().GetBestStep(Computer);
    co_await AnimEnemySearchStep(best.to);
    PlayIfSet(_enemyMakeStepSounds);
    co_await MakeStep(best);
}

// Its hand hovers over a few cells, to seem clever.
Routine MmgBattlewithtricksterStage::AnimEnemySearchStep(int target) {
    std::vector<int> sought;
    for (const Step& step : GetMatch().Steps(Computer)) sought.push_back(step.to);
    Random::Get().Shuffle(sought);
    sought.resize(std::min<std::size_t>(sought.size(), 4));
    sought.push_back(target);
    for (const int cell : sought) {
        _cells[cell]->SetSought(true);
        PlayIfSet(_enemySearchCellSounds);
        co_await Seconds(cell == target ? 0.4f : 0.2f);
        _cells[cell]->SetSought(false);
    }
}

Routine MmgBattlewithtricksterStage::AlsoReset(bool isVisible) {
    if (!isVisible) co_await OnResetActionSteps.Run();  // by itself, or the same reset would take it back
}

void MmgBattlewithtricksterStage::Lose() { StartRoutine(Gloat()); }

Routine MmgBattlewithtricksterStage::Gloat() {
    const InputLock::Token lock = InputLock::Get().Take(&_faces);
    PlayIfSet(_loseSound);
    if (_face) {
        Tween::PunchAngle(*_face, 12, 1.2f).TiedTo(Object());
        co_await Seconds(1.4f);
    }
    OnStageFailed();
}

}  // namespace MG::Battlewithtrickster

REGISTER_COMPONENT(MG::Battlewithtrickster::BoardCell);
REGISTER_COMPONENT(MG::Battlewithtrickster::MmgBattlewithtricksterStage);
