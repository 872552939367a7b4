#pragma once

#include "kits/plugs_stage.h"

class MmgDragWithWiresLine final : public Wire {
    BOOST_DESCRIBE_CLASS(MmgDragWithWiresLine, (Wire), (), (), (_canvasRenderer))

    Ref<SceneObject> _canvasRenderer;  // with which it fades, as both lie in one group
};

// Marks things for the author alone.
class MmgDragWithWiresPreview final : public Component {
    BOOST_DESCRIBE_CLASS(MmgDragWithWiresPreview, (Component), (), (), ())
};

class MmgDragWithWiresDot final : public PlugPiece<MmgDragWithWiresLine> {
    BOOST_DESCRIBE_CLASS(MmgDragWithWiresDot, (PlugPiece<MmgDragWithWiresLine>), (), (), ())
};

// A switchboard. On a reset or a skip its plugs travel one after another.
class MmgDragWithWires final : public PlugsStage<MmgDragWithWiresDot> {
    BOOST_DESCRIBE_CLASS(MmgDragWithWires, (PlugsStage<MmgDragWithWiresDot>), (), (), ())

protected:
    std::optional<Routine> JourneyTo(const PlugsState& state) override { return MoveOneByOne(state.Positions); }

private:
    Routine MoveOneByOne(std::vector<int> sockets);
};
