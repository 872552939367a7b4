#include "hidden_objects/framework/words_stage.h"

#include <boost/algorithm/string/replace.hpp>

void WordsStage::UpdateLockedTaskIndication() {
    FindStage::UpdateLockedTaskIndication();
    UpdateBigText();
}

void WordsStage::UpdateBigText() {
    std::string text = Text();
    for (const HOTask& task : TaskList) {
        const int left = CountLeft(task);
        const char* state = left == 0                                         ? "complete"
                            : _taskLockState[task.TaskName] != TaskLock::None ? "lock"
                                                                              : "active";
        const std::string count = left > 1 ? " (x" + std::to_string(left) + ")" : "";
        boost::replace_all(text, "<" + task.TaskName + ">", "<type=" + std::string(state) + ">");
        boost::replace_all(text, "</" + task.TaskName + ">", count + "</type>");
    }
    _panel.ShowText(text);
}

std::vector<std::string> WordsStage::AvailableTasks() const {
    std::vector<std::string> all;
    for (const HOTask& task : TaskList) all.push_back(task.TaskName);
    return all;
}
