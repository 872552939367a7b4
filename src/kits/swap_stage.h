#pragma once

#include "engine/base/list.h"
#include "engine/drawing/draw_order.h"
#include "engine/input/pointer.h"
#include "kits/arrange_stage.h"
#include "kits/base_drag_n_drop.h"
#include "kits/presses.h"
#include "scenes/pointer_events_handler.h"

// Two pieces trade places: they are pressed one after the other, or one is carried onto the other. A reset and a skip
// send all of them on their way together.
template <class T, class Piece = PointerEventsHandler, class Base = StageShell<T>>
class SwapStage : public ArrangeStage<T, Piece, Base> {
    using Arranging = ArrangeStage<T, Piece, Base>;
    BOOST_DESCRIBE_CLASS(SwapStage, (Arranging), (), (), ())

public:
    void Init() override {
        Arranging::Init();
        using Handler = PointerEventsHandler;
        _handlers = Handlers();
        const auto hear = [this](Event<Handler&> Handler::*event, void (SwapStage::*answer)(int)) {
            Keep(_hears, TellNumbers(_handlers, event, [this, answer](int handler) {
                     if (const int piece = PieceOf(handler); piece != -1) (this->*answer)(piece);
                 }));
        };
        hear(&Handler::OnMouseClick, &SwapStage::ClickOnce);
        hear(&Handler::OnBeginMouseDrag, &SwapStage::Take);
        hear(&Handler::OnMouseDrag, &SwapStage::Carry);
        hear(&Handler::OnEndMouseDrag, &SwapStage::Drop);
    }

    void PutBack() override {
        if (_carried != -1) this->UpdateState(this->_state);
    }

protected:
    // Who is pressed: the pieces themselves, or the slots in which they lie.
    virtual List<Ref<PointerEventsHandler>> Handlers() const { return this->HandlersOfPieces(); }
    virtual int PieceOf(int handler) const { return handler; }  // -1: none

    virtual int PlaceIn(const T& state, int piece) const = 0;
    int PlaceOf(int piece) const override { return PlaceIn(this->_state, piece); }

    virtual bool IsFixed(int /*piece*/) const { return false; }
    void ClickOnce(int piece) {  // also if the scene binds the piece, too
        if (_clicks.IsNew(this->Pieces()[piece].Get())) Click(piece);
    }
    virtual void Click(int piece) {
        if (this->Picked() != -1 || !IsFixed(piece)) this->Press(piece);
    }
    bool MayExchange(int /*first*/, int second) const override { return !IsFixed(second); }

    void ShowState(const T& state) override {
        _carried = -1;
        _onTop.reset();
        Arranging::ShowState(state);
    }

    std::optional<Routine> JourneyTo(const T& state) override {
        std::vector<typename Arranging::Move> moves;
        for (int i = 0; i < static_cast<int>(this->Pieces().size()); ++i)
            if (PlaceOf(i) != PlaceIn(state, i)) moves.push_back({i, PlaceIn(state, i)});
        return Journey(std::move(moves));
    }

private:
    void Take(int piece) {
        _tooEarly = this->IsActiveStage() ? -1 : piece;
        if (_tooEarly != -1 || IsFixed(piece)) return;
        if (this->Picked() != -1 && this->Picked() != piece)
            this->StartRoutine(this->ShowPicked(this->Picked(), false));
        if (this->Picked() != piece) this->StartRoutine(this->ShowPicked(piece, true));
        this->Pick(piece);
        _carried = piece;
        SceneObject& object = ObjectOf(*this->Pieces()[piece]);
        this->Lift(piece);
        _onTop.emplace(object);
        _hold = object.Position() - BaseDragNDrop::GetMousePos();
    }

    void Carry(int piece) {
        if (piece == _tooEarly && this->IsActiveStage()) Take(piece);
        if (piece == _carried) ObjectOf(*this->Pieces()[piece]).SetPosition(BaseDragNDrop::GetMousePos() + _hold);
    }

    void Drop(int piece) {
        if (piece == std::exchange(_tooEarly, -1)) this->StartRoutine(TradeLater(piece, PieceUnderPointer(piece)));
        if (piece != _carried) return;
        _carried = -1;
        _onTop.reset();
        this->LetGo();
        if (!this->IsActiveStage()) return;
        const int other = PieceUnderPointer(piece);
        if (other != -1 && this->MayExchange(piece, other))
            this->Play(this->Exchange(piece, other));
        else
            this->Play(GoBack(piece));
    }

    Routine TradeLater(int piece, int other) {
        co_await Until{[this] { return !this->IsBusy(); }};
        if (other != -1 && this->IsActiveStage() && !IsFixed(piece) && this->MayExchange(piece, other))
            this->Play(this->Exchange(piece, other));
    }

    int PieceUnderPointer(int except) const {
        const auto pieceOf = [this](const SceneObject* object) {
            for (; object; object = object->Parent())
                for (int i = 0; i < static_cast<int>(_handlers.size()); ++i)
                    if (_handlers[i] && &_handlers[i]->Object() == object) return PieceOf(i);
            return -1;
        };
        const SceneObject* hit = Pointer::Get().HitAt(BaseDragNDrop::GetMousePos(), [&](const SceneObject& object) {
            const int piece = pieceOf(&object);
            return piece != -1 && piece != except;
        });
        return pieceOf(hit);
    }

    Routine GoBack(int piece) {
        const RoutineHandle lights = this->StartRoutine(this->ShowPicked(piece, false));
        const std::vector<typename Arranging::Move> moves(1, {piece, PlaceOf(piece)});
        co_await this->Bring(moves);
        co_await lights;
    }

    Routine Journey(std::vector<typename Arranging::Move> moves) {
        if (const int picked = this->Picked(); picked != -1) {
            this->LetGo();
            this->StartRoutine(this->ShowPicked(picked, false));
        }
        for (const auto& move : moves) this->ShowRight(move.piece, false);
        if (!moves.empty()) co_await this->Bring(moves);
    }

    List<Ref<PointerEventsHandler>> _handlers;
    List<Subscription> _hears;
    Clicks _clicks;
    int _carried = -1, _tooEarly = -1;  // the latter waits until the last move has ended
    Vec3 _hold;                         // from the pointer to the piece
    std::optional<OnTop> _onTop;        // while it is carried
};
