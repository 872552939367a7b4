#pragma once

#include "core/hidden_pointer.h"
#include "core/own_size.h"
#include "engine/base/clock.h"
#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/input/unanswered_presses.h"
#include "kits/base.h"
#include "kits/small_steps.h"

// A thing is taken hold of and led until it is let go. Only there it counts. Who can't keep the button down presses
// once, and again where it is to be let go; if that becomes a drag of another thing, that one is meant. Meanwhile the
// input stays open.
template <class T, class Base = StageShell<T>>
class HoldStage : public Base {
    BOOST_DESCRIBE_CLASS(HoldStage, (Base), (), (), ())

public:
    void PutBack() override { _isHeld = false; }  // it is let go where it is

protected:
    void Hold(int thing) {  // from its press on
        if (this->IsActiveStage()) this->PlayOpen(Lead(thing));
    }
    virtual void Follow(int thing, Vec2 pointer) = 0;  // to each place on its way, the last of them where it is let go
    virtual SceneObject* Swells(int) const { return nullptr; }  // while it is held
    virtual bool IsOnlyPointedAt(int thing) const {             // a quick press doesn't pick it up
        return Input::Get().IsTouch() && !Swells(thing);        // since a finger wouldn't see that it waits
    }
    virtual bool HidesPointer() const { return false; }      // meanwhile
    virtual bool GoesBack() const { return false; }          // if another thing is dragged while it is picked up
    virtual Routine LetGo(int thing) = 0;                    // shows and saves what follows; then it is judged
    bool WasOnlyPressed() const { return _wasOnlyPressed; }  // and neither led nor put back, before that

private:
    // Until the hold ends, however that happens.
    class Swelling {
    public:
        explicit Swelling(SceneObject* thing) : _thing(thing) { GrowTo(1.07f); }
        ~Swelling() { GrowTo(1); }
        Swelling(const Swelling&) = delete;
        Swelling& operator=(const Swelling&) = delete;

    private:
        void GrowTo(float size) const {
            if (_thing) Tween::Scale(_thing, OwnSize(*_thing) * size, 0.1f);
        }
        Ref<SceneObject> _thing;
    };

    static const IPointerDown* HearerAt(Vec2 place) {
        const SceneObject* hit = Pointer::Get().HitAt(place);
        return hit ? hit->GetInParents<IPointerDown>() : nullptr;
    }

    Routine Lead(int thing) {
        constexpr float Tremble = 10, QuickPress = 0.35f, FinePull = 3;  // whoever takes their time means it
        const Input& input = Input::Get();
        const T before = this->_state;
        const Vec2 start = input.Position();
        const IPointerDown* const held = HearerAt(start);
        Vec2 pointer = start;
        float heldFor = 0;
        bool hasMoved = false, isPickedUp = !input.IsHeld() && !IsOnlyPointedAt(thing);
        bool isPressedAgain = false, isOtherMeant = false;
        _isHeld = true;
        std::optional<Swelling> swelling(std::in_place, Swells(thing));
        std::optional<HiddenPointer> hidden;
        if (HidesPointer()) hidden.emplace();
        Follow(thing, pointer);
        while (_isHeld) {
            co_await NextFrame();
            if (isPickedUp && input.WasPressed()) {
                isPickedUp = false;
                isPressedAgain = true;
                const IPointerDown* other = HearerAt(input.Position());
                if (other && other != held) {
                    const UnansweredPresses& presses = UnansweredPresses::Get();
                    while (_isHeld && input.IsHeld() && !presses.IsLedAway()) co_await NextFrame();
                    isOtherMeant = _isHeld && presses.IsLedAway();
                }
            }
            if (!_isHeld || isOtherMeant) break;
            InSmallSteps(pointer, input.Position(), [&](Vec2 place) { Follow(thing, place); });
            pointer = input.Position();
            if (input.IsHeld()) heldFor += Clock::Get().Delta();
            hasMoved |= (pointer - start).Length() > (heldFor > QuickPress ? FinePull : Tremble);
            const bool isMeant = hasMoved || isPressedAgain || IsOnlyPointedAt(thing);
            if (!isPickedUp && !input.IsHeld() && isMeant) break;
            isPickedUp |= !input.IsHeld();
        }
        if (isOtherMeant) {
            UnansweredPresses::Get().PutOff();
            if (GoesBack()) this->UpdateState(this->_state = before);
        }
        _wasOnlyPressed = std::exchange(_isHeld, false) && !hasMoved;
        swelling.reset();
        hidden.reset();
        co_await LetGo(thing);
    }

    bool _isHeld = false, _wasOnlyPressed = false;
};
