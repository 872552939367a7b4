#pragma once

#include <boost/describe/enum.hpp>

#include <vector>

// The rules of the duel, apart from their show.
namespace MG::Fightwithsorcerer {

enum fightActionTypes : int { attack, heal, defence };
BOOST_DESCRIBE_ENUM(fightActionTypes, attack, heal, defence)

struct Health {
    int player, enemy;
};
// What is left of it after both have done something at the same time.
Health Resolve(fightActionTypes mine, fightActionTypes his, Health now, Health limits);

struct Plan {
    fightActionTypes action;
    bool isShown;
};
// A whole row. While he is strong he attacks or guards, later he heals or guards. Some of it he keeps to himself.
std::vector<Plan> MakePlans(int slots, int health);

}  // namespace MG::Fightwithsorcerer
