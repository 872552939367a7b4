#include "minigames/frog/frog.h"

#include "core/own_size.h"
#include "engine/animation/animator.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/places.h"
#include "kits/sounds.h"

#include <cstdlib>

// ---- the pond

void MmgToadonleavesTile::SetActive(bool isActive, float seconds) {
    if (!_onActiveImage) return;
    Tween::Fade(_onActiveImage, isActive ? 1 : 0, seconds);
    _onActiveImage->SetBlocksRaycasts(isActive);
}

void MmgToadonleavesBoard::Draw() {
    if (_tiles.empty()) return PatternTable::Draw();
    for (const auto& tile : _tiles) TakeTile({tile->X, tile->Y}, SignOf(tile->Object()), tile->Object());
}

char MmgToadonleavesBoard::SignOf(const SceneObject& leaf) const {
    const int type = leaf.Get<MmgToadonleavesTile>()->Type;
    return type == 1 ? 'E' : type == 2 ? 'B' : 'o';
}

void MmgToadonleavesBoard::Generate() {
    for (SceneObject* leaf : LayOut()) {
        _leaves.emplace_back(leaf ? leaf->Get<MmgToadonleavesTile>() : nullptr);
        if (!leaf) continue;
        const Cell cell = Size().CellAt(static_cast<int>(_leaves.size()) - 1);
        _leaves.back()->X = cell.column;
        _leaves.back()->Y = cell.row;
    }
}

// ---- the state

void MmgToadonleavesStage::Init() {
    _board->Generate();
    for (const auto& tile : _board->Tiles())
        if (tile) {
            tile->OnClick.Add(this, &MmgToadonleavesStage::OnClickTile);
            LieAbove(_character->Object(), tile->Object());
        }
}

MmgToadonleavesState MmgToadonleavesStage::GetDefaultState() {
    const Grid& size = _board->Size();
    State state{{}, List<List<int>>(size.columns, List<int>(size.rows, _emptyValue)), {}};
    for (int i = 0; i < size.Count(); ++i) {
        const Cell cell = size.CellAt(i);
        if (!TileAt(cell)) continue;
        const char sign = _board->At(cell);
        const TileType type = sign == 'E' ? TileType::End : sign == 'B' ? TileType::Begin : TileType::Default;
        state.Map[cell.column][cell.row] = static_cast<int>(type);
    }
    const Cell begin = _board->Find('B');
    state.Position = {begin.column, begin.row};
    return state;
}

bool MmgToadonleavesStage::IsValid(const State& state) const {
    const Cell frog{state.Position[0], state.Position[1]};
    return _board->Size().Contains(frog) && TileAt(frog);
}

void MmgToadonleavesStage::UpdateState(const State&) {
    Appear(_board);
    for (const auto& tile : _board->Tiles()) {
        if (!tile) continue;
        const Cell cell{tile->X, tile->Y};
        tile->Object().SetActive(IsAfloat(cell) || cell == Position());
        tile->Object().SetLocalScale(OwnSize(tile->Object()));
    }
    Appear(_character);
    Appear(_characterAnimator);
    _character->Object().SetLocalPosition(_board->PlaceOf(Position(), _character->Object()));
    _character->Object().SetLocalAngle(AuthoredAngle(_character->Object()));
    _character->Object().SetLocalScale(OwnSize(_character->Object()));
    RefreshTargets(0.2f);
}

bool MmgToadonleavesStage::CheckWin() {
    if (Position() != _board->Find('E')) return false;
    for (const auto& column : _state.Map)
        if (IndexOf(column, static_cast<int>(TileType::Default)) != -1) return false;
    return true;
}

// ---- play

std::vector<int> MmgToadonleavesStage::FindTargets() const {
    std::vector<int> places;
    for (int i = 0; i < _board->Size().Count(); ++i) {
        const Cell cell = _board->Size().CellAt(i);
        const int columns = std::abs(cell.column - Position().column), rows = std::abs(cell.row - Position().row);
        if (IsAfloat(cell) && (columns == 0) != (rows == 0) && columns + rows <= 2) places.push_back(i);
    }
    return places;
}

void MmgToadonleavesStage::ShowTargets(const std::vector<int>& places, float seconds) {
    for (int i = 0; i < _board->Size().Count(); ++i)
        if (MmgToadonleavesTile* tile = _board->Tiles()[i].Get()) tile->SetActive(IndexOf(places, i) != -1, seconds);
}

void MmgToadonleavesStage::OnClickTile(MmgToadonleavesTile& tile) { Press(_board->Size().IndexOf({tile.X, tile.Y})); }

Routine MmgToadonleavesStage::GoTo(int place) {
    PlayIfSet(_clickAudio);
    const Cell from = Position(), onto = _board->Size().CellAt(place);
    co_await AnimateMove(onto);

    TileAt(from)->Object().SetActive(false);
    _state.Map[from.column][from.row] = _emptyValue;
    _state.Position = {onto.column, onto.row};
}

// It turns to where it looks, and leaps while its leaf goes down.
Routine MmgToadonleavesStage::AnimateMove(Cell onto) {
    const Cell from = Position();
    SceneObject& frog = _character->Object();
    const float angle = onto.row > from.row         ? 180.0f
                        : onto.row < from.row       ? 0.0f
                        : onto.column > from.column ? -90.0f
                        : onto.column < from.column ? 90.0f
                                                    : 0.0f;
    co_await Tween::TurnLocal(frog, angle, 0.3f).TiedTo(Object());
    const float seconds = BeginLeap();
    const Vec3 size = OwnSize(frog);
    Sequence()
        .Append(Tween::Scale(frog, size * 1.35f, seconds / 2).Ease(Ease::QuadOut))
        .Append(Tween::Scale(frog, size, seconds / 2).Ease(Ease::QuadIn))
        .TiedTo(Object());
    Tween::Scale(TileAt(from)->Object(), 0, seconds).TiedTo(Object());
    co_await Tween::MoveLocal(frog, _board->PlaceOf(onto, frog), seconds).TiedTo(Object());
}

float MmgToadonleavesStage::BeginLeap() const {
    if (!_characterAnimator) return _animTime;
    const Asset<AnimationClip> clip = _characterAnimator->FindClip(_moveAnimation);
    if (!clip) {
        Report::Warning("Animation clip " + _moveAnimation + " not found!");
        return _animTime;
    }
    _characterAnimator->Play(_moveAnimation);
    return clip->length;
}

void MmgToadonleavesStage::Lose() {
    PlayIfSet(_failAudio);
    OnStageFailed();
}

// Everything grows and shrinks together.
void MmgToadonleavesStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    Sequence all;
    const auto scale = [&](SceneObject& object) {
        all.Join(Tween::Scale(object, isVisible ? OwnSize(object) : Vec3(), isVisible ? 1 : 0.4f)
                     .Ease(isVisible ? Ease::ElasticOut : Ease::QuadOut));
    };
    scale(_character->Object());
    for (const auto& tile : _board->Tiles())
        if (tile) {
            if (isVisible) tile->Object().SetLocalScale({0, 0, 1});
            scale(tile->Object());
        }
    if (isVisible) _character->Object().SetLocalScale({0, 0, 1});
    all.TiedTo(Object()).OnComplete(std::move(onComplete));
}

// All other leaves sink with the one that it leaves.
Routine MmgToadonleavesStage::Skip(bool /*isChained*/) {
    const Cell end = _board->Find('E');
    ShowTargets({}, 0.2f);
    for (const auto& tile : _board->Tiles())
        if (tile && tile != TileAt(end)) Tween::Scale(tile->Object(), 0, 0.6f).TiedTo(Object());
    if (Position() != end) co_await AnimateMove(end);
    for (auto& column : _state.Map) std::fill(column.begin(), column.end(), _emptyValue);
    _state.Position = {end.column, end.row};
    RaiseStateUpdateEvent();
    CompleteIfWon();
}

REGISTER_COMPONENT(MmgToadonleavesTile);
REGISTER_COMPONENT(MmgToadonleavesBoard);
REGISTER_COMPONENT(MmgToadonleavesStage);
