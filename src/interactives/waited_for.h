#pragma once

#include "kits/base_drag_n_drop.h"
#include "kits/slot_piece.h"
#include "kits/sounds.h"

#include <optional>

// A piece that may begin elsewhere than the scene shows it, and sound in its own way.
class AwaitedPiece : public SlotPiece {
    BOOST_DESCRIBE_CLASS(AwaitedPiece, (SlotPiece), (), (), (_startCoordinates, _startDragSound, _endDragSound))

public:
    void GoToStart() {
        if (_startCoordinates) Object().SetLocalPosition(*_startCoordinates);
    }
    void PlayTaken(const Asset<AudioClip>& usual) const { PlayIfSet(_startDragSound ? _startDragSound : usual); }
    void PlayDropped(const Asset<AudioClip>& usual) const { PlayIfSet(_endDragSound ? _endDragSound : usual); }

private:
    std::optional<Vec3> _startCoordinates;  // in its parent
    Asset<AudioClip> _startDragSound, _endDragSound;
};

// The place of one piece. Its steps run when that has come.
class WaitingZone : public DropZoneBase {
    BOOST_DESCRIBE_CLASS(WaitingZone, (DropZoneBase), (), (), (_objectToWaitingFor))

public:
    const SceneObject* ObjectToWaitingFor() const { return _objectToWaitingFor.Get(); }

private:
    Ref<SceneObject> _objectToWaitingFor;
};
