#include "engine/assets/folders.h"

std::filesystem::path Folders::Content() { return CONTENT_DIR; }
std::filesystem::path Folders::Baked() { return BAKED_DIR; }
