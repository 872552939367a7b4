#include "core/build_data.h"

#include "engine/reflection/register.h"

const BuildData& BuildData::Instance() {
    static const BuildData unknown;
    const Asset<BuildData> data = Assets::Get().Load<BuildData>("BuildData");
    return data ? *data : unknown;
}

REGISTER_RECORD(BuildData);
