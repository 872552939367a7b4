#pragma once

#include "engine/input/input_lock.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"
#include "engine/reflection/asset_key.h"
#include "engine/sound/audio_clip.h"
#include "scenes/finds.h"

#include <boost/describe/class.hpp>

#include <optional>
#include <string>
#include <vector>

class Button;

// The torn picture, put together from the pieces that were found. A piece is taken from beside the picture and stays
// where it is let go, if that is near enough to where it belongs.
class SecretRoomManager final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(SecretRoomManager, (Component), (ClickPuzzle, ClickToDropPuzzle), (),
                         (_puzzles, _icons, _resetAndSaveObject, _wallpaper, _resetButton, _saveButton, _placedSound,
                          _wholeSound))

public:
    void ClickPuzzle(SceneObject* clickedPuzzle);  // one of the icons
    void ClickToDropPuzzle() { _isDragging = false; }
    void Reset();  // takes all pieces out again

    void OnPointerDown(const PointerEvent& event) override;  // on an icon

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    int NumberOfPuzzles() const { return static_cast<int>(_places.size()); }
    void OnButtonExit();
    void Load();
    void Show(int piece) const;
    void SetState(int piece, FoundList::State state);
    bool IsWhole() const;
    void CheckPuzzleCompletion();
    void FadeButtons(bool toShow);
    Routine Drag(int piece);
    bool IsNearItsPlace(int piece) const;
    void OnSaveButtonClick();

    Ref<SceneObject> _puzzles;             // a child for each piece, where it belongs
    Ref<SceneObject> _icons;               // likewise, each with three looks: not found, found, placed
    Ref<SceneObject> _resetAndSaveObject;  // comes when the picture is whole, and hides its seams
    AssetKey _wallpaper;                   // the whole picture
    Ref<Button> _resetButton, _saveButton;
    Asset<AudioClip> _placedSound, _wholeSound;

    std::vector<Vec3> _places;
    std::optional<FoundList> _save;
    bool _isDragging = false;
    InputLock::Token _lock;  // while the buttons come or go
};
