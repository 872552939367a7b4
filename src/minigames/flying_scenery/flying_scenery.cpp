#include "minigames/flying_scenery/flying_scenery.h"

#include "engine/content/instantiate.h"
#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/sounds.h"

#include <algorithm>

namespace MG::Newvision {

// ---- the rope

void MgNewvisionRope::Init(SceneObject& miniParts, const YValues& yValues) {
    _miniParts = miniParts;
    _yValues = yValues;
}

float MgNewvisionRope::PositionOf(Vec2 pointer) const { return Object().Parent()->ToWorld().InversePoint(pointer).y; }

void MgNewvisionRope::SetPosition(float newRopeY) {
    const float part = (newRopeY - _yValues.MinRopeY) / (_yValues.MaxRopeY - _yValues.MinRopeY);
    const float partsY = _yValues.MaxMiniPartsY - part * (_yValues.MaxMiniPartsY - _yValues.MinMiniPartsY);
    Object().SetLocalPosition(Vec2{Object().LocalPosition().x, newRopeY});
    _miniParts->SetLocalPosition(Vec2{_miniParts->LocalPosition().x, partsY});
}

// ---- the state

void MgNewvisionStage::Init() {
    if (_rope) {
        Appear(_rope)->Init(*Appear(_miniParts), _yValues);
        _presses.push_back(_rope->OnTaken.Listen([this] {
            _isTaken = true;
            Hold(0);
        }));
        auto& strip = PointerEventsHandler::Of(*_miniParts);  // between its pictures
        _presses.push_back(strip.OnMouseDrag.Listen([this](auto&&...) { PullStrip(Input::Get().Delta().y); }));
    }
    const auto isPart = [this](const SceneObject& object) {
        return std::ranges::any_of(_partsInWinOrder, [&](const Part& part) { return part.BigPart.Get() == &object; });
    };
    for (int i = 0; i < static_cast<int>(_partsInWinOrder.size()); ++i) {
        const Part& part = _partsInWinOrder[i];
        const SceneObject* cover = CoverOf(*part.BigPart, isPart);
        const auto isOver = [cover](const Part& other) { return IsOver(*other.BigPart, *cover); };
        if (cover && std::ranges::none_of(_partsInWinOrder, isOver)) _frame = cover;
        _sceneY.push_back(part.BigPart->LocalPosition().y);
        ListenTo(i);
    }
}

void MgNewvisionStage::ListenTo(int part) {
    SceneObject& small = *_partsInWinOrder[part].SmallPart;
    auto& pointer = PointerEventsHandler::Of(small);
    const auto press = [this, part](auto&&...) { OnSmallPartClick(part); };
    auto* button = small.Get<Button>();
    _presses.push_back(button ? button->OnClick.Listen(press) : pointer.OnMouseClick.Listen(press));
    _presses.push_back(pointer.OnMouseDrag.Listen([this, part](auto&&...) { Carry(part); }));
    _presses.push_back(pointer.OnEndMouseDrag.Listen([this, part](auto&&...) { Drop(part); }));
}

bool MgNewvisionStage::IsValid(const State& state) const {
    return IsArrangement(state.PartsOrder, static_cast<int>(_partsInWinOrder.size())) &&
           state.RopeY >= _yValues.MinRopeY && state.RopeY <= _yValues.MaxRopeY;
}

void MgNewvisionStage::UpdateState(const State& state) {
    _ropeY = state.RopeY;
    SetRope(_ropeY);
    for (int i = 0; i < static_cast<int>(_partsInWinOrder.size()); ++i) {
        SceneObject& part = *_partsInWinOrder[i].BigPart;
        _partsInWinOrder[i].SmallPart->SetActive(true);
        const bool isIn = IndexOf(state.PartsOrder, i) != -1;
        Tween::KillAllOf(part);
        part.SetActive(true);
        part.SetLocalPosition(Vec2{part.LocalPosition().x, _sceneY[i] + (isIn ? 0 : _partsYOffset)});
        ShowEffect(i, isIn, 0);
        ShowMark(i);
    }
    for (const int part : state.PartsOrder) PutOnTop(part);
}

// Of the others, not of a frame that lies over all of them.
void MgNewvisionStage::PutOnTop(int part) const {
    SceneObject& object = *_partsInWinOrder[part].BigPart;
    object.SetAsLastSibling();
    if (_frame) LieBelow(object, *_frame);
}

// ---- play

void MgNewvisionStage::OnSmallPartClick(int part) {
    if (!IsActiveStage()) return;
    PlayIfSet(_onPictureClickSound);
    Play(IndexOf(_state.PartsOrder, part) == -1 ? Lower(part) : Lift(part));
}

void MgNewvisionStage::Carry(int part) {
    if (!IsActiveStage()) return;
    const Input& input = Input::Get();
    if (!_carried && IsOnStrip(input.Position())) return PullStrip(input.Delta().y);
    if (!_carried) {
        _carried = Instantiate(*_partsInWinOrder[part].SmallPart, &Object(), Copied::OnlyLooks);
        _onTop.emplace(*_carried);
    }
    _carried->SetPosition(Input::Get().Position());
}

void MgNewvisionStage::Drop(int part) {
    const bool wasCarried = _carried.Get();
    PutBack();
    if (wasCarried && IsOnStage(part, Input::Get().Position())) OnSmallPartClick(part);
}

void MgNewvisionStage::PutBack() {
    HoldStage::PutBack();
    _onTop.reset();
    if (_carried) World::Get().Destroy(*_carried);
    _carried = nullptr;
}

// Where the big part hangs, or would.
bool MgNewvisionStage::IsOnStage(int part, Vec2 pointer) const {
    const SceneObject& big = *_partsInWinOrder[part].BigPart;
    const Vec2 raised = big.Parent()->ToWorld().Direction({0, big.LocalPosition().y - _sceneY[part]});
    const auto* place = big.Get<UiRect>();
    return !place || place->Contains(pointer + raised);
}

Routine MgNewvisionStage::Lower(int part) {
    _state.PartsOrder.push_back(part);
    RaiseStateUpdateEvent();
    ShowMark(part);
    PutOnTop(part);
    co_await MoveBigPart(part, true);
    co_await ShowEffect(part, true, _moveTime / 2);
    const bool isWhole = _state.PartsOrder.size() == _partsInWinOrder.size();
    if (_protestSound && isWhole && !CheckWin()) co_await Protest();
}

// Of those who have somebody before them that belongs behind them, the nearest one hops to be seen.
Routine MgNewvisionStage::Protest() {
    const List<int>& order = _state.PartsOrder;
    const auto isHidden = [&order](int part) {
        const auto inFront = std::ranges::find(order, part);
        return std::any_of(inFront, order.end(), [part](int other) { return other < part; });
    };
    const auto hidden = std::find_if(order.rbegin(), order.rend(), isHidden);
    PlayIfSet(_protestSound);
    const auto& part = _partsInWinOrder[*hidden].BigPart;
    const float y = _sceneY[*hidden], hop = _partsYOffset / 4;
    for (const float next : {y + hop, y, y + hop, y}) co_await Tween::MoveLocalY(part, next, 0.2f).TiedTo(Object());
}

Routine MgNewvisionStage::Lift(int part) {
    std::erase(_state.PartsOrder, part);
    RaiseStateUpdateEvent();
    ShowMark(part);
    if (_partsInWinOrder[part].OptionalAdditionalEffect) co_await ShowEffect(part, false, _moveTime / 2);
    co_await MoveBigPart(part, false);
}

// Up with everything, and then one after another.
Routine MgNewvisionStage::Restack(State state) {
    Tween last;
    for (const int part : _state.PartsOrder) {
        ShowEffect(part, false, _moveTime / 2);
        last = MoveBigPart(part, false);
    }
    if (state.RopeY != _ropeY) {
        const auto setPosition = [this](float y) { SetRope(y); };
        last = Tween::Range(*this, _ropeY, state.RopeY, _moveTime, setPosition).TiedTo(Object());
    }
    co_await last;
    for (const int part : state.PartsOrder) {
        PutOnTop(part);
        co_await MoveBigPart(part, true);
        co_await ShowEffect(part, true, _moveTime / 2);
    }
}

Tween MgNewvisionStage::MoveBigPart(int part, bool isIn) {
    _onBigPictureMoveSounds.PlayRandomClip();
    const float y = _sceneY[part] + (isIn ? 0 : _partsYOffset);
    return Tween::MoveLocalY(_partsInWinOrder[part].BigPart, y, _moveTime).TiedTo(Object());
}

Tween MgNewvisionStage::ShowEffect(int part, bool isSeen, float seconds) {
    const auto& effect = _partsInWinOrder[part].OptionalAdditionalEffect;
    return effect ? FadeLight(effect, isSeen, seconds) : Tween();
}

void MgNewvisionStage::ShowMark(int part) const {
    const auto& mark = _partsInWinOrder[part].Mark;
    if (mark) mark->SetActive(IndexOf(_state.PartsOrder, part) != -1);
}

// ---- the rope is pulled

// A few small parts need none.
void MgNewvisionStage::SetRope(float y) const {
    if (_rope) _rope->SetPosition(y);
}

void MgNewvisionStage::Follow(int, Vec2 pointer) {
    const float y = _rope->PositionOf(pointer);
    if (_isTaken) {
        PlayIfSet(_onRopeClickSound);
        _yOffset = _ropeY - y;
        _isTaken = false;
    }
    _ropeY = std::clamp(y + _yOffset, _yValues.MinRopeY, _yValues.MaxRopeY);
    SetRope(_ropeY);
}

Routine MgNewvisionStage::LetGo(int) {
    SaveRope();
    co_return;
}

void MgNewvisionStage::SaveRope() {
    if (_state.RopeY == _ropeY) return;
    _state.RopeY = _ropeY;
    RaiseStateUpdateEvent();
}

bool MgNewvisionStage::IsOnStrip(Vec2 pointer) const {
    const auto* strip = _rope ? _miniParts->Get<UiRect>() : nullptr;
    return strip && strip->Contains(pointer);
}

void MgNewvisionStage::PullStrip(float way) {
    if (!IsActiveStage()) return;
    const float strip = _yValues.MaxMiniPartsY - _yValues.MinMiniPartsY;
    const float rope = _yValues.MaxRopeY - _yValues.MinRopeY;
    const Affine& place = _miniParts->Parent()->ToWorld();
    const float stripWay = place.InversePoint({0, way}).y - place.InversePoint({}).y;
    _ropeY = std::clamp(_ropeY - stripWay * rope / strip, _yValues.MinRopeY, _yValues.MaxRopeY);
    SetRope(_ropeY);
    SaveRope();
}

void MgNewvisionStage::OnPointerScroll(const PointerEvent& event) {
    constexpr float WheelStep = 60;
    if (IsOnStrip(event.position)) PullStrip(-event.delta.y * WheelStep);
}

}  // namespace MG::Newvision

REGISTER_COMPONENT(MG::Newvision::MgNewvisionRope);
REGISTER_COMPONENT(MG::Newvision::MgNewvisionStage);
