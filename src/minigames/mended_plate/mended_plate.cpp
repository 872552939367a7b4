#include "minigames/mended_plate/mended_plate.h"

#include "engine/reflection/at_least_one_type.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/around.h"
#include "kits/touching.h"

#include <numeric>
#include <set>

namespace MG::Aliveanddead {

bool MgAliveanddeadTile::TakesHit(Vec2 position) const { return _isFree && IsInShapeOf(Object(), position); }

// ---- the state

void MgAliveanddeadStage::Init() {
    for (const Layer& layer : _layers) {
        _initialTilePlaces.emplace_back();
        for (const auto& tile : layer.Tiles) _initialTilePlaces.back().push_back(PlaceOf(tile->Object()));
    }
}

bool MgAliveanddeadStage::IsValid(const State& state) const {
    if (state.Layers.size() != _layers.size()) return false;
    const int reached = std::gcd(static_cast<int>(_angleStep), 360);  // a step may not divide the circle
    if (state.CenterAngle < 0 || state.CenterAngle >= 360 || state.CenterAngle % reached != 0) return false;
    for (std::size_t i = 0; i < _layers.size(); ++i) {
        const std::vector<int>& locked = state.Layers[i];
        if (std::set(locked.begin(), locked.end()).size() != locked.size()) return false;
        for (const int tile : locked) {
            if (tile < 0 || tile >= Count()) return false;
            const Tile* inner = _layers[i].Tiles[tile]->CorrespondingTileFromPreviousLayer();
            if (i > 0 && (!inner || IndexOf(state.Layers[i - 1], inner->TileIndex()) == -1)) return false;
        }
    }
    return true;
}

bool MgAliveanddeadStage::CheckWin() {
    for (std::size_t i = 0; i < _layers.size(); ++i)
        if (_state.Layers[i].size() != _layers[i].Tiles.size()) return false;
    return true;
}

void MgAliveanddeadStage::UpdateState(const State& state) {
    Appear(_centerObject);
    Appear(_tilesParent);
    for (std::size_t i = 0; i < _layers.size(); ++i)
        for (int j = 0; j < static_cast<int>(_layers[i].Tiles.size()); ++j) {
            const Tile& tile = *Appear(_layers[i].Tiles[j]);
            tile.Object().SetParent(_tilesParent.Get());
            PutOn(tile.Object(), _initialTilePlaces[i][j]);
            if (IndexOf(state.Layers[i], j) == -1) continue;
            _centerObject->SetLocalAngle(static_cast<float>(tile.CenterWinAngle()));
            PutOn(tile.Object(), PlaceInside(tile));
            tile.Object().SetParent(_centerObject.Get());
        }
    _centerObject->SetLocalAngle(static_cast<float>(state.CenterAngle));
    HandleRaycasts();
}

// ---- the rules

// Places are counted clockwise; a locked tile leaves its own one as the centre turns.
int MgAliveanddeadStage::PlaceNow(const Tile& locked) const {
    const int steps = (locked.CenterWinAngle() - _state.CenterAngle) / _angleStep;
    return Around(_layers.front().Tiles, locked.TileIndex() + steps);
}

bool MgAliveanddeadStage::Fits(const Tile& tile) const {
    const Tile* inner = tile.CorrespondingTileFromPreviousLayer();
    return tile.CenterWinAngle() == _state.CenterAngle &&
           (tile.LayerIndex() == 0 || (inner && IsLocked(tile.LayerIndex() - 1, inner->TileIndex())));
}

// As far inwards as its ring slides, but never beyond the middle.
Place MgAliveanddeadStage::PlaceInside(const Tile& tile) const {
    const Place& start = _initialTilePlaces[tile.LayerIndex()][tile.TileIndex()];
    const Vec2 way = Vec2(PlaceOn(*_centerObject, tile.Object()).position) - Vec2(start.position);
    const float far = std::min(_layers[tile.LayerIndex()].DistanceToMove, way.Length());
    return {Vec2(start.position) + way * (far / std::max(way.Length(), 1.0f)), start.angle};
}

// A tile can be pressed when nothing lies before it: neither the one of the inner ring nor what sits on the centre.
void MgAliveanddeadStage::HandleRaycasts() {
    std::vector<std::set<int>> taken(_layers.size());
    for (std::size_t i = 0; i < _layers.size(); ++i)
        for (const int tile : _state.Layers[i])
            for (std::size_t inner = 0; inner <= i; ++inner) taken[inner].insert(PlaceNow(*_layers[i].Tiles[tile]));
    for (int i = 0; i < static_cast<int>(_layers.size()); ++i)
        for (int j = 0; j < static_cast<int>(_layers[i].Tiles.size()); ++j) {
            const bool isFree = !IsLocked(i, j) && (i == 0 || IsLocked(i - 1, j)) && !taken[i].contains(j);
            _layers[i].Tiles[j]->SetFree(isFree);
        }
}

// ---- play

void MgAliveanddeadStage::RotateCenter(int direction) {
    if (IsActiveStage()) Play(Turn(direction));
}

Routine MgAliveanddeadStage::Turn(int direction) {
    _state.CenterAngle = (_state.CenterAngle + direction * _angleStep + 360) % 360;
    RaiseStateUpdateEvent();
    PlayIfSet(_rotateAudio);
    co_await Tween::TurnLocal(*_centerObject, static_cast<float>(_state.CenterAngle), MOVE_DURATION).TiedTo(Object());
    HandleRaycasts();
}

void MgAliveanddeadStage::OnTileClick(MgAliveanddeadTile& tile) {
    if (IsActiveStage()) Play(Slide(tile));
}

Routine MgAliveanddeadStage::Slide(Tile& tile) {
    PlayIfSet(_moveAudio);
    co_await ::Slide(tile.Object(), PlaceInside(tile), MOVE_DURATION);
    if (Fits(tile)) co_return co_await Lock(tile);
    PlayIfSet(_moveBackAudio);
    co_await ::Slide(tile.Object(), _initialTilePlaces[tile.LayerIndex()][tile.TileIndex()], MOVE_DURATION);
}

Routine MgAliveanddeadStage::Lock(Tile& tile) {
    tile.Object().SetParent(_centerObject.Get());
    _state.Layers[tile.LayerIndex()].push_back(tile.TileIndex());
    RaiseStateUpdateEvent();
    HandleRaycasts();
    co_return;
}

// ---- reset and skip

std::optional<Routine> MgAliveanddeadStage::JourneyTo(const State&) { return GoBack(); }

Routine MgAliveanddeadStage::GoBack() {
    constexpr float Seconds = 0.6f;
    for (std::size_t i = 0; i < _layers.size(); ++i)
        for (std::size_t j = 0; j < _layers[i].Tiles.size(); ++j) {
            SceneObject& tile = _layers[i].Tiles[j]->Object();
            tile.SetParent(_tilesParent.Get());
            ::Slide(tile, _initialTilePlaces[i][j], Seconds);
        }
    if (_centerObject->LocalAngle() != 0) PlayIfSet(_rotateAudio);
    co_await Tween::TurnLocal(*_centerObject, 0, Seconds).TiedTo(Object());
}

// The missing ones come in one after another. The plate ends as it is saved.
Routine MgAliveanddeadStage::Skip(bool) {
    for (const Layer& layer : _layers)
        for (const auto& tile : layer.Tiles) {
            if (IsLocked(tile->LayerIndex(), tile->TileIndex())) continue;
            _state.CenterAngle = tile->CenterWinAngle();
            co_await Tween::TurnLocal(*_centerObject, static_cast<float>(_state.CenterAngle), MOVE_DURATION)
                .TiedTo(Object());
            PlayIfSet(_moveAudio);
            co_await ::Slide(tile->Object(), PlaceInside(*tile), MOVE_DURATION);
            co_await Lock(*tile);
        }
    CompleteIfWon();
}

}  // namespace MG::Aliveanddead

REGISTER_COMPONENT(MG::Aliveanddead::MgAliveanddeadTile);
REGISTER_COMPONENT(MG::Aliveanddead::MgAliveanddeadStage);
