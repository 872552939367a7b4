#include "core/own_size.h"

#include "engine/reflection/register.h"

namespace {

// On the object itself, so that copies have it, too.
class SizeKeeper final : public Component {
    BOOST_DESCRIBE_CLASS(SizeKeeper, (Component), (), (), (_size))

public:
    const Vec3& Size() const { return _size; }
    void Keep(const Vec3& size) { _size = size; }

private:
    Vec3 _size;
};

REGISTER_COMPONENT(SizeKeeper);

}  // namespace

Vec3 OwnSize(SceneObject& object) {
    if (auto* keeper = object.Get<SizeKeeper>()) return keeper->Size();
    auto& keeper = object.AddComponent<SizeKeeper>();
    const Vec3 size = object.LocalScale();
    keeper.Keep(size.x == 0 && size.y == 0 ? Vec3(1, 1, 1) : size);  // it waits to grow out of nothing
    return keeper.Size();
}

void LookLeft(SceneObject& object, bool isLeft) {
    const Vec3 size = OwnSize(object);
    object.SetLocalScale({isLeft ? -size.x : size.x, size.y, size.z});
}
