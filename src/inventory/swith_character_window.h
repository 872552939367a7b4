#pragma once

#include "core/singleton.h"
#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer_events.h"

#include <string>

class Animator;
class Button;
class Image;
class Text;

// Somebody who can be played. Whoever has no bag of their own is the heroine.
struct CharacterAvatar {
    std::string Name;  // of their bag; also an entry of the table "CharacterWindow"
    Asset<Sprite> Avatar;
    std::string SpecialtiesKey;  // likewise an entry: what they are good at
};
BOOST_DESCRIBE_STRUCT(CharacterAvatar, (), (Name, Avatar, SpecialtiesKey))

// Tells the player that they go on as somebody else, with that one's bag.
class SwithCharacterWindow final : public Singleton<SwithCharacterWindow>, public IPointerDown {
    BOOST_DESCRIBE_CLASS(SwithCharacterWindow, (Singleton<SwithCharacterWindow>), (Hide), (),
                         (_data, _cGroup, _portraitRoot, _button, _startPortrait, _endPortrait, _textHeader, _textName,
                          _textBottom, _noneCharacterSprite, _heroine, _placesOfOthers, _thingsOfHeroine))

public:
    static constexpr const char *CHANGE_ANIMATION_NAME = "Change", *HIDE_ANIMATION_NAME = "Hide";

    bool IsShown() const;
    void Hide();
    Event<> OnHide;

    bool IsWithOthersIn(const std::string& sceneName, const std::string& item) const;  // who go on there with it
    std::string BagOf(const std::string& character) const { return character == _heroine ? "" : character; }
    void ChangeCharacter(const std::string& characterName, const std::string& newCharacterName);
    void OnPointerDown(const PointerEvent&) override { Hide(); }

protected:
    void OnStarted() override;

private:
    bool IsPlaceOfOthers(const std::string& sceneName) const;
    const CharacterAvatar* Find(const std::string& name) const;  // none if nobody is called so
    void Show(const CharacterAvatar& former, const CharacterAvatar& next);
    void Play(const char* clip, std::function<void()> onEnd);
    void OnSceneLoadBegun(const std::string& sceneName);
    void ShowThingsOf(const std::string& character) const;

    List<CharacterAvatar> _data;
    Ref<SceneObject> _cGroup, _portraitRoot;  // which its clips move
    Ref<Button> _button;
    Ref<Image> _startPortrait, _endPortrait;
    Ref<Text> _textHeader, _textName, _textBottom;
    Asset<Sprite> _noneCharacterSprite;       // where somebody stays who they were
    std::string _heroine;                     // what steps and texts call her
    List<std::string> _placesOfOthers;        // scenes; in all others one is the heroine again; none: nowhere
    List<Ref<SceneObject>> _thingsOfHeroine;  // of the interface: nobody else has her map or her notebook

    InputLock::Token _lock;
};
