#include "kits/stages/fading.h"

#include "engine/objects/scene_object.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"

#include <algorithm>

namespace {

// Lies over whatever a game itself does to its piece's opacity: that may change while the piece can't be seen.
class PieceFader final : public Component, public Tintable, public IFader {
    BOOST_DESCRIBE_CLASS(PieceFader, (Component), (), (), ())

public:
    static PieceFader& Of(SceneObject& piece) {
        auto* fader = piece.Get<PieceFader>();
        return fader ? *fader : piece.AddComponent<PieceFader>();
    }
    Color GetColor() const override { return {1, 1, 1, _alpha}; }
    void SetColor(const Color& color) override { _alpha = color.a; }
    float Opacity() const override { return _alpha; }
    bool FadesAlone() const override { return false; }
    void Open(Painter&) const override {}
    void Close(Painter&) const override {}
    bool BelongsToLooks() const override { return true; }

private:
    float _alpha = 1;
};

// Whoever is seen whole again needs it no more.
void Remove(const List<Ref<Tintable>>& faders) {
    for (const auto& fader : faders)
        if (auto* ours = dynamic_cast<PieceFader*>(fader.Get())) World::Get().DestroyNow(*ours);
}

Routine EndOf(Tween tween, List<Ref<Tintable>> removed) {
    co_await tween;
    Remove(removed);
}

}  // namespace

Routine Fading::To(float alpha, float seconds, CanvasGroup* board) {
    _tweens.clear();
    _faded.assign(1, board);
    co_await _tweens.emplace_back(Tween::Fade(board, alpha, seconds));
    if (alpha == 1) _faded.clear();  // from now on it fades as its game wants
}

Routine Fading::To(float alpha, float seconds, const Pieces& pieces) {
    _tweens.clear();
    for (const auto& piece : pieces) {
        if (!piece) continue;
        PieceFader& fader = PieceFader::Of(*piece);
        if (std::ranges::find(_faded, &fader) == _faded.end()) _faded.push_back(&fader);
        _tweens.push_back(Tween::Fade(&fader, alpha, seconds));
    }
    return EndOf(_tweens.empty() ? Tween() : _tweens.back(), alpha == 1 ? _faded : List<Ref<Tintable>>());
}

void Fading::BreakOff() {
    for (Tween& tween : _tweens) tween.Kill();
    _tweens.clear();
    for (const auto& faded : _faded)
        if (faded) faded->SetColor(faded->GetColor().WithAlpha(1));
    Remove(std::exchange(_faded, {}));
}

REGISTER_COMPONENT(PieceFader);
