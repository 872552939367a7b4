#include "news/cp_bundle_loader.h"

#include "engine/assets/folders.h"
#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/content/tree_builder.h"
#include "engine/drawing/sprite.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "news/promo_page.h"
#include "services/firebase_remote_config_initializer.h"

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

std::uint32_t NumberAt(const std::string& bytes, std::size_t at, int size) {
    std::uint32_t value = 0;
    while (size-- > 0) value = value << 8 | static_cast<unsigned char>(bytes[at++]);
    return value;
}

// A JPEG consists of parts, each with its kind and length; one of them says how large the picture is.
bool IsFitJpeg(const std::string& bytes) {
    if (!bytes.starts_with("\xff\xd8") || bytes.rfind("\xff\xd9") == bytes.npos) return false;
    for (std::size_t at = 2; at + 9 < bytes.size() && bytes[at] == '\xff'; at += 2 + NumberAt(bytes, at + 2, 2)) {
        const std::uint32_t kind = NumberAt(bytes, at + 1, 1);
        if (kind >= 0xC0 && kind <= 0xCF && kind != 0xC4 && kind != 0xC8 && kind != 0xCC)
            return NumberAt(bytes, at + 5, 2) <= LargestSide && NumberAt(bytes, at + 7, 2) <= LargestSide;
    }
    return false;
}

// Only PNG and JPEG, and measured before anything is unpacked.
bool IsFitPicture(const std::string& bytes) {
    if (!bytes.starts_with("\x89PNG\r\n\x1a\n")) return IsFitJpeg(bytes);
    return bytes.size() > 24 && NumberAt(bytes, 16, 4) <= LargestSide && NumberAt(bytes, 20, 4) <= LargestSide;
}

}  // namespace

void CPBundleLoader::SetServer(std::string server, std::string gameId, const DownloadLimits& limits) {
    _server = std::move(server);
    _gameId = std::move(gameId);
    _limits = limits;
}

bool CPBundleLoader::TryParseAdvertisementJson(const std::string& text, std::vector<AdData>& promos) const {
    const bool isOne = AdData::TryParseAdvertisementJson(text, promos);
    s_isMoregamesActive |= std::ranges::find(promos, "moregames", &AdData::Placement) != promos.end();
    return isOne;
}

bool CPBundleLoader::HasOwnNews(const std::string& placement, int start) const {
    const std::optional<std::string> text = files::Read(Folders::Content() / "promo" / "manifest.json");
    std::vector<AdData> promos;
    return !HasServer() && text && AdData::TryParseAdvertisementJson(*text, promos) &&
           std::ranges::any_of(promos,
                               [&](const AdData& one) { return one.Placement == placement && one.IsFor(start); });
}

void CPBundleLoader::TakeRemoteValues(AdData& promo, std::string& positions) const {
    std::string text, problem;
    AdData changed;
    changed.Template = promo.Template;  // it need not be named again
    if (!isUseRemoteConfigOverride || !FirebaseRemoteConfigInitializer::TryGetStringConfig(promo.Placement, text))
        return;
    if (!AdData::TryRead(Json::Parse(text, problem), changed)) return;
    promo.AdsID = changed.AdsID;
    promo.CrossPromoName = changed.CrossPromoName;
    promo.AdditionalData = changed.AdditionalData;
    FirebaseRemoteConfigInitializer::TryGetStringConfig(promo.Placement + "_Positions", positions);
}

Routine CPBundleLoader::Fetch(std::string address, float seconds, std::optional<std::string>& body) const {
    body.reset();
    if (!HasServer()) {
        body = files::Read(Folders::Content() / "promo" / address);
        co_return;
    }
    DownloadLimits limits = _limits;
    limits.seconds = std::min(limits.seconds, seconds);
    limits.bytes = std::min(limits.bytes, LargestText);
    const Download download(_server + address, limits);
    while (!download.IsDone()) co_await NextFrame();
    body = download.Body();
    if (!body) Report::Note("The news didn't come: " + _server + address + ": " + download.Problem());
}

Routine CPBundleLoader::RequestManifest(std::optional<std::string>& text) const {
    return Fetch(HasServer() ? "android/" + Encoded(_gameId) + "/manifest.json" : "manifest.json",
                 static_cast<float>(manifestTimeOut), text);
}

Routine CPBundleLoader::LoadTemplateBundle(std::string id, Ref<SceneObject>& page) const {
    std::optional<std::string> text;
    co_await Fetch("templates/" + std::string(HasServer() ? "android/" : "") + Encoded(id) + ".json", _limits.seconds,
                   text);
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
REGISTER_COMPONENT(CPBundleLoader);
