#pragma once

#include "engine/base/event.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <functional>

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

public:
    using WhatIsPicked = std::function<const SceneObject*()>;

    // For stages that don't lie above their pieces, as those of searches.
    static void Tell(const SceneObject& piece, WhatIsPicked whatIsPicked);

protected:
    void OnEnabled() override;
    void OnUpdate() override;

private:
    SceneObject* PieceUnderPointer() const;
    static Routine PressBoth(Ref<SceneObject> first, Ref<SceneObject> second, bool wasLetGo);
    static void Press(SceneObject& piece);

    WhatIsPicked _whatIsPicked;
    const SceneObject *_picked = nullptr, *_pickedBefore = nullptr;  // now, and before the press; only compared
    Ref<SceneObject> _pressed;
    bool _isLocked = false, _isEarly = false;
    Subscription _unlocks;
};
