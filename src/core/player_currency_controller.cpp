#include "core/player_currency_controller.h"

#include "core/saving/saver_adapter.h"
#include "engine/reflection/saved_record.h"

#include <boost/describe/class.hpp>

namespace {

constexpr char SAVE_KEY[] = "Player_currency";

struct State {
    int Count = 0;
};
BOOST_DESCRIBE_STRUCT(State, (), (Count))

}  // namespace

int PlayerCurrencyController::Count() {
    State state;
    if (SaverAdapter::CommonPlayerHasKey(SAVE_KEY))
        FromJson(SaverAdapter::CommonPlayerGetString(SAVE_KEY), state);
    else
        SaverAdapter::CommonPlayerSetString(SAVE_KEY, ToJson(state));
    return state.Count;
}

void PlayerCurrencyController::SetCount(int count) {
    SaverAdapter::CommonPlayerSetString(SAVE_KEY, ToJson(State{count}));
    SaverAdapter::Save();
    OnValueChanged(count);
}
