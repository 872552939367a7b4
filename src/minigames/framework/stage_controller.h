#pragma once

#include "engine/reflection/saved_record.h"
#include "engine/sound/audio_clip.h"
#include "minigames/framework/stage_controller_base.h"

// Marks the records in which stages keep their state. All described members are saved.
struct IMgStageState {};

// A stage with a state of type T. Each move of the player changes _state and reports it.
template <std::derived_from<IMgStageState> T>
class AMgStageController : public AMgStageControllerBase {
    BOOST_DESCRIBE_CLASS(AMgStageController, (AMgStageControllerBase), (), (), ())

public:
    virtual T GetDefaultState() = 0;
    virtual void UpdateState(const T& state) = 0;          // shows it at once
    virtual bool IsValid(const T&) const { return true; }  // whether it fits this scene; if not, the game starts anew

    std::string GetSerializedDefaultState() override { return ToJson(GetDefaultState()); }
    void SetSerializedState(const std::string& serializedState) final {
        T state = GetDefaultState();
        FromJson(serializedState, state);
        _state = IsValid(state) ? std::move(state) : GetDefaultState();
        UpdateState(_state);
    }

protected:
    void RaiseStateUpdateEvent() { OnStateUpdate(ToJson(_state)); }

    T _state;
};
