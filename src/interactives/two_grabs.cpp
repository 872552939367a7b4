#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "interactives/aimed_stage.h"
#include "interactives/own_press.h"
#include "interactives/without_panel.h"
#include "interface/cursor_manager.h"
#include "scenes/actions/action_step.h"

#include <algorithm>
#include <cmath>

namespace Interactive::DragAndClick {

// A tool that hangs in a glass case, whose coordinates all of this has.
struct ToolCase {
    Ref<UiRect> Case;
    Ref<SceneObject> Tool, Shadow;  // which lies below all that stands there
    Vec2 Near, Far;                 // corners of the floor
    StepList StepsWhenLetGo;        // wherever that is
};
BOOST_DESCRIBE_STRUCT(ToolCase, (), (Case, Tool, Shadow, Near, Far, StepsWhenLetGo))

// The tool is in the player's hand from the start on, but not over the interface. There may also be several, each in
// its case; then the one nearest to the pointer is led.
class InteractiveDragAndClick final : public AimedStage {
    BOOST_DESCRIBE_CLASS(InteractiveDragAndClick, (AimedStage), (), (), (_cases))

public:
    void UpdateState(const AimedState& state) override {
        AimedStage::UpdateState(state);
        for (const ToolCase& one : _cases) Lead(one, (one.Near + one.Far) / 2);
    }

protected:
    Routine Run() override {
        if (!_withoutPanel) _withoutPanel.emplace();
        const Input& input = Input::Get();
        do co_await NextFrame();  // the press that has opened the puzzle isn't meant for it
        while (input.IsHeld() || input.WasReleased());
        if (!input.IsTouch() && _cases.empty()) StartDrag();
        for (;; co_await NextFrame()) {
            if (!IsActiveStage()) continue;
            const bool isMouseFree = !input.IsTouch() && !input.IsHeld() && !IsOverInterface();
            const bool isBack = isMouseFree && !_dragObject->IsActive();  // where a press has ended the drag
            if (isBack || (input.WasPressed() && IsPressedFor(Object())))
                StartDrag();
            else if (isMouseFree && !_cases.empty())
                MoveTool(input.Position());  // what hangs in a case shows where it would come down
        }
    }
    void Complete() override {  // it may lie in the place itself, where things carried are needed again
        _withoutPanel.reset();
        AimedStage::Complete();
    }
    void OnDisabled() override {
        AimedStage::OnDisabled();
        _withoutPanel.reset();
    }

    void MoveTool(Vec2 pointer) override {
        if (_cases.empty()) {
            _dragObject->SetActive(!IsOverInterface());
            return AimedStage::MoveTool(pointer);
        }
        const ToolCase& nearest = *std::ranges::min_element(
            _cases, {}, [&](const ToolCase& one) { return (one.Case->WorldBox().Middle() - pointer).Length(); });
        _dragObject = nearest.Tool;
        Lead(nearest, nearest.Case->Object().ToWorld().InversePoint(pointer));
    }
    void CloseOn(const SceneObject& area) override {  // or it would be lifted beside the tool
        if (const ToolCase* used = Used()) Lead(*used, used->Case->Object().ToWorld().InversePoint(area.Position()));
    }
    const StepList& StepsOfDrop() const override {
        const ToolCase* used = Used();
        return used ? used->StepsWhenLetGo : AimedStage::StepsOfDrop();
    }

private:
    static bool IsOverInterface() { return CursorManager::Instance && CursorManager::Instance->IsOverInterface; }

    const ToolCase* Used() const {  // null: there are no cases
        const auto used = std::ranges::find(_cases, _dragObject, &ToolCase::Tool);
        return used == _cases.end() ? nullptr : &*used;
    }
    static void Lead(const ToolCase& one, Vec2 place) {
        const Vec2 floor{std::clamp(place.x, one.Near.x, one.Far.x), std::clamp(place.y, one.Near.y, one.Far.y)};
        one.Tool->SetLocalPosition(floor);
        if (one.Shadow) one.Shadow->SetLocalPosition(floor);
    }

    List<ToolCase> _cases;
    std::optional<WithoutPanel> _withoutPanel;
};

REGISTER_COMPONENT(InteractiveDragAndClick);

}  // namespace Interactive::DragAndClick

namespace Interactive::DragAndClickDeprecated {

class InteractiveDragAndClickDeprecated final : public AimedOverBackscreen {
    BOOST_DESCRIBE_CLASS(InteractiveDragAndClickDeprecated, (AimedOverBackscreen), (), (), ())
};

REGISTER_COMPONENT(InteractiveDragAndClickDeprecated);

}  // namespace Interactive::DragAndClickDeprecated
