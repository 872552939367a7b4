#include "engine/drawing/sprite.h"

#include "engine/assets/assets.h"
#include "engine/assets/folders.h"
#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/reflection/json.h"

#include <array>

namespace {

constexpr int MostTiles = 10'000;  // a tile of almost no size must not hang the game

constexpr float BakedPixelsPerUnit = 1.5f;

// Fills `values` from a list as long, or with the same number everywhere.
bool ReadNumbers(const Json& json, std::initializer_list<float*> values) {
    const auto read = [](const Json& from, float& to) {
        if (const auto* whole = from.AsInt()) return to = static_cast<float>(*whole), true;
        if (const auto* number = from.AsFloat()) return to = static_cast<float>(*number), true;
        return false;
    };
    const Json::List* list = json.AsList();
    if (list && list->size() != values.size()) return false;
    std::size_t index = 0;
    return std::all_of(values.begin(), values.end(),
                       [&](float* value) { return read(list ? (*list)[index++] : json, *value); });
}

void ReadNotes(Sprite& sprite, const std::filesystem::path& file) {
    const auto text = files::Read(file);
    if (!text) return;
    std::string error;
    const Json notes = Json::Parse(*text, error);
    if (!error.empty()) return Report::Error(file.string() + ": " + error);
    const auto read = [&](const char* name, std::initializer_list<float*> values) {
        const Json* value = notes.Find(name);
        if (value && !ReadNumbers(*value, values))
            Report::Error(file.string() + ": " + name + " takes " + std::to_string(values.size()) + " numbers");
    };
    Vec4& border = sprite.border;
    read("pivot", {&sprite.pivot.x, &sprite.pivot.y});
    read("border", {&border.x, &border.y, &border.z, &border.w});
    read("pixelsPerUnit", {&sprite.pixelsPerUnit});
    if (sprite.pixelsPerUnit <= 0) sprite.pixelsPerUnit = 1;
}

}  // namespace

std::shared_ptr<Sprite> Sprite::Open(const std::string& key, const std::filesystem::path& file) {
    std::string problem;
    const bool isBaked = std::filesystem::path(file).replace_extension() == Folders::Baked() / key;
    auto sprite = Make(Assets::Get().Load<Texture>(key, problem), isBaked ? BakedPixelsPerUnit : 1);
    if (!problem.empty()) Report::Error(problem);
    if (!sprite) return nullptr;
    auto notes = isBaked ? Folders::Content() / key : file;
    ReadNotes(*sprite, notes.replace_extension(".json"));
    return sprite;
}

std::shared_ptr<Sprite> Sprite::Make(std::shared_ptr<Texture> texture, float pixelsPerUnit) {
    if (!texture) return nullptr;
    auto sprite = std::make_shared<Sprite>();
    sprite->pixels = {{}, texture->Size()};
    sprite->pixelsPerUnit = pixelsPerUnit;
    sprite->texture = std::move(texture);
    return sprite;
}

void Sprite::AddTo(Mesh& mesh, const Box& place, const Color& color, SpriteFill fill, float borderScale) const {
    switch (fill) {
        case SpriteFill::Stretched:
            return mesh.AddQuad(place, Uv(), color);
        case SpriteFill::Sliced:
            return AddSliced(mesh, place, color, borderScale);
        case SpriteFill::Tiled:
            return AddTiled(mesh, place, color);
    }
}

// Corners keep their size, edges stretch along one side, the middle along both. Where the box is too
// small for its borders they shrink alike.
void Sprite::AddSliced(Mesh& mesh, const Box& place, const Color& color, float borderScale) const {
    const Vec2 size = place.Size(), whole = Size();
    const float wide = (border.x + border.z) * borderScale, high = (border.y + border.w) * borderScale;
    const float shrink = std::min({1.0f, wide > 0 ? size.x / wide : 1, high > 0 ? size.y / high : 1}) * borderScale;

    const Box uv = Uv();
    const Vec2 perUnit = uv.Size() / Size();
    const std::array x{place.min.x, place.min.x + border.x * shrink, place.max.x - border.z * shrink, place.max.x};
    const std::array y{place.max.y, place.max.y - border.y * shrink, place.min.y + border.w * shrink, place.min.y};
    const std::array u{uv.min.x, uv.min.x + border.x * perUnit.x, uv.min.x + (whole.x - border.z) * perUnit.x,
                       uv.max.x};
    const std::array v{uv.min.y, uv.min.y + border.y * perUnit.y, uv.min.y + (whole.y - border.w) * perUnit.y,
                       uv.max.y};
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column)
            if (x[column] < x[column + 1] && y[row] > y[row + 1])
                mesh.AddQuad({{x[column], y[row + 1]}, {x[column + 1], y[row]}},
                             {{u[column], v[row]}, {u[column + 1], v[row + 1]}}, color);
}

// From the upper left on, the last ones cut off.
void Sprite::AddTiled(Mesh& mesh, const Box& place, const Color& color) const {
    const Vec2 tile = Size(), size = place.Size();
    if (tile.x <= 0 || tile.y <= 0 || size.x / tile.x * (size.y / tile.y) > MostTiles)
        return mesh.AddQuad(place, Uv(), color);
    const Box uv = Uv();
    for (float top = place.max.y; top > place.min.y; top -= tile.y)
        for (float left = place.min.x; left < place.max.x; left += tile.x) {
            const Vec2 shown{std::min(tile.x, place.max.x - left), std::min(tile.y, top - place.min.y)};
            mesh.AddQuad({{left, top - shown.y}, {left + shown.x, top}},
                         {uv.min, uv.min + uv.Size() * Vec2{shown.x / tile.x, shown.y / tile.y}}, color);
        }
}

REGISTER_ASSET_LOADER(Sprite, Sprite::Open, ".pixels", ".png", ".jpg", ".svg");
