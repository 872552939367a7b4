#include "story/comics_replay.h"

#include "core/localization.h"
#include "core/player_info.h"
#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/content/prefabs.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "story/comics_controller.h"

#include <algorithm>
#include <iterator>

// ---- the list

void ComicsReplayWindowItem::OnCreated() { _playBtn->OnClick.Add(this, &ComicsReplayWindowItem::Play); }

void ComicsReplayWindowItem::Initialize(const std::string& id, std::function<void(const std::string&)> onClick) {
    _id = id;
    _txtName->Object().SetActive(true);
    _txtName->SetText(LocalizationController::GetLocalizedString("Comics", id));
    _onClick = std::move(onClick);
}

void ComicsReplayWindowItem::Play() {
    if (_onClick) _onClick(_id);
}

// Nobody hears the middle of the story before its beginning.
static bool HasBeenTold(const ComicsData& comic) {
    const auto isDone = [&comic](LevelMode chapter) {
        return PlayerInfo::IsEventDone(comic.Place, comic.Event, chapter);
    };
    return comic.Event.empty() || PlayerInfo::IsBonusLevelAvailable() || isDone(LevelMode::standart) ||
           isDone(LevelMode::bonus);
}

void ComicsReplayController::Show() {
    std::vector<ComicsData> told;
    std::ranges::copy_if(_comicsDatas, std::back_inserter(told), HasBeenTold);
    const auto init = [this, told](int i, AItemsListWindowItemView& view) {
        dynamic_cast<ComicsReplayWindowItem&>(view).Initialize(
            told[i].Id, [this, comic = told[i]](const std::string&) { Play(comic); });
    };
    _listWindow->Show({static_cast<int>(told.size()), init, {}});
}

// ---- a comic

void ComicsReplayController::Play(const ComicsData& comic) {
    SceneObject* const pattern = Prefabs::Get().Find(comic.AssetReference);
    if (_playing || !pattern) return;
    if (!pattern->GetInChildren<ComicsController>(Search::WithInactive))
        return Report::Error("prefabs/" + comic.AssetReference + " is no comic: it has no ComicsController");
    SceneObject& told = Instantiate(*pattern, _stage ? _stage.Get() : _listWindow->Object().Parent());
    _playing = told;
    if (_stage) told.SetAsFirstSibling();  // below the way out; otherwise it covers the list
    told.GetInChildren<ComicsController>(Search::WithInactive)->OnComplete.Add(this, &ComicsReplayController::Stop);
    told.SetActive(true);
    if (_stage) _stage->SetActive(true);
}

void ComicsReplayController::Stop() {
    if (!_playing) return;
    World::Get().Destroy(*std::exchange(_playing, {}));
    if (_stage) _stage->SetActive(false);
    if (!_ambience) return;
    _ambience->SetActive(false);
    _ambience->SetActive(true);
}

REGISTER_COMPONENT(ComicsReplayWindowItem);
REGISTER_COMPONENT(ComicsReplayController);
