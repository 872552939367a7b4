#include "minigames/dust_bunny/dust_bunny.h"

#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/acting.h"
#include "kits/needed.h"
#include "kits/pictures.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <algorithm>
#include <numeric>

namespace MG::MgChest {

// ---- cells

void CellController::SetOpen(bool isOpen, float seconds) {
    OpenPlace::SetOpen(isOpen, seconds);
    const auto pictures = PicturesIn(Object(), Search::WithInactive);
    if (pictures.size() < 2) return;
    CanvasGroup& highlight = LookOfMark(ObjectWith(*pictures[1]));
    highlight.SetBlocksRaycasts(false);
    ShowIfSet({}, highlight, isOpen, seconds);
}

bool MovePointController::Touches(const SceneObject& cell) const {
    const auto *area = Object().Get<Collider2D>(), *other = cell.Get<Collider2D>();
    return area && (other ? area->Touches(*other) : area->Contains(cell.Position()));
}

// ---- what turns

void HammerController::Init() {
    Appear(Object());
    _startAngle = Appear(bladesGO)->LocalAngle() - 90 * static_cast<float>(_startSide);
}

// As they follow each other the way it turns, from the corner before its first side.
void HammerController::TakeRing(const Grid& grid, const CellList& all) {
    constexpr std::array<Cell, 8> Ring = {{{-1, -1}, {0, -1}, {1, -1}, {1, 0}, {1, 1}, {0, 1}, {-1, 1}, {-1, 0}}};
    for (int i = 0; i < 8; ++i) {
        const int step = IsClockWise ? i : 10 - i;
        const int cell = grid.IndexOf(At() + Ring[(2 * _startSide + step) % 8]);
        cells.push_back(cell == -1 ? Ref<SceneObject>() : all[cell]);
    }
}

bool HammerController::IsSweeping(const SceneObject& cell, int turns) const {
    for (int i = 0; i < 3 && !cells.empty(); ++i)
        if (cells[(2 * turns + i) % cells.size()].Get() == &cell) return true;
    return false;
}

float HammerController::AngleAfter(int turns) const {
    return _startAngle + (IsClockWise ? -90.0f : 90.0f) * static_cast<float>(turns % 4);
}

void HammerController::RotateHammer(int turns, float seconds) {
    Tween::TurnLocal(bladesGO, AngleAfter(turns), seconds).TiedTo(Object());
    if (_next) _next->SetLocalAngle(AngleAfter(turns + 1));
}

// ---- the state

void MgChestStage::Init() {
    if (canvasGroup) _canvasGroup = canvasGroup;
    _home = player->LocalPosition();
    CanvasGroup::Of(*player).SetBlocksRaycasts(false);  // its areas lie over the cells
    if (_board) TakeDrawnBoard();
    for (const auto& cell : Needed(cells)) _places.emplace_back(cell ? &OpenPlace::Of(*cell) : nullptr);
    for (const auto& hammer : hammers) hammer->Init();
    _start = _board ? _board->Size().IndexOf(_board->Find('S')) : FindStart();
    _presses = TellNumbers<OpenPlace, PointerEventsHandler>(_places, &PointerEventsHandler::OnMouseClick,
                                                            [this](int cell) { Press(cell); });
}

void MgChestStage::TakeDrawnBoard() {
    const Grid& grid = _board->Size();
    for (SceneObject* cell : _board->LayOut()) cells.emplace_back(cell);
    if (const int end = grid.IndexOf(_board->Find('F')); end != -1) finalCell = cells[end];
    for (const auto& hammer : hammers) {
        hammer->Object().SetLocalPosition(_board->PlaceOf(hammer->At(), hammer->Object()));
        hammer->TakeRing(grid, cells);
    }
}

int MgChestStage::FindStart() const {
    for (int i = 0; i < std::ssize(cells); ++i)
        if ((Vec2(PlaceOn(*cells[i], *player).position) - Vec2(_home)).Length() < 1) return i;
    return -1;
}

State MgChestStage::GetSolvedState() const {
    State state = _state;
    state.CurrentCell = IndexOf(cells, &*finalCell);
    return state;
}

bool MgChestStage::IsValid(const State& state) const {
    const int cell = state.CurrentCell;
    return (cell == _start || (cell >= 0 && cell < std::ssize(cells) && cells[cell])) && state.Turns >= 0;
}

void MgChestStage::UpdateState(const State&) {
    _isKilled = false;
    Appear(_board);
    Tween::Fade(CanvasGroup::Of(*player), 1, 0);
    if (const auto* token = player->Get<PlayerController>(); token && token->KilledImage())
        ShowIfSet({}, LookOfMark(*token->KilledImage()), false);
    player->SetLocalPosition(PlaceOfPlayer());
    for (auto* area : player->GetAllInChildren<MovePointController>(Search::WithInactive)) Appear(area->Object());
    for (const auto& hammer : hammers) hammer->RotateHammer(_state.Turns, 0);
    RefreshTargets(0);
}

void MgChestStage::BeginStage(Callback onComplete) {
    TargetStage::BeginStage(std::move(onComplete));
    Tween::Fade(Board(), 1, 0.5f).TiedTo(Object());
}

Routine MgChestStage::Farewell() {
    if (canvasGroup) co_await Tween::Fade(canvasGroup, 0, 1).TiedTo(Object());
}

Vec3 MgChestStage::PlaceOfPlayer() const {
    if (_state.CurrentCell == -1) return _home;
    const Vec2 place = PlaceOn(*cells[_state.CurrentCell], *player).position;
    return {place.x, place.y, _home.z};
}

// ---- a step

// The colliders of its areas are switched on after the stage.
Routine MgChestStage::Run() {
    co_await NextFrame();
    RefreshTargets(0);
}

// Cells without a picture of the interface are shut by their colliders, and can't be touched then.
std::vector<int> MgChestStage::FindTargets() const {
    if (_isKilled) return {};
    for (const auto& cell : cells)
        if (auto* collider = cell ? cell->Get<Collider2D>() : nullptr) collider->SetEnabled(true);
    const auto areas = player->GetAllInChildren<MovePointController>();
    std::vector<int> open = areas.empty() && _board
                                ? _board->Size().Neighbours(_board->Size().CellAt(_state.CurrentCell), Grid::FourWays)
                                : InOrder(cells.size());
    std::erase_if(open, [&](int cell) {
        const auto touches = [&](const auto* area) { return area->Touches(*cells[cell]); };
        return !cells[cell] || cell == _state.CurrentCell || (!areas.empty() && std::ranges::none_of(areas, touches));
    });
    return open;
}

void MgChestStage::ShowTargets(const std::vector<int>& open, float seconds) {
    for (int i = 0; i < std::ssize(_places); ++i)
        if (_places[i]) _places[i]->SetOpen(IndexOf(open, i) != -1, seconds);
}

Routine MgChestStage::GoTo(int cell) {
    constexpr float StepTime = 0.25f;
    const State before = _state;
    _state = {{}, cell, TurnsAfter(_state.Turns)};
    PlayIfSet(_stepSound);
    ShowTargets({}, 0.1f);
    for (const auto& hammer : hammers) hammer->RotateHammer(_state.Turns, StepTime);
    co_await Tween::JumpLocal(*player, PlaceOfPlayer(), 18, 1, StepTime).TiedTo(Object());
    _isKilled = IsSwept(cell);
    if (!_isKilled) co_return;
    _state = before;
    co_await KillPlayer();
}

// Where several reach a cell, the last one decides.
bool MgChestStage::IsSwept(int cell) const {
    bool isSwept = false;
    for (const auto& hammer : hammers)
        if (hammer->Reaches(*cells[cell])) isSwept = hammer->IsSweeping(*cells[cell], _state.Turns);
    return isSwept;
}

// The count begins again with a round of all hammers.
int MgChestStage::TurnsAfter(int turns) const {
    int round = 4;
    for (const auto& hammer : hammers) round = std::lcm(round, hammer->Round());
    return (turns + 1) % round;
}

// What shows it may be the token's own, and is gone with it, or lie beside it.
Routine MgChestStage::KillPlayer() {
    PlayIfSet(_killedSound);
    const auto* token = player->Get<PlayerController>();
    SceneObject* killed = token ? token->KilledImage() : nullptr;
    const bool isOwn = killed && killed->IsWithin(*player);
    const Ref<CanvasGroup> image = killed ? &LookOfMark(*killed) : nullptr;
    if (killed && !isOwn) killed->SetPosition(player->Position());
    ShowIfSet({}, image, true, 0.1f);
    if (!isOwn) Tween::Fade(CanvasGroup::Of(*player), 0, 0.1f);
    co_await Seconds(0.5f);
    ShowIfSet({}, isOwn ? CanvasGroup::Of(*player) : image, false, 0.5f);
    co_await Seconds(0.5f);
}

}  // namespace MG::MgChest

REGISTER_COMPONENT(MG::MgChest::CellController);
REGISTER_COMPONENT(MG::MgChest::HammerController);
REGISTER_COMPONENT(MG::MgChest::PlayerController);
REGISTER_COMPONENT(MG::MgChest::MovePointController);
REGISTER_COMPONENT(MG::MgChest::MgChestStage);
