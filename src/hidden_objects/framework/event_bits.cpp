#include "hidden_objects/framework/event_bits.h"

#include "core/bits.h"
#include "core/saving/saver_adapter.h"
#include "engine/base/report.h"

void EventBits::Number(const std::vector<std::string>& events) {
    _numbers.clear();
    for (const std::string& event : events)
        if (!_numbers.emplace(event, static_cast<int>(_numbers.size())).second)
            Report::Error("two things to be found or done share the name '" + event + "'");
    _bits.assign(_numbers.empty() ? 1 : (_numbers.size() - 1) / 32 + 1, 0);
}

const int* EventBits::NumberOf(const std::string& event) const {
    const auto found = _numbers.find(event);
    if (found != _numbers.end()) return &found->second;
    Report::Error("'" + event + "' is nothing that can be found or done here");
    return nullptr;
}

bool EventBits::IsDone(const std::string& event) const {
    const int* number = NumberOf(event);
    return number && BitOperations::Contains(_bits[*number / 32], Bits::GetBit(*number % 32));
}

void EventBits::Set(const std::string& event, bool isDone) {
    const int* number = NumberOf(event);
    if (!number) return;
    int& bits = _bits[*number / 32];
    const int mask = Bits::GetBit(*number % 32);
    bits = isDone ? BitOperations::Add(bits, mask) : BitOperations::Remove(bits, mask);
}

void EventBits::Load(const std::string& name) {
    for (std::size_t i = 0; i < _bits.size(); ++i) _bits[i] = SaverAdapter::GetInt(name + "_" + std::to_string(i));
}

void EventBits::Store(const std::string& name) const {
    for (std::size_t i = 0; i < _bits.size(); ++i) SaverAdapter::SetInt(name + "_" + std::to_string(i), _bits[i]);
    SaverAdapter::Save();
}
