#pragma once

#include "engine/assets/assets.h"
#include "engine/drawing/sprite.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class Button;
class Image;

namespace StrategyGuide {

class BigImage;

// A picture on a page. A press shows it large.
class ImageController final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(ImageController, (Component), (), (), (_setImage, _setBigImage))

public:
    void Init(const Asset<Sprite>& sprite, const Ref<BigImage>& bigImage);
    const Ref<Image>& SetImage() const { return _setImage; }
    const Ref<BigImage>& SetBigImage() const { return _setBigImage; }
    void OnPointerDown(const PointerEvent&) override;

private:
    Ref<Image> _setImage;
    Ref<BigImage> _setBigImage;
};

// The picture that was pressed comes out of its page, and goes back there. The game stands still meanwhile.
class BigImage final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(BigImage, (Component), (OnPressed), (), (_setImage, _backImage))

public:
    void OpenImage(ImageController& thumbnail);
    void CloseImage();
    void OnPressed();  // by a key, too
    void OnPointerDown(const PointerEvent&) override { OnPressed(); }

protected:
    void OnCreated() override;
    void OnDisabled() override;

private:
    static constexpr float _animationTime = 0.5f;

    void FadeAll(float part) const;
    void KillCurrentTweens() const;

    Ref<Image> _setImage;
    Ref<Button> _backImage;  // the dimmed page
    Ref<ImageController> _lastPassedImageController;
    bool _isLocked = false;  // while it is on its way
};

}  // namespace StrategyGuide
