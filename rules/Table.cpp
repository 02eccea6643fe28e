/*
 * Loads the game data from JSON files and checks it. Tables register themselves in one shared
 * state when they are constructed, so that a parsed module can be handed to those that belong to
 * it. Loading goes from `parse` through `TableLoader::fill` to the table's `add`, where the `read`
 * function of a row fetches its columns through `Row`. Wrong values are reported and do not stop
 * the load. While `checkTables` runs, the same path also collects links between tables, which are
 * followed after all tables are filled.
 */
#include "rules/Table.h"

#include <algorithm>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>
#include <set>
#include <utility>

namespace rules {

namespace {

// A JSON object that keeps the order of its file. The library's own type for this compares each new member with all earlier ones
// and copies them when it grows, which would take most of the time for loading the tables.
template <class Key, class T, class Less, class Allocator>
struct Members : std::vector<std::pair<Key, T>> {
    using key_type = Key;
    using mapped_type = T;
    using key_compare = std::equal_to<>;
    // Appends without a search, so a name that occurs twice gives two members. `find` returns the
    // first, while a loop meets both, which is how `fill` can report a duplicate row.
    T& operator[](const Key& key) { return this->emplace_back(key, T()).second; }
    auto find(std::string_view key) { return std::find_if(this->begin(), this->end(), has(key)); }
    auto find(std::string_view key) const { return std::find_if(this->begin(), this->end(), has(key)); }
    static auto has(std::string_view key) {
        return [key](const auto& member) { return member.first == key; };
    }
};
using Json = nlohmann::basic_json<Members>;

struct Link {
    const TableBase* from;
    std::string row;
    const char* column;
    const TableBase* to;
    int id;
};

struct State {
    std::string folder = "assets", updated;
    std::vector<const TableBase*> tables;
    std::vector<Link> links;          // filled only while `checkTables` runs
    std::vector<std::string> faults;  // the errors that it has found
    bool checking = false;
    TableReporter reporter = [](const std::string& line) { std::fprintf(stderr, "%s\n", line.c_str()); };
};

// The state is created on the first call. Tables are global objects whose constructors need it,
// and they may run before other globals of this program are ready.
State& state() {
    static State it;
    return it;
}

void report(const std::string& line) {
    if (state().checking) state().faults.push_back(line);
    else state().reporter(line);
}

// Returns null after a failure, which is reported here. `fill` therefore stays silent about a null
// module and leaves the table empty.
Json parse(const std::string& module) {
    std::string name = "/" + module + ".json", path = state().folder + name;
    std::ifstream file(path, std::ios::binary);
    if (!state().updated.empty())
        if (std::ifstream newer(state().updated + name, std::ios::binary); newer) file = std::move(newer);
    if (!file) {
        report(path + ": no such table file");
        return {};
    }
    std::string text((std::istreambuf_iterator<char>(file)), {});
    try {
        return Json::parse(text);
    } catch (const Json::parse_error& error) {
        size_t line = 1 + std::count(text.begin(), text.begin() + std::min(text.size(), error.byte), '\n');
        report(path + ":" + std::to_string(line) + ": not JSON");
        return {};
    }
}

// `Row` and `Table` pass JSON as `const void*`, so that their header does not need the library.
// The pointer must come from a `Json`.
const Json& as(const void* json) { return *static_cast<const Json*>(json); }

}  // namespace

struct TableLoader {
    static void fill(const TableBase& table, const Json& module) {
        // Set even if the table turns out to be missing; otherwise each access to it would parse
        // the file and report the error again.
        table.isLoaded = true;
        table.clear();
        auto rows = module.find(table.name);
        if (rows == module.end() || !rows->is_object()) {
            if (!module.is_null()) report(table.module + ".json: has no table " + table.name);
            return;
        }
        for (auto& [id, row] : rows->items())
            if (!table.add(id, &row))
                report(table.module + ".json: " + table.name + " has a duplicate or invalid row \"" + id + "\"");
    }
    // Makes the table load again on its next use.
    static void forget(const TableBase& table) { table.isLoaded = false; }
    static void forget(const TableBase& table, const std::string& module) {
        table.module = module;
        forget(table);
    }
};

TableBase::TableBase(const char* module, const char* name) : module(module), name(name) { state().tables.push_back(this); }

void TableBase::load(const std::string& otherModule) const {
    module = otherModule;
    TableLoader::fill(*this, parse(module));
}

// Fills the other unloaded tables of the file too, so that their first use does not parse it
// again.
void TableBase::loadWholeFile() const { loadModule(module); }

void TableBase::reportMissing(std::string_view id) const {
    report(module + ": " + name + " has no row \"" + std::string(id) + "\"");
}

const void* Row::member(const char* column) const {
    const Json& row = as(json);
    auto found = row.is_object() ? row.find(column) : row.end();
    return found == row.end() ? nullptr : &*found;
}
size_t Row::length(const void* list) { return as(list).is_array() ? as(list).size() : 0; }
const void* Row::element(const void* list, size_t index) { return &as(list)[index]; }

namespace {

// Refuses numbers with a fraction and those that do not fit: 3000000000 is valid for int64_t but
// not for int. `into` is then unchanged.
template <std::integral T>
bool take(const Json& from, T& into) {
    if (!from.is_number_integer() || !std::in_range<T>(from.get<int64_t>())) return false;
    into = from.get<T>();
    return true;
}
template <class T>
bool takeIf(bool fits, const Json& from, T& into) {
    if (fits) into = from.get<T>();
    return fits;
}
bool take(const Json& from, bool& into) { return takeIf(from.is_boolean(), from, into); }
bool take(const Json& from, double& into) { return takeIf(from.is_number(), from, into); }
bool take(const Json& from, std::string& into) { return takeIf(from.is_string(), from, into); }
template <class T>
bool take(const Json& from, std::vector<T>& into) {
    // Unlike a single value, a list does not keep its old content after an error: a text in place
    // of the list empties it, and [1, "x", 3] read into an empty list of whole numbers leaves 1,
    // 0, 0.
    into.resize(from.is_array() ? from.size() : 0);
    for (size_t i = 0; i < into.size(); ++i)
        if (!take(from[i], into[i])) return false;
    return from.is_array();
}

}  // namespace

template <class T>
Row& Row::value(const char* column, T& into, const char* kind) {
    const void* found = member(column);
    if (found && !take(as(found), into))
        report(table.moduleName() + ": " + table.tableName() + " \"" + std::string(id) + "\", column " + column + " is not " +
               kind);
    return *this;
}

Row& Row::operator()(const char* column, int& into) { return value(column, into, "a whole number"); }
Row& Row::operator()(const char* column, int64_t& into) { return value(column, into, "a whole number"); }
Row& Row::operator()(const char* column, double& into) { return value(column, into, "a number"); }
Row& Row::operator()(const char* column, bool& into) { return value(column, into, "true or false"); }
Row& Row::operator()(const char* column, std::string& into) { return value(column, into, "a text"); }
Row& Row::operator()(const char* column, std::vector<int>& into) { return value(column, into, "a list of whole numbers"); }
Row& Row::operator()(const char* column, std::vector<std::string>& into) { return value(column, into, "a list of texts"); }
Row& Row::operator()(const char* column, std::vector<double>& into) {
    const void* found = member(column);
    if (found && as(found).is_number()) {
        into = {as(found).get<double>()};
        return *this;
    }
    return value(column, into, "a list of numbers");
}

Row& Row::link(const char* column, int& into, const TableBase& other) {
    (*this)(column, into);
    // The id is only noted here, because `other` may not be loaded yet.
    if (state().checking && into) state().links.push_back({&table, std::string(id), column, &other, into});
    return *this;
}
Row& Row::link(const char* column, std::vector<int>& into, const TableBase& other) {
    (*this)(column, into);
    for (int named : into)
        if (state().checking) state().links.push_back({&table, std::string(id), column, &other, named});
    return *this;
}

// Call this before the first use of a table; those already loaded keep their rows.
void setTableFolder(std::string folder) { state().folder = std::move(folder); }
const std::string& tableFolder() { return state().folder; }
void reportTablesTo(TableReporter reporter) { state().reporter = reporter; }

void updateTables(std::string folder) {
    state().updated = std::move(folder);
    for (const TableBase* table : state().tables) TableLoader::forget(*table);
}

std::vector<std::string> modulesToLoad() {
    std::vector<std::string> modules;
    for (const TableBase* table : state().tables)
        if (!table->loaded() && std::find(modules.begin(), modules.end(), table->moduleName()) == modules.end())
            modules.push_back(table->moduleName());
    return modules;
}

void loadModule(const std::string& module) {
    Json content = parse(module);
    // Loaded tables are skipped, which keeps references to their rows valid.
    for (const TableBase* table : state().tables)
        if (!table->loaded() && table->moduleName() == module) TableLoader::fill(*table, content);
}

void loadVariant(const std::string& module) {
    // The last underscore must be the one before the variant, since folder names can contain one
    // too. "Configure/config_gp/eventConfig_4" gives the family
    // "Configure/config_gp/eventConfig_", but "Configure/config_gp/Building" would give
    // "Configure/config_", which also fits unrelated files.
    std::string family = module.substr(0, module.rfind('_') + 1);
    for (const TableBase* table : state().tables)
        if (table->moduleName().starts_with(family) && table->moduleName() != module) TableLoader::forget(*table, module);
}

std::vector<std::string> checkTables() {
    State& it = state();
    it.checking = true;
    it.links.clear();
    it.faults.clear();
    std::map<std::string, std::vector<const TableBase*>> modules;
    for (const TableBase* table : it.tables) modules[table->moduleName()].push_back(table);
    // Fills even tables that are loaded already, because their errors and links must be collected
    // anew. References to their rows become invalid.
    for (auto& [module, tables] : modules) {
        Json content = parse(module);
        for (const TableBase* table : tables) TableLoader::fill(*table, content);
    }
    // By now every table is filled, so `contains` does not start a load.
    for (const Link& link : it.links)
        if (!link.to->contains(std::to_string(link.id)))
            report(link.from->moduleName() + ": " + link.from->tableName() + " \"" + link.row + "\", column " + link.column +
                   " names " + link.to->tableName() + " \"" + std::to_string(link.id) + "\", which does not exist");

    // Reports tables that no code reads, since their names may be mistyped.
    std::set<std::string_view> names;
    // Names are compared without their module: a table counts as read if one of the same name is
    // declared for another file.
    for (const TableBase* table : it.tables) names.insert(table->tableName());
    for (auto& file : std::filesystem::recursive_directory_iterator(it.folder + "/Configure")) {
        if (file.path().extension() != ".json") continue;
        std::string module = std::filesystem::relative(file.path(), it.folder).replace_extension().string();
        Json content = parse(module);
        for (auto& [name, rows] : content.items())
            if (!names.contains(name)) report(module + ".json: nothing reads the table " + name);
    }
    it.checking = false;
    return it.faults;
}

}  // namespace rules
