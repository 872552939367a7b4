#include "hidden_objects/framework/task_labels.h"

#include "core/localization.h"
#include "engine/content/instantiate.h"
#include "engine/text/text.h"
#include "engine/ui/ui_rect.h"
#include "hidden_objects/framework/ho_task.h"
#include "hidden_objects/framework/lock_sign.h"

#include <boost/algorithm/string/replace.hpp>

#include <algorithm>
#include <limits>

namespace {

constexpr float PadlockGap = 11;                          // from the name to its middle
constexpr float PadlockAbove = 11, LargePadlock = 1.35f;  // where there is more height
constexpr float LinesOfOneName = 0.84f;

// Several lines leave no room above them, but the shortest one does beside it: there it begins, in half its height.
Vec2 BeginOfShortestLine(const Text& name) {
    std::vector<Vec2> begins(name.LineCount(), {std::numeric_limits<float>::max(), 0});
    for (const Letter& letter : name.Letters())
        if (letter.isVisible && letter.box.min.x < begins[letter.line].x)
            begins[letter.line] = {letter.box.min.x, letter.pen.y + letter.size / 4};
    return *std::ranges::max_element(begins, {}, &Vec2::x);
}

}  // namespace

TaskPanelObject TaskPanelObject::Make(const HOTask& task, const std::string& hoName, const SceneObject& pattern,
                                      SceneObject& parent, const Color& color) {
    SceneObject& label = Instantiate(pattern, &parent);
    label.SetName(task.TaskName + "LabelText");
    label.SetActive(true);

    TaskPanelObject entry;
    entry.TaskName = task.TaskName;
    entry.RootGameObjects = label;
    entry.TextComponent = label.GetInChildren<Text>();
    entry.Padlock = label.FindChild("padlock");
    entry.StartCount = entry.Count = static_cast<int>(task.ListTaskGameObjects.size());
    entry.TaskNameLocalizedString = task.DisplayName(hoName);
    if (entry.TextComponent) entry.TextComponent->SetColor(color);
    return entry;
}

void TaskPanelObject::FitInto(Vec2 cell, const Vec3& place, float largestType, bool wraps) {
    RootGameObjects->SetLocalPosition(place);
    constexpr float RoomAroundLetters = 1.3f;  // above and below them each line keeps some, which neighbours may share
    if (auto* rect = RootGameObjects->Get<UiRect>())
        rect->SetSize({cell.x, wraps ? cell.y : cell.y * RoomAroundLetters});
    if (!TextComponent) return;
    _wraps = wraps;
    TextComponent->SetWraps(wraps);
    TextComponent->SetLineSpacing(LinesOfOneName);
    TextComponent->SetSize(std::min(largestType, cell.y * 0.93f));
    PlacePadlock();
}

bool TaskPanelObject::FitsAt(float type) {
    if (!TextComponent) return true;
    TextComponent->SetSize(type);
    PlacePadlock();
    const Vec4& margins = TextComponent->Margins();
    const Vec2 wanted = TextComponent->PreferredSize(_wraps ? UiRect::BoxOf(*RootGameObjects).Size().x : 0) -
                        Vec2{margins.x + margins.z, margins.y + margins.w};
    return (TextComponent->Bounds().Size() - wanted).Length() < 1;  // else it gets smaller by itself
}

void WriteAlike(std::vector<TaskPanelObject>& labels, float smallest) {
    float type = std::numeric_limits<float>::max();
    for (const TaskPanelObject& label : labels)
        if (label.TextComponent) type = std::min(type, label.TextComponent->Size());
    for (TaskPanelObject& label : labels)
        while (type > smallest && !label.FitsAt(type)) type = std::max(smallest, type - 0.5f);
    for (TaskPanelObject& label : labels) label.FitsAt(type);
}

void TaskPanelObject::UpdateText(const TaskIndicators& indicators, const TaskColors& colors) {
    if (!TextComponent || Count < 0) return;
    TextComponent->SetText(ShowsCount(indicators) ? TaskNameLocalizedString + " x" + std::to_string(Count)
                                                  : TaskNameLocalizedString);
    if (Count > 0) return;
    TextComponent->SetColor(colors.complete);
    if (Padlock) Padlock->SetActive(false);
}

void TaskPanelObject::SetLock(TaskLock lock, const TaskIndicators& indicators, const TaskColors& colors) {
    Lock = lock;
    if (!TextComponent || !ShowsLock(indicators)) return;
    TextComponent->SetColor(IsLock() ? colors.lock : colors.normal);
    LockSign::Show(Padlock.Get(), lock);
    PlacePadlock();
}

void TaskPanelObject::PlacePadlock() {
    if (!Padlock || !TextComponent) return;
    TextComponent->SetMargins({});
    const bool isBesideLines = _wraps && TextComponent->LineCount() > 1;
    const float room = Padlock->IsActive() && !isBesideLines ? 2 * (_wraps ? PadlockAbove : PadlockGap) : 0;
    TextComponent->SetMargins(_wraps ? Vec4{0, room, 0, 0} : Vec4{room, 0, 0, 0});
    const Box name = TextComponent->Bounds();
    const float size = _wraps ? LargePadlock : 1;
    Padlock->SetLocalScale({size, size, 1});
    Padlock->SetLocalPosition(isBesideLines ? Vec3(BeginOfShortestLine(*TextComponent) - Vec2{size * PadlockGap + 3, 0})
                              : _wraps      ? Vec3{0, name.max.y + PadlockAbove}
                                            : Vec3{name.min.x - PadlockGap, 0});
}

void WriteTitle(const Ref<Text>& title, const std::string& key, const std::string& usualKey) {
    if (!title) return;
    title->SetText(key.empty() ? LocalizationController::GetLocalizedString("Interface", usualKey)
                               : LocalizationController::GetLocalizedString("level_ho_tasks", key));
}

namespace {

std::string Tag(const Color& color) {
    char tag[24];
    const auto byte = [](float channel) {
        return static_cast<int>(std::lround(std::clamp(channel, 0.0f, 1.0f) * 255));
    };
    std::snprintf(tag, sizeof tag, "<color=#%02X%02X%02X%02X>", byte(color.r), byte(color.g), byte(color.b),
                  byte(color.a));
    return tag;
}

}  // namespace

std::string PaintWords(std::string text, const TaskColors& colors) {
    boost::replace_all(text, "<type=complete>", Tag(colors.complete));
    boost::replace_all(text, "<type=active>", "<b>" + Tag(colors.normal));
    boost::replace_all(text, "<type=lock>", Tag(colors.lock));
    boost::replace_all(text, "</type>", "</color></b>");
    return text;
}
