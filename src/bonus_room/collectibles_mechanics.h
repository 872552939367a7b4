#pragma once

#include "engine/animation/tintable.h"
#include "engine/assets/assets.h"
#include "engine/drawing/sprite.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <string>
#include <vector>

class Animator;
class CollectibleData;
class CollectiblesZoneController;
class PointerEnterHandler;
class SmallUniversalNoteController;

enum class COLLECTIBLESROOMTYPE { POPUP, NOTES, OPENINGZONES };
BOOST_DESCRIBE_ENUM(COLLECTIBLESROOMTYPE, POPUP, NOTES, OPENINGZONES)

// A find in its place on the shelf. It can't be seen until it is found; a label says what it is.
class CollectiblesMechanicsBase : public Component, public IPointerEnter, public IPointerExit {
    BOOST_DESCRIBE_CLASS(CollectiblesMechanicsBase, (Component), (), (),
                         (_name, _description, _pointerEnterHandler, _showPopupOnlyForCollected,
                          _nonUiVfxToPlayIfCollected, _mechanicsType))

public:
    const std::string& Name() const { return _name; }
    const std::string& Description() const { return _description; }
    COLLECTIBLESROOMTYPE MechanicsType() const { return _mechanicsType; }
    ::PointerEnterHandler* PointerEnterHandler() const { return _pointerEnterHandler.Get(); }
    Tintable* Look() const { return _look.Get(); }  // its picture, or all of it
    void SetData(const CollectibleData& data);      // what it is, where the scene doesn't say it

    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerExit(const PointerEvent&) override;

    virtual void Init();
    void SetFound();
    void SetUnfound();
    void SetAlpha(float newAlphaValue);
    void SetCustomVfxActive(bool isActive);
    void ShowJustFoundAnimation();
    bool IsFound() const { return _isFound; }

protected:
    virtual void PerformAfterSetFoundIterations() = 0;
    void ShowThatItOpens();  // by the pointer's shape

private:
    std::string _name, _description;  // in the table "Collectibles"
    Ref<::PointerEnterHandler> _pointerEnterHandler;
    bool _showPopupOnlyForCollected = false;
    std::vector<Ref<SceneObject>> _nonUiVfxToPlayIfCollected;
    COLLECTIBLESROOMTYPE _mechanicsType = COLLECTIBLESROOMTYPE::POPUP;

    Ref<Tintable> _look;
    Ref<Animator> _animator;
    bool _isFound = false;
};

// Only its label tells of it.
class CollectiblesPopupMechanics final : public CollectiblesMechanicsBase {
    BOOST_DESCRIBE_CLASS(CollectiblesPopupMechanics, (CollectiblesMechanicsBase), (), (), ())

protected:
    void PerformAfterSetFoundIterations() override {}
};

// Opens as a note, which lies on the same object.
class CollectiblesNotesMechanics final : public CollectiblesMechanicsBase {
    BOOST_DESCRIBE_CLASS(CollectiblesNotesMechanics, (CollectiblesMechanicsBase), (), (), ())

public:
    void Init() override;

protected:
    void PerformAfterSetFoundIterations() override;

private:
    Ref<SmallUniversalNoteController> _collectiblesNoteController;
};

// Opens as a large picture with its text.
class CollectiblesZonesMechanics final : public CollectiblesMechanicsBase, public IPointerDown {
    BOOST_DESCRIBE_CLASS(CollectiblesZonesMechanics, (CollectiblesMechanicsBase), (), (), (_bigImage, _customZone))

public:
    const Asset<Sprite>& BigImage() const { return _bigImage; }
    void OnPointerDown(const PointerEvent&) override;

protected:
    void PerformAfterSetFoundIterations() override { ShowThatItOpens(); }

private:
    void OpenCustomZone();

    Asset<Sprite> _bigImage;
    Ref<SceneObject> _customZone;  // the pattern of a close-up of its own, instead of the shared one
    Ref<CollectiblesZoneController> _customZoneController;
};
