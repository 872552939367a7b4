#include "hidden_objects/framework/stacked_columns.h"

#include "engine/objects/scene_object.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "engine/ui/mask.h"
#include "interface/screen_layout.h"

#include <algorithm>

namespace {

struct Parts {
    Box box;
    std::vector<SceneObject*> objects;

    void Add(const Parts& others) {
        box = box.Including(others.box.min).Including(others.box.max);
        objects.insert(objects.end(), others.objects.begin(), others.objects.end());
    }
};

// As its parent sees it. What has no size of its own has that of what it holds.
Box BoxOf(const SceneObject& object) {
    Box box = UiRect::BoxOf(object);
    if (box.Size() == Vec2{} && !object.Children().empty()) {
        box = BoxOf(*object.Children().front());
        for (const SceneObject* child : object.Children()) {
            const Box more = BoxOf(*child);
            box = box.Including(more.min).Including(more.max);
        }
    }
    const Vec2 place = object.LocalPosition(), scale = object.LocalScale();
    return {place + box.min * scale, place + box.max * scale};
}

}  // namespace

void StackedColumns::Fit(SceneObject& panel, Vec2 room) {
    const Vec3& scale = panel.LocalScale();
    if (panel.GetInChildren<ScreenLayout>(Search::WithInactive) || scale.x == 0 || scale.y == 0) return;
    room = room / Vec2(scale);
    auto* columns = panel.Get<StackedColumns>();
    if (!columns && room.y <= room.x) return;
    (columns ? *columns : panel.AddComponent<StackedColumns>()).LieIn(room);
}

// What lies above one another belongs together.
void StackedColumns::Gather() {
    std::vector<Parts> columns;
    for (SceneObject* object : Object().Children()) {
        const Parts part{BoxOf(*object), {object}};
        const auto touches = [&part](const Parts& column) {
            return column.box.min.x < part.box.max.x && part.box.min.x < column.box.max.x;
        };
        const auto own = std::ranges::find_if(columns, touches);
        if (own == columns.end()) {
            columns.push_back(part);
            continue;
        }
        own->Add(part);
        for (auto other = std::next(own); other != columns.end();)
            if (touches(*other)) {
                own->Add(*other);
                other = columns.erase(other);
            } else {
                ++other;
            }
    }
    std::ranges::sort(columns, {}, [](const Parts& column) { return column.box.min.x; });
    for (const Parts& column : columns) {
        SceneObject& holder = World::Get().Create("column", &Object());
        auto& rect = holder.AddComponent<UiRect>();
        rect.SetSizeDelta(column.box.Size());
        holder.AddComponent<RectMask>();
        const Vec2 home = column.box.Middle();
        for (SceneObject* object : column.objects) {
            const Vec3 place = object->LocalPosition();
            object->SetParent(&holder, Keep::LocalPlace);
            object->SetLocalPosition(place - Vec3(home));
        }
        _columns.push_back({rect, home});
    }
}

void StackedColumns::LieIn(Vec2 room) {
    if (_columns.empty()) Gather();
    const bool areStacked = room.y > room.x;
    const Vec2 cell{room.x, room.y / static_cast<float>(_columns.size())};
    float y = room.y / 2 - cell.y / 2;
    for (const Column& column : _columns) {
        SceneObject& holder = column.holder->Object();
        const Vec2 size = column.holder->Size();
        const float scale = areStacked ? std::min(cell.x / std::max(size.x, 1.0f), cell.y / std::max(size.y, 1.0f)) : 1;
        holder.SetLocalScale({scale, scale, 1});
        holder.SetLocalPosition(areStacked ? Vec2{0, y} : column.home);
        holder.Need<RectMask>().SetEnabled(areStacked);
        y -= cell.y;
    }
}

REGISTER_COMPONENT(StackedColumns);
