#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"
#include "interface/gives_way.h"

#include <boost/describe/class.hpp>

#include <array>
#include <deque>
#include <memory>

class CanvasGroup;
class Text;
class UiRect;

// Slides in when a piece of the picture was found, and counts up like a counter with wheels. A press on it leads to
// the picture.
class SecretRoomSlotController final : public Component,
                                       public IPointerEnter,
                                       public IPointerExit,
                                       public IPointerDown,
                                       public IHitFilter {
    BOOST_DESCRIBE_CLASS(SecretRoomSlotController, (Component), (), (),
                         (_counters, _counterSliders, _maskTransform, _rectTransform))

public:
    void Init();
    void ShowSlot(int oldNumber);  // counts up by one from there
    void HideImmediately();

    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerExit(const PointerEvent&) override { _isPointerOn = false; }
    void OnPointerDown(const PointerEvent&) override;
    bool TakesHit(Vec2 place) const override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    enum class Stage { Hidden, Counting, Waiting, Leaving };

    Routine Stages();
    Routine Show(bool toShow);
    Routine IncrementCounter(int oldNumber);
    Routine MoveCounter(int counterIndex);
    int CalculateNewNumbers(int oldNumber);  // tells how many digits change
    void PutBack(int counterIndex);
    void SetDeaf();  // while people talk
    void SetOpen();

    List<Ref<Text>> _counters, _counterSliders;  // tens and units: as they stand, and as they come in
    Ref<UiRect> _maskTransform, _rectTransform;

    std::array<float, 2> _counterStartPositions{}, _sliderStartPositions{};
    float _distanceY = 0, _hideDestinationX = 0, _showDestinationX = 0;
    std::deque<int> _countUps;  // the numbers that each begins from
    Stage _stage = Stage::Hidden;
    bool _isPointerOn = false;
    std::shared_ptr<void> _quiet;  // awards wait for it
};
