#pragma once

#include "engine/base/geometry.h"
#include "engine/base/service.h"
#include "engine/drawing/sorting.h"
#include "engine/objects/ref.h"

#include <typeinfo>
#include <unordered_map>
#include <vector>

class Component;
class Drawable;
class SceneObject;
struct IFader;
struct IMask;

// One order from back to front over everything that can be seen or touched, sprites, interface and
// colliders alike: sorting.h has the rules. Drawing goes through it forwards, the search for what lies
// under the pointer backwards, so that the two can never disagree.
class DrawOrder : public Service<DrawOrder> {
public:
    // A thing to draw, the innermost mask it lies below and the innermost fader that counts.
    struct Picture {
        Drawable* drawable;
        int mask, fader;  // in Masks() and Faders(), or -1
    };
    struct Mask {
        const IMask* mask;
        int outer, depth;  // the mask that this one lies below, or -1
    };
    struct Fader {
        const IFader* fader;
        int outer;  // comes before this one, or -1
    };

    const std::vector<SceneObject*>& BackToFront();  // all active objects that have components
    const std::vector<Picture>& Pictures();
    const std::vector<Mask>& Masks();
    const std::vector<Fader>& Faders();

    unsigned Version();                  // changes with the lists: what was worked out from them holds until then
    void Refresh() { _isStale = true; }  // after a change of layer, order or content

    // What counts as far away: by default a large z. With an axis of (0, 1, 0) things further up on the
    // screen are drawn first.
    void SetDepthAxis(const Vec3& axis);

private:
    friend class OnTop;
    struct Entry {
        Sorting sorting;
        float depth;
        SceneObject* object;
        int group;  // what stands here: the object itself (-1) or a whole group
        int mask, fader;
    };
    struct Group {
        std::vector<Entry> entries;
    };
    struct Kind {
        bool isDrawable, isSorted, isRoot, isMask, isFader;
    };
    struct Surroundings {
        int group = 0, board = 0, mask = -1, fader = -1;  // the board is the outermost group with a root
        bool depthCounts = true;
        float z = 0;
    };

    void Update();
    void Collect(SceneObject& object, Surroundings around);
    void Raise(const SceneObject& object, Surroundings& around);
    int AddMask(const Component& component, int outer);
    int AddFader(const Component& component, int outer);
    void Flatten(int group);
    int OpenGroup();
    float DepthOf(const SceneObject& object, float z) const;
    Kind KindOf(const Component& component);

    std::vector<SceneObject*> _objects;
    std::vector<Picture> _pictures;
    std::vector<Mask> _masks;
    std::vector<Fader> _faders;
    std::vector<Group> _groups;  // the first holds the outermost things
    int _groupCount = 0;
    std::vector<Ref<const SceneObject>> _onTop;  // the last one is the uppermost
    std::unordered_map<const std::type_info*, Kind> _kinds;

    Vec3 _depthAxis{0, 0, 1};
    unsigned _treeVersion = 0, _version = 0;
    long _frame = -1;
    bool _isStale = true;
};

// While it lives, an object lies with all that is below it above everything else on its board: on the outermost canvas
// or group that holds it, whatever its parents are. So is what is carried. Masks cut it as before.
class OnTop {
public:
    explicit OnTop(const SceneObject& object);
    ~OnTop();
    OnTop(const OnTop&) = delete;
    OnTop& operator=(const OnTop&) = delete;

private:
    Ref<const SceneObject> _object;
};
