#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/lit_swap_stage.h"
#include "kits/raised.h"
#include "scenes/actions/action_step.h"

namespace {

struct RowState : IMgStageState {
    List<int> Places;  // of each object
};
BOOST_DESCRIBE_STRUCT(RowState, (), (Places))

// Whoever passes over others leaves the presses to them.
class PassesOver {
public:
    explicit PassesOver(SceneObject& object) : _group(CanvasGroup::Of(object)) { _group->SetBlocksRaycasts(false); }
    ~PassesOver() {
        if (_group) _group->SetBlocksRaycasts(true);
    }
    PassesOver(const PassesOver&) = delete;
    PassesOver& operator=(const PassesOver&) = delete;

private:
    Ref<CanvasGroup> _group;
};

// Two of a row trade places, until each stands on its own. Who is found there after a swap stays.
class InteractiveBasicSwapper : public LitSwapStage<RowState, SceneObject> {
    using Swapping = LitSwapStage<RowState, SceneObject>;
    BOOST_DESCRIBE_CLASS(InteractiveBasicSwapper, (Swapping), (OnClickObject), (),
                         (_activeObjects, _order, _areSpritesChangingOnCorrectSwap, _incorrectSprite, _correctSprite,
                          _selectSound, _swapSound))

public:
    void Init() override {
        Swapping::Init();
        _state = GetDefaultState();  // it is seen before its turn comes
        UpdateState(_state);
    }
    RowState GetDefaultState() override {
        RowState state{.Places = List<int>(_order.size())};
        for (int place = 0; place < static_cast<int>(_order.size()); ++place) state.Places[_order[place]] = place;
        return state;
    }
    bool IsValid(const RowState& state) const override { return IsArrangement(state.Places); }

    void OnClickObject(SceneObject& selected) {
        if (const int object = IndexOf(_activeObjects, &selected); object != -1) ClickOnce(object);
    }

protected:
    const List<Ref<SceneObject>>& Pieces() const override { return _activeObjects; }
    Place Spot(int place, const SceneObject& object) const override {  // in the scene they stand as they begin
        return Swapping::Spot(_order[place], object);
    }
    int PlaceIn(const RowState& state, int object) const override { return state.Places[object]; }
    void Put(int object, int place) override { _state.Places[object] = place; }
    bool IsFixed(int object) const override { return IsFoundRight(object); }
    virtual bool ChangesPictures() const { return _areSpritesChangingOnCorrectSwap; }

    // Without a SelectionController an object has children for what is seen of it.
    virtual int HighlightChild() const { return 1; }  // the one before it is the picture
    bool HasHighlightChild(const SceneObject& object) const {
        return !object.Get<MG::SelectionController>() && HighlightChild() < std::ssize(object.Children());
    }
    void Light(int object, bool isOn, bool useAnim) override {
        Swapping::Light(object, isOn, useAnim);
        const SceneObject& lit = *_activeObjects[object];
        if (HasHighlightChild(lit)) lit.Children()[HighlightChild()]->SetActive(isOn);
    }

    void ShowState(const RowState& state) override {
        Swapping::ShowState(state);
        _hasSwapped = state.Places != GetDefaultState().Places;
        ShowPictures();
    }
    Routine ShowPicked(int object, bool isPicked) override {
        const auto isInRow = [this](const SceneObject& other) { return IndexOf(_activeObjects, &other) != -1; };
        if (isPicked) RaiseAmong(*_activeObjects[object], isInRow);
        return Swapping::ShowPicked(object, isPicked);
    }
    Routine Exchange(int first, int second) override {
        co_await Swapping::Exchange(first, second);
        _hasSwapped = true;
        ShowPictures();
    }
    Routine Travel(const std::vector<Move>& moves) override {
        constexpr float Speed = 300;  // units a second
        RoutineHandle last;
        float longest = -1;
        for (const Move& move : moves) {
            SceneObject& object = *_activeObjects[move.piece];
            object.SetAsLastSibling();
            const Place place = Spot(move.place, object);
            const float seconds = (place.position - object.LocalPosition()).Length() / Speed;
            const RoutineHandle way = StartRoutine(Glide(object, place, seconds));
            if (seconds > longest) last = way;
            longest = std::max(longest, seconds);
        }
        co_await last;
    }
    const Asset<AudioClip>& PickSound() const override { return _selectSound; }
    const Asset<AudioClip>& SwapSound() const override { return _swapSound; }
    void SetSounds(const Asset<AudioClip>& select, const Asset<AudioClip>& swap) {
        _selectSound = select;
        _swapSound = swap;
    }

    List<Ref<SceneObject>> _activeObjects;  // each belongs on the place of its number

private:
    bool IsFoundRight(int object) const { return _hasSwapped && IsRight(object); }
    void ShowPictures() {
        if (!ChangesPictures()) return;
        for (int i = 0; i < std::ssize(_activeObjects); ++i) {
            const auto& sprites = IsFoundRight(i) ? _correctSprite : _incorrectSprite;
            if (i >= std::ssize(sprites)) continue;  // it keeps the one it has
            const SceneObject& object = *_activeObjects[i];
            auto* own = HasHighlightChild(object) ? nullptr : object.Get<Pictured>();
            Pictured& picture = own ? *own : object.Children().at(HighlightChild() - 1)->Need<Pictured>();
            picture.SetSprite(sprites[i]);
        }
    }
    Routine Glide(SceneObject& object, Place place, float seconds) {
        const PassesOver others(object);
        Tween::TurnLocal(object, place.angle, seconds).TiedTo(object);
        co_await Tween::MoveLocal(object, place.position, seconds).Ease(Ease::Linear).TiedTo(object);
    }

    List<int> _order;  // who stands on each place at the start
    bool _areSpritesChangingOnCorrectSwap = false;
    List<Asset<Sprite>> _incorrectSprite, _correctSprite;
    Asset<AudioClip> _selectSound, _swapSound;

    bool _hasSwapped = false;
};

// A swap that helps nobody is remarked upon.
class InteractiveBasicSwapperWithWrongSteps final : public InteractiveBasicSwapper {
    BOOST_DESCRIBE_CLASS(InteractiveBasicSwapperWithWrongSteps, (InteractiveBasicSwapper), (SelectSound, SwapSound), (),
                         (_wrongOrderSteps))

public:
    void Init() override {
        SetSounds(SelectSound, SwapSound);
        InteractiveBasicSwapper::Init();
    }
    Asset<AudioClip> SelectSound, SwapSound;

protected:
    Routine Exchange(int first, int second) override {
        co_await InteractiveBasicSwapper::Exchange(first, second);
        if (IsRight(first) || IsRight(second)) co_return;
        for (const int object : {first, second}) Tween::PunchAngle(*_activeObjects[object], 8, 0.5f).TiedTo(Object());
        RunSteps(_wrongOrderSteps);
    }

private:
    StepList _wrongOrderSteps;
};

// These can still be moved once they stand right, and both shine on their way.
class InteractiveCreatures final : public InteractiveBasicSwapper {
    BOOST_DESCRIBE_CLASS(InteractiveCreatures, (InteractiveBasicSwapper), (SelectSound, SwapSound), (), ())

public:
    void Init() override {
        SetSounds(SelectSound, SwapSound);
        InteractiveBasicSwapper::Init();
    }
    Asset<AudioClip> SelectSound, SwapSound;

protected:
    bool IsFixed(int) const override { return false; }
    bool ChangesPictures() const override { return true; }
    int HighlightChild() const override { return 2; }
    Routine Travel(const std::vector<Move>& moves) override {
        for (const Move& move : moves) Light(move.piece, true, true);
        co_await InteractiveBasicSwapper::Travel(moves);
        for (const Move& move : moves) Light(move.piece, false, true);
    }
};

REGISTER_COMPONENT(InteractiveBasicSwapper);
REGISTER_COMPONENT(InteractiveBasicSwapperWithWrongSteps);
REGISTER_COMPONENT(InteractiveCreatures);

}  // namespace
