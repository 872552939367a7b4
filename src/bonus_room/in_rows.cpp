#include "bonus_room/in_rows.h"

#include "engine/objects/scene_object.h"

void PlaceInRows(const std::vector<SceneObject*>& things, int rows, Vec2 room) {
    const int count = static_cast<int>(things.size());
    for (int i = 0; i < count; ++i) {
        const int row = i * rows / count, first = (row * count + rows - 1) / rows,
                  next = ((row + 1) * count + rows - 1) / rows;
        const Vec2 part{(static_cast<float>(i - first) + 0.5f) / static_cast<float>(next - first) - 0.5f,
                        0.5f - (static_cast<float>(row) + 0.5f) / static_cast<float>(rows)};
        things[i]->SetLocalPosition(part * room);
    }
}
