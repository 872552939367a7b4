#pragma once

#include "engine/base/event.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// Where pieces are pressed one after the other, and the first of them stays picked meanwhile.
struct IPicksPieces {
    virtual bool HasPicked() const = 0;
    virtual void DropSelection() = 0;

protected:
    ~IPicksPieces() = default;
};

// Beside such a stage: whoever drags one piece onto another has pressed both, whatever was picked before.
class DragPressesBoth final : public Component {
    BOOST_DESCRIBE_CLASS(DragPressesBoth, (Component), (), (), ())

protected:
    void OnEnabled() override;
    void OnUpdate() override;

private:
    SceneObject* PieceUnderPointer() const;
    static Routine PressBoth(Ref<SceneObject> first, Ref<SceneObject> second);
    static void Press(SceneObject& piece);

    Ref<SceneObject> _pressed;
    bool _isLocked = false, _isEarly = false;
    Subscription _unlocks;
};
