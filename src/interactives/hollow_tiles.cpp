#include "engine/base/clock.h"
#include "engine/input/input.h"
#include "engine/physics/body.h"
#include "engine/reflection/register.h"
#include "interactives/aimed_stage.h"
#include "kits/pictures.h"

namespace Interactive::Shooting {

// A sight is led over a board, and the marksman below slides after it.
class InteractiveShooting final : public AimedOverBackscreen {
    BOOST_DESCRIBE_CLASS(InteractiveShooting, (AimedOverBackscreen), (), (), (_bottomDragObject, _reach))

public:
    void Init() override {
        AimedOverBackscreen::Init();
        if (!_bottomDragObject) return;
        if (auto* body = _bottomDragObject->Get<Body2D>()) body->SetKind(BodyKind::Kinematic);  // it never falls
    }
    void UpdateState(const AimedState& state) override {
        AimedOverBackscreen::UpdateState(state);
        ShowIfSet(_bottomDragObject, nullptr, !CheckWin());
    }

protected:
    // The further the pointer is, the faster: a fifth of the distance squared in each second.
    Routine Run() override {
        for (; _bottomDragObject; co_await NextFrame()) {
            const SceneObject* parent = _bottomDragObject->Parent();
            const Vec2 pointer = DragDropHelpMethods::GetPointerPosition();
            float goal = parent ? parent->ToWorld().InversePoint(pointer).x : pointer.x;
            if (_reach > 0) goal = std::clamp(goal, -_reach, _reach);
            const Vec3 place = _bottomDragObject->LocalPosition();
            const float way = goal - place.x, left = way / (1 + std::abs(way) * Clock::Get().Delta() / 5);
            _bottomDragObject->SetLocalPosition({goal - left, place.y, place.z});
        }
    }
    void Complete() override {
        ShowIfSet(_bottomDragObject, nullptr, false);
        AimedOverBackscreen::Complete();
    }

private:
    Ref<SceneObject> _bottomDragObject;  // the marksman, if one is seen
    float _reach = 0;                    // how far it slides to either side; 0: anywhere
};

REGISTER_COMPONENT(InteractiveShooting);

}  // namespace Interactive::Shooting
