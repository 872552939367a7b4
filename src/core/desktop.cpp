#include "core/desktop.h"

#include "engine/assets/assets.h"
#include "engine/drawing/texture.h"
#include "engine/ports/ports.h"

void DesktopWallpaper::SetDesktopWallpaper(const std::string& texture) {
    const auto picture = Assets::Get().Load<Texture>(texture);
    if (!picture) return;
    const std::string name = texture.substr(texture.rfind('/') + 1);
    Ports::Get().gallery->Keep(ports::Media::Picture, name, picture->ToPng(), [](const std::filesystem::path&) {});
}
