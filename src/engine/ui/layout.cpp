#include "engine/ui/layout.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"

#include <limits>

namespace {

constexpr int MostRebuilds = 4;

Box ParentBox(const SceneObject& object) { return object.Parent() ? UiRect::BoxOf(*object.Parent()) : Box{}; }

}  // namespace

std::uint64_t Layout::Inputs() const {
    Digest digest;
    AddInputs(digest);
    return digest.Value();
}

bool Layout::Arrange() {
    if (_inputs == Inputs()) return false;
    Place();
    _inputs = Inputs();
    return true;
}

void Layout::Rebuild() {
    _inputs = 0;
    bool hasChanged = true;
    for (int round = 0; hasChanged && round < MostRebuilds; ++round) {
        hasChanged = false;
        for (Layout* layout : Object().GetAllInChildren<Layout>())
            if (layout == this || layout->IsEnabled()) hasChanged |= layout->Arrange();
    }
}

// ---- as large as the content

void SizeFitter::SetFits(bool width, bool height) {
    _fitsWidth = width;
    _fitsHeight = height;
}

void SizeFitter::AddInputs(Digest& digest) const {
    digest.Add(UiRect::BoxOf(Object()).Size()).Add(std::uint64_t{_fitsWidth + 2u * _fitsHeight});
    Sizes::AddPreferred(Object(), digest);
}

void SizeFitter::Place() {
    UiRect* rect = Object().Get<UiRect>();
    if (!rect) return;
    const Vec2 size = rect->Size(), wish = Sizes::Preferred(Object(), _fitsWidth ? 0 : size.x);
    rect->SetSize({_fitsWidth ? wish.x : size.x, _fitsHeight ? wish.y : size.y});
}

// ---- proportions

void AspectRatioFitter::Set(AspectMode mode, float ratio) {
    _mode = mode;
    _ratio = ratio;
}

void AspectRatioFitter::AddInputs(Digest& digest) const {
    digest.Add(static_cast<std::uint64_t>(_mode)).Add(_ratio).Add(UiRect::BoxOf(Object()).Size());
    const Box parent = ParentBox(Object());
    digest.Add(parent.min).Add(parent.max);
}

void AspectRatioFitter::Place() {
    UiRect* rect = Object().Get<UiRect>();
    if (!rect || _ratio <= 0) return;
    const Vec2 size = rect->Size();
    if (_mode == AspectMode::WidthFollowsHeight) return rect->SetWidth(size.y * _ratio);
    if (_mode == AspectMode::HeightFollowsWidth) return rect->SetHeight(size.x / _ratio);

    const Box parent = ParentBox(Object());
    const Vec2 room = parent.Size();
    const float wide = room.y * _ratio;
    const float width = _mode == AspectMode::FitInParent ? std::min(room.x, wide) : std::max(room.x, wide);
    rect->SetSize({width, width / _ratio});
    const Vec2 place = parent.Middle() - rect->LocalBox().Middle();
    Object().SetLocalPosition({place, Object().LocalPosition().z});
}

REGISTER_COMPONENT(SizeFitter);
REGISTER_COMPONENT(AspectRatioFitter);
