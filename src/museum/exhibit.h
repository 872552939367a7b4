#pragma once

#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "scenes/actions/action_list.h"
#include "scenes/gate_controllers.h"

#include <memory>

// A thing of wonder in a museum room. It is asleep until its game or search is won and alive from then on.
//
// One name serves all: "gmg_vanes" leads to the game "mg_vanes", "gho_vanes" to the search "ho_vanes", and both find
// their texts in the table "games/vanes" ("awake" when it wakes, "look" whenever it is pressed later). That it is awake
// is saved as its event.
//
// What is seen of it while it sleeps is what lives in it, dim and still, unless the scene shows something else there.
//
// "mho_vanes" is a small search, played in the room itself. What lies in its close-up is opened by a gate on the thing
// that is asleep, and won by the room's event "win_ho_vanes".
class Exhibit final : public GateToSceneController, public ISelfLoadingEvent {
    BOOST_DESCRIBE_CLASS(Exhibit, (GateToSceneController), (WakeIfWon), (),
                         (_asleep, _awake, _wakingSound, _lampSounds))

public:
    static inline Event<> OnWoken;

    bool IsAwake() const { return _isAwake; }
    void Load() override { Show(true); }

    void OnPointerDown(const PointerEvent& event) override;
    bool IsHintable() override { return !_isAwake && (IsPlayedHere() || GateToSceneController::IsHintable()); }

    void WakeIfWon();

protected:
    void OnCreated() override;
    void OnStarted() override;

private:
    bool IsPlayedHere() const;
    std::string Texts() const;  // "games/vanes"
    void LookAsleep();
    void Show(bool isAwake);
    void ShowWaking();
    Routine Wake();
    static Routine TellOfRoom(bool isLast, std::shared_ptr<void>& quiet);
    static Routine UntilNothingElseCounts(std::shared_ptr<void>& quiet);
    Routine RingAllLamps();

    Ref<SceneObject> _asleep;
    List<Ref<SceneObject>> _awake;  // what lives, its lamp and its light
    Asset<AudioClip> _wakingSound;
    List<Asset<AudioClip>> _lampSounds;  // they ring when the last thing of a room has woken

    bool _isAwake = false;
    static inline bool s_isDoorToldOf = true;  // the one that has opened last
};
