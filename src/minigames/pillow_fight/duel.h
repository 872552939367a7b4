#pragma once

#include <boost/describe/class.hpp>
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

// How he plans, if not all by chance.
struct Habits {
    int mostAlike = 0;     // of one kind in a row, so that something happens in each; 0: as it comes
    int fewestHidden = 0;  // what he keeps to himself at least
};
BOOST_DESCRIBE_STRUCT(Habits, (), (mostAlike, fewestHidden))

// A whole row. While he is strong he attacks or guards, later he heals or guards. Some of it he keeps to himself.
std::vector<Plan> MakePlans(int slots, int health, Habits habits = {});

}  // namespace MG::Fightwithsorcerer
