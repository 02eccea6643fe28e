#include "engine/Guard.h"

#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>

#include <cstdio>
#include <cstdlib>
#include <string>

namespace engine {

namespace {

// The stack at the last throw; a handler sees it no more, so it is taken down while the error is thrown.
thread_local void* frames[24];
thread_local int depth = 0;

std::string describe(void* address) {
    Dl_info info;
    if (!dladdr(address, &info) || !info.dli_sname) return {};
    int status = 0;
    char* readable = abi::__cxa_demangle(info.dli_sname, nullptr, nullptr, &status);
    std::string name = status == 0 ? readable : info.dli_sname;
    std::free(readable);
    return name;
}

std::string lastTrace() {
    std::string trace;
    for (int i = 2; i < depth; ++i)
        if (std::string name = describe(frames[i]); !name.empty()) trace += "    at " + name + "\n";
    return trace;
}

std::function<void(const std::string&, const std::string&)>& listener() {
    static std::function<void(const std::string&, const std::string&)> it;
    return it;
}

}  // namespace

void reportError(const char* what) {
    std::string trace = lastTrace();
    std::fprintf(stderr, "ERROR: %s\n%s", what, trace.c_str());
    if (listener()) listener()(what, trace);
}

void hearErrors(std::function<void(const std::string&, const std::string&)> it) { listener() = std::move(it); }

}  // namespace engine

// Stands before the runtime's own function of this name, notes the stack, and goes on there.
extern "C" void __cxa_throw(void* object, std::type_info* type, void (*destroy)(void*)) {
    engine::depth = backtrace(engine::frames, 24);
    static auto original = reinterpret_cast<void (*)(void*, std::type_info*, void (*)(void*))>(dlsym(RTLD_NEXT, "__cxa_throw"));
    original(object, type, destroy);
    std::abort();
}
