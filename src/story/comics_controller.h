#pragma once

#include "engine/animation/tween.h"
#include "engine/assets/assets.h"
#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"
#include "scenes/actions/action_list.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <memory>

class AudioClip;
class CanvasGroup;
class Text;

enum class ComicsTaskType { position, alpha };  // a frame slides to its place, or fades in
BOOST_DESCRIBE_ENUM(ComicsTaskType, position, alpha)

// One frame of a comic.
class ComicsTask final : public Component {
    BOOST_DESCRIBE_CLASS(ComicsTask, (Component), (), (), (_type, _time, _subKey, _sound, _coversOthers))

public:
    ComicsTaskType Type() const { return _type; }
    float Time() const { return _time; }
    const std::string& SubKey() const { return _subKey; }
    const Asset<AudioClip>& Sound() const { return _sound; }
    bool CoversOthers() const { return _coversOthers; }
    void Remember();  // where it starts from
    void Reset();     // as it was before it was shown

private:
    ComicsTaskType _type = ComicsTaskType::position;
    float _time = -1;     // seconds until the next one comes by itself; 0 or less: it waits for a tap
    std::string _subKey;  // of the table "Voiceovers"; empty: nothing is said
    Asset<AudioClip> _sound;
    bool _coversOthers = false;  // fills the screen: those before it needn't be drawn any more

    Vec3 _startPosition;
    float _startAlpha = 0;
    bool _isRemembered = false, _wasActive = true;
};

// A page of frames that come one after another, by taps or by themselves. It begins when its object is switched
// on, and switches it off at its end, ready to be shown again.
class ComicsController final : public Component, public IPointerClick, public ISelfLoadingEvent {
    BOOST_DESCRIBE_CLASS(ComicsController, (Component), (), (),
                         (_subtitleCanvasGroup, _subtitle, _targetsRoot, _targets, _framesRoot, _frames, _time,
                          _winObject, _music, _specialEffects, _environment))

public:
    Event<> OnComplete;

    void OnPointerClick(const PointerEvent&) override { ShowNextFrame(); }
    void Load() override;  // it has been seen

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Routine Begin();
    Routine ShowNextFrameAfter(float seconds);
    void AwaitNextFrame(float seconds);
    void ShowNextFrame();
    void ShowSubtitle(const std::string& key);
    void HideThoseBefore(std::size_t index);
    void End();

    Ref<CanvasGroup> _subtitleCanvasGroup;
    Ref<Text> _subtitle;
    Ref<SceneObject> _targetsRoot, _framesRoot;  // below which all of them lie
    List<Ref<SceneObject>> _targets;             // where frames slide to, at the same places in the list
    List<Ref<ComicsTask>> _frames;
    float _time = 0;  // seconds until the first frame comes by itself; 0 or less: it waits for a tap
    Ref<SceneObject> _winObject;
    Asset<AudioClip> _music, _specialEffects, _environment;

    std::size_t currentEvent = 0;  // the frame to come
    RoutineHandle _frameTimer;
    std::shared_ptr<void> _quiet;  // no line and no award lies under its frames
    bool _isStarted = false, _isEnding = false;
};
