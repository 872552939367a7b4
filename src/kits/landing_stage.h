#pragma once

#include "engine/base/list.h"
#include "kits/sounds.h"
#include "kits/swap_stage.h"

// What the pieces of these boards are: photographs, and texts, on which something is written.
enum class SwapItemType { Photo, Text };

class SwapItem final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(SwapItem, (PointerEventsHandler), (), (), (_back, _highLight, _plain))

public:
    SwapItemType Type() const;
    void SetItemBackState(bool isSelected) { _back->SetActive(isSelected); }
    void SetSwapState(bool isMovable);

private:
    Ref<SceneObject> _back;       // shown while it is selected
    Ref<SceneObject> _highLight;  // shown once it is fixed in its right place
    Ref<SceneObject> _plain;      // shown until then; may be empty
};

// A place, with what lies on it at first.
class Container final : public Component {
    BOOST_DESCRIBE_CLASS(Container, (Component), (), (), (_swapItem))

public:
    const Ref<SwapItem>& GetSwapItem() const { return _swapItem; }

private:
    Ref<SwapItem> _swapItem;
};

struct ContainersInfo {
    Ref<::Container> Container, CorrectContainer;  // where an item lies at first, and where it belongs
};
BOOST_DESCRIBE_STRUCT(ContainersInfo, (), (Container, CorrectContainer))

struct SwapItemInfo {
    int StartContainerNumber = 0, CurrentContainerNumber = 0;
};
BOOST_DESCRIBE_STRUCT(SwapItemInfo, (), (StartContainerNumber, CurrentContainerNumber))

// Photographs trade places with photographs, texts with texts. What has come to its right place stays there. The state
// has an int CorrectChoicesCount and a list of SwapItemInfo, SwapItemPositions.
template <class T>
class LandingStage : public SwapStage<T, SwapItem> {
    using Swapping = SwapStage<T, SwapItem>;
    BOOST_DESCRIBE_CLASS(LandingStage, (Swapping), (), (),
                         (_containersInfo, _boards, _moveDuration, _firstClick, _secondClick, _correctSwap))

public:
    void Init() override {
        for (const ContainersInfo& info : _containersInfo) {
            _containers.push_back(info.Container);
            _items.push_back(info.Container->GetSwapItem());
        }
        for (const ContainersInfo& info : _containersInfo)
            _correctNumbers.push_back(IndexOf(_containers, info.CorrectContainer.Get()));
        Swapping::Init();
        Keep(_boardPresses,
             TellNumbers(_boards, &PointerEventsHandler::OnMouseClick, [this](int) { this->DropSelection(); }));
    }

    T GetDefaultState() override {
        T state;
        for (int i = 0; i < static_cast<int>(_items.size()); ++i) state.SwapItemPositions.push_back({i, i});
        return state;
    }

    bool IsValid(const T& state) const override {
        std::vector<int> numbers;
        for (const SwapItemInfo& info : state.SwapItemPositions) numbers.push_back(info.CurrentContainerNumber);
        return numbers.size() == _items.size() && IsArrangement(numbers);
    }

    Routine Skip(bool isChained) override {
        PlayIfSet(_correctSwap);
        return Swapping::Skip(isChained);
    }

protected:
    T GetSolvedState() const override {
        T state = this->_state;
        for (std::size_t i = 0; i < _items.size(); ++i)
            state.SwapItemPositions[i].CurrentContainerNumber = _correctNumbers[i];
        state.CorrectChoicesCount = static_cast<int>(_items.size());
        return state;
    }

    const List<Ref<SwapItem>>& Pieces() const override { return _items; }
    SceneObject& PlaceUnder(int piece) const { return _containers[this->PlaceOf(piece)]->Object(); }
    Place Spot(int place, const SceneObject& piece) const override {
        return PlaceOn(_containers[place]->Object(), piece);
    }
    int PlaceIn(const T& state, int piece) const override {
        return state.SwapItemPositions[piece].CurrentContainerNumber;
    }
    void Put(int piece, int place) override {
        this->_state.SwapItemPositions[piece].CurrentContainerNumber = place;
        this->_state.CorrectChoicesCount = 0;
        for (int i = 0; i < static_cast<int>(_items.size()); ++i)
            this->_state.CorrectChoicesCount += this->IsRight(i) ? 1 : 0;
    }
    bool IsRight(int piece) const override { return this->PlaceOf(piece) == _correctNumbers[piece]; }
    bool IsFixed(int piece) const override { return this->IsRight(piece); }
    void Click(int piece) override {  // one that is fixed isn't even touched
        if (!IsFixed(piece)) this->Press(piece);
    }
    bool MayExchange(int first, int second) const override {
        return Swapping::MayExchange(first, second) && _items[first]->Type() == _items[second]->Type();
    }

    void ShowRight(int piece, bool isRight) override { _items[piece]->SetSwapState(!isRight); }
    float TravelTime() const override { return _moveDuration; }

    void ShowState(const T& state) override {
        Swapping::ShowState(state);
        for (const auto& item : _items) item->SetItemBackState(false);
    }
    Routine ShowPicked(int piece, bool isPicked) override {
        if (isPicked) PlayIfSet(_firstClick);
        _items[piece]->SetItemBackState(isPicked);
        co_return;
    }
    Routine Exchange(int first, int second) override {
        PlayIfSet(_secondClick);
        _items[second]->SetItemBackState(true);
        const int before = this->_state.CorrectChoicesCount;
        co_await Swapping::Exchange(first, second);
        for (int i = before; i < this->_state.CorrectChoicesCount; ++i) PlayIfSet(_correctSwap);  // one for each
        for (const int item : {first, second}) _items[item]->SetItemBackState(false);
    }

private:
    List<ContainersInfo> _containersInfo;
    List<Ref<PointerEventsHandler>> _boards;  // a press beside the items lets go of the selected one
    float _moveDuration = 0.8f;
    Asset<AudioClip> _firstClick, _secondClick, _correctSwap;

    List<Subscription> _boardPresses;
    List<Ref<Container>> _containers;
    List<Ref<SwapItem>> _items;  // by the container in which they start
    List<int> _correctNumbers;
};
