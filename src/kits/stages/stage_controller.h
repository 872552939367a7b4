#pragma once

#include "engine/base/report.h"
#include "engine/reflection/saved_record.h"
#include "engine/sound/audio_clip.h"
#include "kits/stages/keep_lengths.h"
#include "kits/stages/stage_controller_base.h"

// Marks the records in which stages keep their state. All described members are saved.
struct IMgStageState {};

// A stage with a state of type T. Each move of the player changes _state and reports it.
template <std::derived_from<IMgStageState> T, class Base = AMgStageControllerBase>
class AMgStageController : public Base {
    BOOST_DESCRIBE_CLASS(AMgStageController, (Base), (), (), ())

public:
    virtual T GetDefaultState() = 0;
    virtual void UpdateState(const T& state) = 0;  // shows it at once

    // What was saved begins anew if it doesn't fit this scene, or if IsLost says that it leaves the player no move.
    virtual bool IsValid(const T&) const { return true; }

    std::string GetSerializedDefaultState() override { return ToJson(GetDefaultState()); }
    void SetSerializedState(const std::string& serializedState) final {
        _newState = GetDefaultState();
        if (!IsValid(_newState))
            Report::Error(this->Object().Path() + " begins with a state that doesn't fit its scene");
        T state = _newState;
        FromJson(serializedState, state);
        if (!HasGrowingLists()) KeepLengths(_newState, state);
        SetState(IsValid(state) ? state : _newState);
        if (!this->IsLost() || this->ShowsItsLoss()) return;
        this->UndoSteps();
        SetState(GetDefaultState());  // which may keep what has been found out
    }

protected:
    // Saved lists keep the length that they have in a new state, so that a scene may get another piece later. One
    // that is empty there has any length. A stage with others that grow or shrink says so.
    virtual bool HasGrowingLists() const { return false; }

    void RaiseStateUpdateEvent() {
        if (T copy = _state; !HasGrowingLists() && !KeepLengths(_newState, copy))
            Report::Error(this->Object().Path() + " changes the length of a list in its state: see HasGrowingLists");
        this->OnStateUpdate(ToJson(_state));
    }

    T _state;

private:
    void SetState(const T& state) {
        _state = state;
        this->_hasState = true;
        UpdateState(_state);
    }

    T _newState;
};
