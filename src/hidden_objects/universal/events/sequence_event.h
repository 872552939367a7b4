#pragma once

#include "hidden_objects/universal/events/classic_event.h"

class UniversalHOStageClassicEventSequenceObject;

// Several things are picked one after another. All such events of a search share what is picked: a thing of another one
// makes the player begin anew.
class UniversalHOStageClassicEventSequence final : public AUniversalHOStageClassicEvent {
public:
    enum class SequenceModeEnum {
        NonStrict,
        Strict,  // in the order of the list
        Fake     // of no use, only to lead astray
    };
    BOOST_DESCRIBE_NESTED_ENUM(SequenceModeEnum, NonStrict, Strict, Fake)

private:
    BOOST_DESCRIBE_CLASS(UniversalHOStageClassicEventSequence, (AUniversalHOStageClassicEvent), (), (),
                         (_sequenceMode, _objects, _isShowDeselectionEffectsAfterComplete))

public:
    using SequenceObject = UniversalHOStageClassicEventSequenceObject;

    SequenceModeEnum SequenceMode() const { return _sequenceMode; }
    bool IsAvailableForHint() const override;
    void Init() override;
    void SetCompletedInLoad() override;
    SceneObjects GetRemainingHintGameObjectsForChecking() const override;

    void OnSelectObject(SequenceObject& object);
    static void DeselectInaciveSelectedObject(SequenceObject& object, bool isWithAnimation);

protected:
    Parts AllParts() const override;

private:
    using Objects = std::vector<Ref<SequenceObject>>;

    void CheckCurrentSelectedObjects();
    bool IsInOrder() const;
    void CompleteEvent();
    static void ShowDeselectionEffectsForSelectedObjects(const std::function<void()>& then = {});
    static bool IsSelected(const SequenceObject* object);
    bool IsOwn(const SequenceObject* object) const;

    SequenceModeEnum _sequenceMode = SequenceModeEnum::NonStrict;
    Objects _objects;
    bool _isShowDeselectionEffectsAfterComplete = true;

    static inline Objects _selectedObjects;  // of all sequences; whatever is switched off leaves it
};

class UniversalHOStageClassicEventSequenceObject final : public AUniversalHOLockedObject, public IPointerDown {
    BOOST_DESCRIBE_CLASS(UniversalHOStageClassicEventSequenceObject, (AUniversalHOLockedObject), (), (),
                         (_selectionEffects, _deselectionEffects, _isDeselectAfterHide))

public:
    void Init(UniversalHOStageClassicEventSequence& event);
    void UpdateInput() override;
    void SetHiddenState(bool isHidden) override;
    bool IsFake() const;

    void ShowSelectionEffects(std::function<void()> then) const;
    void ShowDeselectionEffects(std::function<void()> then) const;
    void LoadSelectionEffects() const { _selectionEffects.Load(); }
    void LoadDeselectionEffects() const { _deselectionEffects.Load(); }

    void OnPointerDown(const PointerEvent&) override;

protected:
    void OnDisabled() override;

private:
    AdditionalHideEffectsList _selectionEffects, _deselectionEffects;
    bool _isDeselectAfterHide = true;
    Ref<UniversalHOStageClassicEventSequence> _universalHOStageClassicEventSequence;
};
