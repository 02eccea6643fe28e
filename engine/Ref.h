// Pointers for the node tree: a `Ref` keeps its object alive; a `Weak` does not, and becomes null when the object is destroyed.
#pragma once

#include <memory>
#include <utility>

namespace engine {

// Base of objects that count their own owners. The count starts at 0 and the object deletes itself
// when it returns to 0, so it must come from `new`, and a constructor must not wrap `this` in a
// temporary `Ref`. The count is not atomic: keep all pointers to an object on one thread.
class RefCounted {
 public:
    RefCounted() = default;
    RefCounted(const RefCounted&) = delete;
    RefCounted& operator=(const RefCounted&) = delete;
    virtual ~RefCounted() {
        // Runs after the destructors of derived classes, so a `Weak` still returns the object
        // while those run.
        if (life) *life = false;
    }
    void acquire() { ++count; }
    void release() {
        if (--count == 0) delete this;
    }
    int refCount() const { return count; }
    // True as long as the object lives; shared with every `Weak`.
    const std::shared_ptr<bool>& lifeline() {
        // Created for the first `Weak` only; other objects do without this allocation.
        if (!life) life = std::make_shared<bool>(true);
        return life;
    }

 private:
    int count = 0;
    std::shared_ptr<bool> life;
};

template <class T>
class Ref {
 public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    // The count lives in the object, so several `Ref`s can be made from the same plain pointer.
    Ref(T* object) : object(object) {
        if (object) object->acquire();
    }
    Ref(const Ref& other) : Ref(other.object) {}
    Ref(Ref&& other) noexcept : object(std::exchange(other.object, nullptr)) {}
    template <class U>
    Ref(const Ref<U>& other) : Ref(other.get()) {}
    ~Ref() {
        if (object) object->release();
    }
    // `other` already holds the new object and releases the old one on return, so assigning a
    // `Ref` to itself is harmless.
    Ref& operator=(Ref other) noexcept {
        std::swap(object, other.object);
        return *this;
    }
    T* get() const { return object; }
    T* operator->() const { return object; }
    T& operator*() const { return *object; }
    explicit operator bool() const { return object; }
    bool operator==(const Ref& other) const { return object == other.object; }

 private:
    T* object = nullptr;
};

template <class T>
class Weak {
 public:
    Weak() = default;
    Weak(T* object) : object(object), life(object ? object->lifeline() : nullptr) {}
    T* get() const { return life && *life ? object : nullptr; }
    // Null once the object is gone, so test before use.
    T* operator->() const { return get(); }
    explicit operator bool() const { return get(); }

 private:
    T* object = nullptr;
    std::shared_ptr<bool> life;
};

template <class T, class... Args>
Ref<T> make(Args&&... args) {
    return Ref<T>(new T(std::forward<Args>(args)...));
}

}  // namespace engine
