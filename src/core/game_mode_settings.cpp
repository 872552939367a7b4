#include "core/game_mode_settings.h"

#include "core/analytics.h"
#include "core/bits.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/input/input.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"

#include <algorithm>

namespace {

constexpr std::array<const char*, 4> ModeNames = {"casual", "advanced", "hardcore", "custom"};
constexpr std::array<GameModeChoice, 3> Presets = {{
    {{true, true, true, true, true, true, true, true}, {45, 45}},
    {{true, false, true, false, false, true, true, true}, {90, 90}},
    {{true, false, false, false, false, true, false, false}, {90, 90}},
}};

constexpr std::array<const char*, 8> ToggleNames = {"PlusItems", "Sparkles", "IconChange", "Tutorial",
                                                    "MapIcons",  "Texts",    "Hint",       "Skip"};
constexpr std::array<const char*, 2> SliderNames = {"HintTime", "SkipTime"};
constexpr float ShortestWait = 15, LongestWait = 90;

// Which option a control stands for, by the name of its object; -1 for none.
template <std::size_t Count>
int OptionOf(const Component& control, const std::array<const char*, Count>& names, const std::string& kind) {
    for (std::size_t i = 0; i < Count; ++i)
        if (control.Object().Name() == names[i] + kind) return static_cast<int>(i);
    Report::Error("'" + control.Object().Path() + "' is called like no option of a game mode");
    return -1;
}

}  // namespace

// ---- a mode of one's own

void CustomModeSettings::Read() {
    if (!Settings::Instance) return;
    std::pair player(-1, std::string());
    if (PlayerInfo::Instance) player = {PlayerInfo::Instance->PlayerIndex(), PlayerInfo::Instance->PlayerName()};
    const bool isOthers = std::exchange(s_player, player) != player;
    if (!isOthers && Settings::Instance->CurrentGamemode != static_cast<int>(Gamemode::Custom)) return;
    for (const auto& [option, isOn] : Settings::Instance->BoolGamemodeOptions)
        Current.bools[static_cast<int>(option)] = isOn;
    for (const auto& [option, seconds] : Settings::Instance->IntGamemodeOptions)
        Current.ints[static_cast<int>(option)] = seconds;
}

void CustomModeSettings::OnCreated() {
    if (_buttonOk) _buttonOk->OnClick.Add(this, &CustomModeSettings::Hide);
    for (const auto& slider : _sliders)
        if (slider)
            _subscriptions.push_back(slider->OnValueChanged.Listen([this, slider](float) { DragSlider(*slider); }));
    for (const auto& toggle : _toggles)
        if (toggle)
            _subscriptions.push_back(toggle->OnValueChanged.Listen([this, toggle](bool) { ClickToggle(*toggle); }));
}

void CustomModeSettings::ClickToggle(const Toggle& toggle) {
    if (const int option = OptionOf(toggle, ToggleNames, "Toggle"); option >= 0)
        Current.bools[option] = !Current.bools[option];
}

void CustomModeSettings::DragSlider(const Slider& slider) {
    if (const int option = OptionOf(slider, SliderNames, "Slider"); option >= 0)
        Current.ints[option] = static_cast<int>(ShortestWait + slider.Value() * (LongestWait - ShortestWait));
}

void CustomModeSettings::Show(std::function<void()> onComplete) {
    _onHide = std::move(onComplete);
    Object().SetActive(true);
    for (const auto& slider : _sliders)
        if (const int option = slider ? OptionOf(*slider, SliderNames, "Slider") : -1; option >= 0)
            slider->SetValueWithoutNotify((static_cast<float>(Current.ints[option]) - ShortestWait) /
                                          (LongestWait - ShortestWait));
    for (const auto& toggle : _toggles)
        if (const int option = toggle ? OptionOf(*toggle, ToggleNames, "Toggle") : -1; option >= 0)
            toggle->SetOnWithoutNotify(Current.bools[option]);
}

void CustomModeSettings::Hide() {
    for (const auto& toggle : _toggles)
        if (const int option = toggle ? OptionOf(*toggle, ToggleNames, "Toggle") : -1; option >= 0)
            Current.bools[option] = toggle->IsOn();
    Object().SetActive(false);
    if (const auto onHide = std::exchange(_onHide, nullptr)) onHide();
}

// ---- one of the modes

void GameModeSettings::Load() {
    if (_buttonOk) _buttonOk->OnClick.Add(this, &GameModeSettings::Confirm);
    if (_buttonClose) _buttonClose->OnClick.Add(this, &GameModeSettings::Hide);
    if (_customModeToggle) _customModeToggle->OnValueChanged.Add(this, &GameModeSettings::OnCustomModeToggled);
    CustomModeSettings::Read();
    _currentGamemode = std::clamp(SaverAdapter::CommonPlayerGetInt("gamemode"), 0, 3);
    if (_currentGamemode < std::ssize(_gameModesToggles) && _gameModesToggles[_currentGamemode])
        _gameModesToggles[_currentGamemode]->SetOn(true);
}

void GameModeSettings::OpenFirstTime() {
    _isFirstTime = true;
    _playPressedAt = Input::Get().Position();
    _playPressed = Clock::Get().RealNow();
    if (_buttonClose) _buttonClose->Object().SetActive(false);
}

// The cards come up where the player has pressed "Play". Whoever presses there once more hasn't seen them yet.
bool GameModeSettings::IsStillMeantForPlay() const {
    constexpr double UntilTheyAreSeen = 1.5;
    constexpr float SamePlace = 60;
    return _isFirstTime && Clock::Get().RealNow() - _playPressed < UntilTheyAreSeen &&
           (Input::Get().Position() - _playPressedAt).Length() < SamePlace;
}

void GameModeSettings::GameModeChange(int gameMode) {
    if (!IsStillMeantForPlay()) _currentGamemode = std::clamp(gameMode, 0, 3);
    for (int i = 0; i < std::ssize(_gameModesToggles); ++i)  // pressed twice, the chosen one stays on
        if (_gameModesToggles[i]) _gameModesToggles[i]->SetOnWithoutNotify(i == _currentGamemode);
}

void GameModeSettings::OpenCustomModeSettings() {
    auto* window = _customModeSettingsGO ? _customModeSettingsGO->Get<CustomModeSettings>() : nullptr;
    if (!window || !_customModeToggle || !_customModeToggle->IsOn()) return;
    Object().SetActive(false);
    window->Show([self = Ref<GameModeSettings>(this)] {
        if (self) self->Object().SetActive(true);
    });
}

void GameModeSettings::Confirm() {
    Analytics::Report("ChangeDifficulty", {{"difficulty", ModeNames[_currentGamemode]}});
    const bool isCustom = _currentGamemode == static_cast<int>(Gamemode::Custom);
    const GameModeChoice& choice = isCustom ? CustomModeSettings::Current : Presets[_currentGamemode];
    int mask = 0;
    for (int i = 0; i < std::ssize(choice.bools); ++i)
        if (choice.bools[i]) mask = BitOperations::Add(mask, Bits::GetBit(i));
    SaverAdapter::CommonPlayerSetInt("gamemode", _currentGamemode);
    for (int i = 0; i < std::ssize(choice.ints); ++i)
        SaverAdapter::CommonPlayerSetInt("intOptions" + std::to_string(i), choice.ints[i]);
    SaverAdapter::CommonPlayerSetInt("boolOptions", mask);
    SaverAdapter::Save();

    if (Settings::Instance) Settings::Instance->ReadGameMode();
    Hide();
    if (Settings::Instance) Settings::Instance->SetGameMode();
}

void GameModeSettings::Hide() {
    if (_buttonOk) _buttonOk->OnClick.Remove(this, &GameModeSettings::Confirm);
    if (_buttonClose) _buttonClose->OnClick.Remove(this, &GameModeSettings::Hide);
    if (_customModeToggle) _customModeToggle->OnValueChanged.Remove(this, &GameModeSettings::OnCustomModeToggled);
    const auto showOptions = [options = _options] {
        if (options) options->SetActive(true);
    };
    if (std::exchange(_isFirstTime, false) && Settings::Instance) {
        if (_buttonClose) _buttonClose->Object().SetActive(true);
        Settings::Instance->CloseOptions(showOptions);
        SceneTransition::SwitchToScene("InitializationScene");  // play begins
    } else {
        showOptions();
    }
    Object().SetActive(false);
}

REGISTER_COMPONENT(CustomModeSettings);
REGISTER_COMPONENT(GameModeSettings);
