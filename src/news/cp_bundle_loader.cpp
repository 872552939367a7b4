#include "news/cp_bundle_loader.h"

#include "engine/assets/folders.h"
#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/content/tree_builder.h"
#include "engine/drawing/sprite.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "news/promo_page.h"

#include <algorithm>
#include <cctype>

namespace {

constexpr std::size_t LargestText = 256 << 10, MostPictures = 30;
constexpr std::uint32_t LargestSide = 2048;

// An id never leaves its folder, and says nothing else to the server.
std::string Encoded(const std::string& id) {
    constexpr char Digits[] = "0123456789ABCDEF";
    std::string text;
    for (const unsigned char c : id)
        if (std::isalnum(c) || c == '_' || c == '-')
            text += static_cast<char>(c);
        else
            text += {'%', Digits[c >> 4], Digits[c & 15]};
    return text;
}

// Only PNG, and measured before anything is unpacked.
bool IsFitPicture(const std::string& bytes) {
    const auto number = [&](std::size_t at) {
        std::uint32_t value = 0;
        for (std::size_t i = 0; i < 4; ++i) value = value << 8 | static_cast<unsigned char>(bytes[at + i]);
        return value;
    };
    return bytes.size() > 24 && bytes.starts_with("\x89PNG\r\n\x1a\n") && number(16) <= LargestSide &&
           number(20) <= LargestSide;
}

}  // namespace

CPBundleLoader CPBundleLoader::AsConfigured() {
    const auto config = Assets::Get().Load<PortConfig>("PortConfig");
    return config ? CPBundleLoader(config->NewsServer(), config->CrossPromoGameId()) : CPBundleLoader();
}

Routine CPBundleLoader::Fetch(std::string address, std::optional<std::string>& body) const {
    body.reset();
    if (!HasServer()) {
        body = files::Read(Folders::Content() / "promo" / address);
        co_return;
    }
    DownloadLimits limits = _limits;
    limits.bytes = std::min(limits.bytes, LargestText);
    const Download download(_server + address, limits);
    while (!download.IsDone()) co_await NextFrame();
    body = download.Body();
    if (!body) Report::Note("The news didn't come: " + _server + address + ": " + download.Problem());
}

Routine CPBundleLoader::RequestManifest(std::optional<std::string>& text) const {
    return Fetch(HasServer() ? "android/" + Encoded(_gameId) + "/manifest.json" : "manifest.json", text);
}

Routine CPBundleLoader::LoadTemplateBundle(std::string id, Ref<SceneObject>& page) const {
    std::optional<std::string> text;
    co_await Fetch("templates/" + std::string(HasServer() ? "android/" : "") + Encoded(id) + ".json", text);
    if (!text) co_return;
    std::string problem;
    const Json json = Json::Parse(*text, problem);
    if (!problem.empty() || !IsHarmlessPage(json, problem)) {
        Report::Warning("The page '" + id + "' of the news can't be used: " + problem);
        co_return;
    }
    TreeBuilder builder(World::Get().Workshop(), "promo/" + id);
    SceneObject& pattern = builder.AddPrefab(json);
    builder.ReadFields();
    if (pattern.Get<ATemplateView>())
        page = &pattern;
    else
        World::Get().DestroyNow(pattern);
}

Routine CPBundleLoader::LoadPictures(std::vector<WantedPicture> wanted, bool& areAllThere) const {
    areAllThere = false;
    if (!HasServer()) {
        for (const WantedPicture& picture : wanted)
            picture.place->SetSprite(Assets::Get().Load<Sprite>(picture.address));
        areAllThere = true;
        co_return;
    }
    if (wanted.size() > MostPictures) co_return;
    std::vector<std::unique_ptr<Download>> downloads;  // side by side; the first that fails ends all
    for (const WantedPicture& picture : wanted)
        downloads.push_back(std::make_unique<Download>(picture.address, _limits));
    for (const auto& download : downloads) {
        while (!download->IsDone()) co_await NextFrame();
        if (!download->Body() || !IsFitPicture(*download->Body())) co_return;
    }
    auto textures = std::make_shared<std::vector<std::shared_ptr<Texture>>>(wanted.size());
    Assets::Get().DoInBackground([textures, all = std::make_shared<decltype(downloads)>(std::move(downloads))] {
        for (std::size_t i = 0; i < all->size(); ++i) (*textures)[i] = Texture::Decode(*(*all)[i]->Body(), "the news");
    });
    do co_await NextFrame();
    while (Assets::Get().IsBusy());
    for (std::size_t i = 0; i < wanted.size(); ++i)
        if (wanted[i].place) wanted[i].place->SetSprite(Sprite::Make((*textures)[i]));
    areAllThere = std::ranges::all_of(*textures, [](const auto& texture) { return texture != nullptr; });
}

REGISTER_RECORD(PortConfig);
