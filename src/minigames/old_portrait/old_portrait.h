#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "kits/once_stage.h"

class Tintable;

// Pressed, or pulled at.
class ElementControllerState2 : public Component, public IPointerClick, public IPointerDrag {
    BOOST_DESCRIBE_CLASS(ElementControllerState2, (Component), (), (), (_add))

public:
    Event<ElementControllerState2&> OnClick;

    void ShowAdd(bool isVisible);
    virtual void SetRemoveObjects(bool /*isVisible*/, float /*seconds*/) {}
    void SetInput(bool isOpen);
    void OnPointerClick(const PointerEvent&) override { OnClick(*this); }
    void OnBeginDrag(const PointerEvent&) override { OnClick(*this); }
    void OnDrag(const PointerEvent&) override {}
    void OnEndDrag(const PointerEvent&) override {}

private:
    Ref<Tintable> _add;  // its mark
};

class ElementControllerState2Sequential final : public ElementControllerState2 {
    BOOST_DESCRIBE_CLASS(ElementControllerState2Sequential, (ElementControllerState2), (), (), (_removedImages))

public:
    void SetRemoveObjects(bool isVisible, float seconds) override;

private:
    List<Ref<Tintable>> _removedImages;  // go with it
};

struct MgCulpritinterrogationState : IMgStageState {
    List<bool> Clicked;
    bool IsSkipped = false;
};
BOOST_DESCRIBE_STRUCT(MgCulpritinterrogationState, (), (Clicked, IsSkipped))

// Marks vanish as they are clicked, in any order.
class MgCulpritinterrogationState2
    : public OnceStage<MgCulpritinterrogationState, &MgCulpritinterrogationState::Clicked> {
    BOOST_DESCRIBE_CLASS(MgCulpritinterrogationState2, (OnceStage), (), (), (_elemtnts))

public:
    void Init() override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    Routine Skip(bool isChained) override;

protected:
    float FadeTime() const override { return 0.3f; }
    int Count() const override { return static_cast<int>(_elemtnts.size()); }
    Routine Do(int element) override;
    void ShowDone(int element, bool isDone) override { Element(element).ShowAdd(!isDone); }
    void OnDisabled() override;

    ElementControllerState2& Element(int index) const { return *_elemtnts[index]; }
    virtual void Remove(int element) { Element(element).ShowAdd(false); }
    void OfferHint();  // the hint button points at the first one left

private:
    std::vector<SceneObject*> CustomHint() const;

    List<Ref<ElementControllerState2>> _elemtnts;

    List<Subscription> _clicks;
};

// Only the next one in their order shows its mark and can be clicked.
class MgCulpritinterrogationState2Sequential final : public MgCulpritinterrogationState2 {
    BOOST_DESCRIBE_CLASS(MgCulpritinterrogationState2Sequential, (MgCulpritinterrogationState2), (), (), ())

public:
    void BeginStage(Callback onComplete) override;

protected:
    bool WaitsFor(int element, int other) const override { return other < element; }
    void ShowDone(int element, bool isDone) override;
    void ShowOpen(int element, bool isOpen) override;
    void Remove(int element) override;
};
