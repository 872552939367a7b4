#pragma once

#include "engine/base/list.h"
#include "hidden_objects/framework/counted_task.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

class Fillable;

enum class ItemPanelElementCounterMode { StandartText, FillImage };  // a number, or a picture that fills up
BOOST_DESCRIBE_ENUM(ItemPanelElementCounterMode, StandartText, FillImage)
enum class FillMode { Vertical, Horizontal };
BOOST_DESCRIBE_ENUM(FillMode, Vertical, Horizontal)

// What stands for a task on a panel of pictures.
struct ItemPanelElementInfo {
    std::string TaskName;
    int TaskGameObjectsCount = 0;
    Ref<SceneObject> TaskItemPanelObject;
    ItemPanelElementCounterMode CounterMode = ItemPanelElementCounterMode::StandartText;
    Ref<Fillable> FillImage;  // none: the one called as the object and "_fill"
    ::FillMode FillMode = ::FillMode::Vertical;
    bool IsRemoveFromPanelAfterFullFill = false;
};

struct ItemPanelObject : CountedTask {
    Ref<Text> CountTextComponent;  // of a number
    Ref<Fillable> FillImage;       // or what fills
    bool IsRemoveFromPanelAfterFullFill = true;
    Ref<SceneObject> LockGameObjects;
    Vec3 LocalScale;  // where it can be seen
    int Cell = 0;     // its place in the row
};

// Tasks as pictures in a row of cells of which some are in view. A completed task leaves the row, and others close up
// if some wait out of view. Otherwise each stays where the player has seen it.
class TaskCells {
public:
    struct Patterns {
        Ref<SceneObject> lock, counter;
        Vec2 lockOffset, counterOffset;
    };
    using PlaceOfCell = std::function<Vec3(int id)>;

    TaskIndicators Indicators;
    List<ItemPanelObject> Items;  // in the order of the tasks
    int Cells = 0;                // taken or empty
    int Offset = 0;               // the first one in view
    Ref<SceneObject> Home;        // where pictures go back to that leave; none: they are gone for good

    void Add(const ItemPanelElementInfo& info, SceneObject& root, const Patterns& patterns);

    bool SetCount(ItemPanelObject& item, int count);  // true if it is complete and must leave
    void Remove(ItemPanelObject& item, int cells);
    void Clear();
    void SetLock(ItemPanelObject& item, TaskLock lock) const;

    void Page(int by, int cells) { Offset = std::clamp(Offset + by, 0, LastOffset(cells)); }
    int LastOffset(int cells) const { return std::max(0, Cells - cells); }
    std::vector<std::string> InView(int cells) const;
    void Place(int cells, const PlaceOfCell& placeOf, float seconds) const;  // 0: at once. Not what is dragged just now

private:
    struct Picture {
        Ref<SceneObject> object;
        Vec2 place;
    };
    void LetGo(const ItemPanelObject& item) const;
    void LetPressesWait(std::vector<Picture> pictures, float reach, float seconds) const;

    Ref<SceneObject> _root;
};
