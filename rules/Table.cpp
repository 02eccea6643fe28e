#include "rules/Table.h"

#include <cstdio>
#include <cstring>
#include <fstream>
#include <nlohmann/json.hpp>

namespace rules {

using Json = nlohmann::ordered_json;

namespace {

struct Link {
    const TableBase* from;
    std::string row;
    const char* column;
    const TableBase* to;
    int id;
};

struct State {
    std::string folder = "assets";
    std::vector<const TableBase*> tables;
    std::vector<Link> links;            // filled only while `checkTables` runs
    std::vector<std::string> faults;    // likewise
    bool checking = false;
    TableReporter reporter = [](const std::string& line) { std::fprintf(stderr, "%s\n", line.c_str()); };
};

State& state() {
    static State it;
    return it;
}

void report(const std::string& line) {
    if (state().checking) state().faults.push_back(line);
    else state().reporter(line);
}

Json parse(const std::string& module) {
    std::string path = state().folder + "/" + module + ".json";
    std::ifstream file(path, std::ios::binary);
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

const Json& as(const void* json) { return *static_cast<const Json*>(json); }

}  // namespace

struct TableLoader {
    static void fill(const TableBase& table, const Json& module) {
        table.isLoaded = true;
        table.clear();
        auto rows = module.find(table.name);
        if (rows == module.end() || !rows->is_object()) {
            if (!module.is_null()) report(table.module + ".json: has no table " + table.name);
            return;
        }
        for (auto& [id, row] : rows->items()) table.add(id, &row);
    }
};

TableBase::TableBase(const char* module, const char* name) : module(module), name(name) { state().tables.push_back(this); }

void TableBase::load(const std::string& otherModule) const {
    module = otherModule;
    TableLoader::fill(*this, parse(module));
}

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

#define READ(T, test)                                                                                            \
    Row& Row::operator()(const char* column, T& into) {                                                          \
        const void* found = member(column);                                                                      \
        if (!found) return *this;                                                                                \
        if (as(found).test()) into = as(found).get<T>();                                                         \
        else report(table.moduleName() + ": " + table.tableName() + " \"" + std::string(id) + "\", column " + column + " is not a " #T); \
        return *this;                                                                                            \
    }
READ(int, is_number_integer)
READ(int64_t, is_number_integer)
READ(double, is_number)
READ(bool, is_boolean)
READ(std::string, is_string)
READ(std::vector<int>, is_array)
READ(std::vector<std::string>, is_array)
#undef READ

Row& Row::operator()(const char* column, std::vector<double>& into) {
    const void* found = member(column);
    if (!found) return *this;
    if (as(found).is_number()) into = {as(found).get<double>()};
    else if (as(found).is_array()) into = as(found).get<std::vector<double>>();
    else report(table.moduleName() + ": " + table.tableName() + " \"" + std::string(id) + "\", column " + column + " is not a list of numbers");
    return *this;
}

Row& Row::link(const char* column, int& into, const TableBase& other) {
    (*this)(column, into);
    if (state().checking && into) state().links.push_back({&table, std::string(id), column, &other, into});
    return *this;
}

void setTableFolder(std::string folder) { state().folder = std::move(folder); }
const std::string& tableFolder() { return state().folder; }
void reportTablesTo(TableReporter reporter) { state().reporter = reporter; }

void loadTables() {
    std::map<std::string, std::vector<const TableBase*>> modules;
    for (const TableBase* table : state().tables)
        if (!table->isLoaded) modules[table->module].push_back(table);
    for (auto& [module, tables] : modules) {
        Json content = parse(module);
        for (const TableBase* table : tables) TableLoader::fill(*table, content);
    }
}

std::vector<std::string> checkTables() {
    State& it = state();
    it.checking = true;
    it.links.clear();
    it.faults.clear();
    std::map<std::string, std::vector<const TableBase*>> modules;
    for (const TableBase* table : it.tables) modules[table->moduleName()].push_back(table);
    for (auto& [module, tables] : modules) {
        Json content = parse(module);
        for (const TableBase* table : tables) TableLoader::fill(*table, content);
    }
    for (const Link& link : it.links)
        if (!link.to->contains(std::to_string(link.id)))
            report(link.from->moduleName() + ": " + link.from->tableName() + " \"" + link.row + "\", column " + link.column + " names " +
                   link.to->tableName() + " \"" + std::to_string(link.id) + "\", which does not exist");
    it.checking = false;
    return it.faults;
}

}  // namespace rules
