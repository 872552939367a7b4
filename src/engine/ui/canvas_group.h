#pragma once

#include "engine/animation/tintable.h"
#include "engine/drawing/drawable.h"
#include "engine/input/pointer_events.h"

#include <boost/describe/class.hpp>

#include <optional>

// Fades everything from its object down, and decides whether any of it can be pressed. Groups inside groups add
// up. Invisible things can still be pressed until they are told not to.
class CanvasGroup final : public Component, public Tintable, public IFader, public IHitFilter {
    BOOST_DESCRIBE_CLASS(CanvasGroup, (Component), (SetAlpha, SetInteractable, SetBlocksRaycasts), (),
                         (_alpha, _interactable, _blocksRaycasts, _ignoreParentGroups, _isOnePicture))

public:
    static CanvasGroup& Of(SceneObject& object);  // which gets one if it has none

    float Alpha() const { return _alpha; }
    void SetAlpha(float alpha);
    float OwnAlpha() const;  // what the scene gives it; 1 if it waits faded out
    void Restore() { SetAlpha(OwnAlpha()); }
    bool IsInteractable() const { return _interactable; }  // whether buttons and other controls answer
    void SetInteractable(bool interactable) { _interactable = interactable; }
    bool BlocksRaycasts() const { return _blocksRaycasts; }  // whether the pointer is caught or goes through
    void SetBlocksRaycasts(bool blocks) { _blocksRaycasts = blocks; }
    bool IgnoresParentGroups() const { return _ignoreParentGroups; }
    void SetIgnoresParentGroups(bool ignores);
    void SetIsOnePicture(bool isOne) { _isOnePicture = isOne; }

    // With all groups above an object counted in.
    static float AlphaOf(const SceneObject& object);
    static bool IsInteractable(const SceneObject& object);

    Color GetColor() const override { return {1, 1, 1, _alpha}; }
    void SetColor(const Color& color) override { SetAlpha(color.a); }
    bool TakesHit(Vec2) const override { return _blocksRaycasts; }
    bool IsLast() const override { return _ignoreParentGroups; }
    float Opacity() const override { return IsLayer() ? 1 : _alpha; }
    bool FadesAlone() const override { return _ignoreParentGroups; }
    void Open(Painter& painter) const override;
    void Close(Painter& painter) const override;
    bool BelongsToLooks() const override { return true; }

private:
    bool IsLayer() const { return _isOnePicture && _alpha > 0 && _alpha < 1; }

    float _alpha = 1;
    std::optional<float> _ownAlpha;  // since that has changed
    bool _interactable = true, _blocksRaycasts = true, _ignoreParentGroups = false;
    // Faded together, no eyelids are seen that wait behind a face's skin. Each such fade costs a layer as large as
    // the screen.
    bool _isOnePicture = false;
};
