#pragma once

#include "engine/base/list.h"
#include "engine/input/input.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

// A scrap that lies about, turned by quarters. With a collider it can only be touched inside that.
class LoosePiece : public PointerEventsHandler, public IHitFilter {
    BOOST_DESCRIBE_CLASS(LoosePiece, (PointerEventsHandler), (), (), ())

public:
    int Turns() const { return _turns; }  // to the right, 0 to 3; 0 is upright
    void SetTurns(int turns);
    Tween TurnTo(int turns, float seconds);
    bool TakesHit(Vec2 position) const override;

private:
    int _turns = 0;
};

// Pieces are dragged about and stay wherever they are let go; a tap does something else. Where they count, and what
// else has to be right with them, is up to the game.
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
    void UpdateState(const T&) override { _held = -1; }
    void PutBack() override {  // the others stay where they were left, saved or not
        if (_held != -1) Pieces()[std::exchange(_held, -1)]->Object().SetLocalPosition(_takenFrom);
    }

protected:
    virtual const List<Ref<Piece>>& Pieces() const = 0;
    virtual bool IsPlaced(int piece) const = 0;  // then it can't be touched any more

    virtual void Tap(int piece) = 0;
    virtual void OnTaken(int /*piece*/) {}
    virtual bool MayFollowTo(Vec2 /*pointer*/) const { return true; }  // or it stays behind until it is taken anew
    virtual void Drop(int piece) = 0;
    bool IsHeld(int piece) const { return _held == piece; }

private:
    bool MayTouch(int piece) const { return this->IsActiveStage() && !IsPlaced(piece); }

    void Click(int piece) {
        if (MayTouch(piece)) Tap(piece);
    }
    void Take(int piece) {
        if (!MayTouch(piece)) return;
        _held = piece;
        _takenFrom = Pieces()[piece]->Object().LocalPosition();
        _isFollowing = true;
        Pieces()[piece]->Object().SetAsLastSibling();
        OnTaken(piece);
    }
    void Carry(int piece) {
        if (_held != piece || !_isFollowing) return;
        Pieces()[piece]->Object().SetPosition(Input::Get().Position());
        _isFollowing = MayFollowTo(Input::Get().Position());
    }
    void LetGo(int piece) {
        if (_held != piece) return;
        _held = -1;
        Drop(piece);
    }

    List<Subscription> _hears;
    int _held = -1;
    Vec3 _takenFrom;
    bool _isFollowing = false;
};
