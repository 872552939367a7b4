#include "guide/big_image.h"

#include "engine/animation/tween.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"

namespace StrategyGuide {

namespace {

constexpr float ShadeAlpha = 0.3f;

void SetAlpha(const Ref<Image>& image, float alpha) { image->SetColor(image->GetColor().WithAlpha(alpha)); }

}  // namespace

void ImageController::Init(const Asset<Sprite>& sprite, const Ref<BigImage>& bigImage) {
    _setImage->SetSprite(sprite);
    _setBigImage = bigImage;
}

void ImageController::OnPointerDown(const PointerEvent&) { _setBigImage->OpenImage(*this); }

void BigImage::OnCreated() { _backImage->OnClick.Add(this, &BigImage::CloseImage); }

void BigImage::OpenImage(ImageController& thumbnail) {
    Object().SetActive(false);  // another one may still be on its way back
    _lastPassedImageController = &thumbnail;
    _isLocked = true;
    _setImage->SetSprite(thumbnail.SetImage()->GetSprite());
    _setImage->Object().Need<UiRect>().SetSize(_setImage->NativeSize());
    Object().SetActive(true);
    _backImage->Object().SetActive(true);
    Object().SetPosition(thumbnail.SetImage()->Object().Position());
    Object().SetLocalScale({0, 0, 1});
    SetAlpha(_setImage, 0);
    Tween::MoveLocal(&Object(), {0, 0, 0}, _animationTime).Unscaled();
    Tween::Scale(&Object(), 1, _animationTime).Unscaled().OnComplete([this] { _isLocked = false; });
    FadeAll(1);
}

void BigImage::OnPressed() {
    if (!_isLocked) CloseImage();
}

void BigImage::CloseImage() {
    if (!_lastPassedImageController) return;
    _isLocked = true;
    KillCurrentTweens();
    Tween::Move(&Object(), _lastPassedImageController->SetImage()->Object().Position(), _animationTime).Unscaled();
    Tween::Scale(&Object(), 0, _animationTime).Unscaled().OnComplete([this] { Object().SetActive(false); });
    FadeAll(0);
}

// While the large picture is seen, the small one isn't.
void BigImage::FadeAll(float part) const {
    Tween::Fade(_setImage, part, _animationTime).Unscaled();
    Tween::Fade(_lastPassedImageController->SetImage(), 1 - part, _animationTime).Unscaled();
    Tween::Fade(_backImage->Object().Get<Image>(), part * ShadeAlpha, _animationTime).Unscaled();
}

void BigImage::KillCurrentTweens() const {
    Tween::KillAllOf(&Object());
    for (const Ref<Image>& image :
         {_setImage, _lastPassedImageController->SetImage(), Ref<Image>(_backImage->Object().Get<Image>())})
        Tween::KillAllOf(image);
}

void BigImage::OnDisabled() {
    if (_lastPassedImageController) {
        KillCurrentTweens();
        SetAlpha(_lastPassedImageController->SetImage(), 1);
    }
    SetAlpha(_backImage->Object().Get<Image>(), 0);
    _backImage->Object().SetActive(false);
    Object().SetActive(false);
}

REGISTER_COMPONENT(ImageController);
REGISTER_COMPONENT(BigImage);

}  // namespace StrategyGuide
