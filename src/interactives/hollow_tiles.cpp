#include "engine/reflection/register.h"
#include "interactives/aimed_stage.h"
#include "kits/strand.h"

namespace {

// Something comes to light where it hits. The marksman below slides after the pointer.
class InteractiveShooting final : public AimedStage {
    BOOST_DESCRIBE_CLASS(InteractiveShooting, (AimedStage), (), (),
                         (_dragObject, _bottomDragObject, _muzzle, _reach, _jet, _splash, _shotSound))

public:
    void UpdateState(const AimedState& state) override {
        AimedStage::UpdateState(state);
        for (SceneObject* shown : {_dragObject.Get(), &_jet->Object(), _splash.Get()}) shown->SetActive(false);
    }

protected:
    Routine Run() override {
        for (;; co_await NextFrame()) {
            const Vec2 pointer = _bottomDragObject->Parent()->ToWorld().InversePoint(Input::Get().Position());
            const Vec2 place = _bottomDragObject->LocalPosition();
            const float x = std::clamp(pointer.x, -_reach, _reach);
            _bottomDragObject->SetLocalPosition(Vec2{place.x + (x - place.x) * 0.12f, place.y});
        }
    }
    void ShowSight(bool isShown) override { _dragObject->SetActive(isShown); }
    void MoveSight(Vec2 pointer) override { _dragObject->SetPosition(pointer); }

    Routine Shoot(Vec2 target) override {
        PlayIfSet(_shotSound);
        _jet->Object().SetActive(true);
        _jet->Stretch(_muzzle->Position(), target);
        _splash->SetActive(true);
        _splash->SetPosition(target);
        _splash->SetLocalScale({0.5f, 0.5f, 1});
        co_await Tween::Scale(_splash, 1.1f, 0.2f).TiedTo(Object());
        _jet->Object().SetActive(false);
        _splash->SetActive(false);
        co_await Hit(AreaAt(target));
    }

private:
    Ref<SceneObject> _dragObject, _bottomDragObject, _muzzle;  // the sight, the marksman, and where it comes from
    float _reach = 0;                                          // how far it slides to either side
    Ref<Strand> _jet;
    Ref<SceneObject> _splash;
    Asset<AudioClip> _shotSound;
};

REGISTER_COMPONENT(InteractiveShooting);

}  // namespace
