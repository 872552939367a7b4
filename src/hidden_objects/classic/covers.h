#pragma once

#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/reflection/record.h"
#include "engine/sound/audio_clip.h"
#include "hidden_objects/framework/ho_task.h"

// Something that a stage has beside its tasks.
class HOAdditionalMechanic : public Record {
    BOOST_DESCRIBE_CLASS(HOAdditionalMechanic, (Record), (), (), ())

public:
    // Calls `onClose` when it closes something by itself. The number tells it from the others of the scene.
    virtual void Init(std::function<void()> onClose, std::size_t number) = 0;
    virtual void OnStageComplete() = 0;
    virtual SceneObject* IsBlockThisTask(const SceneObject& go) const = 0;  // what must be worked on first
    virtual void UpdateInputs() = 0;
};

// A door or a lid. What lies behind it can be pressed while it is open.
class CoverController final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(CoverController, (Component), (), (),
                         (_lockedObjects, _openAnimationName, _openSounds, _closeAnimationName, _closeSounds,
                          _customHintGameObject))

public:
    Event<CoverController&> OnOpen;

    void Init(bool isOpen);  // its stage begins; until then it stays shut
    void Open();
    void Close();
    void UpdateInputs(bool isOpen);
    void OnPointerDown(const PointerEvent&) override {
        if (_isInPlay) Open();
    }

    bool Hides(const SceneObject& object) const { return Contains(_lockedObjects, object); }
    SceneObject& HintObject() { return _customHintGameObject ? *_customHintGameObject : Object(); }

private:
    void Play(const std::string& animation, const std::vector<Asset<AudioClip>>& sounds);

    SceneObjects _lockedObjects;
    std::string _openAnimationName;
    List<Asset<AudioClip>> _openSounds;
    std::string _closeAnimationName;
    List<Asset<AudioClip>> _closeSounds;
    Ref<SceneObject> _customHintGameObject;  // where hints point while it is closed; else at it

    bool _isInPlay = false;
};

// Covers of which only a few stay open at once. Which ones are is kept until the player comes back.
class MarkMechanicCovers final : public HOAdditionalMechanic {
    BOOST_DESCRIBE_CLASS(MarkMechanicCovers, (HOAdditionalMechanic), (), (), (_covers, _coversOpenMax))

public:
    void Init(std::function<void()> onClose, std::size_t number) override;
    void OnStageComplete() override;
    SceneObject* IsBlockThisTask(const SceneObject& go) const override;
    void UpdateInputs() override;

private:
    void OnOpenCover(CoverController& cover);
    bool IsOpen(std::size_t cover) const { return _openMask >> cover & 1; }
    void Store() const;

    List<Ref<CoverController>> _covers;
    int _coversOpenMax = 0;

    std::uint32_t _openMask = 0;  // one bit each; all are set when the stage is won
    std::function<void()> _onClose;
    std::string _saveKey;
    List<Subscription> _listening;
};
