#include "core/components/film_pictures.h"

#include "engine/drawing/texture.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "engine/video/video_player.h"

VideoPlayer* VideoWithMaskController::AddPlayer(const char* name, const Asset<VideoClip>& clip) {
    auto& player = World::Get().Create(name, &Object()).AddComponent<VideoPlayer>();
    player.SetClip(clip);
    player.SetLooping(true);
    player.Play();
    return &player;
}

void VideoWithMaskController::OnStarted() {
    if (!MainVideo || !MaskVideo) return;
    _main = AddPlayer("MainVideoPlayer", MainVideo);
    _mask = AddPlayer("MaskVideoPlayer", MaskVideo);
}

void VideoWithMaskController::OnLateUpdate() {
    if (!_main || !_mask || !_main->Output() || !_mask->Output() || _main->Position() == _shown) return;
    _shown = _main->Position();
    const Texture &main = *_main->Output(), &mask = *_mask->Output();
    const int width = main.Width(), height = main.Height();
    auto* image = Object().Get<Image>();
    if (!_masked) {
        _masked = std::make_shared<Texture>(width, height);
        if (image) image->SetSprite(Sprite::Make(_masked));
        if (auto* rect = Object().Get<UiRect>()) rect->SetSize(main.Size());
    }
    _pixels = main.Pixels();
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            const std::uint32_t bright =
                mask.Pixels()[y * mask.Height() / height * mask.Width() + x * mask.Width() / width];
            std::uint32_t& pixel = _pixels[y * width + x];
            pixel = (pixel & 0x00ffffff) | (bright & 0xff) << 24;  // its red says how bright the grey is
        }
    _masked->Write(0, 0, width, height, _pixels.data());
}

REGISTER_COMPONENT(VideoWithMaskController);
