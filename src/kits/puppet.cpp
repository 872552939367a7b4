#include "kits/puppet.h"

#include "engine/animation/skeleton_animator.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "kits/sounds.h"

namespace {

constexpr float Mix = 0.12f;  // from one movement into the next

}  // namespace

void Puppet::OnEnabled() {
    Rest(_rest);
    if (_bubble) _bubble->SetAlpha(0);
}

void Puppet::Rest(const std::string& animation) {
    _rest = animation;
    if (const auto entry = Object().Need<SkeletonAnimator>().Play(_rest, true)) entry->SetMixTime(Mix);
}

void Puppet::Act(const std::string& animation) {
    Object().SetActive(true);
    auto& skeleton = Object().Need<SkeletonAnimator>();
    if (const auto entry = skeleton.Play(animation, false)) entry->SetMixTime(Mix);
    if (const auto entry = skeleton.Queue(_rest, true)) entry->SetMixTime(Mix);
    for (const auto& [heard, sound] : _sounds)
        if (heard == animation) PlayIfSet(sound);
}

void Puppet::Say(const std::string& line) {
    Object().SetActive(true);
    if (!_bubble || !_text) return;
    _text->SetLocalizedText({_lines, line});
    _speaking.Stop();
    _speaking = StartRoutine(Speak());
}

// Long enough to be read twice.
Routine Puppet::Speak() {
    _fade = Tween::Fade(_bubble, 1, 0.15f).TiedTo(Object());
    co_await Seconds(1.2f + 0.05f * static_cast<float>(_text->CharacterCount()));
    _fade = Tween::Fade(_bubble, 0, 0.3f).TiedTo(Object());
}

REGISTER_COMPONENT(Puppet);
