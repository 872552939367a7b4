#pragma once

#include "engine/assets/assets.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class AudioClip;
class CanvasGroup;

// What follows the credits of the first story: a dark house on a hill, in which one lamp is lit, and a button that
// leads straight into it.
class NextStory final : public Component {
    BOOST_DESCRIBE_CLASS(NextStory, (Component), (GoIn), (), (_picture, _lamp, _lampSound, _ways))

public:
    static bool IsThere();  // in this edition, and not over yet
    void GoIn();

protected:
    void OnEnabled() override;

private:
    Routine Show();

    Ref<CanvasGroup> _picture, _lamp, _ways;  // one after another
    Asset<AudioClip> _lampSound;
};
