#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "kits/sounds.h"
#include "kits/swap_stage.h"

#include <algorithm>

namespace {

struct ThinkingOverState : IMgStageState {
    int CurrentTurn = 0;               // 0: they are gathered, 1: they are put in order
    List<int> PlacedClickItemIndexes;  // in the order in which they were found
    List<int> CardPlaces;
};
BOOST_DESCRIBE_STRUCT(ThinkingOverState, (), (CurrentTurn, PlacedClickItemIndexes, CardPlaces))

// Pictures lie about and are gathered in a row. Then they trade places until the row is in order.
class InteractiveThinkingOver final : public SwapStage<ThinkingOverState> {
    using Swapping = SwapStage<ThinkingOverState>;
    BOOST_DESCRIBE_CLASS(InteractiveThinkingOver, (Swapping), (), (),
                         (_pictures, _lyingAbout, _startPlaces, _lights, _mounts, _swapTurn, _clickSound, _swapSound))

public:
    void Init() override {
        Swapping::Init();
        _finds = TellNumbers(_pictures, &PointerEventsHandler::OnMouseClick, [this](int picture) {
            if (IsActiveStage() && !IsFound(picture)) Play(Gather(picture));
        });
    }
    ThinkingOverState GetDefaultState() override { return {.CardPlaces = _startPlaces}; }
    bool IsValid(const ThinkingOverState& state) const override {
        return state.CardPlaces.size() == _pictures.size() && IsArrangement(state.CardPlaces);
    }
    bool CheckWin() override { return _state.CurrentTurn == 1 && Swapping::CheckWin(); }

    std::vector<SceneObject*> GetHintObject() override {
        if (_state.CurrentTurn == 1) return Swapping::GetHintObject();
        for (int i = 0; i < static_cast<int>(_pictures.size()); ++i)
            if (!IsFound(i)) return {&_pictures[i]->Object()};
        return {};
    }

protected:
    bool HasGrowingLists() const override { return true; }
    const List<Ref<PointerEventsHandler>>& Pieces() const override { return _pictures; }
    int PlaceIn(const ThinkingOverState& state, int picture) const override { return state.CardPlaces[picture]; }
    void Put(int picture, int place) override { _state.CardPlaces[picture] = place; }
    bool IsFixed(int picture) const override { return _state.CurrentTurn == 0 || IsRight(picture); }
    void ShowRight(int picture, bool isRight) override {
        _mounts[picture]->SetActive(isRight && _state.CurrentTurn == 1);
    }
    float TravelTime() const override { return 0.8f; }

    void ShowState(const ThinkingOverState& state) override {
        Swapping::ShowState(state);
        for (int i = 0; i < static_cast<int>(_pictures.size()); ++i) {
            _lights[i]->SetActive(false);
            if (!IsFound(i)) PutOn(_pictures[i]->Object(), ::PlaceOf(*_lyingAbout[i]));
        }
        _swapTurn->SetAlpha(state.CurrentTurn == 1 ? 1 : 0);
    }
    Routine ShowPicked(int picture, bool isPicked) override {
        PlayIfSet(_clickSound);
        _lights[picture]->SetActive(isPicked);
        co_return;
    }
    Routine Exchange(int first, int second) override {
        PlayIfSet(_swapSound);
        _lights[first]->SetActive(false);
        co_await Swapping::Exchange(first, second);
    }

private:
    bool IsFound(int picture) const { return IndexOf(_state.PlacedClickItemIndexes, picture) != -1; }

    Routine Gather(int picture) {
        PlayIfSet(_clickSound);
        _state.PlacedClickItemIndexes.push_back(picture);
        const bool isLast = _state.PlacedClickItemIndexes.size() == _pictures.size();
        if (isLast) _state.CurrentTurn = 1;
        RaiseStateUpdateEvent();
        const std::vector<Move> moves(1, {picture, PlaceOf(picture)});
        co_await Travel(moves);
        if (isLast) co_await Tween::Fade(_swapTurn, 1, 0.6f).TiedTo(Object());
    }

    List<Ref<PointerEventsHandler>> _pictures;  // in the right order; in the scene each lies on its own place
    List<Ref<SceneObject>> _lyingAbout;         // where each is found
    List<int> _startPlaces;                     // of each in the row
    List<Ref<SceneObject>> _lights, _mounts;    // on the selected one; on those that stay where they are
    Ref<CanvasGroup> _swapTurn;                 // what belongs to the full row
    Asset<AudioClip> _clickSound, _swapSound;

    List<Subscription> _finds;
};

REGISTER_COMPONENT(InteractiveThinkingOver);

}  // namespace
