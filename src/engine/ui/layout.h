#pragma once

#include "engine/ui/arranged.h"
#include "engine/ui/sizes.h"

#include <boost/describe/enum.hpp>

// Sets sizes and places, again only when something that they depend on has changed.
class Layout : public Arranged {
    BOOST_DESCRIBE_CLASS(Layout, (Arranged), (Rebuild), (), ())

public:
    void Rebuild();  // at once, with all layouts below; also while it is switched off
    bool Arrange() final;

protected:
    virtual void AddInputs(Digest& digest) const = 0;
    virtual void Place() = 0;

private:
    std::uint64_t Inputs() const;
    std::uint64_t _inputs = 0;
};

// Makes its object as large as what is in it wishes for.
class SizeFitter final : public Layout {
    BOOST_DESCRIBE_CLASS(SizeFitter, (Layout), (), (), (_fitsWidth, _fitsHeight))

public:
    void SetFits(bool width, bool height);

protected:
    void AddInputs(Digest& digest) const override;
    void Place() override;

private:
    bool _fitsWidth = true, _fitsHeight = true;
};

enum class AspectMode {
    WidthFollowsHeight,
    HeightFollowsWidth,
    FitInParent,     // as large as fits
    EnvelopeParent,  // as small as covers it
};
BOOST_DESCRIBE_ENUM(AspectMode, WidthFollowsHeight, HeightFollowsWidth, FitInParent, EnvelopeParent)

// Keeps its object's proportions.
class AspectRatioFitter final : public Layout {
    BOOST_DESCRIBE_CLASS(AspectRatioFitter, (Layout), (), (), (_mode, _ratio))

public:
    void Set(AspectMode mode, float ratio);

protected:
    void AddInputs(Digest& digest) const override;
    void Place() override;

private:
    AspectMode _mode = AspectMode::FitInParent;
    float _ratio = 1;
};
