#include "minigames/springs/springs.h"

#include "core/own_size.h"
#include "engine/base/random.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "kits/acting.h"
#include "kits/cut_to_length.h"
#include "kits/pictures.h"

namespace MG::Longtimefriendship {

// ---- items and cells

namespace {

void Light(const std::vector<Ref<Tintable>>& lights, bool isLit, float seconds) {
    for (const auto& light : lights) FadeLight(light, isLit, seconds);
}

}  // namespace

void LitByFit::UpdateLights(bool isCorrect, float seconds) {
    Light(_correctLights, isCorrect, seconds);
    Light(_wrongLights, !isCorrect, seconds);
}

void LitByFit::PutLightsOut(float seconds) {
    Light(_correctLights, false, seconds);
    Light(_wrongLights, false, seconds);
}

void MmgLongtimefriendshipItem::SetSelectionLight(bool isLit) { Light(_selectionLights, isLit, LIGHT_ANIMATION_TIME); }

void MmgLongtimefriendshipCell::Init() {
    _defaultLocalPosition = Object().LocalPosition();
    if (springImage) _defaultSpringImageSizeDelta = springImage->SizeDelta();
}

void MmgLongtimefriendshipCell::Sink(float mass, bool useAnim) {
    const float depth = 100 * mass / _spring;
    const Vec3 target = _defaultLocalPosition - Vec3{0, depth, 0};
    const Vec2 spring = _defaultSpringImageSizeDelta - Vec2{0, depth};
    Appear(springImage);
    Tween::KillAllOf(Object());
    if (!useAnim) {
        Object().SetLocalPosition(target);
        if (springImage) springImage->SetSizeDelta(spring);
        return;
    }
    if (springImage) Tween::Resize(springImage, spring, ANIMATION_TIME).TiedTo(Object());
    if (std::abs(Object().LocalPosition().y - target.y) < 1e-5f)
        Bounce(target);
    else
        Tween::MoveLocal(Object(), target, ANIMATION_TIME).TiedTo(Object());
}

// Somebody just as heavy has come.
void MmgLongtimefriendshipCell::Bounce(const Vec3& target) {
    const Vec3 swing{0, static_cast<float>(Random::Get().Range(-10, 10)), 0};
    Sequence()
        .Append(Tween::MoveLocal(Object(), target + swing, ANIMATION_TIME / 4))
        .Append(Tween::MoveLocal(Object(), target - swing, ANIMATION_TIME / 2))
        .Append(Tween::MoveLocal(Object(), target, ANIMATION_TIME / 4))
        .TiedTo(Object());
}

// ---- the state

void MmgLongtimefriendshipStage::Init() {
    Arranging::Init();
    CutToLengthOf(_startState, _winState, _items.size());
    for (const auto& item : _items) item->OnPressed.Add(this, &MmgLongtimefriendshipStage::OnClickItem);
    for (const auto& cell : _cells) cell->Init();
}

bool MmgLongtimefriendshipStage::IsValid(const State& state) const {
    return state.LongtimefriendshipState.size() == _items.size() && _cells.size() == _items.size() &&
           _winState.size() == _items.size() && IsArrangement(state.LongtimefriendshipState);
}

// The cells feel the weight only once the player looks, unless all is done.
void MmgLongtimefriendshipStage::ShowState(const State& state) {
    Arranging::ShowState(state);
    const bool isWon = CheckWin();
    for (int i = 0; i < static_cast<int>(_items.size()); ++i) {
        _items[i]->SetSelectionLight(false);
        if (isWon) {
            _cells[PlaceOf(i)]->Sink(_items[i]->Mass(), false);
            ShowFit(i, 0);
            continue;
        }
        _cells[i]->Sink(0, false);
        _cells[i]->PutLightsOut(0);
        _items[i]->PutLightsOut(0);
    }
}

void MmgLongtimefriendshipStage::Lay(int piece, int place) {
    SceneObject& item = _items[piece]->Object();
    item.SetParent(&_cells[place]->Object(), Keep::LocalPlace);
    item.SetLocalPosition({});
    item.SetLocalScale(OwnSize(item));
}

Routine MmgLongtimefriendshipStage::Run() {
    const InputLock::Token lock = InputLock::Get().Take(this);
    co_await Settle(InOrder(_items.size()));
}

// The lights tell what fits only once the cells have come to rest.
Routine MmgLongtimefriendshipStage::Settle(std::vector<int> pieces) {
    for (const int piece : pieces) _cells[PlaceOf(piece)]->Sink(_items[piece]->Mass(), true);
    co_await Seconds(MmgLongtimefriendshipCell::ANIMATION_TIME);
    for (const int piece : pieces) ShowFit(piece, LitByFit::CORRECT_WRONG_ANIMATION_TIME);
}

void MmgLongtimefriendshipStage::ShowFit(int piece, float seconds) {
    _cells[PlaceOf(piece)]->UpdateLights(IsRight(piece), seconds);
    _items[piece]->UpdateLights(IsRight(piece), seconds);
}

// ---- play

Routine MmgLongtimefriendshipStage::ShowPicked(int piece, bool isPicked) {
    (isPicked ? _selectSound : _deselectSound).PlayRandomClip();
    _items[piece]->SetSelectionLight(isPicked);
    co_await Seconds(MmgLongtimefriendshipItem::LIGHT_ANIMATION_TIME);
}

Routine MmgLongtimefriendshipStage::Exchange(int first, int second) {
    co_await ShowPicked(second, true);
    _swapSound.PlayRandomClip();
    co_await Arranging::Exchange(first, second);
}

Routine MmgLongtimefriendshipStage::Travel(const std::vector<Move>& moves) {
    for (const Move& move : moves) {
        _items[move.piece]->PutLightsOut(LitByFit::CORRECT_WRONG_ANIMATION_TIME);
        _items[move.piece]->SetSelectionLight(false);
    }
    co_await FadeOver(moves, MmgLongtimefriendshipCell::ANIMATION_TIME / 2);
    std::vector<int> pieces;
    for (const Move& move : moves) pieces.push_back(move.piece);
    co_await Settle(std::move(pieces));
}

// On a reset. The cells rise meanwhile, and feel the weight anew as play begins.
Routine MmgLongtimefriendshipStage::GoHome(std::vector<int> cells) {
    std::vector<Move> moves;
    for (int i = 0; i < static_cast<int>(_items.size()); ++i) {
        moves.push_back({i, cells[i]});
        _items[i]->PutLightsOut(LitByFit::CORRECT_WRONG_ANIMATION_TIME);
        _cells[i]->PutLightsOut(LitByFit::CORRECT_WRONG_ANIMATION_TIME);
        _cells[i]->Sink(0, true);
    }
    co_await FadeOver(std::move(moves), MmgLongtimefriendshipCell::ANIMATION_TIME / 2);
}

Routine MmgLongtimefriendshipStage::Skip(bool /*isChained*/) {
    if (Picked() != -1) _items[Picked()]->SetSelectionLight(false);
    LetGo();
    std::vector<Move> moves;  // of all: those in place may still be sinking, without their lights
    for (int i = 0; i < static_cast<int>(_items.size()); ++i) moves.push_back({i, _winState[i]});
    _state = GetSolvedState();
    RaiseStateUpdateEvent();
    co_await Travel(moves);
    CompleteIfWon();
}

// All stand still for a moment.
Routine MmgLongtimefriendshipStage::Win() {
    InputLock::Token lock = InputLock::Get().Take(this);
    co_await Seconds(0.5f);
    lock.Release();
    OnStageCompleted();
}

}  // namespace MG::Longtimefriendship

REGISTER_COMPONENT(MG::Longtimefriendship::MmgLongtimefriendshipItem);
REGISTER_COMPONENT(MG::Longtimefriendship::MmgLongtimefriendshipCell);
REGISTER_COMPONENT(MG::Longtimefriendship::MmgLongtimefriendshipStage);
