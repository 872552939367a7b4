#pragma once

#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/dials_stage.h"
#include "kits/presses.h"
#include "scenes/pointer_events_handler.h"

// Dials that each show one of several looks. A press brings the next one. `Shown` names the list in the state that says
// which.
template <class T, List<int> T::*Shown>
class LooksStage : public DialsStage<T> {
    BOOST_DESCRIBE_CLASS(LooksStage, (DialsStage<T>), (), (), ())

public:
    void Init() override {
        _presses = TellNumbers(Dials(), &PointerEventsHandler::OnMouseClick, [this](int dial) { OnClicked(dial); });
    }
    bool IsValid(const T& state) const override {
        for (int i = 0; i < static_cast<int>((state.*Shown).size()); ++i)
            if ((state.*Shown)[i] < 0 || (state.*Shown)[i] >= Count(i)) return false;
        return true;
    }
    std::vector<SceneObject*> GetHintObject() override {
        const std::vector<int> targets = this->Targets();
        for (int i = 0; i < static_cast<int>(targets.size()); ++i)
            if (Value(i) != targets[i]) return {&Dials()[i]->Object()};
        return {};
    }

protected:
    virtual void OnClicked(int dial) { this->Press(dial, 1); }
    virtual std::vector<Ref<PointerEventsHandler>> Dials() const = 0;
    virtual std::vector<Ref<SceneObject>> LooksOf(int dial) const = 0;

    int Value(int dial) const override { return (this->_state.*Shown)[dial]; }
    void SetValue(int dial, int value) override { (this->_state.*Shown)[dial] = value; }
    int Count(int dial) const override { return static_cast<int>(LooksOf(dial).size()); }

private:
    List<Subscription> _presses;
};
