#pragma once

#include "core/hidden_pointer.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <optional>

class PointerEnterHandler;

namespace MG::Safebreaking {

// Something to listen with that lies on the safe. Once pressed it hurries after the pointer, the faster the farther
// away that is, until a control of the scene lets go of it. It needs a body.
class MmgSafebreakingDragObjectController final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MmgSafebreakingDragObjectController, (Component), (StopDraggingObject, OnZzPreclose), (),
                         (_backscreen, _objPointerEnterHandler, _objectsToTurnOffOnStartDrag,
                          _objectsToTurnOnOnEndDrag))

public:
    void Init();
    void SetDisabled();
    void OnPointerDown(const PointerEvent&) override { StartDraggingObject(); }
    void StopDraggingObject();
    void OnZzPreclose();  // the close-up is shut

protected:
    void OnFixedUpdate() override;
    void OnDisabled() override { OnZzPreclose(); }

private:
    void StartDraggingObject();
    void SetFree(bool isFree);  // it lies there and can be taken

    Ref<SceneObject> _backscreen;  // behind it while it is dragged
    Ref<PointerEnterHandler> _objPointerEnterHandler;
    List<Ref<SceneObject>> _objectsToTurnOffOnStartDrag, _objectsToTurnOnOnEndDrag;

    std::optional<HiddenPointer> _drag;  // while it is dragged
};

}  // namespace MG::Safebreaking
