#pragma once

#include "engine/base/event.h"
#include "engine/base/report.h"
#include "engine/engine.h"
#include "engine/input/input.h"
#include "engine/objects/world.h"

#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

class Renderer;

// Plays a scene as a player would: by pointer events alone, on a clock turned by hand.
//
//     Play game("mg_mosaic");
//     game.Press("tile_3").Press("tile_1").Settle();
//
// Objects are named as in the scene, or by a path where several share a name: "shelf/key". What can't be
// done (nothing of that name, something else in front of it) fails the test and says why, and so does what
// the game itself warns of: a step that does nothing, a text that isn't there.
class Play {
public:
    static constexpr float FrameTime = 1 / 30.f;
    enum class Player { Experienced, New, Listening };  // a new one is shown tutorials; others are deaf

    // With an empty save folder. What lies in `content` takes the place of the game's own.
    explicit Play(const std::string& scene, Player player = Player::Experienced, std::filesystem::path content = {});
    ~Play();

    // With the pointer. An object is pressed where it can be seen; places are points of the world.
    // A text that is up is closed first, since the press that does that does nothing else.
    Play& Press(std::string_view object);
    Play& Press(Vec2 place);
    Play& Touch(Vec2 place);  // with a finger
    Play& Drag(std::string_view object, std::string_view onto);
    Play& Drag(Vec2 from, Vec2 to);
    Play& Point(Vec2 place);  // moves there without pressing
    Play& Hold();             // presses and keeps the button down
    Play& Release();
    Play& Type(const std::string& text);  // into the field that was pressed
    Play& PressKey(Key key);

    // With time.
    Play& Frames(int count, float seconds = FrameTime);  // each
    Play& Wait(float seconds);
    Play& Settle();   // until the game takes input again
    Play& HearOut();  // likewise, clicking through what is said or shown meanwhile, and talking along
    Play& TalkOn();   // one step of a talk
    Play& PressOn();  // one step of what is told in pictures
    Play& ComeTo(const std::string& scene);  // until the player is there
    Play& Until(const std::string& what, const std::function<bool()>& condition, float atMost = 20);

    // The game is killed and started again on the same save folder, in the given scene or the same one.
    Play& Restart(const std::string& scene = "");

    Play& Quit();  // until it is started again, there is nothing to play with

    SceneObject& Find(std::string_view object) const;  // inactive ones, too
    bool IsShown(std::string_view object) const;
    template <class T>
    T& Get(std::string_view object) const {
        return Find(object).Need<T>();
    }
    std::optional<Vec2> PlaceToPress(const SceneObject& object) const;  // none where it can't be reached

    // Saves what the player sees as screenshots/NAME.png.
    Play& Screenshot(const std::string& name, int width = 1366, int height = 768);

    // Whether the game has warned of it meanwhile. Whoever provokes a warning asks for it.
    bool Warned(const std::string& part);
    const std::vector<std::string>& Reports() const { return _reports.Lines(); }

    // A line for each: how long the main thread worked, where and at what.
    std::string SlowestFrames() const;

    const std::filesystem::path& SaveFolder() const { return _saves; }

private:
    void Start();
    void CloseTextAt(Vec2 place);
    Play& CloseText();
    void Remember(const std::vector<PhaseTime>& frame);
    SceneObject* Search(std::string_view object) const;

    Report::Capture _reports;
    std::vector<std::string> _awaited;
    std::string _scene;
    Player _player;
    Subscription _skipsTutorials;
    std::filesystem::path _saves, _content;
    std::multimap<double, std::string, std::greater<>> _slowestFrames;
    std::unique_ptr<Renderer> _renderer;
    std::unique_ptr<Engine> _engine;
};
