#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "interactives/aimed_stage.h"

namespace {

// A grab in its glass case, whose coordinates all of this has.
struct Grab {
    Ref<UiRect> Case;
    Ref<SceneObject> Tool, Closed, Shadow;  // `Closed` is how it looks then
    float Height = 200;                     // over its shadow
    Vec2 Near, Far;                         // corners of the floor, where the shadow can lie
};
BOOST_DESCRIBE_STRUCT(Grab, (), (Case, Tool, Closed, Shadow, Height, Near, Far))

// The grab in the case under the pointer follows it. It comes down where its shadow lies, and brings up what is there.
class InteractiveDragAndClick final : public AimedStage {
    BOOST_DESCRIBE_CLASS(InteractiveDragAndClick, (AimedStage), (), (), (_grabs, _prizes, _downSound))

public:
    void UpdateState(const AimedState& state) override {
        AimedStage::UpdateState(state);
        for (std::size_t i = 0; i < _prizes.size(); ++i) {
            Tween::KillAllOf(_prizes[i]);
            _prizes[i]->SetActive(state.AreasState[i] == 0);
            _prizes[i]->SetLocalPosition({});
        }
        for (const Grab& grab : _grabs) {
            Tween::KillAllOf(grab.Tool);
            grab.Closed->SetActive(false);
            HangOver(grab, (grab.Near + grab.Far) / 2);
        }
    }
    std::vector<SceneObject*> GetHintObject() override {  // where the grab has to hang for it
        if (Next() == -1) return {};
        return {_areasToClick[Next()]->FindChild("above")};
    }

protected:
    Routine Run() override {
        for (;; co_await NextFrame())
            if (!IsBusy()) MoveSight(Input::Get().Position());
    }
    void MoveSight(Vec2 pointer) override {
        if (const Grab* grab = GrabAt(pointer))
            HangOver(*grab, Vec2(grab->Case->Object().ToWorld().InversePoint(pointer)) - Vec2{0, grab->Height});
    }

    Routine Shoot(Vec2 pointer) override {
        const Grab* grab = GrabAt(pointer);
        if (!grab) co_return;
        const Vec2 above = grab->Tool->LocalPosition(), below = grab->Shadow->LocalPosition();
        PlayIfSet(_downSound);
        co_await Tween::MoveLocal(grab->Tool, below, 0.5f).TiedTo(Object());
        grab->Closed->SetActive(true);
        const int prize = AreaAt(grab->Shadow->Position());
        if (prize != -1) Tween::MoveLocal(_prizes[prize], Vec2{0, grab->Height - 30}, 0.5f).TiedTo(Object());
        co_await Tween::MoveLocal(grab->Tool, above, 0.5f).TiedTo(Object());
        grab->Closed->SetActive(false);
        if (prize != -1) _prizes[prize]->SetActive(false);
        co_await Hit(prize);
    }

private:
    const Grab* GrabAt(Vec2 pointer) const {
        const auto grab = std::ranges::find_if(_grabs, [&](const Grab& g) { return g.Case->Contains(pointer); });
        return grab == _grabs.end() ? nullptr : &*grab;
    }
    static void HangOver(const Grab& grab, Vec2 floor) {
        const Vec2 place{std::clamp(floor.x, grab.Near.x, grab.Far.x), std::clamp(floor.y, grab.Near.y, grab.Far.y)};
        grab.Shadow->SetLocalPosition(place);
        grab.Tool->SetLocalPosition(place + Vec2{0, grab.Height});
    }

    List<Grab> _grabs;
    List<Ref<SceneObject>> _prizes;  // one in each area
    Asset<AudioClip> _downSound;
};

REGISTER_COMPONENT(InteractiveDragAndClick);

}  // namespace
