#include "core/own_size.h"

#include "engine/reflection/register.h"

#include <algorithm>
#include <cmath>

namespace {

// On the object itself, so that copies have it, too.
class SizeKeeper final : public Component {
    BOOST_DESCRIBE_CLASS(SizeKeeper, (Component), (), (), (_size, _angle))

public:
    static const SizeKeeper& Of(SceneObject& object) {
        if (auto* keeper = object.Get<SizeKeeper>()) return *keeper;
        auto& keeper = object.AddComponent<SizeKeeper>();
        const Vec3 size = object.LocalScale();
        const bool isNothing = std::max(std::abs(size.x), std::abs(size.y)) < 0.02f;
        keeper._size = isNothing ? Vec3(1, 1, 1) : size;  // it waits to grow
        keeper._angle = object.LocalAngle();
        return keeper;
    }
    const Vec3& Size() const { return _size; }
    float Angle() const { return _angle; }

private:
    Vec3 _size;
    float _angle = 0;
};

REGISTER_COMPONENT(SizeKeeper);

}  // namespace

Vec3 OwnSize(SceneObject& object) { return SizeKeeper::Of(object).Size(); }
float AuthoredAngle(SceneObject& object) { return SizeKeeper::Of(object).Angle(); }

void LookLeft(SceneObject& object, bool isLeft) {
    const Vec3 size = OwnSize(object);
    object.SetLocalScale({isLeft ? -size.x : size.x, size.y, size.z});
}
