#include "guest.h"

#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/drawing/renderer.h"
#include "engine/drawing/texture.h"
#include "engine/engine.h"
#include "engine/input/input.h"

#include <istream>
#include <map>
#include <sstream>
#include <string>

namespace {

constexpr float FrameTime = 1 / 60.f;

class Guest {
public:
    Guest(Engine& engine, Renderer& renderer) : _engine(engine), _renderer(renderer) {}

    bool Do(const std::string& line) {
        std::istringstream words(line);
        std::string what;
        words >> what;
        if (what == "move")
            Move(Place(words));
        else if (what == "press")
            Press(Place(words));
        else if (what == "touch")
            Touch(Place(words));
        else if (what == "drag")
            Drag(words, false);
        else if (what == "swipe")
            Drag(words, true);
        else if (what == "hold")
            Hold(Place(words));
        else if (what == "release")
            Release();
        else if (what == "wheel")
            Input::Get().TurnWheel(Number(words));
        else if (what == "key")
            PressKey(words);
        else if (what == "type")
            Input::Get().Type(line.substr(line.find(' ') + 1));
        else if (what == "wait")
            Frames(static_cast<int>(Number(words) / FrameTime));
        else if (what == "picture")
            return TakePicture(words);
        else
            return false;
        Frames(1);
        return !words.fail();
    }

private:
    void Frames(int count) {
        while (count-- > 0 && !Input::Get().IsQuitWanted()) _engine.Frame(FrameTime);
    }

    static float Number(std::istream& words) {
        float number = 0;
        words >> number;
        return number;
    }

    static Vec2 Place(std::istream& words) {
        const float x = Number(words), fromAbove = Number(words);
        return {x, Screen::Get().Size().y - fromAbove};
    }

    void Move(Vec2 place) {
        Input::Get().MovePointer(place);
        Frames(2);
    }

    void Hold(Vec2 place) {
        Move(place);
        Input::Get().PressPointer();
        Frames(4);
    }

    void Release() {
        Input::Get().ReleasePointer();
        Frames(2);
    }

    void Press(Vec2 place) {
        Hold(place);
        Release();
    }

    void BeginTouch(Vec2 place) {
        Input::Get().BeginTouch(place);
        Frames(4);
    }

    void Touch(Vec2 place) {
        BeginTouch(place);
        Input::Get().EndTouch();
    }

    // As fast as a hand that knows where it goes, along all places named.
    void Drag(std::istream& words, bool isFinger) {
        Input& input = Input::Get();
        Vec2 last = Place(words);
        if (isFinger)
            BeginTouch(last);
        else
            Hold(last);
        while (words >> std::ws && !words.eof()) {
            const Vec2 next = Place(words);
            for (int step = 1; step <= 20; ++step) {
                const Vec2 place = Lerp(last, next, static_cast<float>(step) / 20);
                isFinger ? input.MoveTouch(place) : input.MovePointer(place);
                Frames(1);
            }
            last = next;
        }
        words.clear();
        Frames(8);
        if (isFinger)
            input.EndTouch();
        else
            Release();
    }

    void PressKey(std::istream& words) {
        static const std::map<std::string, Key> Keys{
            {"enter", Key::Enter}, {"escape", Key::Escape}, {"back", Key::Back}, {"space", Key::Space},
            {"left", Key::Left},   {"right", Key::Right},   {"up", Key::Up},     {"down", Key::Down}};
        std::string name;
        words >> name;
        const auto key = Keys.find(name);
        if (key == Keys.end())
            words.setstate(std::ios::failbit);
        else
            Input::Get().PressKey({.key = key->second});
    }

    bool TakePicture(std::istream& words) {
        std::string file;
        words >> file;
        return files::Write(file, _renderer.Screenshot()->ToPng());
    }

    Engine& _engine;
    Renderer& _renderer;
};

}  // namespace

void PlayByWords(Engine& engine, Renderer& renderer, std::istream& words) {
    if (!renderer.IsShown()) renderer.LeaveOutFrames();
    Guest guest(engine, renderer);
    for (std::string line; !Input::Get().IsQuitWanted() && std::getline(words, line);)
        if (!line.empty() && !guest.Do(line))
            Report::Error("'" + line + "' can't be done; tools/guest --help tells what can");
}
