#pragma once

#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/lit_swap_stage.h"
#include "kits/pictures.h"

namespace MiniGames::mmg_suitcaselock::Scripts {

struct SwapItemInfo {
    int CorrectIndex = 0, StartIndex = 0, CurrentIndex = 0;  // of places
};
BOOST_DESCRIBE_STRUCT(SwapItemInfo, (), (CorrectIndex, StartIndex, CurrentIndex))

// A drawer. Where it belongs it shows its light, and stays.
class MmgSuitcaseLockSwapItem final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgSuitcaseLockSwapItem, (PointerEventsHandler), (), (),
                         (_image, _info, _correctLight, _highLight))

public:
    void SetItemState(bool isInPlay);
    void SetHighlightState(bool isPicked) { ShowIfSet(_highLight, nullptr, isPicked); }

private:
    Ref<SceneObject> _image;
    SwapItemInfo _info;  // a scene may have it; what counts is in the state
    Ref<SceneObject> _correctLight;
    Ref<SceneObject> _highLight;  // while it is picked, if there is no SelectionController
};

struct SwapItemContainer {
    Ref<MmgSuitcaseLockSwapItem> _swapItem;  // which starts here
    Ref<SceneObject> _container;
    int _correctContainerIndex = 0;  // where that belongs
};
BOOST_DESCRIBE_STRUCT(SwapItemContainer, (), (_swapItem, _container, _correctContainerIndex))

struct State : IMgStageState {
    List<SwapItemInfo> SwapItemsInfos;  // by the place where each started
};
BOOST_DESCRIBE_STRUCT(State, (), (SwapItemsInfos))

// Drawers trade places until each is where it belongs.
class MmgSuitcaseLockStage final : public LitSwapStage<State, MmgSuitcaseLockSwapItem> {
    using Swapping = LitSwapStage<State, MmgSuitcaseLockSwapItem>;
    BOOST_DESCRIBE_CLASS(MmgSuitcaseLockStage, (Swapping), (), (),
                         (_swapItemsGroup, _swapItemContainers, _clickSound, _swapSound))

public:
    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;

protected:
    Fading::Pieces FadingPieces() const override {
        return _swapItemsGroup ? Fading::Pieces{_swapItemsGroup} : Fading::Pieces();
    }
    float FadeTime() const override { return 0.8f; }
    std::optional<Routine> JourneyTo(const State&) override { return {}; }
    State GetSolvedState() const override;
    const List<Ref<MmgSuitcaseLockSwapItem>>& Pieces() const override { return _items; }
    Place Spot(int place, const SceneObject& piece) const override {
        return SpotOn(*_swapItemContainers[place]._container, piece);
    }
    List<Ref<SceneObject>> SlotsWithSize() const override {
        List<Ref<SceneObject>> containers;
        for (const SwapItemContainer& place : _swapItemContainers) containers.push_back(place._container);
        return containers;
    }
    // Whoever lies on a place goes wherever that goes.
    void Lay(int piece, int place) override {
        SceneObject &item = _items[piece]->Object(), &container = *_swapItemContainers[place]._container;
        item.SetParent(&container);
        PutOn(item, Place{{}, OwnAngle(item)});
    }
    SceneObject* TravelLayer() const override { return _swapItemContainers.front()._container->Parent(); }
    int PlaceIn(const State& state, int piece) const override { return state.SwapItemsInfos[piece].CurrentIndex; }
    void Put(int piece, int place) override { _state.SwapItemsInfos[piece].CurrentIndex = place; }
    bool IsRight(int piece) const override {
        return PlaceIn(_state, piece) == _swapItemContainers[piece]._correctContainerIndex;
    }
    bool IsFixed(int piece) const override { return IsRight(piece); }
    float TravelTime() const override { return 0.8f; }
    void ShowState(const State& state) override {
        if (_canvasGroup) _canvasGroup->Object().SetActive(true);  // it may wait switched off
        if (_swapItemsGroup) _swapItemsGroup->SetActive(true);
        Swapping::ShowState(state);
    }
    void Light(int piece, bool isOn, bool useAnim) override {
        Swapping::Light(piece, isOn, useAnim);
        _items[piece]->SetHighlightState(isOn);
    }
    Routine Exchange(int first, int second) override;
    void ShowRight(int piece, bool isRight) override { _items[piece]->SetItemState(!isRight); }
    const Asset<AudioClip>& PickSound() const override { return _clickSound; }
    const Asset<AudioClip>& SwapSound() const override { return _swapSound; }

private:
    Ref<SceneObject> _swapItemsGroup;  // what fades on a reset and on a skip; else the whole board
    List<SwapItemContainer> _swapItemContainers;
    Asset<AudioClip> _clickSound, _swapSound;

    List<Ref<MmgSuitcaseLockSwapItem>> _items;
};

}  // namespace MiniGames::mmg_suitcaselock::Scripts
