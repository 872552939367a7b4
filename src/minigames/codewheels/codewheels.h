#pragma once

#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "kits/dials_stage.h"

class Button;
class Image;

// A wheel with pictures on its rim, of which one shows. Its strip has room for three: the one that shows and
// its neighbours, so that it can be rolled either way by one and then be set back with the next three.
class Scroller final : public Component {
    BOOST_DESCRIBE_CLASS(Scroller, (Component), (), (),
                         (_strip, _holders, _upButton, _downButton, _images, _startIndex, _winIndex))

public:
    static constexpr float SCROLL_TIME = 0.12f;

    Event<Scroller&, int> OnPress;  // up is a step back, down a step on

    void Init();
    int Count() const { return static_cast<int>(_images.size()); }
    int StartIndex() const { return NormalizeValue(_startIndex); }
    int WinIndex() const { return NormalizeValue(_winIndex); }
    int NormalizeValue(int index) const { return std::clamp(index, 0, Count() - 1); }

    void SetValue(int index);
    Routine Scroll(int steps);  // one, from what it shows; the new value is to be set then

private:
    void PressUp() { OnPress(*this, -1); }
    void PressDown() { OnPress(*this, 1); }

    Ref<SceneObject> _strip;
    List<Ref<Image>> _holders;  // from top to bottom
    Ref<Button> _upButton, _downButton;
    List<Asset<Sprite>> _images;
    int _startIndex = 0, _winIndex = 0;
};

struct MgTrapsState : IMgStageState {
    List<int> Values;
};
BOOST_DESCRIBE_STRUCT(MgTrapsState, (), (Values))

// Code wheels are rolled until each shows its own sign.
class MgTrapsController final : public DialsStage<MgTrapsState> {
    BOOST_DESCRIBE_CLASS(MgTrapsController, (DialsStage<MgTrapsState>), (), (), (_scrollers))

public:
    using State = MgTrapsState;

    void Init() override;
    State GetDefaultState() override { return {{}, All(&Scroller::StartIndex)}; }
    bool IsValid(const State& state) const override { return state.Values.size() == _scrollers.size(); }
    void UpdateState(const State& state) override;
    Routine Skip(bool isChained) override;

protected:
    State GetSolvedState() const override { return {{}, Targets()}; }
    float FadeTime() const override { return 0.3f; }
    int Value(int dial) const override { return _state.Values[dial]; }
    void SetValue(int dial, int value) override { _state.Values[dial] = value; }
    std::vector<int> Targets() const override { return All(&Scroller::WinIndex); }
    int Count(int dial) const override { return _scrollers[dial]->Count(); }
    Routine ShowTurn(int dial, int steps) override;

private:
    std::vector<int> All(int (Scroller::*value)() const) const;
    void OnPress(Scroller& wheel, int steps);
    Routine RollTo(int dial, int target);

    List<Ref<Scroller>> _scrollers;
};
