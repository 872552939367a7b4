#pragma once

#include "kits/dials_stage.h"
#include "kits/sounds.h"
#include "scenes/pointer_events_handler.h"

class Image;

namespace MG::Darktradition {

// A pane of glass, with somebody behind it who can be seen unless the glass has the right colour.
class MgDarktraditionClickableObject final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgDarktraditionClickableObject, (PointerEventsHandler), (), (), (_image, _shadow))

public:
    Tween SetColor(const Color& color, float seconds);
    void SetHidden(bool isHidden, float seconds);

private:
    Ref<Image> _image, _shadow;
};

struct State : IMgStageState {
    std::vector<int> ObjectsColor;  // of each pane; -1: clear
};
BOOST_DESCRIBE_STRUCT(State, (), (ObjectsColor))

// Each press gives a pane the next colour.
class MgDarktraditionStage final : public DialsStage<State> {
    BOOST_DESCRIBE_CLASS(MgDarktraditionStage, (DialsStage<State>), (), (),
                         (_colorVariants, _clickableObjects, _winColorIndexes, _optionalCheckColorsButton,
                          _clickImageAudios))

public:
    void Init() override;
    State GetDefaultState() override { return {.ObjectsColor = std::vector<int>(_clickableObjects.size(), -1)}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;

protected:
    State GetSolvedState() const override { return {.ObjectsColor = _winColorIndexes}; }
    std::optional<Routine> JourneyTo(const State& state) override { return Tint(state.ObjectsColor); }
    int Value(int pane) const override { return _state.ObjectsColor[pane]; }
    void SetValue(int pane, int value) override { _state.ObjectsColor[pane] = value; }
    std::vector<int> Targets() const override { return _winColorIndexes; }
    int Count(int) const override { return static_cast<int>(_colorVariants.size()); }
    Routine ShowTurn(int pane, int steps) override;
    void Complete() override;

private:
    Color ColorOf(int value) const { return value == -1 ? Color{} : _colorVariants[value]; }
    void OnCheckColorsButtonClick(PointerEventsHandler&);
    Routine Tint(std::vector<int> values);
    Routine HintCorrectColors();

    std::vector<Color> _colorVariants;
    std::vector<Ref<MgDarktraditionClickableObject>> _clickableObjects;
    std::vector<int> _winColorIndexes;
    Ref<PointerEventsHandler> _optionalCheckColorsButton;  // shows for a moment what is still wrong
    std::vector<Asset<AudioClip>> _clickImageAudios;

    std::vector<Subscription> _presses;
    SoundRound _clicks;
};

}  // namespace MG::Darktradition
