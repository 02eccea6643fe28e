// A queue sorted by time, except for values that the caller inserts at another position. The keys are consecutive numbers from
// `first` to `last`. Removing the first value does not change the keys of the others.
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

    // Inserts a value by time, after equal ones, but at the front if the first value is not earlier. Returns its key.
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
