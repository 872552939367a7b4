#pragma once

#include "bonus_room/preview_controller.h"
#include "core/only_instance.h"
#include "engine/base/list.h"
#include "interface/bonus_room_door.h"

#include <map>

class BigUniversalNoteController;
class Button;
class CollectiblesZoneController;
class Image;

using BonusRoomModes = std::map<BONUSROOMMODE, Ref<SceneObject>>;

// The room where all is kept that the player has won and found, and from which finished things are played again. What
// is looked at from near by lies over it, one at a time. The way out leads from there back into the room, then to the
// main menu; whoever came out of the middle of play goes back there at once.
class BonusRoomController final : public OnlyInstance<BonusRoomController>, public BonusRoomDoor {
    BOOST_DESCRIBE_CLASS(BonusRoomController, (OnlyInstance<BonusRoomController>), (), (),
                         (_wallpapers, _music, _bonusChapter, _puzzles, _hops, _screenSaver, _expidition, _achievements,
                          _collectibles, _secretRoom, _shop, _exit, _preView, _modes, _fader))

public:
    static inline Ref<CollectiblesZoneController> openZone;  // what is open of what lies there, if anything
    static inline Ref<BigUniversalNoteController> openNote;

    Button& Exit() const { return *_exit; }

    // What can be played, heard or taken along.
    void OnWallpaperButton() { ShowPreview(BONUSROOMPREVIEWID::WALLPAPERS); }
    void OnMusicButton() { ShowPreview(BONUSROOMPREVIEWID::MUSIC); }
    void OnBonusChapterButton() { ShowPreview(BONUSROOMPREVIEWID::BONUSCHAPTER); }
    void OnPuzzlesButton() { ShowPreview(BONUSROOMPREVIEWID::PUZZLES); }
    void OnHOPsButton() { ShowPreview(BONUSROOMPREVIEWID::HOPS); }
    void OnExpeditionButton() { ShowPreview(BONUSROOMPREVIEWID::EXPEDITION); }
    void OnScreenSaverButton() { ShowPreview(BONUSROOMPREVIEWID::SCREENSAVER); }
    void TurnOffAllPreviews();

    // What is kept.
    void OnAchievementsButton() { Open(BONUSROOMMODE::ACHIEVEMENTS); }
    void OnCollectiblesButton() { Open(BONUSROOMMODE::COLLECTIBLES); }
    void OnSecretRoomButton() { Open(BONUSROOMMODE::SECRETROOM); }
    void SelectMode(BONUSROOMMODE id);
    Routine ChangeSubRoom(BONUSROOMMODE mode, bool isVisible);  // behind a fade

    void OnShopButton();  // down the stairs
    void OnButtonExit();

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    void Open(BONUSROOMMODE mode);
    BONUSROOMMODE OpenMode() const;
    void ShowPreview(BONUSROOMPREVIEWID id);
    void ShowWhereThePlayerWas();
    void GoBackIntoPlay();
    void GoToMenu();
    static void SendPuzzleCollectedReport();

    Ref<Button> _wallpapers, _music, _bonusChapter, _puzzles, _hops, _screenSaver, _expidition;  // may be none yet
    Ref<Button> _achievements, _collectibles, _secretRoom, _shop, _exit;
    List<Ref<PreViewController>> _preView;
    BonusRoomModes _modes;
    Ref<Image> _fader;
};
