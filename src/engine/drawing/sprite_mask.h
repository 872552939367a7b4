#pragma once

#include "engine/assets/assets.h"
#include "engine/drawing/drawable.h"
#include "engine/drawing/sprite.h"

#include <boost/describe/class.hpp>

// What is below its object is seen only where the mask's picture is: a piece cut out, the glass of a
// lens. As a hole it is the other way round: a dark room with a circle of light.
class SpriteMask : public Component, public IMask {
    BOOST_DESCRIBE_CLASS(SpriteMask, (Component), (), (), (_sprite, _size, _isHole, _place))

public:
    void SetSprite(const Asset<Sprite>& sprite) { _sprite = sprite; }
    void SetSize(Vec2 size) { _size = size; }  // 0: the sprite's own
    void SetIsHole(bool isHole) { _isHole = isHole; }
    void SetPlace(const Ref<SceneObject>& place) { _place = place; }  // where the picture is, if not here

    void Open(Painter& painter) const override;
    void Close(Painter& painter) const override;
    bool BelongsToLooks() const override { return true; }

private:
    Asset<Sprite> _sprite;
    Vec2 _size;
    bool _isHole = false;
    Ref<SceneObject> _place;
};
