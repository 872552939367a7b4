#include "core/localization.h"
#include "core/start_at.h"
#include "engine/assets/folders.h"
#include "engine/base/clock.h"
#include "engine/base/content_errors.h"
#include "engine/base/files.h"
#include "engine/base/package.h"
#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/content/prefabs.h"
#include "engine/drawing/frame_rate.h"
#include "engine/drawing/renderer.h"
#include "engine/drawing/screen.h"
#include "engine/engine.h"
#include "engine/input/input.h"
#include "engine/ports/ports.h"
#include "guest.h"

#include <SDL_messagebox.h>

#include <SDL_main.h>  // on phones the program is entered by another name

#include <charconv>
#include <chrono>
#include <cstdio>
#include <fstream>
#include <future>
#include <stdexcept>
#include <string>
#include <string_view>
#include <thread>

namespace {

constexpr char NotWhole[] =
    "Some of the game's files are missing or damaged. Please install it again: all that you have done is kept.";
constexpr float SteadyFrame = 1 / 60.0f;

constexpr char Help[] = R"(./play [option…]
  --scene NAME       begins with this scene of content/scenes/ instead of first_scene
  --size WxH         the window's size, 1366x768 if not given
  --save DIR         where the player's progress is kept
  --show PREFAB      lays this one over the game: front/fps counts the frames,
                     front/touches tells what lies under each press
  --frames N         ends after so many frames, each a sixtieth of a second of the game
  --screenshot FILE  saves the last frame as PNG; without --frames that is the 120th
  --words FILE       is played by the lines that come from there; tools/guest writes them
  --film FILE        writes every second frame there, as raw RGBA; tools/make_films makes a film of them
)";

struct Options {
    std::string scene = "first_scene", saves, screenshot, film, words, overlay;
    int width = 1366, height = 768;
    int frames = 0;  // 0: until the player leaves
    bool isUnderstood = true;
};

bool ReadNumber(std::string_view text, int& number) {
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() && number > 0;
}

bool ReadSize(std::string_view text, Options& options) {
    const auto cross = text.find('x');
    return cross != text.npos && ReadNumber(text.substr(0, cross), options.width) &&
           ReadNumber(text.substr(cross + 1), options.height);
}

Options ReadOptions(int count, char** words) {
    Options options;
    for (int i = 1; i < count && options.isUnderstood; i += 2) {
        const std::string_view name = words[i], value = i + 1 < count ? words[i + 1] : "";
        bool fits = !value.empty();
        if (name == "--scene")
            options.scene = value;
        else if (name == "--screenshot")
            options.screenshot = value;
        else if (name == "--words")
            options.words = value;
        else if (name == "--film")
            options.film = value;
        else if (name == "--show")
            options.overlay = value;
        else if (name == "--save")
            options.saves = value;
        else if (name == "--frames")
            fits = fits && ReadNumber(value, options.frames);
        else if (name == "--size")
            fits = fits && ReadSize(value, options);
        else
            fits = false;
        options.isUnderstood = fits;
    }
    if (!options.screenshot.empty() && options.frames == 0) options.frames = 120;
    return options;
}

bool ShowOverlay(const std::string& prefab) {
    const SceneObject* pattern = Prefabs::Get().Find(prefab);
    if (pattern) Instantiate(*pattern);
    return pattern;
}

// Also when there is no window yet, or no picture to show in it.
int Refuse(const std::string& why, const Options& options) {
    Report::Error(why);
    if (options.frames == 0) SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, Package::Title, why.c_str(), nullptr);
    return 1;
}

// What is wrong with the game shows at its start, or an item missing later would spoil what the player has done. What
// is wrong with the player's disk stops nobody.
bool BeginsWhole(const std::string& scene) {
    auto missing = std::async(std::launch::async, [] { return Folders::Missing(); });
    StartAt(scene);
    for (const std::string& file : missing.get()) Report::ContentError("content/" + file + " is missing");
    return Report::ContentErrors() == 0;
}

// Frames of one length, as fast as they come: the same pictures every time.
void PlayFrames(Engine& engine, int count) {
    while (count-- > 0 && !Input::Get().IsQuitWanted()) engine.Frame(SteadyFrame);
}

void Film(Engine& engine, Renderer& renderer, int count, const std::string& file) {
    std::ofstream film(file, std::ios::binary);
    for (int frame = 0; frame < count && film; frame += 2) {
        PlayFrames(engine, 2);
        const auto picture = renderer.Screenshot();
        film.write(reinterpret_cast<const char*>(picture->Pixels().data()), std::ssize(picture->Pixels()) * 4);
    }
    if (!film) throw std::runtime_error("The film can't be written to " + file);
}

void PlayUntilQuit(Engine& engine, bool isShown) {
    using std::chrono::steady_clock;
    auto last = steady_clock::now();
    while (!Input::Get().IsQuitWanted()) {
        const auto now = steady_clock::now();
        const float seconds = std::chrono::duration<float>(now - last).count();
        last = now;
        engine.Frame(std::min(seconds, Engine::LongestFrame));
        const int most = FrameRate::Most;
        const float shortest = most > 0 ? 1 / static_cast<float>(most) : isShown ? 0 : SteadyFrame;
        if (shortest > 0) std::this_thread::sleep_until(now + std::chrono::duration<float>(shortest));
    }
}

}  // namespace

int main(int count, char** words) {
    const Options options = ReadOptions(count, words);
    if (!options.isUnderstood) {
        std::fputs(Help, stdout);
        return std::string_view(words[1]) == "--help" ? 0 : 2;
    }
    try {
        Engine engine;
        Clock::Get().SetLive(options.frames == 0 && options.words.empty());
        if (!options.saves.empty()) Ports::Get().SetDataFolder(options.saves);
        if (options.frames == 0 && !files::Claim(Ports::Get().DataFolder()))
            return Refuse(LocalizationController::GetLocalizedString("Menu", "already_open"), options);
        Renderer renderer(ShowOn::Display, options.width, options.height, Package::Title);
        if (!renderer.IsShown()) Report::Warning("There is no display here: the game is drawn off screen.");
        if (!BeginsWhole(options.scene))  // whoever asks for another scene reads the log
            return options.scene == Options().scene ? Refuse(NotWhole, options) : 1;
        if (!options.overlay.empty() && !ShowOverlay(options.overlay)) return 1;
        if (std::ifstream words(options.words); words)
            PlayByWords(engine, renderer, words);
        else if (options.frames == 0)
            PlayUntilQuit(engine, renderer.IsShown());
        else if (!options.film.empty())
            Film(engine, renderer, options.frames, options.film);
        else
            PlayFrames(engine, options.frames);
        if (!options.screenshot.empty() && !files::Write(options.screenshot, renderer.Screenshot()->ToPng())) return 1;
    } catch (const std::exception& error) {
        Report::Error(error.what());
        return 1;
    }
    return 0;
}
