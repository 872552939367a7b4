#pragma once

#include "core/saving/level_mode.h"
#include "core/singleton.h"
#include "engine/base/event.h"

#include <optional>
#include <string>
#include <vector>

class BigUniversalNoteController;
class InteractiveManager;
class ZoneControllerBase;

// A place that is carried along: what happens in it is saved under its name, wherever the player is.
class ICarriedPlace {
public:
    virtual const std::string& PlaceName() const = 0;

protected:
    ~ICarriedPlace() = default;
};

// Who is playing and how far they are: the chosen profile, the level mode, the scene to go on in, what is
// open just now, and which events of which location are done.
//
// A location's events have a fixed order. Event i is done when bit i % 32 of the location's number i / 32
// is set, for each level mode apart.
class PlayerInfo : public SoleInstance<PlayerInfo> {
    BOOST_DESCRIBE_CLASS(PlayerInfo, (SoleInstance<PlayerInfo>),
                         (FirstSceneStandartLevel, FirstScene2Level, FirstSceneBonusLevel,
                          LastLocationInStandartProgress, LastEventInStandartProgress, LastLocationInBonusProgress,
                          LastEventInBonusProgress, BonusRoomGate),
                         (), ())

public:
    using LevelMode = ::LevelMode;
    using Mode = std::optional<LevelMode>;  // none: the present one

    std::string FirstSceneStandartLevel, FirstScene2Level, FirstSceneBonusLevel;
    std::string LastLocationInStandartProgress, LastEventInStandartProgress;  // done, the story is finished
    std::string LastLocationInBonusProgress, LastEventInBonusProgress;

    Ref<SceneObject> BonusRoomGate;  // the pattern of the way back out of what is played again

    // The profile.
    void LoadPlayer(int playerIndex);  // may throw CorruptedSaveException
    const std::string& PlayerName() const { return _playerName; }
    int PlayerIndex() const { return _playerIndex; }  // -1: nobody has been chosen yet
    static bool IsBonusLevelAvailable() { return s_isBonusLevelAvailable; }
    static bool IsBonusLevelComplete() { return s_isBonusLevelComplete; }  // at least once
    static bool IsOver(LevelMode chapter);                                 // until it is begun anew
    static bool IsTold(LevelMode chapter);  // to its credits: whoever left before goes on there
    static void SetAreCreditsSeen(bool areSeen);
    static bool AreCreditsSeen(Mode chapter = {});
    static void SetIsBonusLevelAvailable(bool isAvailable);
    static void SetIsBonusLevelComplete(bool isComplete);

    // What is played.
    bool IsStoryMode = true;  // and not content of the bonus room
    static bool IsStory() { return Instance && Instance->IsStoryMode; }
    static LevelMode CurrentLevelMode() { return s_currentLevelMode; }
    static void SetCurrentLevelMode(LevelMode mode) { s_currentLevelMode = mode; }

    // The scene to go on in, in the present mode.
    std::string CurrentSceneKey() const { return _playerName + "_currentScene"; }
    void SetCurrentScene(const std::string& sceneName);
    std::string GetCurrentScene() const;  // the first one if nothing has been played yet
    std::string FirstScene() const;

    // The events that are done. `destination` is the location, none the present scene.
    static bool IsEventDone(const std::string& locationName, const std::string& eventName, Mode levelMode = {});
    static bool IsEventDone(const SceneObject& eventObject);
    static std::vector<std::string> EventsDone(const std::string& locationName);
    // Likewise, for who asks from elsewhere: the event may be younger than the player's last visit to that place.
    static bool HasHappened(const std::string& locationName, const std::string& eventName);
    void SetEventDone(const std::string& eventName, const std::string& destination = "", bool addBit = true,
                      Mode levelMode = {});
    void SetEventDone(const SceneObject& eventObject);
    static std::string GetEventObjectSaveDestination(const SceneObject& object);
    std::string LastCompletedEventName;
    Event<const std::string&> OnEventSaved;    // it is done
    Event<const std::string&> OnEventChanged;  // its steps begin
    void OnExecutableEventChanged(const std::string& eventName) { OnEventChanged(eventName); }

    // What is open.
    const Ref<ZoneControllerBase>& ActiveZone() const { return _activeZone; }
    void SetActiveZone(const Ref<ZoneControllerBase>& zone);
    Ref<BigUniversalNoteController> ActiveNote;
    Ref<InteractiveManager> ActiveInteractive;
    void ResetLocationVariables();         // as a scene is left
    static inline Event<> OnCloseAllOpen;  // whatever lies open over the place closes at once

    static inline Event<> OnActiveZoneChanged, OnLoaded, OnPlayerChanged;
    static inline Event<const std::string&> OnChapterFinished;  // with the text that tells it, of the table "Menu"

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    void RefreshBonusLevel();

    static inline LevelMode s_currentLevelMode = LevelMode::none;
    static inline bool s_isBonusLevelAvailable = false, s_isBonusLevelComplete = false;

    std::string _playerName;
    int _playerIndex = -1;
    Ref<ZoneControllerBase> _activeZone;
};
