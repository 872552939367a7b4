#include "bonus_room/shop_lots.h"

#include "core/editions.h"
#include "core/player_currency_controller.h"
#include "core/saving/saver_adapter.h"
#include "engine/reflection/register.h"
#include "engine/reflection/saved_record.h"

#include <algorithm>

namespace {

constexpr char SAVE_KEY[] = "Player_shop";

struct State {
    std::vector<std::string> OwnedLots;  // in the order bought
};
BOOST_DESCRIBE_STRUCT(State, (), (OwnedLots))

State Read() {
    State state;
    if (SaverAdapter::CommonPlayerHasKey(SAVE_KEY)) FromJson(SaverAdapter::CommonPlayerGetString(SAVE_KEY), state);
    return state;
}

}  // namespace

const ShopLotData* ShopLotsDatabase::operator[](const std::string& id) const {
    const auto lot = std::ranges::find(Lots, id, &ShopLotData::Id);
    return lot == Lots.end() ? nullptr : &*lot;
}

std::vector<std::string> ShopLotsDatabase::GetByType(LotContentType type) const {
    std::vector<std::string> ids;
    for (const ShopLotData& lot : Lots)
        if (lot.Type == type) ids.push_back(lot.Id);
    return ids;
}

ShopSoftCurrencyController::ShopSoftCurrencyController() {
    const bool isCollectors = EditionManager::CurrentEdition() == EditionType::CollectorsEdition;
    _lotsDb = Assets::Get().Load<ShopLotsDatabase>(isCollectors ? "ShopLotsDatabase_CE" : "ShopLotsDatabase_SE");
    if (!_lotsDb) _lotsDb = std::make_shared<ShopLotsDatabase>();
}

std::vector<std::string> ShopSoftCurrencyController::GetLots(LotContentType type) const {
    return _lotsDb->GetByType(type);
}

const ShopLotData* ShopSoftCurrencyController::GetLotData(const std::string& lotId) const { return (*_lotsDb)[lotId]; }

bool ShopSoftCurrencyController::IsOwned(const std::string& lotId) const {
    const State state = Read();
    return std::ranges::find(state.OwnedLots, lotId) != state.OwnedLots.end();
}

// The lot and its price go into one save: whatever happens, both are there or neither.
bool ShopSoftCurrencyController::TryBuyLot(const std::string& lotId) {
    const ShopLotData* const lot = GetLotData(lotId);
    if (!lot) return false;
    if (IsOwned(lotId)) return true;
    const int coins = PlayerCurrencyController::Count();
    if (coins < lot->Price) return false;
    State state = Read();
    state.OwnedLots.push_back(lotId);
    SaverAdapter::CommonPlayerSetString(SAVE_KEY, ToJson(state));
    PlayerCurrencyController::SetCount(coins - lot->Price);
    return true;
}

REGISTER_RECORD(ShopLotsDatabase);
