#pragma once

#include "engine/ui/image.h"
#include "scenes/pointer_events_handler.h"

#include <optional>

// Something to be shot at.
class MgMarksmenshipTarget final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgMarksmenshipTarget, (PointerEventsHandler), (), (), (_isCorrect, _childTargets, _image))

public:
    using Targets = std::vector<Ref<MgMarksmenshipTarget>>;

    Event<MgMarksmenshipTarget&> OnMouseClick;  // in place of the one that others tell of

    bool IsCorrect() const { return _isCorrect; }
    const Targets& GetChildTargets() const { return _childTargets; }  // what a hit brings up
    void SetRayCastTargetState(bool state);
    void Tint(const Color& color);  // on top of its own

    void OnPointerClick(const PointerEvent&) override { OnMouseClick(*this); }

private:
    SceneObject& Picture() const { return _image ? *_image : Object(); }

    bool _isCorrect = false;
    Targets _childTargets;
    Ref<SceneObject> _image;  // its own unless another one is named

    std::optional<Color> _ownColor;
};

// One shot.
class MgMarksmenshipBomb final : public Component {
    BOOST_DESCRIBE_CLASS(MgMarksmenshipBomb, (Component), (), (), (_fullBomb, _emptyBomb))

public:
    void SetEmpty() { Show(false); }
    void Reset() { Show(true); }

private:
    void Show(bool isFull);

    Ref<SceneObject> _fullBomb, _emptyBomb;
};

// What a hit leaves behind. As long as it is there, the target that it replaces is not.
class MgMarksmenshipCrack final : public Component {
    BOOST_DESCRIBE_CLASS(MgMarksmenshipCrack, (Component), (), (), (_crackTarget))

public:
    void LeaveTarget();  // in which the scene may have laid it

protected:
    void OnEnabled() override { ShowTarget(false); }
    void OnDisabled() override { ShowTarget(true); }

private:
    void ShowTarget(bool isShown);

    Ref<MgMarksmenshipTarget> _crackTarget;
};
