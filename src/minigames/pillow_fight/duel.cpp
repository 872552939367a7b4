#include "minigames/pillow_fight/duel.h"

#include "engine/base/random.h"

#include <algorithm>

namespace MG::Fightwithsorcerer {

Health Resolve(fightActionTypes mine, fightActionTypes his, Health now, Health limits) {
    const auto change = [](int& health, int by, int limit) { health = std::min(health + by, limit); };
    const bool isHit = his == attack && mine != defence, hits = mine == attack && his != defence;
    if (isHit) --now.player;
    if (now.player > 0 && hits) --now.enemy;  // who falls asleep first can't strike any more
    if (mine == heal && !isHit) change(now.player, 1, limits.player);
    if (his == heal && !hits) change(now.enemy, 1, limits.enemy);
    return now;
}

std::vector<Plan> MakePlans(int slots, int health, Habits habits) {
    const fightActionTypes options[] = {health <= slots ? heal : attack, defence};
    int counts[] = {0, 0};
    std::vector<Plan> row;
    int hidden = Random::Get().Range(habits.fewestHidden, slots);
    for (int left = slots; left > 0; --left) {
        const bool isHidden = hidden > 0 && (left <= hidden || Random::Get().Range(0, 2) == 0);
        hidden -= isHidden;
        int option = Random::Get().Range(0, 2);
        if (habits.mostAlike > 0 && counts[option] >= habits.mostAlike) option = 1 - option;
        ++counts[option];
        row.push_back({options[option], !isHidden});
    }
    return row;
}

}  // namespace MG::Fightwithsorcerer
