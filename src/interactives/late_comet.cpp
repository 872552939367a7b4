#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/exchange_stage.h"
#include "kits/kept_focus.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "kits/strand.h"
#include "scenes/pointer_events_handler.h"

#include <algorithm>

namespace Interactive::Connector {

struct Pair {
    Ref<SceneObject> Part_1, Part_2;
    Ref<Fillable> Line;  // stretched between them if it has a Strand; may be left out, as the dot may
};
BOOST_DESCRIBE_STRUCT(Pair, (), (Part_1, Part_2, Line))

struct State : IMgStageState {
    List<int> PairsState;  // 1: found
};
BOOST_DESCRIBE_STRUCT(State, (), (PairsState))

// Signs that belong together are joined by a line. Where the lines meet, something comes into sight.
class InteractiveConnector final : public ExchangeStage<State> {
    BOOST_DESCRIBE_CLASS(InteractiveConnector, (ExchangeStage<State>), (OnSignClick), (),
                         (_pairs, _intersectionDot, _tweenDuration, _winPairsIndexes, _onCorrectPairFoundAudio,
                          _onWrongPairFoundAudio))

public:
    void Init() override {
        for (const Pair& pair : _pairs) {
            _signs.push_back(pair.Part_1);
            _signs.push_back(pair.Part_2);
            if (pair.Line) TakePresses(ObjectWith(*pair.Line), false);  // its ends lie on the signs
        }
        if (_intersectionDot) _intersectionDot->SetBlocksRaycasts(false);
        for (const auto& sign : _signs) {
            SceneObject& object = *sign;
            _presses.push_back(
                PointerEventsHandler::Of(object).OnMouseClick.Listen([this, sign](auto&) { OnSignClick(*sign); }));
            if (auto* handler = object.Get<PointerEnterHandler>();
                handler && !handler->FocusObject() && !object.Children().empty())
                handler->SetFocusObject(object.Children().front());
        }
    }
    void OnSignClick(SceneObject& clicked) {
        const int sign = IndexOf(_signs, &clicked);
        if (_clicks.IsNew(&clicked) && _state.PairsState[sign / 2] == 0) Press(sign);
    }
    State GetDefaultState() override { return {.PairsState = std::vector<int>(_pairs.size())}; }
    bool IsValid(const State& state) const override {
        return std::ranges::all_of(state.PairsState, [](int found) { return found == 0 || found == 1; });
    }
    bool CheckWin() override {
        return std::ranges::all_of(_winPairsIndexes, [this](int pair) { return _state.PairsState[pair] == 1; });
    }
    std::vector<SceneObject*> GetHintObject() override {
        if (Picked() != -1 && IndexOf(_winPairsIndexes, Picked() / 2) != -1) return {_signs[PartnerOf(Picked())].Get()};
        for (const int pair : _winPairsIndexes)
            if (_state.PairsState[pair] == 0) return {_pairs[pair].Part_1.Get(), _pairs[pair].Part_2.Get()};
        return {};
    }

protected:
    void ShowState(const State& state) override {
        for (std::size_t i = 0; i < _pairs.size(); ++i) {
            const Ref<Fillable>& line = _pairs[i].Line;
            if (!line) continue;
            if (auto* strand = ObjectWith(*line).Get<Strand>()) strand->Tie(*_pairs[i].Part_1, *_pairs[i].Part_2);
            FillTo(line, static_cast<float>(state.PairsState[i]), 0);
        }
        for (const auto& sign : _signs) ShowAsPicked(*sign, false, false);
        OpenSigns();
        ShowIfSet(nullptr, _intersectionDot, CheckWin());
    }
    bool MayExchange(int first, int second) const override { return second == PartnerOf(first); }
    bool MovesPick() const override { return true; }
    Routine ShowPicked(int sign, bool isPicked) override {
        if (!isPicked && Picked() != -1) PlayIfSet(_onWrongPairFoundAudio);  // another one was tried with it
        ShowAsPicked(*_signs[sign], isPicked, true);
        co_return;
    }

    // The line runs from the one that was pressed first.
    Routine Exchange(int first, int second) override {
        PlayIfSet(_onCorrectPairFoundAudio);
        ShowAsPicked(*_signs[first], false, true);
        if (const Ref<Fillable>& line = _pairs[first / 2].Line) {
            line->SetFillOrigin(first % 2);
            co_await FillTo(line, 1, _tweenDuration).TiedTo(Object());
        }
        _state.PairsState[second / 2] = 1;
        OpenSigns();
        RaiseStateUpdateEvent();
        if (CheckWin() && _intersectionDot) co_await FadeLight(_intersectionDot, true, _tweenDuration).TiedTo(Object());
    }

private:
    // What is joined doesn't shine under the pointer any more.
    void OpenSigns() {
        for (std::size_t i = 0; i < _signs.size(); ++i)
            TakePresses(*_signs[i], _state.PairsState[i / 2] == 0 && !CheckWin());
    }
    static int PartnerOf(int sign) { return sign ^ 1; }

    List<Pair> _pairs;
    Ref<CanvasGroup> _intersectionDot;
    float _tweenDuration = 0.5f;
    List<int> _winPairsIndexes;  // the others may be joined, too
    Asset<AudioClip> _onCorrectPairFoundAudio, _onWrongPairFoundAudio;

    List<Ref<SceneObject>> _signs;  // two of each pair
    List<Subscription> _presses;
    Clicks _clicks;
};

REGISTER_COMPONENT(InteractiveConnector);

}  // namespace Interactive::Connector
