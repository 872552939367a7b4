#pragma once

#include "engine/animation/tween.h"
#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "engine/objects/component.h"
#include "engine/sound/audio_clip.h"

#include <boost/describe/class.hpp>

#include <string>

class CanvasGroup;
class SkeletonAnimator;
class Text;

struct PuppetSound {
    std::string Animation;
    Asset<AudioClip> Sound;
};
BOOST_DESCRIBE_STRUCT(PuppetSound, (), (Animation, Sound))

// One of the little theatre's company. It does something once and then rests again, in its own way, and speaks in a
// bubble without waiting for an answer.
class Puppet final : public Component {
    BOOST_DESCRIBE_CLASS(Puppet, (Component), (Act, Rest, Say), (), (_rest, _sounds, _lines, _bubble, _text))

public:
    void Act(const std::string& animation);
    void Rest(const std::string& animation);  // from now on
    void Say(const std::string& line);        // an entry of its table; the next one takes its place

protected:
    void OnEnabled() override;

private:
    Routine Speak();

    std::string _rest = "static";
    List<PuppetSound> _sounds;  // that go with what it does
    std::string _lines;
    Ref<CanvasGroup> _bubble;
    Ref<Text> _text;

    RoutineHandle _speaking;
    Tween _fade;
};
