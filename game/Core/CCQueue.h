// A queue that keeps its values in the order of their times, unless they are put elsewhere on purpose. They stand at the keys
// from `first` to `last`; taking the first one leaves the keys of the others as they are.
#pragma once

#include <algorithm>
#include <deque>
#include <functional>
#include <stdexcept>

template <typename Value, auto time = &Value::time>
class CCQueue {
 public:
    int first() const { return start; }
    int last() const { return start + len() - 1; }
    int len() const { return int(values.size()); }
    auto begin() { return values.begin(); }
    auto end() { return values.end(); }

    void push(Value value) { values.push_back(std::move(value)); }
    void pushFromBottom(Value value) { values.push_front(std::move(value)); }
    void pushByIndex(Value value, int key) { values.insert(begin() + (key - start), std::move(value)); }

    // Goes behind those of the same time, but before the first of all. Returns its key.
    int pushByTime(Value value) {
        const auto when = std::invoke(time, value);
        auto place = begin();
        if (len() && std::invoke(time, *place) < when) place = std::ranges::upper_bound(values, when, {}, time);
        place = values.insert(place, std::move(value));
        return start + int(place - begin());
    }

    Value pop() { return popByIndex(start); }
    Value popByIndex(int key) {
        if (!len()) throw std::out_of_range("Q is empty");
        auto place = begin() + (key - start);
        Value value = std::move(*place);
        values.erase(place);
        if (!len()) start = 0;
        else if (key == start) ++start;
        return value;
    }
    void clear() { *this = {}; }

 private:
    std::deque<Value> values;
    int start = 0;
};
