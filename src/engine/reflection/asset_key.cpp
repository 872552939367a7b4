#include "engine/reflection/asset_key.h"

#include "engine/assets/assets.h"
#include "engine/reflection/field_types.h"
#include "engine/reflection/reading.h"

namespace {

class AssetKeyType final : public ValueType {
    void Read(void* value, const Json& json, Reading& reading) const override {
        AssetKey& key = *static_cast<AssetKey*>(value);
        reflection::TypeOf<std::string>().Read(static_cast<std::string*>(&key), json, reading);
        if (!key.empty() && !Assets::Get().Exists(key)) reading.Misfit("there is no '" + key + "' in content/");
    }
    Json Write(const void* value) const override { return std::string(*static_cast<const AssetKey*>(value)); }
    void Copy(void* to, const void* from, const Twins&) const override {
        *static_cast<AssetKey*>(to) = *static_cast<const AssetKey*>(from);
    }
};

}  // namespace

const ValueType& Find(reflection::Tag<AssetKey>) {
    static constexpr AssetKeyType Type;
    return Type;
}
