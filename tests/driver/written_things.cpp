#include "tests/driver/written_things.h"

std::string Thing(const std::string& name, Vec2 at, const std::string& components, const std::string& children) {
    return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(at.x) + "," + std::to_string(at.y) +
           R"(], "components": [)" + components + R"(], "children": [)" + children + "] }";
}

std::string Picture(const std::string& name, Vec2 at, const std::string& components, const std::string& children) {
    return Thing(name, at,
                 R"({ "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image")" +
                     std::string(components.empty() ? R"(, "_isRaycastTarget": false })" : " }, ") + components,
                 children);
}

std::string Cutout(const std::string& name, Vec2 at, const std::string& components) {
    return Thing(name, at,
                 R"({ "type": "SpriteRenderer", "_sprite": "art/ui/glow" },
                    { "type": "BoxCollider2D", "_size": [40, 40], "_isTrigger": true }, )" +
                     components);
}

std::string With(const std::string& fields, const std::string& thing) { return "{ " + fields + "," + thing.substr(1); }
std::string Off(const std::string& thing) { return With(R"("active": false)", thing); }
