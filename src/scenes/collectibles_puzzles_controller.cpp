#include "scenes/collectibles_puzzles_controller.h"

#include "core/analytics.h"
#include "core/editions.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/sound/audio_system.h"
#include "engine/animation/animator.h"
#include "engine/base/report.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/scene_object.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "interface/achievements_controller.h"
#include "interface/interface_controller.h"
#include "scenes/finds.h"
#include "scenes/zz_controller.h"

namespace {

const std::string Pieces = "SecretRoom";

}  // namespace

// The scene says what is seen of it only if that isn't all.
void CollectiblesPuzzlesController::OnCreated() {
    const SceneObject* child = Object().FindChild("picture");
    auto* picture = child ? child->Get<SpriteRenderer>() : nullptr;
    if (!picture || picture->GetSprite() || !IsIdValid(List())) return;
    picture->SetSprite(_type == Pieces ? Assets::Get().Load<Sprite>("art/finds/scrap_" + std::to_string(ID() + 1))
                                       : Data().CollectibleIcon());
}

FoundList CollectiblesPuzzlesController::List() const { return FoundList(_type, _totalNumberOfItems); }

// Also asked of what still lies in a close-up that was never opened.
int CollectiblesPuzzlesController::ID() const { return _id >= 0 ? _id : List().FirstIn(Object().GetScene().Name()); }

CollectibleData CollectiblesPuzzlesController::Data() const {
    return _collectibleData ? *_collectibleData : FoundList::Container()->Collectibles.at(ID());
}

bool CollectiblesPuzzlesController::IsFound() const {
    const FoundList list = List();
    return list.Has(ID()) && list[ID()] != FoundList::NotFound;
}

bool CollectiblesPuzzlesController::IsToBeFound() const {
    return !IsFound() && EditionManager::CurrentEdition() != EditionType::StandardEdition;
}

void CollectiblesPuzzlesController::OnEnabled() {
    if (!IsToBeFound()) Object().SetActive(false);
}

bool CollectiblesPuzzlesController::IsIdValid(const FoundList& list) const {
    if (list.Has(ID())) return true;
    Report::Error(Object().Path() + ": there is nothing to find of the number " + std::to_string(ID()));
    return false;
}

// What was found is stored together with the award that it may complete: neither is there without the other.
void CollectiblesPuzzlesController::OnPointerDown(const PointerEvent&) {
    if (auto* collider = Object().Get<Collider2D>()) collider->SetEnabled(false);
    FoundList list = List();
    if (!IsIdValid(list) || list[ID()] != FoundList::NotFound) return;
    AudioSystem::PlayEffectSound(CommonSounds::clk_collect);
    if (auto* animator = Object().Get<Animator>())
        animator->SetTrigger("Clicked");
    else
        MakeObjectInactive();
    list.Set(ID(), FoundList::Found);
    list.Keep();
    LeaveCloseUps();
    Tell(list);
    Report(list);
    if (list.IsComplete())
        AchievementsController::GiveAchievement(_type == Pieces ? ACHIEVEMENTTYPE::ALLPUZZLES
                                                                : ACHIEVEMENTTYPE::ALLCOLLECTIBLES);
    SaverAdapter::Save();
}

// Which have kept their gates for it.
void CollectiblesPuzzlesController::LeaveCloseUps() {
    for (SceneObject* object = Object().Parent(); object; object = object->Parent())
        if (auto* closeUp = object->Get<ZZController>()) closeUp->RemoveActionFromListInLoadingMode(Object(), true);
}

void CollectiblesPuzzlesController::Tell(const FoundList& list) const {
    if (_type == Pieces) return InterfaceController::ShowPuzzlePanel(list.CountFound() - 1);
    const auto find = std::make_shared<CollectibleData>(Data());
    find->SetCount(list.CountFound(), list.CountAll());
    InterfaceController::ShowAchievementRequest(find);
}

void CollectiblesPuzzlesController::Report(const FoundList& list) const {
    const std::string kind = _type == Pieces ? "puzzle" : "collectible";
    ports::Properties properties = {{"loc_name", SceneTransition::CurrentSceneName()},
                                    {kind + "_found_count", std::to_string(list.CountFound())},
                                    {kind + "_all_count", std::to_string(list.CountAll())}};
    if (_type != Pieces)
        properties.emplace_back("place",
                                PlayerInfo::CurrentLevelMode() == LevelMode::expedition ? "expedition" : "main_game");
    Analytics::Report(_type == Pieces ? "PuzzleInfo" : "CollectibleInfo", properties);
}

void CollectiblesPuzzlesController::MakeObjectInactive() {
    Object().SetActive(false);
    if (PlayerInfo::CurrentLevelMode() == LevelMode::expedition) onClicked();
}

REGISTER_COMPONENT(CollectiblesPuzzlesController);
