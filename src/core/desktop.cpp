#include "core/desktop.h"

void DesktopWallpaper::SetDesktopWallpaper(const std::string& texture, FileSaveSystem::Told then) {
    FileSaveSystem::SaveAssetToDirectory(texture, "", std::move(then));
}
