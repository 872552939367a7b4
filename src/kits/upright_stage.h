#pragma once

#include "engine/base/list.h"
#include "interface/pointer_enter_handler.h"
#include "kits/base.h"
#include "scenes/pointer_events_handler.h"

#include <algorithm>
#include <map>

// How a piece stands that is to be turned upright, as it is saved.
struct UprightInfo {
    int CurrentAngle = 0;             // 0 to 359
    bool RotationBlockState = false;  // it takes no presses: it is turning, or stands upright for good
};
BOOST_DESCRIBE_STRUCT(UprightInfo, (), (CurrentAngle, RotationBlockState))

class UprightPiece : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(UprightPiece, (PointerEventsHandler), (), (), (_pointerEnterHandler, _correctAdd))

public:
    static constexpr float ROTATION_DURATION = 0.5f;

    void ShowLocked(bool isLocked);  // upright for good
    void SetAngle(int angle) { Object().SetLocalAngle(static_cast<float>(angle)); }
    Tween Rotate(int angle);  // the shorter way

protected:
    void OnCreated() override;

private:
    Ref<PointerEnterHandler> _pointerEnterHandler;  // its own unless another one is named
    Ref<SceneObject> _correctAdd;                   // laid over it once it is locked
};

// Pieces are turned by a step with each press, several at a time, until all stand upright. The input stays open.
template <class State, class Piece, class Base = StageShell<State>>
class UprightStage : public Base {
    BOOST_DESCRIBE_CLASS(UprightStage, (Base), (), (), (_puzzlePieces, _puzzle))

public:
    void Init() override {
        if (_puzzle) this->_canvasGroup = _puzzle;
        for (int i = 0; i < PieceCount(); ++i)
            _presses.push_back(_puzzlePieces[i]->OnMouseClick.Listen([this, i](PointerEventsHandler&) { Press(i); }));
    }
    void UpdateState(const State& state) override {
        this->_state = state;
        _wanted.clear();
        for (int i = 0; i < PieceCount(); ++i) {
            UprightInfo& info = this->_state.PuzzlePieceInfo[i];
            info.RotationBlockState &= IsLocked(info);  // it may have been saved while it turned
            _puzzlePieces[i]->SetAngle(info.CurrentAngle);
            _puzzlePieces[i]->ShowLocked(info.RotationBlockState);
        }
    }
    bool CheckWin() override {
        const auto isUpright = [](const UprightInfo& info) { return info.CurrentAngle == 0; };
        return std::ranges::all_of(this->_state.PuzzlePieceInfo, isUpright);
    }
    bool IsBusy() const override { return std::ranges::any_of(_turns, &RoutineHandle::IsRunning); }
    std::vector<SceneObject*> GetHintObject() override {
        for (int i = 0; i < PieceCount(); ++i)
            if (this->_state.PuzzlePieceInfo[i].CurrentAngle != 0) return {&_puzzlePieces[i]->Object()};
        return {};
    }
    Routine Skip(bool /*isChained*/) override {
        for (int i = 0; i < PieceCount(); ++i)
            if (!IsDone(this->_state.PuzzlePieceInfo[i])) _turns.push_back(this->StartRoutine(Turn(i, 0)));
        co_await Until([this] { return !IsBusy(); });
        if (const float pause = PauseAfterSkip(); pause > 0) co_await RealSeconds(pause);
        this->CompleteIfWon();
    }

protected:
    virtual int RotationAngle() const = 0;              // of one press
    virtual bool LocksUprightPieces() const = 0;        // those that have been turned so, not those that begin so
    virtual float PauseAfterSkip() const { return 0; }  // to look at it
    virtual void OnPressed() {}                         // a piece that can turn
    virtual void OnRotationStart() {}                   // by a press or by the skip

    int PieceCount() const { return static_cast<int>(_puzzlePieces.size()); }

    List<Ref<Piece>> _puzzlePieces;
    Ref<CanvasGroup> _puzzle;  // the whole picture; without it the stage's own group fades

private:
    bool IsLocked(const UprightInfo& info) const { return LocksUprightPieces() && info.CurrentAngle == 0; }
    // One that began upright is locked at the end, like all others.
    bool IsDone(const UprightInfo& info) const {
        return info.CurrentAngle == 0 && info.RotationBlockState == LocksUprightPieces();
    }

    void Press(int piece) {
        if (!this->IsUnderWay()) return;
        const UprightInfo& info = this->_state.PuzzlePieceInfo[piece];
        constexpr int Patience = 3;
        if (const auto further = _wanted.find(piece); further != _wanted.end())
            further->second = std::min(further->second + 1, Patience);
        if (info.RotationBlockState) return;
        OnPressed();
        std::erase_if(_turns, [](const RoutineHandle& turn) { return !turn.IsRunning(); });
        _turns.push_back(this->StartRoutine(TurnAndJudge(piece, info.CurrentAngle + RotationAngle())));
    }
    Routine Turn(int piece, int angle) {
        OnRotationStart();
        this->_state.PuzzlePieceInfo[piece].RotationBlockState = true;
        co_await _puzzlePieces[piece]->Rotate(angle);
        UprightInfo& info = this->_state.PuzzlePieceInfo[piece];
        info.CurrentAngle = angle % 360;
        info.RotationBlockState = IsLocked(info);
        _puzzlePieces[piece]->ShowLocked(info.RotationBlockState);
        this->RaiseStateUpdateEvent();
    }
    // Those that began upright are part of the picture, too.
    void LockAll() {
        for (int i = 0; i < PieceCount(); ++i) {
            UprightInfo& info = this->_state.PuzzlePieceInfo[i];
            if (info.RotationBlockState || !IsLocked(info)) continue;
            info.RotationBlockState = true;
            _puzzlePieces[i]->ShowLocked(true);
        }
        this->RaiseStateUpdateEvent();
    }
    // The last one upright is looked at for a moment. Meanwhile another one may have begun to turn away again.
    Routine TurnAndJudge(int piece, int angle) {
        _wanted[piece] = 0;
        co_await Turn(piece, angle);
        const UprightInfo& info = this->_state.PuzzlePieceInfo[piece];
        for (; !info.RotationBlockState && _wanted[piece] > 0; --_wanted[piece])
            co_await Turn(piece, info.CurrentAngle + RotationAngle());
        _wanted.erase(piece);
        if (!CheckWin()) co_return;
        LockAll();
        co_await RealSeconds(0.5f);
        if (std::ranges::count_if(_turns, &RoutineHandle::IsRunning) == 1) this->CompleteIfWon();
    }

    List<Subscription> _presses;
    List<RoutineHandle> _turns;
    std::map<int, int> _wanted;  // how often each of those that turn was pressed again meanwhile
};
