#pragma once

#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "engine/reflection/asset_key.h"
#include "engine/reflection/record.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <string>
#include <vector>

enum class LotContentType { None, Soundtrack, Wallpaper, Screensaver };
BOOST_DESCRIBE_ENUM(LotContentType, None, Soundtrack, Wallpaper, Screensaver)

// Something that the shop sells. What the keeper thinks of it stands under its Id in the table "Shop".
struct ShopLotData {
    std::string Id = "new_lot";
    int Price = 0;  // in coins
    LotContentType Type = LotContentType::None;
    AssetKey Object;              // the sound or the picture, loaded only when it is looked at, heard or saved
    Asset<Sprite> Card;           // how it lies on the shelf
    std::string ScreenSaverPath;  // of a screensaver, below content; its picture is the Object
};
BOOST_DESCRIBE_STRUCT(ShopLotData, (), (Id, Price, Type, Object, Card, ScreenSaverPath))

class ShopLotsDatabase final : public Record {
    BOOST_DESCRIBE_CLASS(ShopLotsDatabase, (Record), (Lots), (), ())

public:
    List<ShopLotData> Lots;

    const ShopLotData* operator[](const std::string& id) const;  // none if there is no such lot
    std::vector<std::string> GetByType(LotContentType type) const;
};

// What the shop has, and what of it belongs to whoever plays.
class ShopSoftCurrencyController {
public:
    ShopSoftCurrencyController();

    std::vector<std::string> GetLots(LotContentType type) const;
    const ShopLotData* GetLotData(const std::string& lotId) const;
    bool IsOwned(const std::string& lotId) const;
    bool TryBuyLot(const std::string& lotId);  // false without enough coins; what is owned already costs nothing

private:
    Asset<ShopLotsDatabase> _lotsDb;
};
