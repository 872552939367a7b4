#pragma once

#include "engine/input/input_lock.h"
#include "kits/base.h"
#include "kits/stages/fades_in.h"

// Its board comes into view as the stage begins, and goes once it is solved.
template <class Base>
class FadingStage : public Base, public IMgFadesIn {
    BOOST_DESCRIBE_CLASS(FadingStage, (Base), (), (), ())

public:
    using typename Base::Callback;

    void BeginStage(Callback onComplete) override { this->StartRoutine(Appear(std::move(onComplete))); }

    void SkipFarewell() override { this->Board().SetAlpha(0); }
    void WaitUnseen() override { this->Board().SetAlpha(0); }

protected:
    Routine Farewell() override { co_await Tween::Fade(this->Board(), 0, FadeSeconds).TiedTo(this->Object()); }

    void OnDisabled() override {
        Base::OnDisabled();
        this->Board().SetAlpha(0);
    }

private:
    static constexpr float FadeSeconds = 0.5f;

    Routine Appear(Callback onComplete) {
        const InputLock::Token lock = InputLock::Get().Take(this);
        co_await Tween::Fade(this->Board(), 1, FadeSeconds).TiedTo(this->Object());
        Base::BeginStage(std::move(onComplete));
    }
};
