#include "minigames/twin_divers/twin_divers.h"

#include "engine/animation/pictured.h"
#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/close_up.h"

#include <algorithm>

// ---- the board

void MgReleaseRow::Init(MgReleaseButtonPack& buttons, Vec3 firstCell, float scaler) {
    _setButtonPack = buttons;
    _firstCell = firstCell;
    _scaler = scaler;
}

Tween MgReleaseRow::SlideTo(int column, float seconds) {
    Tween last;
    if (_blocks.empty()) return last;
    const int way = column - _blocks.front()->X;
    for (const auto& block : _blocks) {
        block->X += way;
        last = Tween::MoveLocal(block->Object(), PlaceOf(static_cast<float>(block->X)), seconds).TiedTo(Object());
    }
    if (_rope) {
        const int first = _blocks.front()->X, end = _blocks.back()->X;
        Appear(_rope)->SetWidth(_scaler * static_cast<float>(end - first));
        Tween::MoveLocal(_rope->Object(), PlaceOf(static_cast<float>(first + end) / 2), seconds).TiedTo(Object());
    }
    return last;
}

template <class T>
static T& Copy(const Ref<T>& pattern, SceneObject& parent, int number, const Vec3& place) {
    T& copy = Instantiate(*pattern, &parent);
    copy.Object().SetName(pattern->Object().Name() + "_" + std::to_string(number + 1));
    copy.Object().SetPosition(place);
    copy.Object().SetActive(true);
    return copy;
}

// Cells that nobody has drawn are free.
void MgReleaseBoard::FillBoard() {
    CustomCellDrawing.resize(_columns);
    for (std::vector<bool>& column : CustomCellDrawing) column.resize(_rows);
    _initialBoardState = CustomCellDrawing;
    const Affine world = AuthoredWorld(Object());
    const Affine board = Affine::FromPlace(world.InversePoint(_pivot->Position()), Object().Angle(), {1, 1});
    const auto placeOf = [&](Vec2 cell) { return world.Point(board.Point(cell)); };
    for (int i = 0; i < _rows; ++i) {
        const float y = -_scaler * static_cast<float>(i);
        const Vec2 middle = placeOf({-board.origin.x, y});
        MgReleaseRow& row = Copy(_setRowPrefab, Object(), i, middle);
        const auto& buttons = i % 2 && _otherButtonPackPrefab ? _otherButtonPackPrefab : _setButtonPackPrefab;
        row.Init(Copy(buttons, *Appear(_buttonCanvas), i, middle), row.Object().ToWorld().InversePoint(placeOf({0, y})),
                 _scaler * world.right.Length() / row.Object().Scale().x);
        for (const int column : BlocksIn(CustomCellDrawing, i)) {
            MgReleaseBlock& block =
                Copy(_setBlockPrefab, row.Object(), column, placeOf({_scaler * static_cast<float>(column), y}));
            block.X = column;
            if (!_blockSprites.empty()) block.Object().Need<Pictured>().SetSprite(_blockSprites[i]);
            row.Add(block);
        }
        _blockRows.push_back(row);
    }
    PutAway(_setRowPrefab);
    PutAway(_setBlockPrefab);
    PutAway(_setButtonPackPrefab);
    PutAway(_otherButtonPackPrefab);
}

std::vector<int> MgReleaseBoard::BlocksIn(const MgReleaseCells& cells, int row) const {
    std::vector<int> columns;
    for (int column = 0; column < _columns; ++column)
        if (cells[column][row]) columns.push_back(column);
    return columns;
}

// A row without blocks is like a full one: nothing of it can be slid.
int MgReleaseBoard::FreeCells(int row, int way) const {
    const std::vector<int> blocks = BlocksIn(CustomCellDrawing, row);
    if (blocks.empty()) return 0;
    return way < 0 ? blocks.front() : _columns - 1 - blocks.back();
}

MgReleaseCells MgReleaseBoard::Slid(MgReleaseCells cells, int row, int way) const {
    const std::vector<int> blocks = BlocksIn(cells, row);
    for (const int column : blocks) cells[column][row] = false;
    for (const int column : blocks)
        if (way >= -column && way < _columns - column) cells[column + way][row] = true;
    return cells;
}

bool MgReleaseBoard::CanBecome(const MgReleaseCells& cells) const {
    for (int row = 0; row < _rows; ++row) {
        std::vector<int> now = BlocksIn(cells, row);
        const std::vector<int> first = BlocksIn(_initialBoardState, row);
        if (now.size() != first.size()) return false;
        for (std::size_t i = 0; i < now.size(); ++i)
            if (now[i] - now[0] != first[i] - first[0]) return false;
    }
    return true;
}

Tween MgReleaseBoard::Show(const MgReleaseCells& cells, float seconds) const {
    Tween last;
    for (int row = 0; row < _rows; ++row)
        if (const std::vector<int> blocks = BlocksIn(cells, row); !blocks.empty())
            last = _blockRows[row]->SlideTo(blocks.front(), seconds);
    return last;
}

// ---- those who fall

bool MgReleaseAxe::CellBusy() const { return y + 1 >= _setBoard->Rows() || _setBoard->IsBusy(x, y + 1); }

Vec3 MgReleaseAxe::PlaceAt(int level) const {
    const float cell = _setBoard->Scaler() * AuthoredWorld(Object()).up.Length() / Object().Parent()->Scale().y;
    return _initialPosition + Vec3{0, -cell * static_cast<float>(level + 1)};
}

Tween MgReleaseAxe::MoveTo(int level, float seconds) const {
    return Tween::MoveLocal(Object(), PlaceAt(level), seconds).TiedTo(Object());
}

// In the last row they have gone on into the water.
void MgReleaseAxe::Hang(int level) {
    y = level;
    _falls = 0;
    Tween::KillAllOf(Object());
    Appear(Object());
    Object().SetLocalPosition(PlaceAt(level == _setBoard->Rows() - 1 ? level + 1 : level));
}

Routine MgReleaseAxe::MoveDown() {
    while (!CellBusy()) ++y;
    ++_falls;
    co_await MoveTo(y, 1).Ease(Ease::BounceOut);
    if (_falls == 0) co_return;  // it was hung up again
    --_falls;
    _setStage->CheckAxes();
}

// ---- the state

void MgReleaseFirstStage::Init() {
    _setBoard->FillBoard();
    for (const auto& axe : _setAxes) axe->Init();
    for (int row = 0; row <= Last(); ++row) {
        const MgReleaseButtonPack& buttons = _setBoard->BlockRows()[row]->SetButtonPack();
        _presses.push_back(buttons.LeftButton().OnClick.Listen([this, row] { MoveRow(row, -1); }));
        _presses.push_back(buttons.RightButton().OnClick.Listen([this, row] { MoveRow(row, 1); }));
    }
}

bool MgReleaseFirstStage::IsValid(const State& state) const {
    const State renewed = Renewed(state);
    return _setBoard->CanBecome(renewed.boardState) && renewed.axeY >= -1 && renewed.axeY <= Last();
}

// As it is saved today.
MgReleaseState MgReleaseFirstStage::Renewed(const State& state) const {
    if (state.Rows.empty()) return state;
    State renewed{.boardState = _setBoard->InitialBoardState(), .axeY = state.AxeY};
    for (int row = 0; row < std::min(Last() + 1, static_cast<int>(state.Rows.size())); ++row)
        renewed.boardState = _setBoard->Slid(renewed.boardState, row, state.Rows[row]);
    return renewed;
}

void MgReleaseFirstStage::UpdateState(const State& state) {
    _isSliding = false;
    _wishes.Clear();
    _state = Renewed(state);
    Appear(_setBoard)->CustomCellDrawing = _state.boardState;
    _setBoard->Show(_state.boardState, 0);
    for (const auto& axe : _setAxes) axe->Hang(_state.axeY);
}

void MgReleaseFirstStage::Save(int level) {
    _state.boardState = _setBoard->CustomCellDrawing;
    _state.axeY = level;
    RaiseStateUpdateEvent();
}

// ---- play

// What is pressed during a slide comes after it.
void MgReleaseFirstStage::MoveRow(int row, int way) {
    if (!IsUnderWay()) return;
    _wishes.Add([this, row, way] { return Slide(row, way); });
    if (!_isSliding) PlayOpen(SlideAll());
}

Routine MgReleaseFirstStage::SlideAll() {
    _isSliding = true;
    co_await _wishes.Follow([this] { return CheckWin(); });
    _isSliding = false;
}

// Rows that somebody has passed are locked. Others can be slid while they fall.
Routine MgReleaseFirstStage::Slide(int row, int way) {
    const bool isPassed = std::ranges::any_of(_setAxes, [row](const auto& axe) { return axe->Y() >= row; });
    const int cells = isPassed ? 0 : _setBoard->FreeCells(row, way);
    if (cells == 0) co_return;
    PlayIfSet(way < 0 ? _leftButton : _rightButton);
    _setBoard->CustomCellDrawing = _setBoard->Slid(_setBoard->CustomCellDrawing, row, way * cells);
    co_await _setBoard->Show(_setBoard->CustomCellDrawing, 1);
    bool falls = false;
    for (const auto& axe : _setAxes) {
        if (axe->CellBusy()) continue;
        falls = true;
        PlayOpen(axe->MoveDown());
    }
    if (falls) PlayIfSet(_axeFall);
    if (std::ranges::none_of(_setAxes, [](const auto& axe) { return axe->IsFalling(); })) Save(_state.axeY);
}

void MgReleaseFirstStage::CheckAxes() {
    const int level = _setAxes.front()->Y();
    if (std::ranges::any_of(_setAxes, [level](const auto& axe) { return axe->Y() != level; })) {
        PlayIfSet(_apart);
        return OnStageFailed();
    }
    if (std::ranges::none_of(_setAxes, [](const auto& axe) { return axe->IsFalling(); })) Save(level);
}

Routine MgReleaseFirstStage::Farewell() {
    Tween last;
    for (const auto& axe : _setAxes) last = axe->MoveTo(Last() + 1, 1);
    co_await last;
    PlayIfSet(_splash);
}

// ---- reset and skip

Routine MgReleaseFirstStage::Travel(State state) {
    for (const auto& axe : _setAxes) axe->MoveTo(state.axeY, 1);
    _setBoard->Show(state.boardState, 1);
    co_await Seconds(1);
}

// They fall through whatever is in their way.
Routine MgReleaseFirstStage::Skip(bool /*isChained*/) {
    Save(Last());
    co_await Travel(_state);
    PlayIfSet(_axeFall);
    CompleteIfWon();
}

REGISTER_COMPONENT(MgReleaseBlock);
REGISTER_COMPONENT(MgReleaseButtonPack);
REGISTER_COMPONENT(MgReleaseRow);
REGISTER_COMPONENT(MgReleaseBoard);
REGISTER_COMPONENT(MgReleaseAxe);
REGISTER_COMPONENT(MgReleaseFirstStage);
