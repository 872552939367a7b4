#pragma once

#include "bonus_room/preview_controller.h"
#include "engine/base/list.h"
#include "engine/reflection/asset_key.h"
#include "engine/sound/audio_clip.h"

class ShowLotPreviewWindow;

// What is taken along from the bonus room: music and pictures, saved among the player's own.

class PreviewToKeep : public PreViewController {
    BOOST_DESCRIBE_CLASS(PreviewToKeep, (PreViewController), (), (), ())

public:
    void Show() override { ComeOutOfTheDark(1); }
    void Hide() override { GoIntoTheDark(1); }
};

// One track of the collection.
class MusicTrackBonusRoom final : public Component {
    BOOST_DESCRIBE_CLASS(MusicTrackBonusRoom, (Component), (), (),
                         (_trackName, _authorName, _setSelectable, _payButtonImage))

public:
    Text& TrackName() const { return *_trackName; }
    Button& SetSelectable() const { return *_setSelectable; }
    Image& PayButtonImage() const { return *_payButtonImage; }

private:
    Ref<Text> _trackName;   // its file is called so, too
    Ref<Text> _authorName;  // may be left out
    Ref<Button> _setSelectable;
    Ref<Image> _payButtonImage;  // plays or pauses
};

class MusicCollectionBonusRoom final : public Component {
    BOOST_DESCRIBE_CLASS(MusicCollectionBonusRoom, (Component), (), (),
                         (_musicTracks, _playSprite, _pauseSprite, _initialColor, _selectedColor, _nameBoard, _width))

public:
    const std::vector<Ref<MusicTrackBonusRoom>>& MusicTracks() const { return _musicTracks; }
    void ShowAsPlaying(int track);  // and no other one; -1: none

protected:
    void OnCreated() override;

private:
    List<Ref<MusicTrackBonusRoom>> _musicTracks;
    Asset<Sprite> _playSprite, _pauseSprite;
    Color _initialColor, _selectedColor;  // of the names
    Ref<SceneObject> _nameBoard;          // behind the one that plays
    float _width = 0;                     // from the first to the last; without it they lie where the scene has them
};

// A press plays a track, another one stops it. It plays on while the player looks at something else here.
class MusicPreviewController final : public PreviewToKeep {
    BOOST_DESCRIBE_CLASS(MusicPreviewController, (PreviewToKeep), (), (),
                         (_backgroundImage, _musicCollection, _audioClips))

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnUpdate() override;
    void OnDestroyed() override;

private:
    std::vector<Page> FindPages() const override { return {{"", true, _backgroundImage}}; }
    bool IsPageKept() const override { return false; }
    std::string Action() const override;
    void Select(const Page& page) override;
    void Toggle(int track);

    Asset<Sprite> _backgroundImage;
    Ref<MusicCollectionBonusRoom> _musicCollection;
    List<Asset<AudioClip>> _audioClips;  // in the order of the tracks

    std::vector<Subscription> _toggles;
    int _currentNum = 0, _currentPlayingNum = -1;
    bool _wasHeard = false;  // what plays begins a little later, once it is loaded
    bool _isSilent = false;  // since the player stopped the music
};

struct WallpaperPack {
    Asset<Sprite> wallpaperPreview;
    AssetKey wallpaperMain;  // the picture in its full size, loaded only to be saved
};
BOOST_DESCRIBE_STRUCT(WallpaperPack, (), (wallpaperPreview, wallpaperMain))

class WallpaperPreviewController final : public PreviewToKeep {
    BOOST_DESCRIBE_CLASS(WallpaperPreviewController, (PreviewToKeep), (), (), (_wallpaperImages, _previewWindow, _look))

protected:
    void OnCreated() override;

private:
    std::vector<Page> FindPages() const override;
    bool IsPageKept() const override { return false; }
    std::string Action() const override;
    void OnPageShown(const Page& page) override { _shown = page; }
    void Select(const Page& page) override;
    void Look();

    List<WallpaperPack> _wallpaperImages;
    Ref<ShowLotPreviewWindow> _previewWindow;
    Ref<Button> _look;

    Page _shown;
};

struct ScreenSaverPack {
    Asset<Sprite> screenSaverPreview;
    std::string screenSaverPath;  // below content
};
BOOST_DESCRIBE_STRUCT(ScreenSaverPack, (), (screenSaverPreview, screenSaverPath))

// For desktops that can show one of the game's.
class ScreenSaverPreviewController final : public PreviewToKeep {
    BOOST_DESCRIBE_CLASS(ScreenSaverPreviewController, (PreviewToKeep), (), (), (_screenSaverPack))

private:
    std::vector<Page> FindPages() const override { return {{"", true, _screenSaverPack.screenSaverPreview}}; }
    bool IsPageKept() const override { return false; }
    std::string Action() const override;
    void Select(const Page& page) override;

    ScreenSaverPack _screenSaverPack;
};
