#pragma once

#include <string>

class ValueType;

// The key of something that is loaded only when it is wanted. Who names nothing there is told so at once.
class AssetKey : public std::string {
public:
    using std::string::string;
};

// How scenes write it.
namespace reflection {
template <class T>
struct Tag;
}
const ValueType& Find(reflection::Tag<AssetKey>);
