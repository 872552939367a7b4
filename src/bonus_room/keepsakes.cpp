#include "bonus_room/keepsakes.h"

#include "bonus_room/in_rows.h"
#include "engine/content/instantiate.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "interface/achievements_controller.h"
#include "scenes/finds.h"

namespace {

struct Collection {
    std::vector<bool> areThere;
    int count, all;
};

Collection Awards() {
    Collection kept{};
    const AchievementsContainer& awards = AchievementsController::Instance->Container();
    for (int i = 0; i < awards.Count(); ++i) {
        const ACHIEVEMENTTYPE type = awards[i].Type();
        kept.areThere.push_back(AchievementsController::IsEarned(type));
        kept.count += AchievementsController::IsEarned(type);
        kept.all += AchievementsController::IsEarned(type) || AchievementsController::CanBeEarned(type);
    }
    return kept;
}

Collection Found(const std::string& type, FoundList::State from) {
    const FoundList list(type);
    Collection kept{{}, list.CountFound(), list.CountAll()};
    for (int i = 0; i < list.Length(); ++i) kept.areThere.push_back(list[i] >= from);
    return kept;
}

std::vector<Asset<Sprite>> Pictures(BONUSROOMMODE kind) {
    std::vector<Asset<Sprite>> pictures;
    if (kind == BONUSROOMMODE::COLLECTIBLES) {
        for (const CollectibleData& find : FoundList::Container()->Collectibles)
            pictures.push_back(find.CollectibleIcon());
    } else if (kind == BONUSROOMMODE::ACHIEVEMENTS) {
        const AchievementsContainer& awards = AchievementsController::Instance->Container();
        for (int i = 0; i < awards.Count(); ++i) pictures.push_back(awards[i].Icon());
    }
    return pictures;
}

}  // namespace

void Keepsakes::OnCreated() {
    if (!_look) return;
    for (const auto& picture : Pictures(_kind))
        Instantiate(*_look, &Object()).Need<SpriteRenderer>().SetSprite(picture);
    PlaceInRows(Object().Children(), _rows, _room);
}

void Keepsakes::OnEnabled() {
    const Collection kept = _kind == BONUSROOMMODE::ACHIEVEMENTS   ? Awards()
                            : _kind == BONUSROOMMODE::COLLECTIBLES ? Found("Collectibles", FoundList::Found)
                                                                   : Found("SecretRoom", FoundList::Seen);
    const std::vector<SceneObject*>& things = Object().Children();
    for (std::size_t i = 0; i < things.size(); ++i) things[i]->SetActive(i < kept.areThere.size() && kept.areThere[i]);
    if (_count) _count->SetText(std::to_string(kept.count) + " / " + std::to_string(kept.all));
}

REGISTER_COMPONENT(Keepsakes);
