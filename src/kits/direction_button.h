#pragma once

#include "engine/animation/tween.h"
#include "engine/assets/assets.h"
#include "engine/sound/audio_clip.h"
#include "kits/grid.h"
#include "scenes/pointer_events_handler.h"

#include <boost/describe/enum.hpp>

// The ways on a board, as saves know them.
enum class Direction { UP, DOWN, LEFT, RIGHT };
BOOST_DESCRIBE_ENUM(Direction, UP, DOWN, LEFT, RIGHT)

constexpr std::array<Direction, 4> AllDirections = {Direction::UP, Direction::DOWN, Direction::LEFT, Direction::RIGHT};
Cell StepOf(Direction direction);
float AngleOf(Direction direction);  // of a figure that looks there, and to the right when it isn't turned

// An arrow that comes and goes, and can be pressed while it is there.
class DirectionButton final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(DirectionButton, (PointerEventsHandler), (), (), (_clickSound))

public:
    void SetVisible(bool isVisible, float seconds = 0.5f);
    void OnPointerClick(const PointerEvent& event) override;

private:
    Asset<AudioClip> _clickSound;
    Tween _fade;
};
