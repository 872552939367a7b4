/*
 * Runs a state machine over clips: Advance first follows the transitions that the parameters
 * allow, then moves the playing clip on by the time scaled with the speed. _values is the working
 * copy of the authored _parameters, and Forget restores it. Play and SetBool do nothing while the
 * component is inactive.
 */
#include "engine/animation/animator.h"

#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

void Animator::OnEnabled() {
    Animations::Get().Add(*this);
    if (_state.empty() && !_start.empty()) Play(_start);
}

// Nothing stays half done.
void Animator::OnDisabled() {
    Animations::Get().Remove(*this);
    // Only a clip that runs once is brought to its end; this must come before Forget, which drops
    // it.
    if (const auto& clip = _playing.Clip(); clip && !clip->isLooping && !_playing.HasEnded()) _playing.ShowEnd();
    Forget();
}

// _defaults is kept, so ResetToDefaults can still put back what earlier clips moved.
void Animator::Forget() {
    _values = _parameters;
    _state.clear();
    _playing = {};
}

Asset<AnimationClip> Animator::FindClip(const std::string& name) const {
    for (const auto& clip : _clips)
        if (clip && clip->name == name) return clip;
    return {};
}

void Animator::PlayFrom(const std::string& name, float place) {
    if (!IsActiveAndEnabled()) return;
    const auto clip = FindClip(name);
    if (!clip) return Report::Warning("the animator of '" + Object().Path() + "' has no clip '" + name + "'");
    _state = name;
    _playing = PlayingClip(clip, Object());
    _playing.SetTime(place * clip->length);
    // Only the first value read from a target counts as its default; a later clip on the same
    // target doesn't replace it.
    for (const ClipTarget& target : _playing.Targets()) {
        const auto isTarget = [&](const auto& known) { return known.first == target; };
        if (std::none_of(_defaults.begin(), _defaults.end(), isTarget)) _defaults.emplace_back(target, target.Read());
    }
    for (const auto& behaviour : _behaviours)
        if (behaviour && behaviour->State() == name) behaviour->OnStateEntered(*this);
    onStateEntered(name);
}

float Animator::Place() const {
    const auto& clip = _playing.Clip();
    return clip && clip->length > 0 ? _playing.Time() / clip->length : 0;
}

void Animator::Advance(float seconds) {
    if (!IsActiveAndEnabled()) return;
    FollowTransitions();
    _playing.Advance(seconds * _speed);
}

void Animator::FollowTransitions() {
    // With two transitions that lead to and fro, one call follows three at most.
    for (std::size_t steps = 0; steps <= _transitions.size(); ++steps) {  // a circle is left after one round
        const auto next = std::find_if(_transitions.begin(), _transitions.end(),
                                       [this](const AnimatorTransition& transition) { return Allows(transition); });
        if (next == _transitions.end()) return;
        // The trigger falls before Play, so that whoever hears of the new state can set it anew.
        if (AnimatorParameter* parameter = FindParameter(next->parameter); parameter && parameter->isTrigger)
            parameter->value = false;
        Play(next->to);
    }
}

bool Animator::Allows(const AnimatorTransition& transition) const {
    // An empty from fits every state but the target itself, or the clip would start over as long
    // as the condition holds.
    if (transition.from.empty() ? transition.to == _state : transition.from != _state) return false;
    if (transition.waitsForEnd && !_playing.HasEnded()) return false;
    return transition.parameter.empty() || GetBool(transition.parameter) == transition.value;
}

// ---- parameters

AnimatorParameter* Animator::FindParameter(const std::string& name) {
    for (AnimatorParameter& parameter : _values)
        if (parameter.name == name) return &parameter;
    return nullptr;
}

bool Animator::HasParameter(const std::string& name) const {
    return std::any_of(_parameters.begin(), _parameters.end(), [&](const auto& p) { return p.name == name; });
}

bool Animator::GetBool(const std::string& name) const {
    return std::any_of(_values.begin(), _values.end(), [&](const auto& p) { return p.name == name && p.value; });
}

void Animator::SetBool(const std::string& name, bool value) {
    // OnEnabled doesn't restore the parameters, so a change let in while off would outlast the
    // switching on.
    if (!IsActiveAndEnabled()) return;
    if (AnimatorParameter* parameter = FindParameter(name))
        parameter->value = value;
    else
        Report::Warning("the animator of '" + Object().Path() + "' has no parameter '" + name + "'");
}

// While the animator is off the targets still go back, but Play turns the start clip away.
void Animator::ResetToDefaults() {
    for (const auto& [target, value] : _defaults) target.Write(value);
    Forget();
    if (!_start.empty()) Play(_start);
}

REGISTER_COMPONENT(Animator);
