#pragma once

#include "engine/base/list.h"
#include "interface/pointer_enter_handler.h"
#include "kits/acting.h"
#include "kits/objects_of.h"
#include "kits/sounds.h"
#include "kits/swap_stage.h"

// Of an item: the number of the container in which it starts, and of the one that holds it now.
struct SwapItemInfo {
    int StartContainerNumber = 0, CurrentContainerNumber = 0;
};
BOOST_DESCRIBE_STRUCT(SwapItemInfo, (), (StartContainerNumber, CurrentContainerNumber))

enum class SwapItemType { Photo, Text };
SwapItemType TypeOf(const SceneObject& item);  // a text if something is written on it

// What trades places on these boards. Each game's items say how they look.
class LandingItem : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(LandingItem, (PointerEventsHandler), (), (), (_pointerEnterHandler, _swapItemInfo))

public:
    void Init(int container, int correctContainer);
    const SwapItemInfo& GetSwapItemInfo() const { return _swapItemInfo; }
    int GetCorrectContainerNumber() const { return _correctContainerNumber; }
    void SetCurrentContainer(int container) { _swapItemInfo.CurrentContainerNumber = container; }
    void SetSwapState(bool isMovable);  // or else it is fixed, since it lies right

    virtual SwapItemType GetSwapItemType() const { return SwapItemType::Photo; }  // only those of one type trade
    virtual void ShowPicked(bool isPicked) = 0;

protected:
    virtual void ShowRight(bool isRight) = 0;

private:
    Ref<PointerEnterHandler> _pointerEnterHandler;  // the mouse pointer tells what can be moved; may be missing
    SwapItemInfo _swapItemInfo;

    int _correctContainerNumber = -1;
};

// A place, with what lies on it at first.
class LandingContainer : public Component {
    BOOST_DESCRIBE_CLASS(LandingContainer, (Component), (), (), (_swapItem))

public:
    const Ref<LandingItem>& GetSwapItem() const { return _swapItem; }

private:
    Ref<LandingItem> _swapItem;
};

struct ContainersInfo {
    Ref<LandingContainer> Container, CorrectContainer;  // where an item lies at first, and where it belongs
};
BOOST_DESCRIBE_STRUCT(ContainersInfo, (), (Container, CorrectContainer))

// How they trade places.
class LandingController : public Component {
    BOOST_DESCRIBE_CLASS(LandingController, (Component), (), (), (_tempParent, _moveDuration, _correctSwap))

public:
    struct Sounds {
        Asset<AudioClip> first, second;  // of the item that is picked, and of the one with which it trades
    };
    virtual Sounds ClickSounds() const = 0;
    virtual List<Ref<PointerEventsHandler>> Boards() const = 0;  // a press beside the items lets go of the picked one

    SceneObject* TempParent() const { return _tempParent.Get(); }
    float GetMoveDuration() const { return _moveDuration; }
    const Asset<AudioClip>& CorrectSwap() const { return _correctSwap; }

protected:
    explicit LandingController(float moveDuration = 0.8f) : _moveDuration(moveDuration) {}

private:
    Ref<SceneObject> _tempParent;  // of the items while they travel, above all others
    float _moveDuration;
    Asset<AudioClip> _correctSwap;  // for each item that comes right; may be missing
};

// Items trade places until each lies in its own container. What has come there stays. The state has an int
// CorrectChoicesCount and a list of SwapItemInfo, SwapItemPositions.
template <class T>
class LandingStage : public SwapStage<T, LandingItem> {
    using Swapping = SwapStage<T, LandingItem>;
    BOOST_DESCRIBE_CLASS(LandingStage, (Swapping), (), (), ())

public:
    void Init() override {
        for (const ContainersInfo& info : Containers()) {
            _containers.push_back(info.Container);
            _items.push_back(info.Container->GetSwapItem());
            _items.back()->Object().SetParent(&info.Container->Object());
        }
        for (int i = 0; i < static_cast<int>(_items.size()); ++i)
            _items[i]->Init(i, IndexOf(_containers, Containers()[i].CorrectContainer.Get()));
        Swapping::Init();
        Keep(_boardPresses, TellNumbers(Controller().Boards(), &PointerEventsHandler::OnMouseClick,
                                        [this](int) { this->DropSelection(); }));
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
        PlayIfSet(Controller().CorrectSwap());
        return Swapping::Skip(isChained);
    }

protected:
    virtual const LandingController& Controller() const = 0;
    virtual const List<ContainersInfo>& Containers() const = 0;

    T GetSolvedState() const override {
        T state = this->_state;
        for (std::size_t i = 0; i < _items.size(); ++i)
            state.SwapItemPositions[i].CurrentContainerNumber = _items[i]->GetCorrectContainerNumber();
        state.CorrectChoicesCount = static_cast<int>(_items.size());
        return state;
    }

    const List<Ref<LandingItem>>& Pieces() const override { return _items; }
    Place Spot(int place, const SceneObject& piece) const override {
        const auto [position, angle] = PlaceOn(_containers[place]->Object(), piece);
        return {position, angle + this->OwnAngle(piece)};
    }
    List<Ref<SceneObject>> SlotsWithSize() const override { return ObjectsOf(_containers); }
    int PlaceIn(const T& state, int piece) const override {
        return state.SwapItemPositions[piece].CurrentContainerNumber;
    }
    void Put(int piece, int place) override {
        _items[piece]->SetCurrentContainer(place);
        this->_state.SwapItemPositions[piece] = _items[piece]->GetSwapItemInfo();
        this->_state.CorrectChoicesCount = 0;
        for (int i = 0; i < static_cast<int>(_items.size()); ++i)
            this->_state.CorrectChoicesCount += this->IsRight(i) ? 1 : 0;
    }
    bool IsRight(int piece) const override {
        return this->PlaceOf(piece) == _items[piece]->GetCorrectContainerNumber();
    }
    bool IsFixed(int piece) const override { return this->IsRight(piece); }
    void Click(int piece) override {  // one that is fixed isn't even touched
        if (!IsFixed(piece)) this->Press(piece);
    }
    bool MayExchange(int first, int second) const override {
        return Swapping::MayExchange(first, second) &&
               _items[first]->GetSwapItemType() == _items[second]->GetSwapItemType();
    }

    void ShowRight(int piece, bool isRight) override { _items[piece]->SetSwapState(!isRight); }
    float TravelTime() const override { return Controller().GetMoveDuration(); }

    // Whoever lies in a container goes wherever that goes.
    void Lay(int piece, int place) override {
        SceneObject &item = _items[piece]->Object(), &container = _containers[place]->Object();
        item.SetParent(&container);
        PutOn(item, {{}, this->OwnAngle(item)});
    }
    SceneObject* TravelLayer() const override {
        SceneObject* layer = Controller().TempParent();
        return layer ? layer : &this->Object();
    }

    void ShowState(const T& state) override {
        for (const auto& board : Controller().Boards()) Appear(board);
        for (int i = 0; i < static_cast<int>(_items.size()); ++i) _items[i]->SetCurrentContainer(PlaceIn(state, i));
        Swapping::ShowState(state);
        for (const auto& item : _items) item->ShowPicked(false);
    }
    Routine ShowPicked(int piece, bool isPicked) override {
        if (isPicked) PlayIfSet(Controller().ClickSounds().first);
        _items[piece]->ShowPicked(isPicked);
        co_return;
    }
    Routine Exchange(int first, int second) override {
        PlayIfSet(Controller().ClickSounds().second);
        _items[second]->ShowPicked(true);
        const int before = this->_state.CorrectChoicesCount;
        co_await Swapping::Exchange(first, second);
        for (int i = before; i < this->_state.CorrectChoicesCount; ++i) PlayIfSet(Controller().CorrectSwap());
        for (const int item : {first, second}) _items[item]->ShowPicked(false);
    }

private:
    List<Subscription> _boardPresses;
    List<Ref<LandingContainer>> _containers;
    List<Ref<LandingItem>> _items;  // by the container in which they start
};
