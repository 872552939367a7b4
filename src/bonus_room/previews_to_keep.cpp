#include "bonus_room/previews_to_keep.h"

#include "bonus_room/ask_to_keep.h"
#include "core/desktop.h"
#include "core/localization.h"
#include "core/sound/audio_system.h"
#include "engine/assets/folders.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "interface/interface_controller.h"
#include "interface/show_lot_preview_window.h"

#include <algorithm>

namespace {

std::string KeepIt() { return LocalizationController::GetLocalizedString("Menu", "Set"); }

}  // namespace

// ---- music

// Each name is shown in the middle of them all.
void MusicCollectionBonusRoom::OnCreated() {
    if (_width == 0) return;
    const float step = _width / std::max(1.0f, static_cast<float>(_musicTracks.size()) - 1);
    for (float x = -_width / 2; const auto& track : _musicTracks) {
        SceneObject& name = track->TrackName().Object();
        track->Object().SetLocalPosition({x, 0});
        name.SetLocalPosition({-x, name.LocalPosition().y});
        x += step;
    }
}

void MusicCollectionBonusRoom::ShowAsPlaying(int track) {
    if (_nameBoard) _nameBoard->SetActive(track >= 0);
    for (int i = 0; i < std::ssize(_musicTracks); ++i) {
        _musicTracks[i]->PayButtonImage().SetSprite(i == track ? _pauseSprite : _playSprite);
        _musicTracks[i]->TrackName().SetColor(i == track ? _selectedColor : _initialColor);
    }
}

void MusicPreviewController::OnCreated() {
    const auto& tracks = _musicCollection->MusicTracks();
    if (tracks.size() != _audioClips.size())
        return Report::Error(Object().Name() + ": The number of passed clips in not equal to the number of tracks!");
    for (int i = 0; i < std::ssize(tracks); ++i)
        _toggles.push_back(tracks[i]->SetSelectable().OnClick.Listen([this, i] { Toggle(i); }));
    _musicCollection->ShowAsPlaying(-1);
}

void MusicPreviewController::OnEnabled() {
    _currentNum = 0;
    PreViewController::OnEnabled();
    _musicCollection->Object().SetActive(true);
}

void MusicPreviewController::OnDisabled() {
    if (_musicCollection) _musicCollection->Object().SetActive(false);
    PreViewController::OnDisabled();
}

void MusicPreviewController::Toggle(int track) {
    AudioSystem* const audio = AudioSystem::Instance.Get();
    if (!audio) return;
    _isSilent = track == _currentPlayingNum;
    if (_isSilent) {
        audio->StopAllMusic();
        _currentPlayingNum = -1;
    } else {
        audio->PlayMusic(_audioClips[track], false);
        _currentNum = _currentPlayingNum = track;
        _wasHeard = false;
        Refresh();
    }
    _musicCollection->ShowAsPlaying(_currentPlayingNum);
}

// At its end the room's own music comes back.
void MusicPreviewController::OnUpdate() {
    if (_currentPlayingNum < 0) return;
    const bool isHeard = AudioSystem::Instance->MusicSource().Clip() == _audioClips[_currentPlayingNum];
    if (std::exchange(_wasHeard, isHeard) == isHeard || isHeard) return;
    _currentPlayingNum = -1;
    _musicCollection->ShowAsPlaying(-1);
}

std::string MusicPreviewController::Action() const {
    return std::to_string(_currentNum + 1) + "/" + std::to_string(_audioClips.size()) + "\n" +
           LocalizationController::GetLocalizedString("BonusRoom", "bonus_room_music_collection_save");
}

void MusicPreviewController::Select(const Page&) {
    const std::string name = _musicCollection->MusicTracks()[_currentNum]->TrackName().GetText();
    AskToKeep("bonus_room_secret_room_music_question", "music",
              [clip = _audioClips[_currentNum], name](FileSaveSystem::Told then) {
                  FileSaveSystem::SaveAudioToDirectory(clip, name, std::move(then));
              });
}

// No place stays silent because somebody wanted silence here.
void MusicPreviewController::OnDestroyed() {
    if (_isSilent && AudioSystem::Instance) AudioSystem::Instance->ResumeAutoplayMusic();
}

// ---- wallpapers

std::vector<PreViewController::Page> WallpaperPreviewController::FindPages() const {
    std::vector<Page> pages;
    for (const WallpaperPack& pack : _wallpaperImages)
        pages.push_back({pack.wallpaperMain, true, pack.wallpaperPreview});
    return pages;
}

std::string WallpaperPreviewController::Action() const { return KeepIt(); }

void WallpaperPreviewController::OnCreated() {
    if (_look) _look->OnClick.Add(this, &WallpaperPreviewController::Look);
}

void WallpaperPreviewController::Look() { _previewWindow->Show(_shown.picture, _shown.name, ""); }

void WallpaperPreviewController::Select(const Page& page) {
    AskToKeep("bonus_room_secret_room_wallpaper_question", "picture", [picture = page.name](FileSaveSystem::Told then) {
        DesktopWallpaper::SetDesktopWallpaper(picture, std::move(then));
    });
}

// ---- the screensaver

std::string ScreenSaverPreviewController::Action() const { return KeepIt(); }

void ScreenSaverPreviewController::Select(const Page&) {
    InterfaceController::OpenMessageWindow(
        LocalizationController::GetLocalizedString("BonusRoom", "bonus_room_secret_room_screensaver_question"), false,
        [file = Folders::Content() / _screenSaverPack.screenSaverPath] {
            DesktopScreenSaver::Set(file.string(), true, 1);
            InterfaceController::CloseMessageWindow();
        },
        [] { InterfaceController::CloseMessageWindow(); });
}

REGISTER_COMPONENT(ScreenSaverPreviewController);
REGISTER_COMPONENT(MusicTrackBonusRoom);
REGISTER_COMPONENT(MusicCollectionBonusRoom);
REGISTER_COMPONENT(MusicPreviewController);
REGISTER_COMPONENT(WallpaperPreviewController);
