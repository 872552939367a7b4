#pragma once

#include <compare>

// Where an object stands among those that are sorted with it, from the back: by layer, then by order. Equal
// ones go by depth (a smaller z is nearer), then as in the tree.
struct Sorting {
    int layer = 0, order = 0;
    friend auto operator<=>(const Sorting&, const Sorting&) = default;
};

// A component that says so for its object. Call DrawOrder::Get().Refresh() when the answer changes.
// Objects without one stand at {0, 0}.
struct ISorted {
    virtual Sorting GetSorting() const = 0;

protected:
    ~ISorted() = default;
};

// A component that keeps everything below its object together, at one place among the others. What is
// inside is sorted among itself only.
struct ISortingRoot : ISorted {
    enum class Content {
        Loose,     // no root just now: what is below is sorted with its surroundings
        Sorted,    // by layer, order and depth, as everywhere
        AsInTree,  // the same, but depth does not count: a canvas
        Hidden,    // neither drawn nor touched
    };
    virtual Content GetContent() const = 0;             // asked while the component is switched off, too
    virtual bool StandsApart() const { return false; }  // among the outermost things and free of masks

protected:
    ~ISortingRoot() = default;
};
