#include "engine/drawing/line_renderer.h"
#include "engine/reflection/register.h"
#include "engine/ui/graphic.h"
#include "kits/pictures.h"
#include "kits/plugs_stage.h"
#include "kits/track.h"

namespace InteractivesLibrary::InteractiveDragWithWires {

class InteractiveDragWithWiresLine final : public Wire {
    BOOST_DESCRIBE_CLASS(InteractiveDragWithWiresLine, (Wire), (), (), (_canvasRenderer))

public:
    bool Crosses(const InteractiveDragWithWiresLine& other) const {
        const std::vector<Vec2>&own = Points(), &others = other.Points();
        for (std::size_t i = 1; i < own.size(); ++i)
            for (std::size_t j = 1; j < others.size(); ++j)
                if (LineIntersection(own[i - 1], own[i], others[j - 1], others[j], 0)) return true;
        return false;
    }

private:
    const std::vector<Vec2>& Points() const { return Renderer().Points(); }

    Ref<SceneObject> _canvasRenderer;  // with which it fades, as both lie in one group
};

class InteractiveDragWithWiresDot final : public PlugPiece<InteractiveDragWithWiresLine> {
    using Base = PlugPiece<InteractiveDragWithWiresLine>;
    BOOST_DESCRIBE_CLASS(InteractiveDragWithWiresDot, (Base), (), (), (_content))

public:
    bool Crosses(const InteractiveDragWithWiresDot& other) const {
        for (const auto& line : Lines())
            for (const auto& others : other.Lines())
                if (line->Crosses(*others)) return true;
        return false;
    }
    void ShowContent(bool isContent) const {
        if (_content && _content->IsActive() != isContent) ShowIfSet(_content, {}, isContent);
    }

private:
    Ref<SceneObject> _content;  // shown while its wires cross no others, even as they are carried
};

class InteractiveDragWithWires final : public PlugsStage<InteractiveDragWithWiresDot> {
    using Base = PlugsStage<InteractiveDragWithWiresDot>;
    BOOST_DESCRIBE_CLASS(InteractiveDragWithWires, (Base), (), (), ())

protected:
    void OnLateUpdate() override {
        OpenFreeSockets();
        for (const auto& dot : Pieces())
            dot->ShowContent(std::ranges::none_of(
                Pieces(), [&](const auto& other) { return other != dot && dot->Crosses(*other); }));
    }

private:
    void OpenFreeSockets() const {  // a socket that lies over its plug leaves the presses to it
        for (std::size_t i = 0; i < Slots().size(); ++i)
            if (auto* picture = Slots()[i]->Get<Graphic>())
                picture->SetRaycastTarget(IndexOf(_state.Positions, static_cast<int>(i)) == -1);
    }
};

// Marks things for the author alone.
class InteractivePreview final : public Component {
    BOOST_DESCRIBE_CLASS(InteractivePreview, (Component), (), (), ())
};

REGISTER_COMPONENT(InteractivePreview);
REGISTER_COMPONENT(InteractiveDragWithWiresLine);
REGISTER_COMPONENT(InteractiveDragWithWiresDot);
REGISTER_COMPONENT(InteractiveDragWithWires);

}  // namespace InteractivesLibrary::InteractiveDragWithWires
