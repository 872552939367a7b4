#include "core/options/options_script.h"
#include "core/sound/audio_system.h"
#include "core/time_manager.h"
#include "engine/drawing/screen.h"
#include "engine/sound/audio_source.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/slider.h"
#include "engine/ui/toggle.h"
#include "tests/driver/play.h"
#include "tests/scenes/authored_place.h"

namespace {

// The screen that computers show; the one of phones is played in its place.
class OptionsTest : public AuthoredPlace {
protected:
    OptionsTest() {
        settings.Initialize();
        Add(R"({ "name": "options", "active": false, "components": [ { "type": "CanvasGroup" },
                   { "type": "OptionsScript", "_settingsGroup": ".", "_effectsVolumeSlider": "effects",
                     "_fullScreenToggle": "full", "_customIconsToggle": "icons", "_buttonMenu": "menu",
                     "_support": "help@saltmere.example" } ],
                 "children": [
                   { "name": "effects", "components": [ { "type": "Slider", "_maxValue": 100 },
                     { "type": "SliderValueToText", "_text": "../value" } ] },
                   { "name": "value", "components": [ { "type": "Text" } ] },
                   { "name": "full", "components": [ { "type": "Toggle",
                     "OnValueChanged": [ { "target": "..:OptionsScript", "method": "OnFullScreenChanged" } ] } ] },
                   { "name": "icons", "components": [ { "type": "Toggle",
                     "OnValueChanged": [ { "target": "..:OptionsScript", "method": "OnCustomIconsChanged" } ] } ] },
                   { "name": "menu" }
                 ] })");
        Wake();
    }
    ~OptionsTest() override { TimeManager::SetPause(false); }

    Settings& settings = World::Get().Create("settings").AddComponent<Settings>();
};

}  // namespace

TEST_F(OptionsTest, ChangeAtOnceAndAreSavedInTheEnd) {
    int changes = 0;
    const auto heard = settings.OnOptionsChanged.Listen([&] { ++changes; });
    Find("options").SetActive(true);
    EXPECT_TRUE(TimeManager::Pause());
    EXPECT_EQ(Get<Text>("value").GetText(), "50%");
    EXPECT_TRUE(Get<Toggle>("full").IsOn());

    Get<Slider>("effects").SetValue(49.5f);
    EXPECT_EQ(Get<Text>("value").GetText(), "50%");
    Get<Toggle>("full").SetOn(false);
    EXPECT_FALSE(Screen::Get().IsFull());
    EXPECT_EQ(changes, 0);
    Get<Toggle>("icons").SetOn(false);
    EXPECT_EQ(changes, 1) << "the cursor follows at once";

    int ends = 0;
    Get<OptionsScript>("options").CloseSettings([&] { ++ends; });
    EXPECT_FALSE(TimeManager::Pause());
    Wait(0.5f);
    EXPECT_FALSE(Find("options").IsActive());
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(changes, 2);
    EXPECT_EQ(SaverAdapter::CommonGetInt("_EffectsVolume"), 49);
    EXPECT_EQ(SaverAdapter::CommonGetInt("_OtherOptions") & 0b0101, 0) << "neither full screen nor own icons";
}

TEST_F(OptionsTest, WriteToWhoeverHelps) {
    struct MailBox final : ports::Links {
        explicit MailBox(std::string& letter) : letter(letter) {}
        bool Open(const std::string& address) override {
            letter = address;
            return true;
        }
        std::string& letter;
    };
    std::string letter;
    Ports::Get().links = std::make_unique<MailBox>(letter);
    Get<OptionsScript>("options").OnSupportClick();
    EXPECT_EQ(letter, "mailto:help@saltmere.example?subject=The%20Tide%20Clock%3A%20I%20need%20help%2E");
}

TEST_F(OptionsTest, OnAPhoneHaveRoomForOneWindowBesideThePanel) {
    Add(R"({ "name": "phone", "prefab": "options/options", "active": false })");
    Wake();
    Find("phone").SetActive(true);
    const auto isOpen = [&](std::string_view window) { return Find("phone").FindChild(window)->IsActive(); };
    const auto press = [&](std::string_view button) { Find("phone").FindChild(button)->Get<Button>()->Click(); };
    press("panel/sound");
    EXPECT_TRUE(isOpen("sounds"));
    press("panel/mode");
    EXPECT_TRUE(isOpen("modes"));
    EXPECT_FALSE(isOpen("sounds"));
    press("modes/close");
    press("panel/sound");

    Find("phone").SetActive(false);
    Find("phone").SetActive(true);
    EXPECT_FALSE(isOpen("sounds")) << "nor does it come back with the panel";
}

TEST_F(OptionsTest, OnAPhoneAreClosedByWhateverTheSceneBindsToThat) {
    Add(R"({ "name": "phone", "active": false, "components": [ { "type": "OptionsScriptPort" } ], "children": [
               { "name": "done", "components": [ { "type": "Button",
                 "OnClick": [ { "target": "..:OptionsScriptPort", "method": "CloseSettings" } ] } ] } ] })");
    Wake();
    Find("phone").SetActive(true);
    Get<Button>("done").Click();
    EXPECT_FALSE(Find("phone").IsActive());
    EXPECT_FALSE(TimeManager::Pause());
}

TEST_F(OptionsTest, ReadNothingThatLeavesThePlayerInTheDark) {
    SaverAdapter::CommonSetInt("_OtherOptions", 0b1111);
    SaverAdapter::CommonSetInt("_Gamma", -90000);
    SaverAdapter::CommonSetInt("_MusicVolume", 90000);
    PlayerInfo::OnPlayerChanged();
    EXPECT_EQ(settings.OtherSettingsCurrent()->Gamma, 0);
    EXPECT_EQ(settings.SoundSettingsCurrent()->MusicVolume, 100);
}

// A finger gets the screen of phones.
TEST(Options, SuitTheHandThatOpensThem) {
    Play game("rm_quay");
    game.Press("hud/menu").Wait(0.6f);
    EXPECT_TRUE(game.IsShown("options/panel/voice"));
    game.Press("panel/custom_icons");
    EXPECT_FALSE(Screen::Get().GetCursor().picture) << "the system's own";
    game.Press("panel/ok").Wait(0.6f);
    EXPECT_FALSE(game.IsShown("options"));

    game.Touch(game.Find("hud/menu").Position()).Wait(0.6f);
    EXPECT_TRUE(game.IsShown("options_by_finger/panel/sound"));
    EXPECT_FALSE(game.IsShown("options"));
    game.Touch(game.Find("options_by_finger/panel/terms").Position()).Wait(0.6f);
    EXPECT_TRUE(game.IsShown("options_by_finger/terms_paper")) << "without a link they stand in the game";
}

TEST(Options, VoicesCanBeTurnedDown) {
    Play game("mg_owl_choir");
    game.Press("hud/menu").Wait(0.6f);
    const Vec2 handle = game.Find("panel/voice/way/handle").Position();
    game.Drag(handle, handle - Vec2{400, 0}).Press("panel/ok").Wait(0.6f);
    EXPECT_EQ(AudioSystem::Instance->AudioVoiceVolume, 0);
    EXPECT_EQ(AudioSystem::Instance->VoiceSource().Volume(), 0);
}

// It was low while somebody spoke.
TEST(Options, SilenceMusicThatIsJustComingBack) {
    Play game("rm_quay");
    AudioSystem::PlayVoice(Assets::Get().Load<AudioClip>("sound/click"), true);
    game.Wait(0.5f).Press("hud/menu").Wait(0.6f);
    const Vec2 handle = game.Find("panel/music/way/handle").Position();
    game.Drag(handle, handle - Vec2{400, 0}).Press("panel/ok").Wait(2);
    EXPECT_EQ(AudioSystem::Instance->MusicSource().Volume(), 0);
}

TEST(Options, SilenceWhatSoundsAlready) {
    Play game("rm_quay");
    const auto loudest = [] {
        float volume = 0;
        for (const auto& source : AudioSystem::Instance->EnvironmentSources())
            if (source->IsPlaying()) volume = std::max(volume, source->Volume());
        return volume;
    };
    game.Wait(1);
    ASSERT_GT(loudest(), 0) << "the sea is heard";
    for (const char* button : {"hud/menu", "options_by_finger/panel/sound", "sounds/off"})
        game.Touch(game.Find(button).Position()).Wait(0.6f);
    EXPECT_EQ(game.Get<Slider>("sounds/environment").Value(), 0) << "the sliders tell it";
    game.PressKey(Key::Escape).Wait(0.6f).PressKey(Key::Escape).Wait(1);
    EXPECT_EQ(loudest(), 0);

    game.Restart().Press("hud/menu").Wait(0.6f);
    EXPECT_EQ(game.Get<AudioSource>("panel/environment").Volume(), 0) << "nor does the sample roar on the next day";
}
