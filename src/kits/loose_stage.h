#pragma once

#include "core/hidden_pointer.h"
#include "engine/base/list.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

// A scrap that lies about, turned by quarters. With a collider it can only be touched inside that.
class LoosePiece : public PointerEventsHandler, public IHitFilter {
    BOOST_DESCRIBE_CLASS(LoosePiece, (PointerEventsHandler), (), (), (_currentLayer, _dragLayer))

public:
    void Lift();                          // above the others
    void Lay();                           // it stays where it is
    int Turns() const { return _turns; }  // to the right, 0 to 3; 0 is upright
    void SetTurns(int turns);
    Tween TurnTo(int turns, float seconds);
    bool TakesHit(Vec2 position) const override;
    bool Covers(Vec2 place) const;  // with its picture, if it has no collider

private:
    Ref<SceneObject> _currentLayer, _dragLayer;  // where it is let go, and while it is carried; may be missing

    int _turns = 0;
};

// Pieces are dragged about and stay wherever they are let go; a tap does something else. Who can't hold a piece taps it
// and then the place where it is to lie. Where it counts, and what else has to be right with it, is up to the game.
template <class T, class Piece>
class LooseStage : public StageShell<T> {
    BOOST_DESCRIBE_CLASS(LooseStage, (StageShell<T>), (), (), ())

public:
    void Init() override {
        const auto listen = [this](auto event, void (LooseStage::*hear)(int)) {
            Keep(_hears, TellNumbers(Pieces(), event, [this, hear](int piece) { (this->*hear)(piece); }));
        };
        listen(&PointerEventsHandler::OnMouseClick, &LooseStage::Click);
        listen(&PointerEventsHandler::OnBeginMouseDrag, &LooseStage::Take);
        listen(&PointerEventsHandler::OnMouseDrag, &LooseStage::Carry);
        listen(&PointerEventsHandler::OnEndMouseDrag, &LooseStage::LetGo);
    }
    void UpdateState(const T&) override {
        _held = _tapped = -1;
        _hidden.reset();
    }
    void PutBack() override {  // the others stay where they were left, saved or not
        _tapped = -1;
        _hidden.reset();
        if (_held == -1) return;
        SceneObject& piece = Pieces()[std::exchange(_held, -1)]->Object();
        piece.SetParent(_layer.Get());
        piece.SetLocalPosition(_takenFrom);
    }

protected:
    virtual const List<Ref<Piece>>& Pieces() const = 0;
    virtual bool IsPlaced(int piece) const = 0;  // then it can't be touched any more

    virtual void Tap(int piece) = 0;
    virtual void OnTaken(int /*piece*/) {}
    virtual bool MayFollowTo(int /*piece*/, Vec2 /*pointer*/) const { return true; }
    virtual void OnLeftBehind(int /*piece*/) {}  // at such a place, until it is taken anew
    virtual void Drop(int piece) = 0;

    void OnUpdate() override {
        if (_tapped == -1 || !Input::Get().WasPressed() || InputLock::Get().IsHeld() || !MayTouch(_tapped)) return;
        const Vec2 place = Input::Get().Position();
        const SceneObject* hit = Pointer::Get().HitAt(place);
        const bool isFree = !hit || !(hit->GetInParents<IPointerDown>() || hit->GetInParents<IPointerClick>());
        if (isFree && MayFollowTo(_tapped, place)) this->StartRoutine(LayAt(std::exchange(_tapped, -1), place));
    }

private:
    bool MayTouch(int piece) const { return this->IsActiveStage() && !IsPlaced(piece); }

    void Click(int piece) {
        if (!MayTouch(piece)) return;
        _tapped = piece;
        Tap(piece);
    }
    void Take(int piece) {
        if (!MayTouch(piece)) return;
        _held = piece;
        _tapped = -1;
        _takenFrom = Pieces()[piece]->Object().LocalPosition();
        _layer = Pieces()[piece]->Object().Parent();
        _isFollowing = true;
        _hidden.emplace();
        Pieces()[piece]->Lift();
        OnTaken(piece);
    }
    void Carry(int piece) {
        if (_held != piece || !_isFollowing) return;
        Pieces()[piece]->Object().SetPosition(Input::Get().Position());
        _isFollowing = MayFollowTo(piece, Input::Get().Position());
        if (!_isFollowing) OnLeftBehind(piece);
    }
    void LetGo(int piece) {
        if (_held != piece) return;
        _held = -1;
        _hidden.reset();
        Pieces()[piece]->Lay();
        Drop(piece);
    }

    Routine LayAt(int piece, Vec2 place) {
        const InputLock::Token lock = InputLock::Get().Take(this);
        Pieces()[piece]->Lift();
        co_await Tween::Move(Pieces()[piece]->Object(), place, 0.25f).TiedTo(this->Object());
        Pieces()[piece]->Lay();
        Drop(piece);
    }

    List<Subscription> _hears;
    int _held = -1, _tapped = -1;
    Vec3 _takenFrom;  // in this layer
    Ref<SceneObject> _layer;
    bool _isFollowing = false;
    std::optional<HiddenPointer> _hidden;  // while one is held
};
