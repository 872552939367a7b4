#include "tests/driver/scenes_with.h"

#include "engine/assets/folders.h"

#include <algorithm>
#include <fstream>

std::vector<std::string> ScenesWith(const std::string& prefab) {
    std::vector<std::string> scenes;
    for (const auto& file : std::filesystem::directory_iterator(Folders::Content() / "scenes")) {
        std::ifstream scene(file.path());
        const std::string text(std::istreambuf_iterator<char>(scene), {});
        if (text.find("\"prefab\": \"" + prefab) != std::string::npos) scenes.push_back(file.path().stem());
    }
    std::sort(scenes.begin(), scenes.end());
    return scenes;
}
